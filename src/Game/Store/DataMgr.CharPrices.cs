namespace Game;

/// <summary>What growing a character costs. Returned numbers may be those of the constants: never change them.</summary>
public partial class DataMgr
{
    /// <summary>From this level to the next.</summary>
    public static BigInteger CalcCharLvUpPrice(int icurstar, int level) => level <= 1
        ? constData.arPRICE_CharLvBase[icurstar]
        : BigInteger.MultiplyDouble(constData.arPRICE_CharLvBase[icurstar], Math.Pow(constData.F_CharLvPriceConst1, level - 1.0));

    public static BigInteger CalcCharLvUpPriceAccum(int icurstar, int curlevel, int addlevel) => constData.LevelPrice(icurstar, curlevel, addlevel);

    public static BigInteger CalcCharReinPrice(int icurstar, int reinstep, int addrein) => constData.ReinPrice(icurstar, reinstep, addrein);

    /// <summary>A share of all that was paid for the rebirth steps so far.</summary>
    public static BigInteger CalcCharReinPriceAccum(int reinstep, double fgetper)
    {
        var start = constData.PRICE_CharReinBase;
        double r = constData.F_CharReinPriceConst1;
        return reinstep switch
        {
            < 1 => 0,
            1 => BigInteger.MultiplyDouble(start, fgetper),
            _ => start + BigInteger.MultiplyDouble(start, r * ((Math.Pow(r, reinstep - 2.0) - 1) / (r - 1)) * fgetper),
        };
    }

    public static BigInteger CalcCharAbilPrice(int iabilindex, int iabillevel) => constData.AbilityPrice(iabilindex, iabillevel);

    public static BigInteger CalcCharAbilPriceAccum(int iabilindex, int iabillevel)
    {
        BigInteger sum = 0;
        for (int level = 0; level < iabillevel; level++)
            sum += CalcCharAbilPrice(iabilindex, level);
        return sum;
    }

    /// <summary>One more place in battle, for a player who has this many.</summary>
    public static BigInteger CalcCharSlotPrice(int islot) => constData.PartyPlacePrice(islot);
}
