namespace Game;

/// <summary>The sealed chests: how many the player has, and what the three sets still contain. Only the server knows what the next chest brings.</summary>
public partial class SpDgMgr
{
    /// <summary>The set that the player has chosen; -1 shows the one from which the next chest comes.</summary>
    int iCurPdr = -1;

    static JsonPlaySpRewData? Sets => DataMgr.spDgRewData;

    /// <summary>Upper limit of the chests that can be opened at once. If a set has fewer, the others come from the next one, except for the last set.</summary>
    static int MaxBatch(JsonPlaySpRewData sets)
    {
        var isLastSet = SetOfNextChest(sets) == 2;
        return isLastSet ? Math.Min(ChestsWindow.MaxAtOnce, sets.SetMax3 - sets.SetOpen3) : ChestsWindow.MaxAtOnce;
    }

    static int SetOfNextChest(JsonPlaySpRewData sets)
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
        var set = iCurPdr >= 0 ? iCurPdr : SetOfNextChest(sets);
        var rows = new[] { sets.item1, sets.item2, sets.item3 }[set] ?? [];
        Screen.goPopupPdr.Window.Show(Own.PandoraBox, limit: MaxBatch(sets),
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
