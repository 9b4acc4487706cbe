using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>Gear that lies in the storage, and gear that heroes wear.</summary>
public partial class StorageMgr
{
    /// <summary>Index of the selected piece in the table of gear.</summary>
    int iSelectedGIndex = -1;

    /// <summary>Index of its wearer in the table of characters.</summary>
    int iSelectedCharIndex = -1;

    /// <summary>Shows the spare gear, by slot and role, the higher grades first.</summary>
    public void ReInitGearItems()
        => Window.Owned.Show(from gear in DataMgr.gearDataList
                             where gear.Spare > 0
                             orderby gear.GType, gear.PType, -gear.BaseStar, gear.ID
                             select RowOf(gear));

    GearRow RowOf(sGearData gear) => new(gear, press: () => BtnGearItemHavePressed(DataMgr.GearIDToIndex(gear.ID)));

    public void BtnGearItemHavePressed(int index)
    {
        iSelectedGIndex = index;
        var gear = DataMgr.gearDataList[index];
        var window = Screen.goPopupGearHave.Window;
        var nameWithGrade = $"{gear.BaseStar}{LocalizationText.GetText("all_grade")} {LocalizationText.GetText(gear.Name)}";
        window.Pane.Show(gear, nameWithGrade, GetStringGearFxWithNext(index));
        window.About = "msg_compose1";
        window.CanAct = CanBeComposedOne(index);
        Screen.OpenPopupGearHave();
    }

    public void BtnGearInfoPressed(int index)
    {
        var gear = DataMgr.gearDataList[index];
        Screen.goPopupGearInfo.Window.Pane.Show(gear, LocalizationText.GetText(gear.Name), GetStringGearFxWithNext(index));
        Screen.OpenPopupGearInfo();
    }

    static IEnumerable<(int HeroIndex, int Slot, int GearIndex)> WornGear
    {
        get
        {
            foreach (var (heroIndex, hero) in DataMgr.charDataList.Index())
            {
                if (hero.Level <= 0)
                    continue;
                foreach (var (slot, gearID) in hero.arEquipLevel.Index()) // has IDs of gear, in spite of its name
                {
                    var gearIndex = DataMgr.GearIDToIndex(gearID);
                    if (gearIndex >= 0)
                        yield return (heroIndex, slot, gearIndex);
                }
            }
        }
    }

    /// <summary>Shows the worn gear, the highest grades first, then by slot and role.</summary>
    public void ReInitGearItemsEquip()
    {
        Window.Worn.Show(from worn in WornGear
                         let gear = DataMgr.gearDataList[worn.GearIndex]
                         let hero = DataMgr.charDataList[worn.HeroIndex]
                         orderby -gear.BaseStar, gear.GType, gear.PType, gear.ID, hero.ID
                         select new GearRow(gear, hero.Name, () => BtnGearItemEquipPressed(worn.GearIndex, worn.HeroIndex)));
        Window.CanTakeOff = WornGear.Any();
    }

    public void BtnGearItemEquipPressed(int index, int iCharIndex)
    {
        iSelectedGIndex = index;
        iSelectedCharIndex = iCharIndex;
        var gear = DataMgr.gearDataList[index];
        var window = Screen.goPopupGearEquip_Char.Window;
        window.Pane.Show(gear, LocalizationText.GetText(gear.Name), GetStringGearFxWithNext(index));
        window.ShowWearer(DataMgr.charDataList[iCharIndex]);
        Screen.OpenPopupGearEquip_Char();
    }

    public void BtnPpGearUnSetOne()
    {
        if (DataMgr.gearDataList.ElementAtOrDefault(iSelectedGIndex) is { } gear && iSelectedCharIndex >= 0)
            SendUnlessBusy(SvPostUnsetOne(iSelectedCharIndex, gear.GType, iSelectedGIndex));
    }

    IEnumerator SvPostUnsetOne(int charindex, int gtype, int index) => new Request<jIdLvBody>(Global.URL_GearUnset)
    {
        Body = new jIdLvBody(DataMgr.charDataList[charindex].ID, gtype),
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = FailureText.NoHero,
        ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds }, // part of the protocol; our server never sends it, as taking off is free
        Done = reply =>
        {
            CharMgr.TakeOff(charindex, gtype, DataMgr.gearDataList[index].ID, stillWorn: reply.dataLv);
            CurrentMgr.ReInitGear();
            if (CurrentMgr.iSelectedGIndex == index && CurrentMgr.iSelectedCharIndex == charindex) // a late reply must not close the window of another piece
                GameUIMgr.curMgr?.ClosePopupGearEquip_Char();
        },
    }.Send();

    public void BtnUnEquipAllGearPressed() => Screen.OpenPopupEquip_AllUnset();
    public void BtnPpGearUnsetAll() => SendUnlessBusy(SvGetUnsetGearAll());

    IEnumerator SvGetUnsetGearAll() => new Request<ReqError>(Global.URL_UnsetGearAll)
    {
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = { [ERROR_503_DISCREPANT_DETAIL] = "error_readmail" }, // part of the protocol; our server never sends it here
        DoneWithoutData = () =>
        {
            foreach (var (heroIndex, slot, gearIndex) in WornGear.ToArray())
                CharMgr.TakeOff(heroIndex, slot, DataMgr.gearDataList[gearIndex].ID, stillWorn: 0);
            CurrentMgr.ReInitGear();
            GameUIMgr.curMgr?.ClosePopupEquip_AllUnset();
        },
    }.Send();
}
