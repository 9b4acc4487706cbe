namespace Game;

/// <summary>The operator's skills in the special dungeon's own scene. They are put on elsewhere, and are ready at each visit.</summary>
public sealed class SpSkillMgr(SpBattleMgr battle) : SkillMgr(battle)
{
    protected override bool HasEmptyPlaces => false;
    protected override bool RestsOn => false;
}
