namespace Game;

/// <summary>The stage loop as the battle knows it.</summary>
public interface IStageLoop
{
    /// <summary>Stops the battle and goes on in its mode.</summary>
    void FriendlyWin();
    /// <inheritdoc cref="FriendlyWin"/>
    void EnemyWin();

    /// <summary>Adds dropped gold, which reaches its counter after <paramref name="fdelay"/> seconds.</summary>
    void AddGoldByEfc(BigInteger biaddtotal, float fdelay);
}
