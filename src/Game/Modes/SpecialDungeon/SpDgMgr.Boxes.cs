namespace Game;

/// <summary>The sealed chests: how many the player has, and what the three sets still contain. Only the server knows what the next chest brings.</summary>
public partial class SpDgMgr
{
    /// <summary>The set that the player has chosen; -1 shows the one from which the next chest comes.</summary>
    int iCurPdr = -1;

    static JsonPlaySpRewData? Sets => DataMgr.spDgRewData;

    /// <summary>
    /// Number of chests that the larger button opens, and that stands on it: not more than the player has, nor than the last set still contains.
    /// </summary>
    internal static int BatchSize(int owned, JsonPlaySpRewData sets)
    {
        var limit = ChestsWindow.MaxAtOnce;
        var isLastSet = NextSet(sets) == 2;
        if (isLastSet)
            limit = Math.Min(limit, sets.SetMax3 - sets.SetOpen3);
        if (owned <= 1)
            return limit; // the button is disabled, and only shows the number
        return Math.Min(owned, limit);
    }

    /// <summary>Index of the set from which the next chest comes.</summary>
    static int NextSet(JsonPlaySpRewData sets)
    {
        if (sets.SetOpen2 >= sets.SetMax2)
            return 2;
        return sets.SetOpen1 >= sets.SetMax1 ? 1 : 0;
    }

    void UpdateSpPandoraNum() => roomsScreen.Chests = Own.PandoraBox;

    public void BtnPandoraPressed() => IfOpen(() =>
    {
        if (Sets == null)
            return;
        Screen.OpenPopupPdr();
    });

    void ShowPandora()
    {
        var sets = Sets;
        if (sets == null)
            return;
        var set = iCurPdr >= 0 ? iCurPdr : NextSet(sets);
        var rows = new[] { sets.item1, sets.item2, sets.item3 }[set] ?? [];
        Screen.goPopupPdr.Window.Show(Own.PandoraBox, BatchSize(Own.PandoraBox, sets),
            [new(sets.SetOpen1, sets.SetMax1), new(sets.SetOpen2, sets.SetMax2), new(sets.SetOpen3, sets.SetMax3)], set,
            [.. rows.Select(row => new PrizeView(GoodOf(row), SpInfoItem.NameOf(row.ItemType, row.SubType), row.CurCount, row.MaxCount))]);
    }

    static GoodsGet GoodOf(jPlaySpRewData row) => new(row.ItemType, row.SubType, row.ItemCount);

    public void BtnPdrSetPressed(int set)
    {
        iCurPdr = set;
        ShowPandora();
    }
}
