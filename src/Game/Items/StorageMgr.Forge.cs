using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>The forge: makes a piece of the next grade from several spare ones, for a single kind or for a whole grade at once.</summary>
public partial class StorageMgr
{
    const int KindsInGrade = Roles * Slots;

    /// <summary><c>ID</c> of a kind of gear. They are numbered by grade, then by role, then by slot.</summary>
    internal static int GearID(int grade, int role, int slot) => grade * KindsInGrade + role * Slots + slot;

    /// <summary>Grade of the pieces that are used up, from 0.</summary>
    int iSelectedGrade;

    public static bool CanBeComposedOne(int gIndex) => DataMgr.gearDataList[gIndex].CanBeComposed(DataMgr.constData.I_ComposeCount);

    public static bool CanBeComposeGrade(int iGrade)
        => DataMgr.gearDataList.Any(gear => gear.BaseStar == iGrade && gear.CanBeComposed(DataMgr.constData.I_ComposeCount));

    public void BtnToGradePressed(int ToGrade)
    {
        if (ToGrade is >= 1 and <= Global.COMPOSE_STAR)
            ReInitGearItemComposeData(ToGrade - 1);
    }

    /// <summary>Shows the spare gear of a grade, by slot and role.</summary>
    public void ReInitGearItemComposeData(int grade)
    {
        iSelectedGrade = grade;
        var firstID = GearID(grade, role: 0, slot: 0);
        var kinds = Enumerable.Range(firstID, KindsInGrade).Select(DataMgr.GearOf).OfType<sGearData>().ToList();
        var example = kinds.MaxBy(gear => gear.Spare); // the page shows with this kind how gear is forged
        if (example == null)
            return;
        var made = DataMgr.GearOf(example.ComposeID);
        if (made == null)
            return;
        var rows = from gear in kinds
                   where gear.Spare > 0
                   orderby gear.GType, gear.PType
                   select RowOf(gear);
        Window.Forge.Show(grade, rows, (example, made), CanBeComposeGrade(grade));
    }

    public void BtnPpGearComposeOne()
    {
        if (iSelectedGIndex >= 0 && CanBeComposedOne(iSelectedGIndex))
            SendUnlessBusy(SvPostGearComposeOne(iSelectedGIndex));
    }

    IEnumerator SvPostGearComposeOne(int index)
    {
        var gear = DataMgr.gearDataList[index];
        return new Request<jIdLvBody>(Global.URL_GearComposeOne)
        {
            Body = new jIdLvBody(gear.ComposeID, gear.ID), // the kind to make, and the kind that is used up
            Covers = true,
            Busy = on => bLoading = on,
            ErrorTexts = FailureText.NoHero, // the same texts for a kind of gear that the server doesn't know
            ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds }, // part of the protocol; our server never sends it, as forging is free
            Done = reply =>
            {
                // Despite their names, the fields hold the new numbers of pieces of both kinds.
                var madeStock = reply.dataId;
                var usedStock = reply.dataLv;
                FinishForging([new(gear.ComposeID, madeStock), new(gear.ID, usedStock)]);
                if (CurrentMgr.iSelectedGIndex == index) // a late reply must not close the window of another piece
                    GameUIMgr.curMgr?.ClosePopupGearHave();
            },
        }.Send();
    }

    public void BtnAllComposePressed() => BtnAllComposeByGradePressed(iSelectedGrade);

    public void BtnAllComposeByGradePressed(int iGrade)
    {
        iSelectedGrade = iGrade;
        Screen.goPopupComposeAllByGrade.Window.Ask(iGrade);
        Screen.OpenPopupComposeAllByGrade();
    }

    public void BtnPpAllComposeByGrade()
    {
        if (CanBeComposeGrade(iSelectedGrade))
            SendUnlessBusy(SvPostAllComposeByGrade(iSelectedGrade));
    }

    IEnumerator SvPostAllComposeByGrade(int iGrade) => new Request<JsonIdLvData>(Global.URL_GearComposeByGrade)
    {
        Body = new jIdLvBody(-1, iGrade + 1), // no single kind, and the grade to make
        Covers = true,
        Busy = on => bLoading = on,
        FailureTexts = FailureTexts.WithAdvice,
        ErrorTexts = { [ERROR_503_INVALID_DATA] = "error_invaliddata" },
        IsComplete = reply => reply.items is { Length: > 0 },
        Done = reply =>
        {
            var made = FinishForging(reply.items!);
            if (CurrentMgr.iSelectedGrade == iGrade) // otherwise the window asks about another grade by now
                GameUIMgr.curMgr?.goPopupComposeAllByGrade.Window.ShowMade(made);
        },
    }.Send();

    /// <summary>Stores the new numbers of pieces, counts the forging for the tasks, and refreshes the lists. Returns how many pieces were made.</summary>
    /// <param name="stocks">For each changed kind of gear its <c>ID</c>, and the number of pieces that the player has now.</param>
    int FinishForging(jIdLvBody[] stocks)
    {
        var made = 0;
        foreach (var stock in stocks)
        {
            var gear = DataMgr.GearOf(stock.dataId);
            if (gear == null)
                continue;
            made += Math.Max(0, stock.dataLv - gear.IHave); // 0 for the kinds that were used up
            gear.IHave = stock.dataLv;
            ConnectDBMgr.UpdateGearData(gear.ID, gear.IHave);
            if (gear.IHave > 0 && gear.BaseStar > DataMgr.playData.HighestEquipLv)
            {
                DataMgr.playData.HighestEquipLv = gear.BaseStar;
                AchieveMgr.SReInitItem(Global.COND_EquipLevel);
            }
        }
        DataMgr.dailyData.EquipUp++;
        DailyQuestMgr.SReInitItem(Global.COND_EquipUpDay);
        // For achievements this condition is the highest grade (see above), but in the beginner's chain it counts how often the player has forged.
        AchieveStarterMgr.SAddOneProgress(Global.COND_EquipLevel);
        CurrentMgr.ReInitGear();
        if (GameUIMgr.curMgr is { goPopupGearHave.Active: false, goPopupComposeAllByGrade.Active: false } screen) // the reply came after the window was closed
            screen.OpenToast(LocalizationText.GetText("msg_compose3", Numbers.Text($"{made:#,0}")), ftime: 3);
        return made;
    }
}
