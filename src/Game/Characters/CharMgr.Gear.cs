using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>The gear of a hero: one piece for each slot, by its <c>ID</c>. All changes are made by the server.</summary>
public partial class CharMgr
{
    const int EmptySlot = -1;

    /// <summary>Icons of empty slots, and of what the slots raise. The icon of an empty weapon slot depends on the hero.</summary>
    static readonly string[] EmptyIcons = ["icon_ew", "icon_ea", "icon_en", "icon_er", "icon_ee"],
        EffectIcons = ["icon_atk", "icon_def", "icon_hp", "icon_catk", "icon_cdef"];

    /// <summary>The slot that is chosen on the page.</summary>
    int iCurGear;

    static sGearData? Worn(sCharData character, int slot) => DataMgr.GearOf(character.arEquipLevel[slot]);

    /// <summary>Whether there is a spare piece of a higher grade than the one that is worn.</summary>
    static bool HasBetterGear(sCharData character, int slot) => DataMgr.gearDataList.Any(
        gear => gear.GType == slot && gear.PType == character.PType && gear.Spare > 0 && gear.BaseStar > (Worn(character, slot)?.BaseStar ?? -1));

    bool HasBetterGear() => Enumerable.Range(0, Global.GEAR_COUNT).Any(slot => HasBetterGear(CurChar, slot));

    void SetCharEquip()
        => Page.Gear.Show(CurChar, [.. Enumerable.Range(0, Global.GEAR_COUNT).Select(GearOf)], iCurGear, canChange: view.Equip);

    GearView GearOf(int slot)
    {
        var character = CurChar;
        var effect = Global.arEFC_TextOnly[Global.arI_EquipType[slot]];
        var emptyIcon = (slot, character.PType) switch
        {
            (0, 1) => "icon_ewc",
            (0, > 1) => "icon_ewg",
            _ => EmptyIcons[slot],
        };
        var hasBetter = view.Equip && HasBetterGear(character, slot);
        if (bInfoShowOnly || Worn(character, slot) is not { } gear)
            return new(effect, EffectIcons[slot], "", emptyIcon, 0, GearView.NoValue, hasBetter);
        var value = StatView.All[iCurStat].Gear ? Numbers.Text($"+{gear.EfcValue1:#,0%}") : GearView.NoValue;
        return new(effect, EffectIcons[slot], gear.Name, gear.Path, gear.BaseStar, value, hasBetter);
    }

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
        if (bLoading || !view.Equip)
            return;
        var (character, worn) = (CurChar, CurChar.arEquipLevel[iCurGear]);
        Screen.goPopupEquipSelect.Window.Show(
            [.. DataMgr.gearDataList.Where(gear => gear.ID == worn || gear.GType == iCurGear && gear.PType == character.PType && gear.Spare > 0)
                .OrderByDescending(gear => gear.BaseStar)], worn);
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
                GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("msg_nogears"));
                return;
            }
            Run(SvPostSetGear(iCurChar, iCurGear, gear));
        }
        Screen.ClosePopupEquipSelect();
    }

    public void BtnGearUnsetPressed()
    {
        if (!bLoading && view.Equip && Worn(CurChar, iCurGear) is { } gear)
            Run(SvPostUnsetGear(iCurChar, iCurGear, gear));
    }

    IEnumerator SvPostSetGear(int index, int slot, sGearData gear) => Change<jIdLvBody>(Global.URL_GearSet, index, slot, gear.ID, reply =>
    {
        Wear(index, slot, gear.ID, count: reply.dataLv2, before: reply.dataId, countBefore: reply.dataLv);
        CountEquipSet();
    });

    IEnumerator SvPostUnsetGear(int index, int slot, sGearData gear)
        => Change<jIdLvBody>(Global.URL_GearUnset, index, slot, gear: 0,
            reply => Wear(index, slot, EmptySlot, count: 0, before: gear.ID, countBefore: reply.dataLv));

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
    IEnumerator SvPostSetGearAllByChar(int index) => Change<JsonTypeIdLv>(Global.URL_SetGearAllByChar, index, slot: 0, gear: 0, reply =>
    {
        foreach (var change in reply.items ?? [])
            if (change.dataType is >= 0 and < Global.GEAR_COUNT && DataMgr.GearOf(change.dataLv2) != null)
                Wear(index, slot: change.dataType, gear: change.dataLv2, count: change.dataLv3, before: change.dataId, countBefore: change.dataLv);
        CountEquipSet();
        Screen.ClosePopupCharBetterSet();
    });

    IEnumerator SvPostUnsetGearAllByChar(int index) => Change<JsonIdLvData>(Global.URL_UnsetGearAllByChar, index, slot: 0, gear: 0, reply =>
    {
        foreach (var gear in reply.items ?? [])
            for (var slot = 0; slot < Global.GEAR_COUNT; slot++)
                if (DataMgr.charDataList[index].arEquipLevel[slot] == gear.dataId)
                    Wear(index, slot, EmptySlot, count: 0, before: gear.dataId, countBefore: gear.dataLv);
        Screen.ClosePopupCharBetterSet();
    });

    IEnumerator Change<T>(string path, int index, int slot, int gear, Action<T> done) where T : class => new Request<T>(path)
    {
        Body = new jIdLvBody(DataMgr.charDataList[index].ID, slot, gear),
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = FailureText.NoHero,
        ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds },
        DoneWithoutData = Screen.ClosePopupCharBetterSet, // no piece was better, or none was worn
        Done = reply =>
        {
            done(reply);
            EventSounds.Play("equip");
            Shown.ShowChar();
        },
    }.Send();

    /// <summary>Changes a slot of a hero. The counts are how many heroes wear the new piece and the previous one now, according to the server.</summary>
    internal static void Wear(int index, int slot, int gear, int count, int before, int countBefore)
    {
        var character = DataMgr.charDataList[index];
        character.arEquipLevel[slot] = gear;
        ConnectDBMgr.UpdateCharDataEquip(character.ID, slot, gear);
        CountWorn(gear, count);
        CountWorn(before, countBefore);
        DataMgr.SetEfcCharEquip(index, slot);
    }

    static void CountWorn(int id, int count)
    {
        if (DataMgr.GearOf(id) is not { } gear)
            return;
        gear.EquipCount = count;
        ConnectDBMgr.UpdateGearDataEquip(id, count);
    }

    static void CountEquipSet()
    {
        AchieveStarterMgr.SAddOneProgress(Global.COND_EquipSet);
        DataMgr.dailyData.EquipOn++;
        DailyQuestMgr.SReInitItem(Global.COND_EquipSet);
    }
}
