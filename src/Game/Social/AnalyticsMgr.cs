using System.Runtime.CompilerServices;
using Engine;

namespace Game;

/// <summary>
/// Sends events about players to three services: the engine's analytics, the mobile analytics, and the attribution service, which credits advertisements for
/// new players. This file has the steps of the start. Each is an event with the name of its method.
/// </summary>
public static partial class AnalyticsMgr
{
    static readonly (string, object)[] dicEventDevice =
    [
        ("platform", Global.PLATFORM),
        ("game_ver", Global.GetGameVersion()),
        ("os_ver", Device.System),
        ("device_type", Device.Model),
    ];

    static void SendStep([CallerMemberName] string step = "") => Services.Analytics.Send(step, dicEventDevice);

    public static void EventOpenApp()
    {
        Services.MobileAnalytics.Send("app_open");
        SendStep();
    }

    public static void EventCheckGameVer() => SendStep();
    public static void EventCheckApplication() => SendStep();
    public static void EventRequestGetAuthTokenLogin() => SendStep();
    public static void EventRequestGetTokenLogin() => SendStep();
    public static void EventRequestGetAuthTokenGuest() => SendStep();
    public static void EventRequestGetTokenGuest() => SendStep();
    public static void EventRequestGetAuthTokenGoogle() => SendStep();
    public static void EventRequestGetTokenGoogle() => SendStep();
    public static void EventRequestGetAuthTokenFacebook() => SendStep();
    public static void EventRequestGetTokenFacebook() => SendStep();
    public static void EventRequestGetAuthTokenTwitter() => SendStep();
    public static void EventRequestGetTokenTwitter() => SendStep();
    public static void EventRequestGetAuthTokenApple() => SendStep();
    public static void EventRequestGetTokenApple() => SendStep();
    public static void EventRequestGetAuthTokenTransfer() => SendStep();
    public static void EventRequestGetTokenTransfer() => SendStep();
    public static void EventGetToken() => SendStep();
    public static void EventGetTokenComp() => SendStep();
    public static void EventRequestRefreshToken() => SendStep();
    public static void EventRefreshToken() => SendStep();
    public static void EventLoadConstData() => SendStep();
    public static void EventLoadSysData() => SendStep();
    public static void EventPostMainData() => SendStep();
    public static void EventDelayAssetDown() => SendStep();
    public static void EventOpenGameScene() => SendStep();
    public static void EventPlayGame() => SendStep();
    public static void EventStoryLoadError() => SendStep();
    public static void EventStoryLoadTimeOut() => SendStep();
    public static void EventStoryNotAssetBundle() => SendStep();
    public static void EventStoryNotAssetBundleType() => SendStep();

    /// <summary>Reports why a story can't be played. Story players call it through <see cref="StoryPlayer.LoadFailed"/>.</summary>
    public static void ReportStoryFault(StoryFault fault)
    {
        if (fault == StoryFault.NoFile)
            EventStoryLoadError();
        else if (fault == StoryFault.NoBundle)
            EventStoryNotAssetBundle();
        else
            EventStoryNotAssetBundleType();
    }

    public static void EventLoadPlayData()
    {
        SendStep();
        ReportReturn();
    }

    /// <summary>Reports that the player has come back 1, 2, 3 or 7 days after the first start, once for each of these days.</summary>
    static void ReportReturn()
    {
        var today = TimeUtils.DT_Now.Date;
        if (!Preferences.Has("FirstInstall"))
        {
            Preferences.SetText("FirstInstall", $"{today.Ticks}");
            return;
        }
        if (!long.TryParse(Preferences.GetText("FirstInstall"), out var firstDay))
            return;
        var days = (today.Ticks - firstDay) / TimeSpan.TicksPerDay;
        var mark = $"StrictRetentionDay{days}";
        if (days is not (1 or 2 or 3 or 7) || Preferences.Has(mark))
            return;
        Services.MobileAnalytics.Send(mark);
        Preferences.SetInt(mark, 1);
    }
}
