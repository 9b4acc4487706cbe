namespace Game;

/// <summary>What a battle reports to the stage loop.</summary>
public interface IStageLoop
{
    /// <summary>Called when the side has won. Stops the battle and does what follows in its mode.</summary>
    void FriendlyWin();
    /// <inheritdoc cref="FriendlyWin"/>
    void EnemyWin();

    /// <summary>Adds dropped gold. The counter on the screen shows it after <paramref name="fdelay"/> seconds.</summary>
    void AddGoldByEfc(BigInteger biaddtotal, float fdelay);
}
