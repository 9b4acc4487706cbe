namespace Game;

/// <summary>The party in the list below the battle.</summary>
public partial class CharMgr
{
    /// <summary>A hero of the party with the prices of his levels. PERF: they are stored, as each change of the player's gold compares them with it.</summary>
    internal sealed class CharBattleItem(int index)
    {
        public int Index => index;
        public sCharData Character { get; } = DataMgr.charDataList[index];

        public BigInteger[] Prices { get; } = new BigInteger[LevelSteps.Length];

        public bool HasMaxLevel => Character.Level >= DataMgr.constData.ar_CharMaxLevel[Character.CurStar];
    }

    /// <summary>The party, ordered by <see cref="GetSortOrder"/>. The order in battle is another one, see <see cref="sCharData.IndexAtState"/>.</summary>
    readonly List<CharBattleItem> charBattleList = [];

    public IEnumerable<sCharData> Party => charBattleList.Select(item => item.Character);

    PartyList partyList = null!;

    IReadOnlyList<HeroRow> Rows => partyList.Rows;

    /// <summary>Sort key of a hero: those in battle come first, then those with more stars, with more kindling steps, and of a higher grade.</summary>
    public static long GetSortOrder(int index)
    {
        if (index < 0)
            return -1; // no hero; nothing asks for that at the moment
        var character = DataMgr.charDataList[index];
        // Each value has digits of its own in the key.
        return (character.CharState == Global.CSTATE_Battle ? 0 : 1_000_000_000_000_000)
            + (Global.STAR_Max - character.CurStar) * 10_000_000_000_000
            + (999_999L - character.ReinStep) * 1_000_000
            + (Global.STAR_Max - character.BaseStar) * 10_000L
            + character.ID;
    }

    /// <summary>Resets all heroes after a rebirth.</summary>
    public void ResetItems()
    {
        DataMgr.ReloadCharData();
        ReInitBattleItems();
        SetReInitCharWait();
    }

    /// <summary>Rebuilds the list after heroes have come, left or changed places.</summary>
    public void ReInitBattleItems()
    {
        charBattleList.Clear();
        charBattleList.AddRange(DataMgr.iCharBattleList.OrderBy(GetSortOrder).Select(index => new CharBattleItem(index)));
        for (var row = 0; row < Rows.Count; row++)
        {
            Rows[row].Active = row < charBattleList.Count;
            if (Rows[row].Active)
                ShowRow(row);
        }
        SetBtnBattleSlot();
        UpdatePartyPrices();
    }

    /// <summary>Updates the list after a hero has changed. New stars or steps also change the order, so it is rebuilt.</summary>
    public void ReInitBattleItem(int icharindex)
    {
        if (RowOf(icharindex) >= 0)
            ReInitBattleItems();
    }

    /// <summary>Updates the row of a hero after more copies have come.</summary>
    public void ReInitBattleItemProm(int icharindex)
    {
        var row = RowOf(icharindex);
        if (row >= 0)
            Rows[row].Show(charBattleList[row].Character);
    }

    int RowOf(int icharindex) => charBattleList.FindIndex(item => item.Index == icharindex);

    void ShowRow(int row)
    {
        Rows[row].Show(charBattleList[row].Character);
        ShowStats(row);
        UpdatePrices(row);
    }

    /// <summary>Shows the stats of a hero with all bonuses, as they count in battle.</summary>
    void ShowStats(int row)
    {
        var index = charBattleList[row].Index;
        var character = charBattleList[row].Character;
        Rows[row].SetStat(
            Multiplied(character.CurAtk, AAtkMgr.Instance.GetTotalPercent(index, bdg: false, bbsch: false)),
            Multiplied(character.CurDef, ADefMgr.Instance.GetTotalPercent(index, bdg: false, bbsch: false)),
            Multiplied(character.CurHp, AHpMgr.Instance.GetTotalPercent(index, bdg: false, bbsch: false)));

        static string Multiplied(BigInteger value, float factor) => BigInteger.MultiplyFloat(value, factor).ToStringFormat(0);
    }

    void SetBtnBattleSlot()
        => partyList.SetSlots(charBattleList.Count, DataMgr.playData.BattleSlot, DataMgr.CalcCharSlotPrice(DataMgr.playData.BattleSlot).ToStringFormatComma());

    /// <summary>Scrolls to the end of the list, where the player can buy more places in battle.</summary>
    public static void SMoveToLast() => curMgr?.partyList.ToEnd();

    void MoveToFirst()
    {
        partyList.ToStart();
        DataMgr.Instance.PreloadCharImg(); // the pictures in the waiting room, which is only a press away
    }
}
