namespace Game;

/// <summary>What the screens of the modes hear of the fight, and what the character screen tells the units.</summary>
public partial class BattleMgr
{
    /// <param name="iskilltype">0 for the own passive skill, 1 for the active one, 2 for the partner's.</param>
    /// <param name="ftick">Seconds left of <paramref name="ftime"/>.</param>
    public void UpdateCharSkillTime(int iteam, int index, int iskilltype, float ftick, float ftime)
    {
        if (bPvp && iteam == TEAM_FRIENDLY)
            PvpMgr.SUpdateCharSkill(index, iskilltype, ftick, ftime);
    }

    /// <summary>The health of a friendly unit changed.</summary>
    public virtual void UpdateCharItem(int index)
    {
        if (!friendly.Has(index))
            return;
        var unit = friendly.arChar[index];
        switch (Mode)
        {
            case BattleMode.Challange:
                BossChallengeMgr.SUpdateCharHp(index, unit.GetCharHpBattle(), unit.GetCharHpFloat());
                break;
            case BattleMode.SpDungeon:
                SpDgMgr.SUpdateCharItem(index, unit.GetCharHpFloat(), unit.GetCharHpBattle(), unit.GetReuseActive(), unit.GetReuseKano());
                break;
            case BattleMode.Dungeon:
                DungeonMgr.SUpdateDgChar(index, unit.GetCharHpBattle(), unit.GetCharHpFloat());
                break;
            case BattleMode.Pvp when unit.bPvp: // a base goes on healing until the arena has put it aside, and may have more than 64 bits
                PvpMgr.SUpdateTeamHp(TEAM_FRIENDLY, index, unit.GetCharHpBattleL(), unit.GetCharHpFloat());
                break;
        }
    }

    /// <summary>The health of an enemy changed.</summary>
    public virtual void UpdateEnemyItem(int index)
    {
        if (!enemy.Has(index))
            return;
        var unit = enemy.arChar[index];
        if (bChallange)
            BossChallengeMgr.SUpdateBossHp(unit.GetCharHpFloat());
        else if (bPvp && unit.bPvp)
            PvpMgr.SUpdateTeamHp(TEAM_ENEMY, index, unit.GetCharHpBattleL(), unit.GetCharHpFloat());
    }

    /// <summary>The share of health that the boss has left; all of it until it comes in.</summary>
    public float GetBossHp()
    {
        foreach (var unit in enemy.arChar.AsSpan(0, enemy.iCurMax))
            if (unit.iMType >= Global.MTYPE_Boss)
                return unit.GetCharHpFloat();
        return 0;
    }

    /// <summary>A unit of <paramref name="iteam"/> took damage from slot <paramref name="ifrom"/> of the other side.</summary>
    public virtual void AddDeal(int iteam, int ifrom, BigInteger bideal)
    {
        if (bChallange && iteam == TEAM_ENEMY)
            BossChallengeMgr.SAddCharDeal(ifrom, bideal);
        else if (bPvp)
            PvpMgr.SAddDeal(1 - iteam, ifrom, bideal);
    }

    /// <summary>Some abilities of the whole account count only while their character fights.</summary>
    static void SetBattleAbil(sCharData character)
    {
        var (type, handle) = (character.arAbilType[4], character.arAbilEfcIndex[4]);
        if (type == Global.EFC_IndexStage2)
            SRateMgr.Instance.AlterAvailAbil(handle, true);
        else if (type == Global.EFC_IndexGameSpd5)
            GTimeMgr.Instance.AlterAvailAbil(handle, true);
    }

    /// <summary>The player raised a deployed character. Other modes go on with the strength that it had when they began.</summary>
    /// <param name="index">Its place among the deployed.</param>
    public void UpdateCharStat(int index)
    {
        if (Mode != BattleMode.Stage || Friend(index) is not { bPvp: false } unit) // the arena's are dressed anew in a moment
            return;
        var character = DataMgr.charDataList![unit.iCharIndex];
        unit.UpdateCharInfo(character.CurAtk, character.CurDef, character.CurHp);
    }

    /// <summary>Exactly these characters fight on the player's side, or wait for their turn.</summary>
    public bool HasParty(List<int> characters)
        => friendly.iCurMax == characters.Count && friendly.arChar.Take(friendly.iCurMax).All(unit => characters.Contains(unit.iCharIndex));

    /// <summary>A bonus of a deployed character changed.</summary>
    public void UpdateCharAtk(int index) => Friend(index)?.UpdateCharAtk();
    public void UpdateCharDef(int index) => Friend(index)?.UpdateCharDef();
    public void UpdateCharHp(int index) => Friend(index)?.UpdateCharHp();
    public void UpdateCharCrtRate(int index) => Friend(index)?.UpdateCharCriticalRate();
    public void UpdateCharCrtPow(int index) => Friend(index)?.UpdateCharCriticalPow();
    public void UpdateCharDamDec(int index) => Friend(index)?.UpdateCharDamDec();
    public void UpdateCharAvoidRate(int index) => Friend(index)?.UpdateCharAvoidRate();
    public void UpdateCharSpd(int index) => Friend(index)?.UpdateCharSpd();
    public void UpdateCharRange(int index) => Friend(index)?.UpdateCharRange();
    public void UpdateCharMov(int index) => Friend(index)?.UpdateCharMov();
    public void UpdateCharDefIgn(int index) => Friend(index)?.UpdateCharDefIgn();
    public void UpdateCharSRTime(int index) => Friend(index)?.UpdateCharSRTime();

    /// <summary>The party may have changed since the battle was set up, so that its places don't tell who is who.</summary>
    CharFSM? Friend(int index) => DataMgr.iCharBattleList is { } deployed && index >= 0 && index < deployed.Count ? FriendOf(deployed[index]) : null;

    /// <summary>A character became a partner, or is none any more.</summary>
    /// <param name="charidx">The character's <c>ID</c>.</param>
    public void AddKano(int charidx) => FriendOf(DataMgr.CharIDToIndex(charidx))?.SetKanoSkillLv(DataMgr.kanoCharDic[charidx]);
    public void RemoveKano(int charidx) => FriendOf(DataMgr.CharIDToIndex(charidx))?.SetKanoSkillLv(0);

    /// <summary>The unit of a character, if it was placed in this battle.</summary>
    CharFSM? FriendOf(int icharindex) => icharindex < 0 ? null : Array.Find(friendly.arChar, unit => unit.iCharIndex == icharindex);

    static int PartnerLevelOf(CharFSM unit) => DataMgr.CharAt(unit.iCharIndex) is { } who ? DataMgr.kanoCharDic.GetValueOrDefault(who.ID) : 0;
}
