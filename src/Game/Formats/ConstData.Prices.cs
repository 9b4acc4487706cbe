namespace Game;

/// <summary>Prices that the server also counts. Returned numbers may be those of the tables: never change them.</summary>
public partial class sConstData
{
    /// <summary>Rebirth steps up to the most that the character's stars allow; all of them when <paramref name="addrein"/> is below 0.</summary>
    public BigInteger ReinPrice(int icurstar, int reinstep, int addrein)
    {
        int most = ar_CharMaxRein[icurstar];
        int target = addrein < 0 ? most : Math.Min(reinstep + addrein, most);
        double r = F_CharReinPriceConst1;
        double from = Math.Pow(r, reinstep - 1.0), to = Math.Pow(r, target - 1.0);
        return BigInteger.MultiplyDouble(PRICE_CharReinBase, r * ((to - 1 - (from - 1)) / (r - 1)));
    }

    public BigInteger AbilityPrice(int iabilindex, int iabillevel)
    {
        iabillevel = Math.Min(iabillevel, arBI_AbilPriceAtk.Length - 1);
        return iabilindex switch
        {
            0 => arBI_AbilPriceAtk[iabillevel],
            1 => arBI_AbilPriceDef[iabillevel],
            2 => arBI_AbilPriceHp[iabillevel],
            3 => arBI_AbilPricePrime[iabillevel],
            4 => arBI_AbilPrice[4],
            _ => 0,
        };
    }
}
