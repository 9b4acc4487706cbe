namespace Game;

/// <summary>What a battle reports to the stage loop.</summary>
public interface IStageLoop
{
    /// <summary>Stops the decided battle and goes on as its mode does.</summary>
    void FriendlyWin();
    /// <inheritdoc cref="FriendlyWin"/>
    void EnemyWin();

    /// <summary>Adds dropped gold. The counter on the screen shows it after <paramref name="fdelay"/> seconds.</summary>
    void AddGoldByEfc(BigInteger biaddtotal, float fdelay);
}
