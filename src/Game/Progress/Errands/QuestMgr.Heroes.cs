namespace Game;

/// <summary>Heroes on errands. The list shows none and no hero can be sent any more; only the checks remain.</summary>
public partial class QuestMgr
{
    /// <summary>Rows of heroes by index in the table. Only the gallery creates some.</summary>
    internal Dictionary<int, QuestCharItem> questCharItemList { get; } = [];

    /// <summary>Index of the hero whose menu is open, -1 for none.</summary>
    public int iCurCharMenu { get; set; } = -1;

    /// <returns>True when a menu was open.</returns>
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
        var isInBattle = DataMgr.charDataList.ElementAtOrDefault(icharindex) is { Level: >= 1, CharState: Global.CSTATE_Battle };
        if (!isInBattle)
            return;
        if (DataMgr.iCharBattleList.Count > Global.CNT_BattleMin)
            GameUIMgr.SOpenPopup2Button(LocalizationText.GetText("msg_confirmset")); // "yes" does nothing, as no hero can be sent any more
        else
            Dialogs.Show(LocalizationText.GetText("msg_minbattle", Global.CNT_BattleMin));
    }

    /// <summary>Does nothing, as no hero is on an errand.</summary>
    public void BtnSetNonePressedAt(int icharindex) { }
}
