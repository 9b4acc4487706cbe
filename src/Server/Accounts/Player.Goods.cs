using Game;

namespace Server;

/// <summary>What the player owns of each currency.</summary>
sealed partial class Player
{
    /// <summary>All totals, as nearly every reply ends with them: one that was left out would read as 0.</summary>
    public jGoodsData Goods() => Copy.To<jGoodsData>(PlayData());

    /// <summary>The player's main record, ready to travel.</summary>
    public dPlayData PlayData()
    {
        // Nothing is sold for money, so all diamonds are given ones.
        (Play._FreeGameDia, Play._FreeUseDia) = (Play.GameDia.ToString(), Play.UseDia.ToString());
        (Play._PreGameDia, Play._PreUseDia) = ("0", "0");
        return Play;
    }

    public void PayDiamonds(BigInteger price)
    {
        Need(Play.GameDia >= price, TooLittle);
        Play.GameDia -= price;
        Play.UseDia += price;
    }
}
