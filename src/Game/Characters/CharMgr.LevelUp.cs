namespace Game;

/// <summary>
/// Levels for gold: one or many at once, for one hero or for the whole party. The server gets them with the next upload of the player's state.
/// </summary>
public partial class CharMgr
{
    /// <summary>Numbers of levels, or of kindling steps, that a press can buy.</summary>
    internal static readonly int[] LevelSteps = [1, 10, 100, 1000];

    readonly BigInteger[] biPriceAll = new BigInteger[LevelSteps.Length];

    readonly string[] priceAllTexts = new string[LevelSteps.Length];

    static BigInteger Gold => DataMgr.playData.GameGold;

    void UpdatePrices(int row)
    {
        var item = charBattleList[row];
        // A single level costs CurPrice. Levels that are bought together cost the base price in addition, see ConstData.LevelPrice.
        item.Prices[0] = Discounted(item.Character.CurPrice);
        for (var step = 1; step < LevelSteps.Length; step++)
            item.Prices[step] = GetMultiLvUpPrice(item.Character, LevelSteps[step]);
        Rows[row].SetPrice(item.HasMaxLevel ? null : Array.ConvertAll(item.Prices, price => price.ToStringFormat(0)));
    }

    internal static BigInteger Discounted(BigInteger price) => BigInteger.MultiplyFloat(price, CPriceMgr.Instance.GetDecPercent());

    /// <summary>Price of several levels, at most up to the limit of the hero's stars.</summary>
    static BigInteger GetMultiLvUpPrice(sCharData character, int levels)
    {
        levels = Math.Min(levels, DataMgr.constData.ar_CharMaxLevel[character.CurStar] - character.Level);
        return Discounted(DataMgr.CalcCharLvUpPriceAccum(character.CurStar, character.Level, levels));
    }

    /// <param name="step">Index in <see cref="LevelSteps"/>.</param>
    public void LvUpGold(int row, int step)
    {
        if (!bLoading)
            LvUpChar(row, step);
    }

    void LvUpChar(int row, int step)
    {
        var item = charBattleList[row];
        if (item.HasMaxLevel || Gold < item.Prices[step])
            return;
        GameMgr.SubGold(item.Prices[step]);
        LvUp([row], LevelSteps[step]);
    }

    public void LvUpAllChar(int step)
    {
        if (bLoading || biPriceAll[step] <= 0 || Gold < biPriceAll[step])
            return;
        GameMgr.SubGold(biPriceAll[step]);
        LvUp([.. Enumerable.Range(0, charBattleList.Count).Where(row => !charBattleList[row].HasMaxLevel)], LevelSteps[step]);
    }

    /// <summary>Adds levels that are paid. They are written into the save file together with the gold.</summary>
    void LvUp(int[] rows, int levels)
    {
        foreach (var row in rows)
        {
            var character = charBattleList[row].Character;
            character.Level = Math.Min(character.Level + levels, DataMgr.constData.ar_CharMaxLevel[character.CurStar]);
            if (character.BestLevel < character.Level)
            {
                character.BestLevel = character.Level;
                character.UpdateLv = true; // the server is told with the next upload
            }
            UpdateGrownHero(character);
            BattleMgr.curMgr?.UpdateCharStat(character.IndexAtState);
            ShowRow(row);
            Rows[row].ShowLvUpEfc();
        }
        ConnectDBMgr.UpdateCharDataLevel(rows.Select(row => charBattleList[row].Character));
        UpdatePartyPrices();
    }

    /// <summary>Sums up the prices for the whole party. To be called after any price has changed.</summary>
    void UpdatePartyPrices()
    {
        Array.Fill(biPriceAll, 0);
        foreach (var item in charBattleList)
            if (!item.HasMaxLevel)
                for (var step = 0; step < LevelSteps.Length; step++)
                    biPriceAll[step] += item.Prices[step];
        var haveAllMaxLevels = biPriceAll[0] == 0;
        for (var step = 0; step < LevelSteps.Length; step++)
            priceAllTexts[step] = haveAllMaxLevels ? LocalizationText.GetText("all_max") : biPriceAll[step].ToStringFormat(0);
        SetAllLvUp();
        ReInitChar();
    }

    /// <summary>
    /// Offers the party as many levels as the gold pays for. PERF: called with each coin that is won, like <see cref="ReInitChar"/>, so both only compare
    /// prices.
    /// </summary>
    void SetAllLvUp()
    {
        if (charBattleList.Count == 0)
            return;
        var canPay = biPriceAll[0] > 0 && Gold >= biPriceAll[0]; // the price is 0 when all heroes have their highest level
        var step = canPay ? HighestPayableStep(biPriceAll) : 0;
        partyList.SetAllLvUp(step, priceAllTexts[step], canPay);
    }

    /// <summary>Updates which numbers of levels the gold pays for, in each row of the party.</summary>
    void ReInitChar()
    {
        for (var row = 0; row < charBattleList.Count; row++)
            Rows[row].SetPayable(HighestPayableStep(charBattleList[row].Prices));
    }

    /// <summary>Index of the most expensive step that the gold pays for; -1 for none.</summary>
    static int HighestPayableStep(BigInteger[] prices)
    {
        var gold = Gold;
        for (var step = prices.Length - 1; step >= 0; step--)
            if (gold >= prices[step])
                return step;
        return -1;
    }

    /// <summary>Updates all prices after their bonus has changed.</summary>
    void ReInitCharPrice()
    {
        for (var row = 0; row < charBattleList.Count; row++)
            UpdatePrices(row);
        UpdatePartyPrices();
    }

    /// <summary>For the tutorial: gives the player the gold for a level of the first hero.</summary>
    public void OnLvUpTutorial()
    {
        MoveToFirst();
        GameMgr.AddGold(charBattleList[0].Prices[0]);
    }

    /// <summary>For the tutorial: buys a level, even while the screen is busy.</summary>
    public void LvUpForce(int row) => LvUpChar(ExistingRow(row), step: 0);

    /// <summary>The row, or the first one if the party has no such row.</summary>
    int ExistingRow(int row) => row >= 0 && row < charBattleList.Count ? row : 0;
}
