using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>Reloads data that the server changes while the game runs, and reports a new language or a sign-out to the server.</summary>
public sealed partial class DataPassManager : PersistentMgr<DataPassManager>
{
    bool bChangingLang, bRenewingNotice, bRenewingText, bRenewingShop, bRenewingCoinShop;

    public static void SForceStopCoroutines() => Scenes.Find<DataPassManager>()?.StopRoutines();

    public bool IsRenewingNotice() => bRenewingNotice;

    /// <summary>True while data of <see cref="RenewCharShopImg"/> is loading.</summary>
    public bool IsRenewing() => bRenewingShop || bRenewingImg;
    public bool IsChangingLang() => bChangingLang;

    /// <summary>Shows a message while there is no network. Closing it checks again.</summary>
    public void CheckNetwork()
    {
        if (Network.IsReachable)
            return;
        Log.Warning("INTERNET NOT AVAIL AT CHECK_NETWORK");
        Dialogs.ShowText("msg_checknetwork", CheckNetwork);
    }

    public void RenewNotice()
    {
        if (bRenewingNotice)
            return;
        Run(new Request<JsonNoticeData>(Global.URL_NoticeRefresh)
        {
            Tries = 3,
            Busy = on => bRenewingNotice = on,
            FailureTexts = FailureTexts.None,
            ErrorTexts = { [ERROR_503_FORBIDDEN_MULTI_CONNECTIONS] = "", [ERROR_503_NEW_CLIENT] = "" }, // left to requests that the player waits for
            IsComplete = reply => reply.noticeDatas != null,
            Done = reply => DataMgr.ReloadNoticeData(reply.noticeDatas!),
            Ended = outcome =>
            {
                // Not in Done, where the busy flag is still set: the notices don't open while they are being renewed.
                if (outcome == RequestOutcome.Done)
                    EventMgr.SOpenNotice();
            },
        }.Send());
    }

    /// <summary>
    /// Reloads the shop and the pictures if they are out of date, and redraws the characters in the open book, as a new day can have brought new ones.
    /// Called when a screen opens that shows some of them.
    /// </summary>
    public void RenewCharShopImg()
    {
        if (TimeUtils.bRenewChar && DataMgr.charDataList != null) // a sign-out removes the characters while the screen is still open
        {
            BookMgr.SRenewChar();
            TimeUtils.bRenewChar = false;
        }
        if (TimeUtils.bRenewShop && !bRenewingShop)
            Renew<JsonShopRefreshData>(
                Global.URL_ShopRefresh,
                busy: on => bRenewingShop = on,
                isComplete: reply => reply is { sysShopDatas: not null, playShopDatas.items: not null },
                done: reply =>
                {
                    TimeUtils.SetNetworkTime(reply.ServerDateTime);
                    TimeUtils.SetRenewTime(reply.RenewDateTime);
                    ShopMgr.SReInitItems(reply.sysShopDatas!, reply.playShopDatas!);
                    TimeUtils.bRenewShop = false;
                });
        if (TimeUtils.bRenewImg && !bRenewingImg)
            RenewImg(bcover: true, reinitgacha: false);
    }

    public void RenewCoinShop()
    {
        if (TimeUtils.bRenewCoinShop && !bRenewingCoinShop)
            Renew<JsonCoinShopRefreshData>(
                Global.URL_CoinShopRefresh,
                busy: on => bRenewingCoinShop = on,
                isComplete: reply => reply is { sysCoinShopDatas: not null, playCoinShopDatas: not null },
                done: reply =>
                {
                    TimeUtils.SetNetworkTime(reply.ServerDateTime);
                    TimeUtils.SetRenewCoinTime(reply.RenewCoinDateTime);
                    BossChallengeMgr.SReInitShopItems(reply.sysCoinShopDatas!, reply.playCoinShopDatas!);
                    TimeUtils.bRenewCoinShop = false;
                });
    }

    void Renew<T>(string path, Action<bool> busy, Func<T, bool> isComplete, Action<T> done) where T : class => Run(new Request<T>(path)
    {
        Tries = 3,
        Covers = true,
        IsQueued = true, // comes after purchases that are under way
        IdempotencyKey = "", // it only reads, so a lost reply needn't be requested again
        Busy = busy,
        QuitActions = { [ERROR_503_NEW_CLIENT] = SingleMgr.Instance.GameFinishOnly }, // without the usual save: at most a second is lost
        IsComplete = isComplete,
        Done = done,
    }.Send());

    public void RenewText()
    {
        if (bRenewingText)
            return;
        bRenewingText = true;
        Run(LoadText());
    }

    IEnumerator LoadText()
    {
        try
        {
            HostText texts = new(Global.PRE_URL_ASSET + Global.SURL_Localize);
            yield return texts.Load();
            LocalizationText.UpdateContent(texts.Text);
        }
        finally { bRenewingText = false; }
    }

    /// <summary>Reports the player's language, in which the server then sends its texts.</summary>
    public void PostChangeLangInfo(int ilang)
    {
        if (ilang >= 0 && ilang < Global.arStrLangName.Length)
            SendReport(
                Global.URL_ChangeLang, new jIdDescBody { strDesc = Global.arStrLangName[ilang] }, logName: "Change Lang", busy: on => bChangingLang = on);
    }

    /// <summary>Reports the reason of a sign-out. Sent even while the program is ending.</summary>
    public void PostLogoutInfo(int logouttype)
        => SendReport(Global.URL_Logout, new jIdLvBody { dataId = logouttype }, logName: "Logout Info", isForced: true);

    /// <summary>Sends a report to the server without messages to the player.</summary>
    void SendReport(string path, object body, string logName, Action<bool>? busy = null, bool isForced = false) => Run(new Request<ErrorCodeMsg>(path)
    {
        Body = body,
        Tries = 5,
        AsksForNetwork = false,
        IsForced = isForced,
        Busy = busy,
        FailureTexts = FailureTexts.None,
        Fatal = [],
        IsComplete = reply => reply.code == 0,
        Done = _ => Log.Message($"SUCCESS - Post {logName}"),
    }.Send());
}
