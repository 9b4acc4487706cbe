namespace Game;

/// <summary>Reports health, cooldowns and damage to the screens of the modes, and updates units whose character has changed.</summary>
public partial class BattleMgr
{
    /// <param name="iskilltype">0 for the own passive skill, 1 for the active one, 2 for the partner skill.</param>
    /// <param name="ftick">Seconds left of <paramref name="ftime"/>.</param>
    public void UpdateCharSkillTime(int iteam, int index, int iskilltype, float ftick, float ftime)
    {
        if (bPvp && iteam == TEAM_FRIENDLY)
            PvpMgr.SUpdateCharSkill(index, iskilltype, ftick, ftime);
    }

    /// <summary>Reports the changed health of a friendly unit to the screen of the mode.</summary>
    public virtual void UpdateCharItem(int index)
    {
        var unit = friendly.UnitAt(index);
        if (unit == null)
            return;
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
            case BattleMode.Pvp when unit.bPvp: // during the set-up some units are still those of a stage, whose health may not fit into 64 bits
                PvpMgr.SUpdateTeamHp(TEAM_FRIENDLY, index, unit.GetCharHpBattleL(), unit.GetCharHpFloat());
                break;
        }
    }

    public virtual void UpdateEnemyItem(int index)
    {
        var unit = enemy.UnitAt(index);
        if (unit == null)
            return;
        if (bChallange)
            BossChallengeMgr.SUpdateBossHp(unit.GetCharHpFloat());
        else if (bPvp && unit.bPvp)
            PvpMgr.SUpdateTeamHp(TEAM_ENEMY, index, unit.GetCharHpBattleL(), unit.GetCharHpFloat());
    }

    /// <summary>The share of health that the boss has left: 1 until he comes in, 0 without a boss.</summary>
    public float GetBossHp() => enemy.Boss?.GetCharHpFloat() ?? 0;

    /// <summary>Credits damage to the unit that dealt it.</summary>
    /// <param name="iteam">The side that took the damage. The unit belongs to the other one.</param>
    /// <param name="ifrom">Slot of the unit.</param>
    public virtual void AddDeal(int iteam, int ifrom, BigInteger bideal)
    {
        if (bChallange && iteam == TEAM_ENEMY)
            BossChallengeMgr.SAddCharDeal(ifrom, bideal);
        else if (bPvp)
            PvpMgr.SAddDeal(1 - iteam, ifrom, bideal);
    }

    /// <summary>Switches on a bonus for the whole account that counts only while its character fights. Only the last ability can give one.</summary>
    static void SetBattleAbil(sCharData character)
    {
        var type = character.arAbilType[^1];
        var handle = character.arAbilEfcIndex[^1];
        if (type == Global.EFC_IndexStage2)
            SRateMgr.Instance.AlterAvailAbil(handle, bavail: true); // the chance to skip stages
        else if (type == Global.EFC_IndexGameSpd5)
            GTimeMgr.Instance.AlterAvailAbil(handle, bavail: true); // the chance of a burst of speed
    }

    /// <summary>Updates a unit after the player has raised its character. Only in stages: other modes keep the stats with which they began.</summary>
    /// <param name="index">Index among the deployed characters.</param>
    public void UpdateCharStat(int index)
    {
        if (Mode != BattleMode.Stage)
            return;
        var unit = DeployedUnit(index);
        if (unit == null || unit.bPvp) // an arena unit is about to be set up anew
            return;
        var character = DataMgr.charDataList[unit.iCharIndex];
        unit.UpdateCharInfo(character.CurAtk, character.CurDef, character.CurHp);
    }

    /// <summary>Whether the player's side consists of exactly these characters, on the field or waiting.</summary>
    public bool HasParty(List<int> characters)
        => friendly.PlacedCount == characters.Count && friendly.Slots.Take(friendly.PlacedCount).All(unit => characters.Contains(unit.iCharIndex));

    /// <summary>Recalculates a stat after a bonus of a deployed character has changed.</summary>
    public void UpdateCharAtk(int index) => DeployedUnit(index)?.UpdateCharAtk();
    public void UpdateCharDef(int index) => DeployedUnit(index)?.UpdateCharDef();
    public void UpdateCharHp(int index) => DeployedUnit(index)?.UpdateCharHp();
    public void UpdateCharCrtRate(int index) => DeployedUnit(index)?.UpdateCharCriticalRate();
    public void UpdateCharCrtPow(int index) => DeployedUnit(index)?.UpdateCharCriticalPow();
    public void UpdateCharDamDec(int index) => DeployedUnit(index)?.UpdateCharDamDec();
    public void UpdateCharAvoidRate(int index) => DeployedUnit(index)?.UpdateCharAvoidRate();
    public void UpdateCharSpd(int index) => DeployedUnit(index)?.UpdateCharSpd();
    public void UpdateCharRange(int index) => DeployedUnit(index)?.UpdateCharRange();
    public void UpdateCharMov(int index) => DeployedUnit(index)?.UpdateCharMov();
    public void UpdateCharDefIgn(int index) => DeployedUnit(index)?.UpdateCharDefIgn();
    public void UpdateCharSRTime(int index) => DeployedUnit(index)?.UpdateCharSRTime();

    /// <summary>
    /// The unit of a deployed character. Looked up by character: the party may have changed since the
    /// set-up, so indexes and slots can differ.
    /// </summary>
    CharFSM? DeployedUnit(int index)
    {
        var deployed = DataMgr.iCharBattleList;
        return index >= 0 && index < deployed?.Count ? UnitOfCharacter(deployed[index]) : null;
    }

    /// <summary>Switches the partner skill of a character's unit on or off, when the character becomes a partner or stops being one.</summary>
    /// <param name="charidx">The character's <c>ID</c>.</param>
    public void AddKano(int charidx) => UnitOfCharacter(DataMgr.CharIDToIndex(charidx))?.SetKanoSkillLv(DataMgr.kanoCharDic[charidx]);
    public void RemoveKano(int charidx) => UnitOfCharacter(DataMgr.CharIDToIndex(charidx))?.SetKanoSkillLv(0);

    CharFSM? UnitOfCharacter(int icharindex) => icharindex < 0 ? null : Array.Find(friendly.Slots, unit => unit.iCharIndex == icharindex);

    static int PartnerLevelOf(CharFSM unit)
        => DataMgr.CharAt(unit.iCharIndex) is { } character ? DataMgr.kanoCharDic.GetValueOrDefault(character.ID) : 0;
}
