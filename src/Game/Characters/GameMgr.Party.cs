namespace Game;

/// <summary>The field follows the party.</summary>
public partial class GameMgr
{
    /// <summary>Begins the stage anew when others fight than the party has now. Other modes have parties of their own.</summary>
    /// <returns>False while a battle is being prepared, perhaps with the old party.</returns>
    public bool FollowParty()
    {
        if (Mode != BattleMode.Stage || !bStageChange && battleMgr.HasParty(DataMgr.iCharBattleList!))
            return true;
        if (bStageChange)
            return false;
        Halt();
        Run(FirstStage());
        return true;
    }
}
