using System.Collections;
using Engine;

namespace Game;

/// <summary>A fight in the arena: its start, its clock, and what the cards of the party show.</summary>
public partial class PvpMgr
{
    readonly PvpCharItem[] arPvpCharItem = [.. Enumerable.Range(0, PartyChar.Size).Select(_ => new PvpCharItem())];

    /// <summary>The hardest hit of each side in this fight.</summary>
    BigInteger biBestDamFriendly = 0, biBestDamEnemy = 0;

    /// <summary>Counts down <see cref="iPvpTime"/>, the seconds that are left.</summary>
    Routine? clock;
    int iPvpTime;

    /// <summary>A fight is in progress. The first caller that ends it clears this.</summary>
    bool bPvp;

    /// <summary>The opponent of the current fight, or of the last one.</summary>
    jPvpMatch? enemy;

    FightPanel fightPanel => field ??= Screen.groupPanelPvpPlay.Add(new FightPanel(Screen.AskToLeave, arPvpCharItem));

    public void BtnPvpBattle()
    {
        if (Selected is not { BattleAvail: true })
            Screen.ClosePopupEnemyParty();
        else if (!HasParty)
            GameUIMgr.SShowText("msg_partyneed", ChooseParty);
        else if (PurchaseChecks.RequireNoPendingRequests())
            UseEntry();
    }

    void UseEntry()
    {
        if (Player.PvpJoin > 0)
            ActionPvpJoin();
        else
            Screen.OpenPopupUseDiaMsg(LocalizationText.GetText("msg_usedia_join"), LocalizationText.GetText("all_usedia"), DataMgr.constData.ArenaPrice(Player.PvpJoin), ActionPvpJoin);
    }

    void ChooseParty()
    {
        Screen.ClosePopupEnemyParty();
        BtnPvpParty();
    }

    void ActionPvpJoin()
    {
        if (!IsSeasonOn)
        {
            ClosePvp(bmsgpopup: false);
            Screen.ClosePopupEnemyParty();
            return;
        }
        if (!PurchaseChecks.RequireOnline())
            return; // the opponent's window stays open, so the player can try again at once
        if (Selected is { BattleAvail: true } rival)
        {
            PlayCard(rival);
            Run(SvPostBattleStart(rival));
        }
        Screen.ClosePopupEnemyParty();
    }

    IEnumerator SvPostBattleStart(jPvpMatch rival)
    {
        var parties = BodyOf(Own.PartyIndex, Own.Point);
        parties.SetEnemyInfo(rival.ID, rival.OperatorLevel, rival.CharID, rival.Point, rival.BattleCharInfoEnemy);
        // If the reply gets lost, the server undoes the entry, and answers once more. This late reply calls Done and Ended again.
        var isLate = false;
        return new ModeRequest<jGoodsData>(Global.URL_PvpBattleStart)
        {
            Body = parties,
            UndoneIfUnanswered = true,
            ErrorActions = { [eErrorCode.ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds },
            IsComplete = reply => reply.HasDiamonds,
            Done = reply =>
            {
                GameMgr.SetGoods(reply); // if late, with the ticket or the diamonds that the server has given back
                if (isLate)
                    return;
                rival.BattleAvail = false;
                InitMatch();
                if (IsSeasonOn)
                    Fight(rival);
                else
                    ClosePvp(bmsgpopup: true);
            },
            Ended = _ =>
            {
                var hasFightBegun = GameMgr.curMgr is { Mode: BattleMode.Pvp };
                if (!isLate && !hasFightBegun)
                    Run(OpenCard()); // uncovers the screen, as no fight will do it
                isLate = true;
            },
        }.Send();
    }

    internal void Fight(jPvpMatch rival)
    {
        enemy = rival;
        Screen.OpenPvpPlay();
        GameMgr.curMgr!.StartPvp();
    }

    /// <summary>Begins the fight: from now on it counts as running. Called when the card covers the screen, before the units are created.</summary>
    void PvpJoinSuccess()
    {
        if (!IsSeasonOn || enemy == null)
            return;
        bPvp = true;
        (biBestDamFriendly, biBestDamEnemy) = (0, 0);
        fightPanel.Show(DataMgr.Instance.GetAtlasCharIcon(), ArenaViews.HeroPathOf(enemy.CharID), enemy.PlayerName, ArenaViews.LevelOf(enemy.OperatorLevel),
            [.. battleCharFriendly.Select(fighter => DataMgr.CharOf(fighter.ID))]);
        for (var place = 0; place < PartyChar.Size; place++)
            ShowSkills(place);
        SetTime(DataMgr.constData.BattleTime);
        GTimeMgr.Instance.SetPvp(bable: true, DataMgr.pvpData.TimeScale);
    }

    IEnumerator OpenCardAndStartClock()
    {
        yield return OpenCard();
        if (bPvp)
            clock = Run(LoopPvpTime());
    }

    /// <summary>Counts down the fight in real seconds. Each is <c>TimeScale</c> seconds of game time, as the game runs faster in the arena.</summary>
    IEnumerator LoopPvpTime()
    {
        var second = new WaitForSeconds(DataMgr.pvpData.TimeScale);
        while (iPvpTime > 0)
        {
            yield return second;
            SetTime(iPvpTime - 1);
        }
        GameMgr.curMgr!.EnemyWin();
    }

    void SetTime(int seconds)
    {
        iPvpTime = seconds;
        fightPanel.Clock.Text = StringMgr.GetTimeStringMin(seconds);
    }

    /// <summary>Shows the skills of a fighter with the cooldowns that his unit has at the start of the battle.</summary>
    void ShowSkills(int place)
    {
        var (fighter, heroCard) = (battleCharFriendly[place], arPvpCharItem[place]);
        var hero = DataMgr.CharOf(fighter.ID);
        if (hero == null)
            return;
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

    void UpdateCharSkill(int index, int iskilltype, float ftick)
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

    void UpdateTeamHp(int iteam, int index, long ihpbattle, float fhp)
    {
        var heroCard = arPvpCharItem.ElementAtOrDefault(index);
        if (iteam != BattleMgr.TEAM_FRIENDLY || heroCard == null)
            return;
        battleCharFriendly[index].BattleHp = ihpbattle;
        heroCard.SetHp(fhp);
    }

    /// <summary>Keeps the hardest hit of each side, which is reported with the result.</summary>
    void AddDeal(int iteam, BigInteger bidam)
    {
        var isOwnHit = iteam == BattleMgr.TEAM_FRIENDLY;
        if (isOwnHit && bidam > biBestDamFriendly)
            biBestDamFriendly = bidam;
        if (!isOwnHit && bidam > biBestDamEnemy)
            biBestDamEnemy = bidam;
    }

    sBattleCharInfo[] GetEnemyData() => [.. enemy!.BattleCharInfoEnemy.Select(fighter => new sBattleCharInfo(fighter))];
}
