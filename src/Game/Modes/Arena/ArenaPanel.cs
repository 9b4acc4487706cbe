using Engine;

namespace Game;

/// <summary>The panel below a fight in the arena: the opponent, the clock, and the party with its health and skills.</summary>
sealed class ArenaPanel
{
    readonly PvpCharItem[] arPvpCharItem = [.. Enumerable.Range(0, PartyChar.Size).Select(_ => new PvpCharItem())];

    /// <param name="leave">Called by the button that leaves the fight. It asks the player first.</param>
    public ArenaPanel(Node screen, Action leave) => Panel = screen.Add(new FightPanel(leave, arPvpCharItem));

    public FightPanel Panel { get; }

    /// <param name="party">A record for each place.</param>
    public void Show(jPvpMatch rival, sBattleCharInfo[] party)
    {
        Panel.Show(DataMgr.Instance.GetAtlasCharIcon(), ArenaViews.HeroPathOf(rival.CharID), rival.PlayerName, ArenaViews.LevelOf(rival.OperatorLevel),
            [.. party.Select(fighter => DataMgr.CharOf(fighter.ID))]);
        for (var place = 0; place < PartyChar.Size; place++)
            ShowSkills(party[place], place);
    }

    /// <summary>Shows the skills of a fighter with the cooldowns that his unit has at the start of the battle.</summary>
    void ShowSkills(sBattleCharInfo fighter, int place)
    {
        var hero = DataMgr.CharOf(fighter.ID);
        if (hero == null)
            return;
        var heroCard = arPvpCharItem[place];
        var cooldownShare = BattleMgr.ArenaCooldownShare(place);
        var active = SkillOf(hero.ActiveSkill, fighter.ActvLevel);
        var passive = SkillOf(hero.PassiveSkill, fighter.PasvLevel);
        var partner = SkillOf(hero.KanoSkill, fighter.KanoLevel);
        heroCard.SetSkillInfo(active?.Path ?? "", passive?.Path ?? "", partner?.Path ?? "");
        heroCard.SetActvTime((active?.ReuseTime ?? 0) * cooldownShare);
        heroCard.SetPasvTime((passive?.ReuseTime ?? 0) * cooldownShare);
        heroCard.SetKanoTime((partner?.ReuseTime ?? 0) * cooldownShare);
    }

    /// <summary>The skill in this row of the table; null if the hero has none or hasn't learned it.</summary>
    static sSkillData? SkillOf(int skill, int level) => level >= 1 && skill >= 0 ? DataMgr.skillDataList[skill] : null;

    /// <param name="ftick">Seconds until the skill is ready again.</param>
    public void UpdateCharSkill(int index, int iskilltype, float ftick)
    {
        var heroCard = arPvpCharItem.ElementAtOrDefault(index);
        if (heroCard == null)
            return;
        switch (iskilltype)
        {
            case Global.SKILL_PASV: heroCard.SetPasvTime(ftick); break;
            case Global.SKILL_ACTV: heroCard.SetActvTime(ftick); break;
            case Global.SKILL_KANO: heroCard.SetKanoTime(ftick); break;
        }
    }
}
