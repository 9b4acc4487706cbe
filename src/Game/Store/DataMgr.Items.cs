using Engine;

namespace Game;

/// <summary>Loads gear and relics, and updates their bonuses.</summary>
public partial class DataMgr
{
    static IdIndex indexOfGear = IdIndex.Empty, indexOfRelic = IdIndex.Empty, indexOfRelicSet = IdIndex.Empty;

    public static int GearIDToIndex(int id) => indexOfGear[id];
    public static int BootyIDToIndex(int id) => indexOfRelic[id];
    public static int BootySetIDToIndex(int id) => indexOfRelicSet[id];

    /// <summary>The gear with this <c>ID</c>; null for an empty slot and for gear that the table lacks.</summary>
    internal static sGearData? GearOf(int id)
    {
        var index = indexOfGear[id];
        return index >= 0 ? gearDataList[index] : null;
    }

    // Gear

    public static void LoadBaseGearData(dGearData[] rows)
    {
        gearDataList = dGearData.ToSGearDatas(rows);
        foreach (var piece in gearDataList)
        {
            piece.EfcValue1 *= 0.01f;
            piece.EfcValue2 *= 0.01f;
        }
        indexOfGear = IdIndex.Empty; // filled in ApplyGearCounts, which sorts the table
    }

    /// <summary>Loads the server's counts, and leaves the save file as it is.</summary>
    public static void LoadGearDataOnly(jGearData[]? rows) => ApplyGearCounts((rows ?? []).Select(row => (row.ID, (row.IHave, row.EquipCount))));

    /// <summary>Loads the counts of the save file, and adds rows for new kinds of gear to it.</summary>
    public static void LoadGearData()
    {
        var saved = ConnectDBMgr.GetGearData();
        ApplyGearCounts(saved.Select(row => (row.ID, (row.IHave, row.EquipCount))));
        var missing = gearDataList.Select(piece => piece.ID).Except(saved.Select(row => row.ID));
        ConnectDBMgr.InsertGearData([.. missing.Select(id => new GearData { ID = id })]);
    }

    /// <summary>Sorts the table for the screens, sets the player's counts, and links each kind of gear to the first one that is composed from it.</summary>
    static void ApplyGearCounts(IEnumerable<(int ID, (int Have, int Worn))> owned)
    {
        if (gearDataList == null)
            LoadXmlGearData();
        gearDataList = [.. gearDataList!.OrderBy(piece => piece.SortOrder)];
        indexOfGear = IdIndex.Of(gearDataList, piece => piece.ID);
        PlayerRows.Merge(gearDataList, id: piece => piece.ID, apply: (piece, counts) => (piece.IHave, piece.EquipCount) = counts, owned);
        foreach (var piece in gearDataList)
        {
            if (piece.IHave > 0)
                playData.HighestEquipLv = Math.Max(playData.HighestEquipLv, piece.BaseStar);
            var material = GearOf(piece.MaterialID); // the piece is composed from this one
            if (material is { ComposeID: < 0 }) // not linked yet
                material.ComposeID = piece.ID;
        }
    }

    // Relics

    /// <summary><c>ID</c>s of the relics that the player owns.</summary>
    public static ref List<int> iHaveBootyList => ref PlayerState.iHaveBootyList;

    /// <summary><c>ID</c>s, not indices, of the relics that the player doesn't own yet. A list for each grade from 1 on.</summary>
    public static ref List<List<int>> newBootyIndexWList => ref PlayerState.newBootyIndexWList;

    /// <summary>True when all relics have their maximum level, as nothing else costs relic points (shards).</summary>
    public static bool NeedsNoShards => bootyDataList.All(relic => relic.Level >= constData.I_BootyMaxLevel);

    public static void LoadBaseBootyData(dBootyData[] rows)
    {
        CalcAllBootyLvUpPrice();
        bootyDataList = dBootyData.ToSBootyDatas(rows);
        indexOfRelic = IdIndex.Of(bootyDataList, relic => relic.ID);
        foreach (var relic in bootyDataList)
            Array.Fill(relic.arEfcBootyIndex, Effects.NoHandle);
    }

    public static void LoadBaseBootySetData(dBootySetData[] rows)
    {
        bootySetList = dBootySetData.ToSBootySetDatas(rows);
        indexOfRelicSet = IdIndex.Of(bootySetList, set => set.ID);
        foreach (var set in bootySetList)
        {
            set.arBaseEfc = Array.ConvertAll(set.arEfcType, effect => CalcBootySetBaseEfc(effect, set.BaseStar, set.Proper));
            set.arHaveItem = Array.ConvertAll(set.arSetItem, relic => relic < 1); // an empty place counts as owned
            Array.Fill(set.arEfcBootySetIndex, Effects.NoHandle);
        }
    }

    public static void LoadBootyData(jBootyData[]? rows) => ApplyRelicLevels((rows ?? []).Select(row => (row.ID, row.Level)));
    public static void LoadBootyData() => ApplyRelicLevels(ConnectDBMgr.GetBootyData().Select(row => (row.ID, row.Level)));

    static void ApplyRelicLevels(IEnumerable<(int ID, int Level)> levels)
    {
        if (bootySetList == null)
            LoadXmlBootySetData();
        if (bootyDataList == null)
            LoadXmlBootyData();
        PlayerRows.Merge(bootyDataList!, id: relic => relic.ID, apply: (relic, level) => relic.Level = level, levels);
        (iHaveBootyList, newBootyIndexWList) = ([], []);
        for (var index = 0; index < bootyDataList!.Length; index++)
        {
            var relic = bootyDataList[index];
            var notOwned = GetOrAddGroup(newBootyIndexWList, relic.BaseStar - 1);
            var list = relic.Level < 1 ? notOwned : iHaveBootyList;
            list.Add(relic.ID);
            UpdateRelicBonuses(index);
        }
    }

    /// <summary>Changes the level of a relic. From 0 the player gets it, at 0 he loses it.</summary>
    internal static void ChangeRelicLevel(int index, int level)
    {
        var relic = bootyDataList[index];
        var notOwned = GetOrAddGroup(newBootyIndexWList, relic.BaseStar - 1);
        var (from, to) = (ListFor(relic.Level), ListFor(level));
        if (from != to)
        {
            from.Remove(relic.ID);
            to.Add(relic.ID);
        }
        relic.Level = level;
        UpdateRelicBonuses(index);

        List<int> ListFor(int level) => level < 1 ? notOwned : iHaveBootyList;
    }

    /// <summary>Updates the bonuses of a relic and of its set after a change of its level.</summary>
    static void UpdateRelicBonuses(int index)
    {
        var relic = bootyDataList[index];
        CheckSetItem(relic.ID, relic.Level, relic.SetType);
        for (var slot = 0; slot < relic.arEfcType.Length; slot++)
        {
            relic.arCurEfc[slot] = CalcBootyCurEfc(relic.arEfcType[slot], relic.BaseStar, relic.Proper, relic.Level);
            SetEfcBooty(index, slot, relic.arCurEfc[slot]);
        }
    }

    /// <summary>Updates a relic set. It gives its bonuses when the player owns all its relics.</summary>
    public static void CheckSetItem(int ibootyid, int ilevel, int isetid)
    {
        var index = BootySetIDToIndex(isetid);
        if (index < 0)
            return;
        var set = bootySetList[index];
        for (var place = 0; place < set.arSetItem.Length; place++)
            if (set.arSetItem[place] == ibootyid)
                set.arHaveItem[place] = ilevel > 0;
        var isWhole = set.arHaveItem.All(has => has);
        for (var slot = 0; slot < set.arEfcType.Length; slot++)
            SetEfcBootySet(index, slot, isWhole ? set.arBaseEfc[slot] : 0);
    }

    public static void SetEfcBooty(int ibootyindex, int islot, float fvalue)
    {
        if (bootyDataList?.ElementAtOrDefault(ibootyindex) is { } relic && islot is >= 0 and < Global.BootyEfcCnt)
            Effects.Set(Effects.OfRelics, relic.arEfcType[islot], character: -1, ref relic.arEfcBootyIndex[islot], fvalue);
    }

    public static void SetEfcBootySet(int isetindex, int islot, float fvalue)
    {
        if (bootySetList?.ElementAtOrDefault(isetindex) is { } set && islot is >= 0 and < Global.BootySetEfcCnt)
            Effects.Set(Effects.OfRelics, set.arEfcType[islot], character: -1, ref set.arEfcBootySetIndex[islot], fvalue);
    }

    public static void LoadBootyBuyData(jBootyBuyData[] rows)
    {
        Log.Message("LoadBootyBuyData - SERVER");
        bootyBuyDataList = rows;
    }

    public static void LoadBootyBuyData()
    {
        Log.Message("LoadBootyBuyData - LOCAL");
        bootyBuyDataList = [.. ConnectDBMgr.GetBootyBuyData().Select(row => RecordMapper.To<jBootyBuyData>(row))];
    }

    /// <summary>Sort key: higher grades first, then by set and <c>ID</c>.</summary>
    public static long BootySortOrderBook(int index) => bootyDataList?.ElementAtOrDefault(index) is { } relic
        ? (Global.STAR_Max - relic.BaseStar) * 1_000_000L + relic.SetType * 10_000 + relic.ID
        : -1;

    // Effects and prices of relics. "iproper" is the relic's own factor, sBootyData.Proper.

    public static float CalcBootyBaseEfc(int iefctype, int ibasestar, int iproper) => constData.RelicValue(iefctype, ibasestar, iproper, ilevel: 1);
    public static float CalcBootySetBaseEfc(int iefctype, int ibasestar, int iproper) => CalcBootyBaseEfc(iefctype, ibasestar, iproper);
    public static float CalcBootyCurEfc(int iefctype, int ibasestar, int iproper, int ilevel)
        => constData.RelicValue(iefctype, ibasestar, iproper, ilevel);

    /// <summary>Computes the tables of prices and refunds by grade and level.</summary>
    public static void CalcAllBootyLvUpPrice()
    {
        var grades = Enumerable.Range(0, constData.arF_BootyPriceBase.Length);
        // At the highest level a relic has a refund, but no price of a next level.
        var levelsWithPrice = Enumerable.Range(0, constData.I_BootyMaxLevel);
        var levelsWithRefund = Enumerable.Range(0, constData.I_BootyMaxLevel + 1);
        constData.arWF_BootyPriceLvUp = [.. grades.Select(PricesOf)];
        constData.arWF_BootyPriceAccum = [.. grades.Select(RefundsOf)];

        BigInteger[] PricesOf(int grade) => [.. levelsWithPrice.Select(level => constData.RelicPrice(grade, level))];
        BigInteger[] RefundsOf(int grade) => [.. levelsWithRefund.Select(level => constData.RelicRefund(grade, level))];
    }

    /// <summary>
    /// Price of the next level. At level 0 it is the price of the relic itself. The highest level returns the same: screens ask for a price there too,
    /// but don't show it.
    /// </summary>
    public static BigInteger CalcBootyPrice(int ibasestar, int ilevel)
    {
        const int highestKnownGrade = 5; // the server's table may not have the grades above it
        var table = constData.arWF_BootyPriceLvUp;
        var grade = ibasestar >= 0 && ibasestar < table.Length ? ibasestar : highestKnownGrade;
        var prices = table[grade];
        return ilevel >= 0 && ilevel < prices.Length ? prices[ilevel] : prices[0];
    }

    /// <summary>Relic points returned for a relic.</summary>
    public static BigInteger CalcBootyPriceAccum(int ibasestar, int ilevel)
        => constData.arWF_BootyPriceAccum.ElementAtOrDefault(ibasestar)?.ElementAtOrDefault(ilevel) ?? 0;

    /// <summary>Price of one more relic slot, the same for each.</summary>
    public static BigInteger CalcBootySlotPrice(int islot) => constData.RelicPlacePrice();
}
