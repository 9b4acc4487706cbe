namespace Game;

/// <summary>Gear, storage, collection book and relics.</summary>
public partial class GameUIMgr
{
    public Popup goPopupEquipInfo => field ??= Frame("char_equip", ClosePopupEquipInfo, 1000);
    public Popup goPopupEquipSelect => field ??= Frame("char_equipsetting", ClosePopupEquipSelect);
    public Popup goPopupCharBetterSet => field ??= Frame("all_equipall", ClosePopupCharBetterSet, 520);
    public Popup goPopupEquip_AllUnset => field ??= Frame("all_unequipall2", ClosePopupEquip_AllUnset, 420);
    public Popup goPopupGearInfo => field ??= Frame("char_equip", ClosePopupGearInfo, 700);
    public Popup goPopupGearHave => field ??= Frame("all_gearhave", ClosePopupGearHave, 620);
    public Popup goPopupGearEquip_Char => field ??= Frame("all_gearequipline", ClosePopupGearEquip_Char, 900);
    public Popup goPopupComposeAllByGrade => field ??= Frame("all_gearcomposeall", ClosePopupComposeAllByGrade, 520);
    public Popup goPopupComposeHelp => field ??= Place(() => new HelpPage("help_composetitle", ClosePopupComposeHelp,
        "help_compose1", "help_compose2", "help_compose3", "help_compose4", "help_compose5"));
    public Popup goPopupEquipGet => field ??= Frame("all_getequip", ClosePopupEquipGet, 900);
    public Popup goPopupEquipBox => field ??= Frame("all_haveebox", ClosePopupEquipBox, 1000);
    public Popup goPopupStorage => field ??= Frame("all_storage2", ClosePopupStorage, 1220);

    public void OpenPopupEquipInfo() => Show(goPopupEquipInfo);
    public void ClosePopupEquipInfo() => Hide(goPopupEquipInfo);

    public void OpenPopupEquipSelect() => Swap(goPopupEquipInfo, goPopupEquipSelect);

    public void ClosePopupEquipSelect()
    {
        if (goPopupEquipSelect.Active)
            Swap(goPopupEquipSelect, goPopupEquipInfo);
    }

    public void ClosePopupEquipSelectOnly() => ClosePopupEquipSelect();

    public void OpenPopupCharBetterSet() => Show(goPopupCharBetterSet);
    public void ClosePopupCharBetterSet() => Hide(goPopupCharBetterSet);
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
    public void ClosePopupEquipGet() => HideThenRein(goPopupEquipGet);
    public void OpenPopupEquipBox() => Show(goPopupEquipBox);
    public void ClosePopupEquipBox() => HideThenRein(goPopupEquipBox);
    public void ClosePopupEquipBoxOnly() => Hide(goPopupEquipBox);

    public bool IsOpenPopupStorage() => goPopupStorage.Active;
    public void OpenPopupStorage() => Swap(goPopupSettings, goPopupStorage);
    public void ClosePopupStorage() => HideThenRein(goPopupStorage);
}
