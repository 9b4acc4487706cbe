using Game;

namespace Players;

/// <summary>
/// Spends half of the gold on errands and half on levels. The player presses once a second, and buys many levels at once where that is offered.
/// </summary>
sealed class Savings(CharMgr heroes, Action<string> onProgress)
{
    /// <summary>Gold saved for errands and for levels, and all gold after the last purchase.</summary>
    BigInteger forErrands = 0, forLevels = 0, goldBefore = 0;

    static BigInteger Gold => DataMgr.playData.GameGold;

    /// <summary>Begins anew after a rebirth, which takes all gold.</summary>
    public void Reset() => (forErrands, forLevels, goldBefore) = (0, 0, Gold);

    public void Spend()
    {
        var earned = Gold - goldBefore;
        forErrands += earned / 2;
        forLevels += earned / 2;
        goldBefore = Gold;
        BuyErrand();
        BuyLevels();
    }

    void BuyErrand()
    {
        // The offer that has paid for itself first.
        var (price, _, news, buy) = Errands.Offers().MinBy(offer => Errands.ToDouble(offer.Price) / offer.GoldPerSecond);
        if (forErrands < price)
            return;
        buy();
        forErrands -= goldBefore - Gold;
        goldBefore = Gold;
        if (news != "")
            onProgress(news);
    }

    void BuyLevels()
    {
        var (row, weakest) = heroes.Party.Index().MinBy(entry => entry.Item.Level);
        var isAtHighest = weakest.Level >= DataMgr.constData.ar_CharMaxLevel[weakest.CurStar];
        if (isAtHighest || forLevels < weakest.CurPrice)
            return;
        // Levels that are bought together cost an additional charge. If only a single level is affordable, no step is found.
        var largestStep = Array.FindLastIndex(
            CharMgr.LevelSteps, levels => DataMgr.CalcCharLvUpPriceAccum(weakest.CurStar, weakest.Level, levels) <= forLevels);
        heroes.LvUpGold(row, Math.Max(0, largestStep));
        forLevels -= goldBefore - Gold;
        goldBefore = Gold;
        onProgress($"level {weakest.Level}");
    }
}
