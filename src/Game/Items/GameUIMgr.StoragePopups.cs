/*
 * Builds the popups for gear, forging, boxes and storage, and opens and closes them. A property
 * makes its popup when it is first read and keeps it in its backing field, so later calls work on
 * the same window with the state it was left in. Button presses go on to StorageMgr, either
 * through curMgr, which is looked up at the moment of the press, or through its static methods.
 * The Close methods are also handed to the windows as callbacks, so a window's own button and a
 * call from elsewhere take the same path.
 */
namespace Game;

/// <summary>The popups of gear, of its boxes, and of the storage.</summary>
public partial class GameUIMgr
{
    /// <summary>
    /// The callback reads curMgr when the button is pressed, not when the popup is built, so the
    /// popup outlives a change of manager. With no current manager the press does nothing.
    /// </summary>
    public Popup<PlainQuestion> goPopupEquip_AllUnset => field ??= MakePopup(() => new PlainQuestion(
        title: "all_unequipall2",
        yes: ("all_unequipall2", () => StorageMgr.curMgr?.BtnPpGearUnsetAll()),
        no: ("all_no", ClosePopupEquip_AllUnset),
        text: "msg_unequipall2"), back: ClosePopupEquip_AllUnset);
    public Popup<GearInfo> goPopupGearInfo => field ??= MakePopup(() => new GearInfo(ClosePopupGearInfo));
    public Popup<GearQuestion> goPopupGearHave => field ??= MakePopup(() => new GearQuestion(
        title: "all_gearhave",
        act: ("all_compose", () => StorageMgr.curMgr?.BtnPpGearComposeOne()),
        close: ClosePopupGearHave), back: ClosePopupGearHave);
    public Popup<GearQuestion> goPopupGearEquip_Char => field ??= MakePopup(() => new GearQuestion(
        title: "all_gearequip",
        act: ("all_unequip", () => StorageMgr.curMgr?.BtnPpGearUnSetOne()),
        close: ClosePopupGearEquip_Char), back: ClosePopupGearEquip_Char);
    public Popup<ForgeQuestion> goPopupComposeAllByGrade => field ??= MakePopup(() => new ForgeQuestion(
        forge: () => StorageMgr.curMgr?.BtnPpAllComposeByGrade(),
        close: ClosePopupComposeAllByGrade), back: ClosePopupComposeAllByGrade);
    /// <summary>
    /// The texts are fixed when the page is built, so the plain Popup type is enough: callers have
    /// nothing to fill in.
    /// </summary>
    public Popup goPopupComposeHelp => field ??= MakePopup(() => new HelpPage("help_composetitle", ClosePopupComposeHelp,
        "help_compose1", "help_compose2", "help_compose3", "help_compose4", "help_compose5"));
    /// <summary>
    /// The window reports the pressed gear itself, while BtnGearInfoPressed takes a position in the
    /// gear list, hence the conversion from ID to index.
    /// </summary>
    public Popup<GearGetWindow> goPopupEquipGet => field ??= MakePopup(() => new GearGetWindow(
        close: ClosePopupEquipGet,
        press: gear => StorageMgr.curMgr?.BtnGearInfoPressed(DataMgr.GearIDToIndex(gear.ID))), back: ClosePopupEquipGet);
    public Popup<BoxWindow> goPopupEquipBox
        => field ??= MakePopup(() => new BoxWindow(ClosePopupEquipBox, () => StorageMgr.curMgr?.BtnOpenEBoxPressed()));
    /// <summary>
    /// ChooseSide and ChooseTab are bound to static methods, so they are called even when curMgr is
    /// null; the grade, forge and take-off actions are skipped then.
    /// </summary>
    public Popup<StorageWindow> goPopupStorage => field ??= MakePopup(() => new StorageWindow(new(
        Close: ClosePopupStorage,
        ChooseSide: StorageMgr.SBtnVtabPressed,
        ChooseTab: StorageMgr.SBtnTabPressed,
        ChooseGrade: grade => StorageMgr.curMgr?.BtnToGradePressed(grade),
        ForgeAll: () => StorageMgr.curMgr?.BtnAllComposePressed(),
        TakeAllOff: () => StorageMgr.curMgr?.BtnUnEquipAllGearPressed(),
        Help: OpenPopupComposeHelp)));

    public void OpenPopupEquip_AllUnset() => Show(goPopupEquip_AllUnset);
    public void ClosePopupEquip_AllUnset() => Hide(goPopupEquip_AllUnset);
    public void OpenPopupGearInfo() => Show(goPopupGearInfo);
    public void ClosePopupGearInfo() => Hide(goPopupGearInfo);
    public void OpenPopupGearHave() => Show(goPopupGearHave);
    public void ClosePopupGearHave() => Hide(goPopupGearHave);
    public void OpenPopupGearEquip_Char() => Show(goPopupGearEquip_Char);
    public void ClosePopupGearEquip_Char() => Hide(goPopupGearEquip_Char);
    public void OpenPopupComposeAllByGrade() => Show(goPopupComposeAllByGrade);
    public void ClosePopupComposeAllByGrade() => Hide(goPopupComposeAllByGrade);
    public void OpenPopupComposeHelp() => Show(goPopupComposeHelp);
    public void ClosePopupComposeHelp() => Hide(goPopupComposeHelp);

    public void OpenPopupEquipGet() => Show(goPopupEquipGet);
    public void ClosePopupEquipGet() => Hide(goPopupEquipGet);
    public void OpenPopupEquipBox() => Show(goPopupEquipBox);
    public void ClosePopupEquipBox() => Hide(goPopupEquipBox);
    public void ClosePopupEquipBoxOnly() => ClosePopupEquipBox(); // the same, as nothing else follows when this popup closes

    /// <summary>
    /// Reading the property builds the storage popup if it doesn't exist yet, so even this question
    /// creates it the first time.
    /// </summary>
    public bool IsOpenPopupStorage() => goPopupStorage.Active;
    public void OpenPopupStorage() => Swap(goPopupSettings, goPopupStorage); // the settings have a button that opens the storage
    public void ClosePopupStorage() => Hide(goPopupStorage);
}
