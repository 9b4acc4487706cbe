using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>Who waits at home: anybody whom the player owns, or the host of the house.</summary>
public partial class IndexMgr
{
    /// <summary>Waits there when nobody was chosen; the player's record tells no <c>ID</c> then.</summary>
    const string Host = "114283";

    bool bLoading;

    protected override void OnCreated() => curMgr = this;

    public static void SIndexCharApply(int icharindex) => curMgr?.IndexCharApply(icharindex);

    static int HomeIdOf(int icharindex) => DataMgr.charDataList?.ElementAtOrDefault(icharindex) is { } who && who.Path != Host ? who.ID : -1;

    /// <summary>Asks whether a hero is to wait at home from now on.</summary>
    void IndexCharApply(int icharindex)
    {
        if (bLoading || GameUIMgr.curMgr is not { } screen || screen.CheckDataDown(Global.DOWN_ANI))
            return;
        if (HomeIdOf(icharindex) == DataMgr.playData.IndexChar)
            screen.OpenPopup1Button(LocalizationText.GetText("error_applied"));
        else
            screen.OpenPopup2Button(LocalizationText.GetText("index_charsetmsg"), yes: LocalizationText.GetText("all_apply"), no: LocalizationText.GetText("all_no"), onYes: () =>
            {
                if (!bLoading && Purse.IsOnline())
                    Run(SvPostIndexChar(icharindex));
            });
    }

    IEnumerator SvPostIndexChar(int icharindex) => new Request<ErrorCodeMsg>(Global.URL_IndexCharSet)
    {
        Body = new jIdLvBody(HomeIdOf(icharindex)),
        Covers = true,
        Busy = on => bLoading = on,
        Says = { [ERROR_503_INVALID_REQUEST] = "error_nochar", [ERROR_503_NOT_ENOUGH_CURRENCY] = "error_nochar" },
        Done = _ =>
        {
            DataMgr.playData.IndexChar = HomeIdOf(icharindex);
            if (DataMgr.charDataList?.ElementAtOrDefault(icharindex) is { } who)
                who.IndexSet++;
            GameUIMgr.SOpenToast(LocalizationText.GetText("msg_applied"), 2);
            CharMgr.curMgr?.ReInitCharAchBadge(icharindex);
            AchieveStarterMgr.SAddOneProgress(Global.COND_HomeChange);
        },
    }.Send();
}
