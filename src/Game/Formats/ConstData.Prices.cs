namespace Game;

/// <summary>
/// Prices and payments. The game shows them and the server charges them by the same rules, so no price may be computed elsewhere.
/// </summary>
public partial class sConstData
{
    /// <summary>Index of the ability that costs diamonds. The four before it cost rebirth points (embers).</summary>
    public const int SpecialAbility = 4;

    // Heroes

    /// <summary>Price of levels that are bought together: the sum of their prices, and the base price as a fixed charge for each purchase.</summary>
    public BigInteger LevelPrice(int icurstar, int curlevel, int addlevel)
    {
        if (curlevel < 1 || addlevel <= 0)
            return 0;
        double growth = F_CharLvPriceConst1; // each level costs so many times the one before
        // The step from level n to n + 1 costs growth^(n - 1) base prices. From level a to b this adds up to (growth^(b - 1) - growth^(a - 1)) / (growth - 1).
        // Here one growth is multiplied only at the end, and the -1 of both powers cancels out. Keep it so: the plain formula rounds differently, and prices
        // would change.
        double powerAtEnd = Math.Pow(growth, curlevel + addlevel - 2.0) - 1, powerAtStart = Math.Pow(growth, curlevel - 2.0) - 1;
        double sum = (powerAtEnd - powerAtStart) * growth / (growth - 1);
        var basePrice = arPRICE_CharLvBase[icurstar];
        return BigInteger.MultiplyDouble(basePrice, sum) + basePrice;
    }

    /// <summary>Price of rebirth steps, up to the limit of the character's stars. An <paramref name="addrein"/> below 0 means all up to the limit.</summary>
    public BigInteger ReinPrice(int icurstar, int reinstep, int addrein)
    {
        int maxStep = ar_CharMaxRein[icurstar];
        int target = addrein < 0 ? maxStep : Math.Min(reinstep + addrein, maxStep);
        double growth = F_CharReinPriceConst1; // each step costs so many times the one before
        // As in LevelPrice, but rebirth steps count from 0: the step from n to n + 1 costs growth^n base prices.
        double powerAtEnd = Math.Pow(growth, target - 1.0) - 1, powerAtStart = Math.Pow(growth, reinstep - 1.0) - 1;
        double sum = growth * ((powerAtEnd - powerAtStart) / (growth - 1));
        return BigInteger.MultiplyDouble(PRICE_CharReinBase, sum);
    }

    /// <summary>Price of the next level of an ability.</summary>
    public BigInteger AbilityPrice(int iabilindex, int iabillevel)
    {
        iabillevel = Math.Min(iabillevel, arBI_AbilPriceAtk.Length - 1);
        return iabilindex switch
        {
            0 => arBI_AbilPriceAtk[iabillevel],
            1 => arBI_AbilPriceDef[iabillevel],
            2 => arBI_AbilPriceHp[iabillevel],
            3 => arBI_AbilPricePrime[iabillevel],
            SpecialAbility => arBI_AbilPrice[SpecialAbility],
            _ => 0,
        };
    }

    /// <summary>Souls needed to raise the level cap of an ability.</summary>
    public int AbilityCapPrice(int ability, int cap)
    {
        var prices = ability switch
        {
            0 => arI_AbilReleaseSoulAtk,
            1 => arI_AbilReleaseSoulDef,
            2 => arI_AbilReleaseSoulHp,
            _ => arI_AbilReleaseSoulPrime,
        };
        return prices[cap];
    }

    /// <summary>Copies needed for the next star; 0 at the last star.</summary>
    public int StarPrice(int baseStar, int star) => star < Global.STAR_Max ? arW_DupProm[baseStar][star] : 0;

    /// <summary>Souls that a copy is worth once the character has all stars.</summary>
    public int CopyWorth(int baseStar) => ar_ConvertSoul[baseStar];

    /// <summary>Price of one more place in battle for a player who has <paramref name="places"/>.</summary>
    public BigInteger PartyPlacePrice(int places)
    {
        var numberToBuy = places - Global.CNT_BattleSlotBase + 1; // 1 for the first place that isn't free
        return PRICE_BattleSlotBase + PRICE_BattleSlotAdd * numberToBuy;
    }

    /// <summary>Diamonds for one summon, or for eleven at once.</summary>
    public long SummonPrice(bool isEvent, bool isEleven) => (isEvent, isEleven) switch
    {
        (true, true) => PRICE_CharEventElevenGacha,
        (true, false) => PRICE_CharEventGacha,
        (false, true) => PRICE_CharElevenGacha,
        _ => PRICE_CharGacha,
    };

    /// <summary>Reward of a trophy for a character with the given grade at birth.</summary>
    public (int Trophies, int Diamonds) TrophyWorth(dCharAchData trophy, int grade)
    {
        if (!trophy.PaysByGrade)
            return (trophy.RewCnt1, trophy.RewCnt2);
        var column = trophy.CondValue / 10; // the columns are for 1, 10, 20 ... 100 copies
        return (arWCharAchGetRew1[grade][column], arWCharAchGetRew2[grade][column]);
    }

    // Relics

    /// <summary>Relic points (shards) for the next level. At level 0 this is the price of the relic itself.</summary>
    public long RelicPrice(int grade, int level)
    {
        var firstPrice = arF_BootyPriceBase[grade];
        return level == 0 ? firstPrice : level * (long)MathF.Round(firstPrice / F_BootyLvUpConst1);
    }

    /// <summary>Relic points (shards) returned for a relic: half of each payment.</summary>
    public long RelicRefund(int grade, int level) => Enumerable.Range(0, level).Sum(paid => RelicPrice(grade, paid) / 2);

    /// <summary>Price of one more relic slot, the same each time.</summary>
    public long RelicPlacePrice() => PRICE_BootySlotAdd;

    // The player

    /// <param name="changes">How often the player has changed the name so far.</param>
    public int NamePrice(int changes) => changes < SetPlayerNameCntFree ? 0 : SetPlayerNamePrice;

    /// <summary>Diamonds for an arena fight: 0 while the player has a ticket.</summary>
    public int ArenaPrice(int tickets) => tickets > 0 ? 0 : JoinPvpPrice;

    /// <summary>Upper limit up to which entries into the daily dungeons refill by themselves.</summary>
    /// <param name="bought">Extra entries that the player bought for good.</param>
    public int MaxDungeonEntries(int bought) => DG_MaxJoin + bought;
}
