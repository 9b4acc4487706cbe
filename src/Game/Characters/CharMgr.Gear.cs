using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>The gear of a hero: one piece for each slot, by its <c>ID</c>. All changes are made by the server.</summary>
public partial class CharMgr
{
    /// <summary>In place of a gear's <c>ID</c>: the slot is empty.</summary>
    const int NoGear = -1;

    /// <summary>Icons of empty slots. That of an empty weapon slot depends on the hero, see <see cref="EmptyIcon"/>.</summary>
    static readonly string[] EmptyIcons = ["icon_ew", "icon_ea", "icon_en", "icon_er", "icon_ee"];

    /// <summary>For each slot, the icon of what its gear raises.</summary>
    static readonly string[] EffectIcons = ["icon_atk", "icon_def", "icon_hp", "icon_catk", "icon_cdef"];

    /// <summary>The slot that is chosen on the page.</summary>
    int iCurGear;

    static sGearData? GearIn(int slot, sCharData character) => DataMgr.GearOf(character.arEquipLevel[slot]); // has IDs, in spite of its name

    static bool HasSpareFor(sGearData gear, int slot, sCharData character) => gear.GType == slot && gear.PType == character.PType && gear.Spare > 0;

    /// <summary>Whether there is a spare piece of a higher grade than the one that is worn.</summary>
    static bool HasBetterGear(sCharData character, int slot)
    {
        var wornGrade = GearIn(slot, character)?.BaseStar ?? -1;
        return DataMgr.gearDataList.Any(gear => HasSpareFor(gear, slot, character) && gear.BaseStar > wornGrade);
    }

    bool HasBetterGear() => Enumerable.Range(0, Global.GEAR_COUNT).Any(slot => HasBetterGear(CurChar, slot));

    void SetCharEquip()
        => Page.Gear.Show(CurChar, [.. Enumerable.Range(0, Global.GEAR_COUNT).Select(ViewOfSlot)], iCurGear, canChange: view.CanChangeGear);

    GearView ViewOfSlot(int slot)
    {
        var character = CurChar;
        var effect = EffectKeyOf(slot);
        var hasBetter = view.CanChangeGear && HasBetterGear(character, slot);
        var gear = bInfoShowOnly ? null : GearIn(slot, character);
        if (gear == null)
            return new(effect, EffectIcons[slot], Name: "", EmptyIcon(slot, character.PType), Stars: 0, GearView.NoValue, hasBetter);
        var countsInMode = StatView.All[iCurStat].CountsGear;
        var value = countsInMode ? Numbers.Text($"+{gear.EfcValue1:#,0%}") : GearView.NoValue;
        return new(effect, EffectIcons[slot], gear.Name, gear.Path, gear.BaseStar, value, hasBetter);
    }

    internal static string EffectKeyOf(int slot) => Global.arEFC_TextOnly[Global.arI_EquipType[slot]];

    static string EmptyIcon(int slot, int role) => (slot, role) switch
    {
        (Global.GTYPE_WEAPON, Global.PTYPE_MID) => "icon_ewc",
        (Global.GTYPE_WEAPON, Global.PTYPE_BACK) => "icon_ewg",
        _ => EmptyIcons[slot],
    };

    /// <summary>Opens the tab of gear on the hero's page. Nothing calls it at the moment.</summary>
    public void OpenCharInfoEquip() => OpenTab(HeroPage.GearTab);

    public void PressGear(int slot)
    {
        iCurGear = slot;
        SetCharEquip();
    }

    // One slot

    /// <summary>Offers the spare pieces for the slot, and the one that is worn.</summary>
    public void BtnGearSetPressed()
    {
        if (bLoading || !view.CanChangeGear)
            return;
        var character = CurChar;
        var wornId = character.arEquipLevel[iCurGear];
        var pieces = from gear in DataMgr.gearDataList
                     where gear.ID == wornId || HasSpareFor(gear, iCurGear, character)
                     orderby gear.BaseStar descending
                     select gear;
        Screen.goPopupEquipSelect.Window.Show([.. pieces], wornId);
        Screen.OpenPopupEquipSelect();
    }

    /// <summary>Puts on the piece that was chosen. If the hero wears it already, only the window closes.</summary>
    public void SetGear(sGearData gear)
    {
        if (bLoading || iCurChar < 0)
            return;
        if (gear.ID != CurChar.arEquipLevel[iCurGear])
        {
            if (gear.Spare < 1)
            {
                GameUIMgr.SShowText("msg_nogears");
                return;
            }
            Run(SvPostSetGear(iCurChar, iCurGear, gear));
        }
        Screen.ClosePopupEquipSelect();
    }

    public void BtnGearUnsetPressed()
    {
        if (!bLoading && view.CanChangeGear && GearIn(iCurGear, CurChar) is { } gear)
            Run(SvPostUnsetGear(iCurChar, iCurGear, gear));
    }

    IEnumerator SvPostSetGear(int index, int slot, sGearData gear) => PostChange<jIdLvBody>(Global.URL_GearSet, index, slot, gear.ID, reply =>
    {
        Wear(index, slot, gear.ID, wearers: reply.dataLv2, previous: reply.dataId, wearersOfPrevious: reply.dataLv);
        AddEquipProgress();
    });

    IEnumerator SvPostUnsetGear(int index, int slot, sGearData gear)
        => PostChange<jIdLvBody>(Global.URL_GearUnset, index, slot, gear: 0,
            reply => TakeOff(index, slot, gear.ID, stillWorn: reply.dataLv));

    // All slots

    /// <summary>Puts on the best gear in all slots. Asks first if the hero wears anything, as the player may have chosen that himself.</summary>
    public void BtnOpenPpCharEquipBetterSetPressed()
    {
        if (CurChar.arEquipLevel.Any(gear => gear >= 0))
            Screen.OpenPopupCharBetterSet("all_equipall", "msg_equipchar", BtnGearSetAllByCharPressed);
        else
            BtnGearSetAllByCharPressed();
    }

    public void BtnOpenPpCharUnsetPressed()
        => Screen.OpenPopupCharBetterSet("all_unequipall", "msg_unequipchar", BtnGearUnsetAllByCharPressed);

    void BtnGearSetAllByCharPressed()
    {
        if (!bLoading && iCurChar >= 0 && HasBetterGear())
            Run(SvPostSetGearAllByChar(iCurChar));
    }

    void BtnGearUnsetAllByCharPressed()
    {
        if (!bLoading && iCurChar >= 0 && CurChar.arEquipLevel.Any(gear => gear >= 0))
            Run(SvPostUnsetGearAllByChar(iCurChar));
    }

    /// <summary>The server chooses the pieces.</summary>
    IEnumerator SvPostSetGearAllByChar(int index) => PostChange<JsonTypeIdLv>(Global.URL_SetGearAllByChar, index, slot: 0, gear: 0, reply =>
    {
        foreach (var change in reply.items ?? [])
            if (change.dataType is >= 0 and < Global.GEAR_COUNT && DataMgr.GearOf(change.dataLv2) != null)
                Wear(index, slot: change.dataType, gear: change.dataLv2, wearers: change.dataLv3, previous: change.dataId, wearersOfPrevious: change.dataLv);
        AddEquipProgress();
        GameUIMgr.curMgr?.ClosePopupCharBetterSet();
    });

    IEnumerator SvPostUnsetGearAllByChar(int index) => PostChange<JsonIdLvData>(Global.URL_UnsetGearAllByChar, index, slot: 0, gear: 0, reply =>
    {
        foreach (var removed in reply.items ?? [])
            for (var slot = 0; slot < Global.GEAR_COUNT; slot++)
                if (DataMgr.charDataList[index].arEquipLevel[slot] == removed.dataId)
                    TakeOff(index, slot, removed.dataId, stillWorn: removed.dataLv);
        GameUIMgr.curMgr?.ClosePopupCharBetterSet();
    });

    /// <param name="slot">0 in requests for all slots.</param>
    /// <param name="gear"><c>ID</c> of the piece to put on; 0 in requests that don't name one.</param>
    IEnumerator PostChange<T>(string path, int index, int slot, int gear, Action<T> done) where T : class => new Request<T>(path)
    {
        Body = new jIdLvBody(DataMgr.charDataList[index].ID, slot, gear),
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = FailureText.NoHero,
        ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds }, // part of the protocol; our server never sends it, as gear is free
        DoneWithoutData = Screen.ClosePopupCharBetterSet, // no piece was better, or none was worn
        Done = reply =>
        {
            done(reply);
            EventSounds.Play("equip");
            CurrentMgr.ShowChar();
        },
    }.Send();

    /// <summary>Changes the gear in a slot of a hero, as the server has done.</summary>
    /// <param name="gear"><c>ID</c> of the new piece, or <see cref="NoGear"/>.</param>
    /// <param name="wearers">Number of heroes who wear this kind of gear now.</param>
    /// <param name="previous"><c>ID</c> of the piece that was in the slot before.</param>
    /// <param name="wearersOfPrevious">Number of heroes who still wear that kind.</param>
    static void Wear(int index, int slot, int gear, int wearers, int previous, int wearersOfPrevious)
    {
        var character = DataMgr.charDataList[index];
        character.arEquipLevel[slot] = gear;
        ConnectDBMgr.UpdateCharDataEquip(character.ID, slot, gear);
        SetWearers(gear, wearers);
        SetWearers(previous, wearersOfPrevious);
        DataMgr.SetEfcCharEquip(index, slot);
    }

    /// <summary>Empties a slot of a hero, as the server has done.</summary>
    /// <param name="gear"><c>ID</c> of the piece that was in the slot.</param>
    /// <param name="stillWorn">Number of heroes who still wear this kind of gear.</param>
    internal static void TakeOff(int index, int slot, int gear, int stillWorn)
        => Wear(index, slot, NoGear, wearers: 0, previous: gear, wearersOfPrevious: stillWorn);

    static void SetWearers(int gearId, int count)
    {
        var gear = DataMgr.GearOf(gearId);
        if (gear == null)
            return;
        gear.EquipCount = count;
        ConnectDBMgr.UpdateGearDataEquip(gearId, count);
    }

    /// <summary>Counts for tasks that ask the player to put on gear.</summary>
    static void AddEquipProgress()
    {
        AchieveStarterMgr.SAddOneProgress(Global.COND_EquipSet);
        DataMgr.dailyData.EquipOn++;
        DailyQuestMgr.SReInitItem(Global.COND_EquipSet);
    }
}
