using Engine;
using Game;

namespace Play.Tests.Items;

/// <summary>The actions of the simulated player.</summary>
partial class HoldingsTests
{
    /// <summary>Confirms all questions until nothing runs any more.</summary>
    void ConfirmAll()
    {
        var isAsked = true;
        while (isAsked)
        {
            UntilIdle();
            var dialog = Screen.Dialogs.Tree().OfType<QzPp1Button>().LastOrDefault(dialog => dialog.Active);
            isAsked = Screen.goPopupUseDia.Active || dialog != null;
            if (Screen.goPopupUseDia.Active)
                Screen.ClosePopupUseDiaOK();
            else
                dialog?.BtnYesPressed();
            World.RunFrames(1);
        }
        UntilIdle();
    }

    /// <summary>Opens the page of a random hero, selects a random slot for gear, and does something there.</summary>
    void OnHeroPage(Action act)
    {
        Heroes.BtnCharInfoPressedTypeA(PickOne(DataMgr.iCharHaveList));
        Heroes.PressGear(random.Next(Global.GEAR_COUNT));
        act();
        if (Screen.goPopupCharBetterSet.Active)
            Click("all_yes", Screen.goPopupCharBetterSet);
        Screen.ClosePopupCharBetterSet(); // the question stays open when there is nothing to change
    }

    void ConvertCopies() => OnHeroPage(() =>
    {
        Heroes.SetSoulBtnCnt(copies: random.Next(5));
        Heroes.ConvertCharSoul();
        if (Screen.goPopupSoulConfirm.Active)
            Click("all_ok", Screen.goPopupSoulConfirm);
        Screen.ClosePopupSoulConfirm();
    });

    void RaiseAbilityCap() => OnHeroPage(() =>
    {
        Heroes.BtnAbilReleasePressed(random.Next(Global.AbilCount));
        if (Screen.goPopupSoulUse.Active)
            Screen.ClosePopupSoulUseOK();
    });

    void EquipGear()
    {
        var hero = PickOne(DataMgr.iCharHaveList);
        var slot = random.Next(Global.GEAR_COUNT);
        var gear = PickOne(DataMgr.gearDataList.Where(gear => gear.GType == slot && gear.PType == DataMgr.charDataList[hero].PType && gear.Spare > 0));
        Heroes.BtnCharInfoPressedTypeA(hero);
        Heroes.PressGear(slot);
        if (gear != null)
            Heroes.SetGear(gear);
    }

    void RemoveGear()
    {
        var hero = PickOne(DataMgr.iCharHaveList);
        int[] worn = [.. DataMgr.charDataList[hero].arEquipLevel.Where(gear => gear >= 0)];
        if (worn is [])
            return;
        Storage.BtnGearItemEquipPressed(DataMgr.GearIDToIndex(PickOne(worn)), hero);
        Storage.BtnPpGearUnSetOne();
    }

    static void ComposeOne(int index)
    {
        Storage.BtnGearItemHavePressed(index);
        Storage.BtnPpGearComposeOne();
    }

    static void ComposeGrade(int grade)
    {
        Storage.BtnAllComposeByGradePressed(grade);
        Storage.BtnPpAllComposeByGrade();
    }

    void GetBoxes()
    {
        if (!DataMgr.PlayerState.Requests.AreAllAnswered)
            return; // the game couldn't get boxes now, as their requests wait for the missing reply
        OnServer(player =>
        {
            player.Boxes.Boxes = [.. player.Boxes.Boxes.Select(count => count + random.Next(4))];
            GameMgr.SetEquipBox(player.CompleteEquipData());
        });
        ConnectDBMgr.UpdateEquipData(DataMgr.equipData);
    }

    void OpenBoxes()
    {
        GetBoxes();
        Storage.BtnEBoxPressed();
        Storage.BtnOpenEBoxPressed();
    }

    /// <param name="act">Gets the place of a random relic. It doesn't run if the player has none.</param>
    void WithRelic(Action<int> act)
    {
        if (DataMgr.iHaveBootyList.Count > 0)
            act(random.Next(DataMgr.iHaveBootyList.Count));
    }

    void SellRelic() => WithRelic(place =>
    {
        Relics.ShowBootyInfo(place);
        Relics.BtnSellBootyPressed();
    });

    /// <summary>Gives the player a random relic.</summary>
    void ReceiveRelicByMail() => OnServer(player =>
    {
        var relic = random.Next(DataMgr.bootyDataList.Length);
        if (Server.Relics.Add(player, Server.MasterData.Relics[DataMgr.bootyDataList[relic].ID]))
            BootyMgr.GetNewBooty(relic);
    });
}
