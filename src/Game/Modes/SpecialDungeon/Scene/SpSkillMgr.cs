namespace Game;

/// <summary>The operator's skills in the special dungeon's own scene. The player can't change them there, and they are all ready at the start.</summary>
public sealed class SpSkillMgr(SpBattleMgr battle) : SkillMgr(battle)
{
    protected override bool ShowsEmptySlots => false;
    protected override bool SavesCooldowns => false;
}
