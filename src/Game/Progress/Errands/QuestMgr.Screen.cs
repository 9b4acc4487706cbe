namespace Game;

/// <summary>The list in its menu, and its automatic scrolling.</summary>
public partial class QuestMgr
{
    QuestPanel? panel;

    /// <summary>Scroll to the first errand as soon as the list is visible.</summary>
    bool bMoveToFirst;

    /// <summary>Scroll to the next errand to unlock as soon as the list is visible.</summary>
    bool bMoveToCur;

    void ShowList()
    {
        if (GameUIMgr.curMgr is not { } screen)
            return;
        panel = new(questItemList, buyLevels: LvUpGold, startErrand: QuestIconPressed, new AutoBar(BuyQuestAutoAds, BuyQuestAutoDia, BuyQuestAutoGold));
        screen.MenuPanels[GameUIMgr.Menu_Quest].Content = panel;
    }

    public void SetMoveToFirst() => bMoveToFirst = true;

    /// <summary>Scrolls to the requested place. Called when the list is visible, as scrolling has no effect before.</summary>
    void CheckMoveToFirst()
    {
        if (bMoveToFirst)
            MoveTo(0);
        else if (bMoveToCur)
            MoveTo(PlaceOfNext(iNewItemIndex, questItemList.Length));
        bMoveToFirst = bMoveToCur = false;
    }

    void MoveTo(float part) => panel?.MoveTo(part);

    /// <summary>
    /// Scroll position (0 to 1) at which the next errand to unlock is near the middle of the view. The formula and its numbers are an estimate that doesn't
    /// know the sizes of the view and of its rows. With 30 errands: 3 → 0.06, 10 → 0.31, 15 → 0.5, 20 → 0.69, 26 → 0.91.
    /// </summary>
    internal static float PlaceOfNext(int next, int count)
    {
        if (next < 3)
            return 0;
        if (next >= count - 3)
            return 1;
        var fromMiddle = next - count / 2;
        // Roughly next / count, moved towards the nearer end of the list, which the view reaches before the first or the last errand is in its middle.
        // The rows added at each end keep the result above 0 for the first errands.
        var (rowsAtEachEnd, shift) = fromMiddle switch
        {
            < 0 => (3, fromMiddle / 3f),
            > 0 => (1, fromMiddle / 5f),
            _ => (2, 0f),
        };
        return (shift + next + rowsAtEachEnd) / (count + 2 * rowsAtEachEnd);
    }
}
