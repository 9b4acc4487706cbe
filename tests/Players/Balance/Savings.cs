using Game;

namespace Players;

/// <summary>
/// Spends half of the gold on errands and half on levels. The player presses once a second, and buys many levels at once where that is offered.
/// </summary>
sealed class Savings(CharMgr heroes, Action<string> onProgress)
{
    BigInteger forErrands = 0, forLevels = 0, known = 0;

    static BigInteger Gold => DataMgr.playData.GameGold;

    /// <summary>Begins anew after a rebirth, which takes all gold.</summary>
    public void Begin() => (forErrands, forLevels, known) = (0, 0, Gold);

    public void Spend()
    {
        var earned = Gold - known;
        (forErrands, forLevels) = (forErrands + earned / 2, forLevels + earned / 2);
        known = Gold;
        BuyErrand();
        BuyLevels();
    }

    void BuyErrand()
    {
        var (price, _, what, buy) = Errands.Offers().MinBy(offer => Errands.Number(offer.Price) / offer.Gain);
        if (forErrands < price)
            return;
        buy();
        forErrands -= known - Gold;
        known = Gold;
        if (what != "")
            onProgress(what);
    }

    void BuyLevels()
    {
        var (row, weakest) = heroes.Party.Index().MinBy(one => one.Item.Level);
        if (forLevels < weakest.CurPrice || weakest.Level >= DataMgr.constData.ar_CharMaxLevel[weakest.CurStar])
            return;
        var step = Math.Max(0, Array.FindLastIndex(CharMgr.LevelSteps, levels => DataMgr.CalcCharLvUpPriceAccum(weakest.CurStar, weakest.Level, levels) <= forLevels));
        heroes.LvUpGold(row, step);
        forLevels -= known - Gold;
        known = Gold;
        onProgress($"level {weakest.Level}");
    }
}
