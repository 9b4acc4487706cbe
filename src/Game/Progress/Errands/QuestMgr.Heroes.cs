namespace Game;

/// <summary>Heroes on errands. The list shows none: nobody is sent any more, and only the rules are left.</summary>
public partial class QuestMgr
{
    /// <summary>So many have to stay in battle.</summary>
    const int FewestInBattle = 3;

    /// <summary>Rows of heroes by their place in the table, where a screen shows any.</summary>
    internal Dictionary<int, QuestCharItem> questCharItemList { get; } = [];

    /// <summary>The row whose menu is open, -1 for none.</summary>
    public int iCurCharMenu { get; set; } = -1;

    /// <returns>Whether one was open.</returns>
    public bool CloseOtherItemMenu()
    {
        if (!questCharItemList.TryGetValue(iCurCharMenu, out var open))
            return false;
        open.CloseMenu();
        return true;
    }

    public void CloseItemMenu(int index)
    {
        if (index == iCurCharMenu)
            iCurCharMenu = -1;
    }

    public void BtnSetQuestPressedAt(int icharindex)
    {
        if (DataMgr.charDataList!.ElementAtOrDefault(icharindex) is not { Level: >= 1, CharState: Global.CSTATE_Battle })
            return;
        if (DataMgr.iCharBattleList!.Count > FewestInBattle)
            GameUIMgr.SOpenPopup2Button(LocalizationText.GetText("msg_confirmset"));
        else
            Dialogs.Show(LocalizationText.GetText("msg_minbattle", FewestInBattle));
    }

    /// <summary>Nobody is away to be called back.</summary>
    public void BtnSetNonePressedAt(int icharindex) { }
}
