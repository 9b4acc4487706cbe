/*
 * Describes named states of the title screen, each as a delegate that builds a fresh MainMgr and
 * sets its groups, popups or progress directly. No shot runs the sequence of start steps itself,
 * so whatever a state needs, such as the character data, has to be set up in its own lambda.
 */
using Engine;

namespace Game;

public sealed partial class MainMgr : IShots
{
    /// <summary>
    /// Reading this list creates no screen. In "packs-silent" the third size is 0, so PackWindow
    /// hides the second row, and its height is 360 + 108 * 2 = 576 instead of 684.
    /// </summary>
    public static IEnumerable<Shot> All =>
    [
        Shot("loading", title => (title.StatusKey, title.fProgress) = ("loading_data", 0.64f)),
        Shot("sign-in", title => title.ShowGroup(title.goGroupLogin)),
        Shot("sign-in-plain", title =>
        {
            title.ShowGroup(title.goGroupLogin);
            // The look when DataMgr.TransferOn is false, from which OnVersionAccepted otherwise
            // sets this button.
            title.btnTransfer.Active = false;
        }),
        Shot("start", title => title.ShowGroup(title.goGroupStart)),
        Shot("tips", title =>
        {
            DataMgr.LoadXmlCharData();
            title.goPanelTips.SetTips(index: 3);
            title.StatusKey = "loading_scene";
            title.fProgress = 0.27f;
        }),
        Shot("cartoon", title =>
        {
            DataMgr.LoadXmlCharData();
            title.goPanelTips.SetCartoons(index: 2);
            title.StatusKey = "loading_scene";
            title.fProgress = 0.27f;
        }),
        Shot("packs", title => title.goPpDataDown.Open([76_656_825, 233_095_019, 12_000_000], offersFirstAlone: true, chosenCount: 3)),
        Shot("packs-silent", title => title.goPpDataDown.Open([76_656_825, 233_095_019, 0], offersFirstAlone: true, chosenCount: 3)),
        Shot("maintenance", title => title.goPpInspect.Open(new()
        {
            inspectMsg = "The lamps of the harbour get new glass. Your progress is safe.",
            inspectStartAt = new(2031, 3, 5, 6, 0, 0),
            inspectEndAt = new(2031, 3, 5, 8, 0, 0),
        }, title.FinishGame)),
        Shot("consent", title => title.goPpGDPR.Active = true),
        Shot("terms", title => title.goPpAgreement.Active = true),
        Shot("account", title => title.goPpAccount.Open("google", "facebook")),
        Shot("account none", title => title.goPpAccount.Open()),
        Shot("transfer", title => title.goPpDataLoad.Open()),
        Shot("update", title => title.AskForUpdate()),
        Shot("quit", title => title.OpenFinishGame("msg_quitstop")),
    ];

    /// <summary>
    /// Prefixes the name, so "tips" becomes "title/tips". The show action runs after the
    /// constructor and before the caller gets the screen.
    /// </summary>
    static Shot Shot(string name, Action<MainMgr> show) => new("title/" + name, () =>
    {
        MainMgr title = new();
        show(title);
        return title;
    });
}
