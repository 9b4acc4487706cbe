using System.Collections;
using Engine;

namespace Game;

/// <summary>Fills the boards with a day's gifts.</summary>
public partial class AttendMgr
{
    /// <summary>The days of a month with a special gift. The month ends with the second one.</summary>
    const int MidMonth = 15, MonthEnd = 30;

    static GoodsGet GiftOf(int day)
    {
        var gift = EntryOf(day, DataMgr.attendDataList!);
        return new(gift.RewType, gift.SubType, gift.RewCnt);
    }

    /// <summary>The entry of a day. The entries repeat after the last one.</summary>
    static T EntryOf<T>(int day, T[] entries) => entries[(Math.Max(day, 1) - 1) % entries.Length];

    Board MakeDailyBoard(int day)
    {
        var heroes = DataMgr.attendCharList;
        var hero = DataMgr.constData.IsRandomAttendChar == 1 ? heroes[GameRandom.Range(0, heroes.Length)] : EntryOf(day, heroes);
        return new(hero, Fill, HasNewGifts: true, OnShown: () => Run(ShowNextSpecialGift(day)));

        Node Fill()
        {
            // Without this character's picture the window still shows the previous one, so it must not get this one's name.
            var (name, origin) = ("", "");
            if (DataMgr.CharOf(hero) is { } character && DataMgr.Instance.HaveAssetIndex(character.Path))
                (name, origin) = (LocalizationText.GetText(character.Name), HeroWords.HomeAndVoice(character));
            Window.Daily.Show(name, origin, today: GiftOf(day), tomorrow: GiftOf(day + 1));
            ShowSpecialGift(day, earliestDay: day);
            return Window.Daily;
        }
    }

    /// <summary>Shows the next special gift and the days until it.</summary>
    static void ShowSpecialGift(int day, int earliestDay)
    {
        var specialDay = earliestDay switch
        {
            <= MidMonth => MidMonth,
            <= MonthEnd => MonthEnd,
            _ => MonthEnd + MidMonth, // in the next month
        };
        var gift = GiftOf(specialDay);
        var name = StringMgr.GetItemNameColor(gift.ItemType, gift.SubType);
        if (specialDay == day)
            Window.Daily.ShowSpecialGift(gift, caption: name, time: LocalizationText.GetText("attend_get"), isToday: true);
        else
        {
            var caption = LocalizationText.GetText("attend_remain", name);
            var daysLeft = LocalizationText.GetText("all_daycount", specialDay - day);
            Window.Daily.ShowSpecialGift(gift, caption, time: daysLeft, isToday: false);
        }
    }

    /// <summary>On a day with a special gift: shows that gift for 2.5 seconds, then the next one.</summary>
    static IEnumerator ShowNextSpecialGift(int day)
    {
        if (day is not (MidMonth or MonthEnd))
            yield break;
        yield return new WaitForRealSeconds(2.5f);
        ShowSpecialGift(day, earliestDay: day + 1);
    }

    static List<GoodsGet>[] StarterGifts => Array.ConvertAll(DataMgr.attendStarterList!, GiftsOf);

    static List<GoodsGet> GiftsOf(sAttendStarterData day)
    {
        List<GoodsGet> gifts = [];
        foreach (var (i, type) in day.arRewType.Index())
            if (type >= 0)
                gifts.Add(new(type, day.arSubType[i], day.arRewCnt[i]));
        return gifts;
    }

    Board MakeStarterBoard(int day, bool hasNewGifts = false)
    {
        return new(DataMgr.constData.AttendStarterChar, Fill, hasNewGifts);

        Node Fill()
        {
            Window.Starter.Show(StarterGifts, day, hasNewGifts);
            ShowStarterIndexBtn(); // the button disappears on the last day
            return Window.Starter;
        }
    }

    static Board MakeSpecialBoard(jEventData eventData, int day) => MakeSpecialBoard(
        name: LocalizationText.GetText(eventData.EventName),
        until: LocalizationText.GetText("all_remainmt", eventData.LimitDate),
        eventData.Rewards!.items!,
        day);

    /// <param name="day">0 when the player opens the board himself.</param>
    static Board MakeSpecialBoard(string name, string until, jIdLvLBody[] gifts, int day)
    {
        return new(DataMgr.constData.AttendSpecialChar, Fill, HasNewGifts: day > 0);

        Node Fill()
        {
            Window.Special.Show(name, until, Array.ConvertAll(gifts, EventMgr.GiftOf), day);
            return Window.Special;
        }
    }

    // Boards that the player opens

    public void OpenAttendStarterPopup() => Open(MakeStarterBoard(DataMgr.playData.AttendStarterCount));

    /// <summary>Opens the board of an event from its banner. No day is marked.</summary>
    void OpenAttendSpecialPopup(string until, string name, jIdLvLBody[] gifts)
    {
        if (gifts.Length >= SpecialBoard.Days)
            Open(MakeSpecialBoard(name, until, gifts, day: 0));
    }

    void Open(Board board)
    {
        if (!bLoading)
            Run(LoadAndShow(board));
    }

    /// <summary>Shows the button of the beginner's board on the home screen, or hides it from the last day on.</summary>
    void ShowStarterIndexBtn() => SettingsMgr.SShowLoginBonus(DataMgr.playData.AttendStarterCount < StarterBoard.Days);

    /// <summary>Opens a popup with all gifts of a day of the beginner's attendance.</summary>
    /// <param name="index">From 0.</param>
    public void ShowStarterInfo(int index)
    {
        if (bLoading)
            return;
        var gifts = StarterGifts.ElementAtOrDefault(index);
        if (gifts == null)
            return;
        Screen.goPopupAttendInfo.Window.Show(LocalizationText.GetText($"attend_stcon{index}"), gifts);
        Screen.OpenPopupAttendInfo();
    }
}
