namespace Game;

/// <summary>Skills of the units.</summary>
public partial class BattleMgr
{
    /// <summary>Lets a skill act; its conditions and its cooldown are the caster's.</summary>
    /// <param name="iskillindex">Its row of the skill table.</param>
    public void UseSkill(int iskillindex, Cast cast) => Use(iskillindex, cast);

    partial void Use(int iskillindex, Cast cast);
}
