using System.Numerics;
using Game;
using BigInteger = Game.BigInteger;

namespace Server;

sealed partial class RequestContext
{
    /// <summary>The goods that this request has given so far, without mails. For event goods and trophies the record has no field.</summary>
    public jAllGoodsData Received { get; } = new() { EBoxes = new int[Box.Kinds] };

    /// <summary>
    /// Gives goods. What the server counts is added at once. Everything else goes by mail: gold and rebirth points, because the game adds them when it opens
    /// the mail, and whatever the player still has to choose.
    /// </summary>
    /// <param name="type">One of the "TYPE_" codes; below 0 for nothing.</param>
    /// <param name="subType">Its meaning depends on the type.</param>
    /// <param name="count">How many.</param>
    /// <param name="title">Title of the mail, as the key of a text. Only goods that never need a mail can do without.</param>
    public void Give(int type, int subType, long count, string title = "")
    {
        if (type < 0 || count <= 0)
            return;
        var isAdded = AddGoods(type, subType, count);
        if (!isAdded)
            Mailbox.Add(Player, Now, type, subType, count, title);
    }

    /// <summary>Adds goods. False if the server doesn't count them.</summary>
    bool AddGoods(int type, int subType, long count)
    {
        var (play, received) = (Player.Play, Received);
        switch (type)
        {
            case Global.TYPE_DIA: Add(ref play.GameDia, ref received.GameDia, count); break;
            case Global.TYPE_ARTF: Add(ref play.GameArtfPoint, ref received.GameArtfPoint, count); break;
            case Global.TYPE_NSUMMON: Add(ref play.NSummons, ref received.NSummons, (int)count); break;
            case Global.TYPE_NSUMMON11: Add(ref play.NSummons, ref received.NSummons, (int)count * 11); break;
            case Global.TYPE_SSUMMON: Add(ref play.SSummons, ref received.SSummons, (int)count); break;
            case Global.TYPE_SSUMMON11: Add(ref play.SSummons, ref received.SSummons, (int)count * 11); break;
            case Global.TYPE_CHALLENGE_COIN: Add(ref play.ChallengeCoin, ref received.ChallengeCoin, count); break;
            case Global.TYPE_DREAM_COIN: Add(ref play.DreamCoin, ref received.DreamCoin, (int)count); break;
            case Global.TYPE_PVP_JOIN: Add(ref play.PvpJoin, ref received.PvpJoin, (int)count); break;
            case Global.TYPE_ARENA_COIN: Add(ref play.ArenaCoin, ref received.ArenaCoin, (int)count); break;
            case Global.TYPE_PAYEVENT_ITEM: play.PayEventGoods += (int)count; break;
            case Global.TYPE_TROPHY: play.GameTrophy += (int)count; break;
            case Global.TYPE_EBOX:
                Add(ref Player.Boxes.CountOf(subType), ref received.EBoxes[subType], (int)count);
                Player.Boxes.AccumEBox += count;
                break;
            default: return false;
        }
        return true;
    }

    /// <summary>Adds to both. If a count gets too large, the request fails and nothing is given.</summary>
    static void Add<T>(ref T owned, ref T received, T count) where T : INumber<T>
    {
        owned = checked(owned + count);
        received += count; // needs no check, as it starts at 0 with each request
    }

    static void Add(ref BigInteger owned, ref BigInteger received, long count)
    {
        owned += count;
        received += count;
    }
}
