namespace Game;

/// <summary>
/// What things cost and pay. The game shows it and the server books it, both by these rules: a price stands nowhere else.
/// Returned numbers may be those of the tables: never change them.
/// </summary>
public partial class sConstData
{
    /// <summary>The ability that costs diamonds; embers pay the four before it.</summary>
    public const int SpecialAbility = 4;

    // Heroes

    /// <summary>Many levels at once: the sum of their prices, and one base price more.</summary>
    public BigInteger LevelPrice(int icurstar, int curlevel, int addlevel)
    {
        if (curlevel < 1 || addlevel <= 0)
            return 0;
        double q = F_CharLvPriceConst1;
        double sum = (Math.Pow(q, curlevel + addlevel - 2.0) - 1 - (Math.Pow(q, curlevel - 2.0) - 1)) * q / (q - 1);
        var start = arPRICE_CharLvBase[icurstar];
        return BigInteger.MultiplyDouble(start, sum) + start;
    }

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
            SpecialAbility => arBI_AbilPrice[SpecialAbility],
            _ => 0,
        };
    }

    /// <summary>Souls that raise the cap of an ability.</summary>
    public int AbilityCapPrice(int ability, int cap) => (ability switch
    {
        0 => arI_AbilReleaseSoulAtk,
        1 => arI_AbilReleaseSoulDef,
        2 => arI_AbilReleaseSoulHp,
        _ => arI_AbilReleaseSoulPrime,
    })[cap];

    /// <summary>Copies for the next star. Who has all stars needs none.</summary>
    public int StarPrice(int baseStar, int star) => star < Global.STAR_Max ? arW_DupProm[baseStar][star] : 0;

    /// <summary>Souls for each copy of who has all stars.</summary>
    public int CopyWorth(int baseStar) => ar_ConvertSoul[baseStar];

    /// <summary>One more place in battle, for a player who has this many.</summary>
    public BigInteger PartyPlacePrice(int places) => PRICE_BattleSlotBase + PRICE_BattleSlotAdd * (places - 3);

    public long SummonPrice(bool isEvent, bool isEleven) => (isEvent, isEleven) switch
    {
        (true, true) => PRICE_CharEventElevenGacha,
        (true, false) => PRICE_CharEventGacha,
        (false, true) => PRICE_CharElevenGacha,
        _ => PRICE_CharGacha,
    };

    /// <summary>What a trophy pays to a character who was born with these stars.</summary>
    public (int Trophies, int Diamonds) TrophyWorth(dCharAchData trophy, int grade)
        => trophy.PaysByGrade
            ? (arWCharAchGetRew1[grade][trophy.CondValue / 10], arWCharAchGetRew2[grade][trophy.CondValue / 10])
            : (trophy.RewCnt1, trophy.RewCnt2);

    // Relics

    /// <summary>Shards for the next level; the first one is the relic itself.</summary>
    public long RelicPrice(int grade, int level)
    {
        var first = arF_BootyPriceBase[grade];
        return level == 0 ? first : level * (long)MathF.Round(first / F_BootyLvUpConst1);
    }

    /// <summary>Half of each payment comes back.</summary>
    public long RelicRefund(int grade, int level) => Enumerable.Range(0, level).Sum(paid => RelicPrice(grade, paid) / 2);

    /// <summary>One more place for a relic costs the same each time.</summary>
    public long RelicPlacePrice() => PRICE_BootySlotAdd;

    // The player

    /// <param name="changes">How often he had a new name already.</param>
    public int NamePrice(int changes) => changes < SetPlayerNameCntFree ? 0 : SetPlayerNamePrice;

    /// <summary>A fight in the arena: a ticket pays it, or diamonds when there is none.</summary>
    public int ArenaPrice(int tickets) => tickets > 0 ? 0 : JoinPvpPrice;

    /// <summary>So many entries into the daily dungeons come back by themselves.</summary>
    /// <param name="bought">Those that the player has for good.</param>
    public int MostDungeonEntries(int bought) => DG_MaxJoin + bought;
}
