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

    static void Reached([CallerMemberName] string step = "") => Services.Analytics.Send(step, dicEventDevice);

    public static void EventOpenApp()
    {
        Services.MobileAnalytics.Send("app_open");
        Reached();
    }

    public static void EventCheckGameVer() => Reached();
    public static void EventCheckApplication() => Reached();
    public static void EventRequestGetAuthTokenLogin() => Reached();
    public static void EventRequestGetTokenLogin() => Reached();
    public static void EventRequestGetAuthTokenGuest() => Reached();
    public static void EventRequestGetTokenGuest() => Reached();
    public static void EventRequestGetAuthTokenGoogle() => Reached();
    public static void EventRequestGetTokenGoogle() => Reached();
    public static void EventRequestGetAuthTokenFacebook() => Reached();
    public static void EventRequestGetTokenFacebook() => Reached();
    public static void EventRequestGetAuthTokenTwitter() => Reached();
    public static void EventRequestGetTokenTwitter() => Reached();
    public static void EventRequestGetAuthTokenApple() => Reached();
    public static void EventRequestGetTokenApple() => Reached();
    public static void EventRequestGetAuthTokenTransfer() => Reached();
    public static void EventRequestGetTokenTransfer() => Reached();
    public static void EventGetToken() => Reached();
    public static void EventGetTokenComp() => Reached();
    public static void EventRequestRefreshToken() => Reached();
    public static void EventRefreshToken() => Reached();
    public static void EventLoadConstData() => Reached();
    public static void EventLoadSysData() => Reached();
    public static void EventPostMainData() => Reached();
    public static void EventDelayAssetDown() => Reached();
    public static void EventOpenGameScene() => Reached();
    public static void EventPlayGame() => Reached();
    public static void EventStoryLoadError() => Reached();
    public static void EventStoryLoadTimeOut() => Reached();
    public static void EventStoryNotAssetBundle() => Reached();
    public static void EventStoryNotAssetBundleType() => Reached();

    /// <summary>Reports why a story can't be played. Story players call it through <see cref="StoryPlayer.Missing"/>.</summary>
    public static void TellStoryFault(StoryFault fault)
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
        Reached();
        CheckReturn();
    }

    /// <summary>Reports that the player has come back 1, 2, 3 or 7 days after the first start, once for each of these days.</summary>
    static void CheckReturn()
    {
        var today = TimeUtils.DT_Now.Date;
        if (!Preferences.Has("FirstInstall"))
        {
            Preferences.SetText("FirstInstall", $"{today.Ticks}");
            return;
        }
        if (!long.TryParse(Preferences.GetText("FirstInstall"), out var first))
            return;
        var days = (today.Ticks - first) / TimeSpan.TicksPerDay;
        var mark = $"StrictRetentionDay{days}";
        if (days is not (1 or 2 or 3 or 7) || Preferences.Has(mark))
            return;
        Services.MobileAnalytics.Send(mark);
        Preferences.SetInt(mark, 1);
    }
}
