namespace Game;

public partial class GameMgr
{
    /// <summary>Starts the stage again if its heroes aren't those of the party any more. Other modes have their own parties.</summary>
    /// <returns>False while a battle is being prepared, perhaps with the old party. Then the caller has to try again.</returns>
    public bool TryRestartForParty()
    {
        if (Mode != BattleMode.Stage)
            return true;
        if (bStageChange)
            return false;
        if (battleMgr.HasParty(DataMgr.iCharBattleList))
            return true;
        Halt();
        Run(FirstStage());
        return true;
    }
}
