namespace Game;

/// <summary>Prices for improving a character.</summary>
public partial class DataMgr
{
    /// <summary>Price of the next level.</summary>
    public static BigInteger CalcCharLvUpPrice(int icurstar, int level) => level <= 1
        ? constData.arPRICE_CharLvBase[icurstar]
        : BigInteger.MultiplyDouble(constData.arPRICE_CharLvBase[icurstar], Math.Pow(constData.F_CharLvPriceConst1, level - 1.0));

    /// <summary>Price of several levels together.</summary>
    public static BigInteger CalcCharLvUpPriceAccum(int icurstar, int curlevel, int addlevel)
        => constData.LevelPrice(icurstar, curlevel, addlevel);

    public static BigInteger CalcCharReinPrice(int icurstar, int reinstep, int addrein) => constData.ReinPrice(icurstar, reinstep, addrein);

    /// <summary>
    /// The rebirth points that a character's rebirth steps would return if they could be taken back, which no screen offers: the price of the first step in full,
    /// nothing for the last one, and a fraction of the prices between. A single step returns the fraction.
    /// </summary>
    /// <param name="fgetper">The fraction.</param>
    public static BigInteger CalcCharReinPriceAccum(int reinstep, double fgetper)
    {
        var firstStep = constData.PRICE_CharReinBase;
        if (reinstep < 1)
            return 0;
        if (reinstep == 1)
            return BigInteger.MultiplyDouble(firstStep, fgetper);
        double growth = constData.F_CharReinPriceConst1; // each step costs so many times the one before
        // The prices between are growth, growth², ... growth^(reinstep - 2) times that of the first step. This is the sum of these factors.
        var sumBetween = growth * ((Math.Pow(growth, reinstep - 2.0) - 1) / (growth - 1));
        return firstStep + BigInteger.MultiplyDouble(firstStep, sumBetween * fgetper);
    }

    /// <summary>Price of the next level of an ability.</summary>
    public static BigInteger CalcCharAbilPrice(int iabilindex, int iabillevel) => constData.AbilityPrice(iabilindex, iabillevel);

    /// <summary>Price of all levels up to this one.</summary>
    public static BigInteger CalcCharAbilPriceAccum(int iabilindex, int iabillevel)
    {
        BigInteger sum = 0;
        for (int level = 0; level < iabillevel; level++)
            sum += CalcCharAbilPrice(iabilindex, level);
        return sum;
    }

    /// <summary>Price of one more place in battle for a player who has <paramref name="islot"/>.</summary>
    public static BigInteger CalcCharSlotPrice(int islot) => constData.PartyPlacePrice(islot);
}
