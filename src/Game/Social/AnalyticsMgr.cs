using System.Runtime.CompilerServices;
using Engine;

namespace Game;

/// <summary>Counts how far players get. This file holds the steps of the start, each an event of its own name.</summary>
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

    public static void EventOpenApp() => Reached();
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

    public static void EventNewDay() => Services.Analytics.Send("EventNewDay", ("stage", DataMgr.playData.StageBest), ("cnt_rein", DataMgr.playData.ReinCount));
}
