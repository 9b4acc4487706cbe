namespace Game;

/// <summary>The list in its menu, and its automatic scrolling.</summary>
public partial class QuestMgr
{
    QuestPanel? panel;
    bool bMoveToFirst, bMoveToCur;

    void ShowList()
    {
        if (GameUIMgr.curMgr is not { } screen)
            return;
        panel = new(questItemList, LvUpGold, QuestIconPressed, new(BuyQuestAutoAds, BuyQuestAutoDia, BuyQuestAutoGold));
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

    /// <summary>Scroll position (0 to 1) at which the next errand to unlock is in the middle.</summary>
    internal static float PlaceOfNext(int next, int count) => (next - count / 2) switch
    {
        _ when next < 3 => 0,
        _ when next >= count - 3 => 1,
        < 0 and var d => (d / 3f + next + 3) / (count + 6),
        > 0 and var d => (d / 5f + next + 1) / (count + 2),
        _ => (next + 2f) / (count + 4),
    };
}
