using Engine;

namespace Game;

/// <summary>
/// The game screen. Battle view, menus and bars lie in <see cref="Layers.Battle"/> and <see cref="Layers.Screens"/>, the popups in
/// <see cref="Layers.Popups"/>. This file holds what the others share.
/// </summary>
public partial class GameUIMgr : Layers
{
    // There is no menu 4.
    public const int Menu_Quest = 0, Menu_Char = 1, Menu_Dg = 2, Menu_Booty = 3, Menu_Shop = 5, Menu_Index = 6;

    public static GameUIMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>Above 0 while an operation runs; the back key and some popups then do nothing.</summary>
    public static int i_Loading = CountUntilStarted;

    /// <summary>Keeps <see cref="i_Loading"/> above 0 until the screen has started.</summary>
    const int CountUntilStarted = 100;

    /// <summary>Whether another scene is being loaded.</summary>
    public static bool bMoveScene;

    public static bool IsMoveScene() => curMgr == null || bMoveScene;

    /// <summary>Opens a dialog on the game screen; false when there is none. Without a text the button says "OK", without an action it only closes.</summary>
    /// <param name="message">Shown as it stands; look a key up first.</param>
    /// <param name="icon">Goods to show beside the text, -1 for none.</param>
    public static bool SOpenPopup1Button(string message, int icon = -1, string? button = null, Action? action = null)
    {
        curMgr?.OpenPopup1Button(message, icon, button, action);
        return curMgr != null;
    }

    public static void SShowText(string key, Action? action = null) => SOpenPopup1Button(LocalizationText.GetText(key), action: action);

    /// <summary>Asks yes or no; the buttons say so when they get no text.</summary>
    /// <inheritdoc cref="QzPp2Button.Open"/>
    public static bool SOpenPopup2Button(
        string message, int icon = -1, string? yes = null, string? no = null, Action? onYes = null, Action? onNo = null, bool isLoss = false)
    {
        curMgr?.OpenPopup2Button(message, icon, yes, no, onYes, onNo, isLoss);
        return curMgr != null;
    }

    /// <summary>Asks yes or no in a separate group of windows, for a question that may come while another one waits for its answer.</summary>
    public static bool SOpenPopup2ButtonSp(string message, int icon = -1, string? yes = null, string? no = null, Action? onYes = null, Action? onNo = null)
    {
        curMgr?.OpenPopup2ButtonSp(message, icon, yes, no, onYes, onNo);
        return curMgr != null;
    }

    /// <summary>The managers are created first, as <see cref="OnCreated"/> calls them.</summary>
    protected override int CreateOrder => 1;

    /// <summary>The screen starts before all other nodes: some open panels when they start, which it refuses until it has started itself.</summary>
    protected override int StartOrder => -1;

    protected override void OnCreated()
    {
        i_Loading = CountUntilStarted;
        SingleMgr.Instance.Init();
        curMgr = this;
        if (SettingsMgr.curMgr is { } settings)
            homeMenu.ConnectSettings(settings, this);
        BtnBotMenuPressed(Menu_Index);
        CheckBotMenu();
    }

    protected override void OnStarted()
    {
        SingleMgr.CalcUISize();
        AdsMgr.SInit();
        SettingsMgr.SBgmSoundOn();
        ShowGoods();
        i_Loading -= CountUntilStarted;
        SingleMgr.Instance.Play();
        bMoveScene = false;
    }

    protected override void OnResumed()
    {
        bGoldIncEfc = false; // new gold climbs at once, even if the gold from before the pause still does
        ShowGoods();
        GameMgr.SSetScenarioInfo();
        // After a pause nobody waits for these animations to end.
        if (goPopupCharNew.Active)
            CharMgr.Sbtnskipopen();
        if (goPopupCharCountinutiyGacha.Active)
            CharMgr.SbtnSkip11();
    }

    public static void SGoToSetting() => curMgr?.GoToSetting();
    public static void SOpenGoodsInfo(int itype, int isubtype, long icnt, string? strcnt = null)
        => curMgr?.OpenPopupGoodsInfo(itype, isubtype, icnt, strcnt);
    public static void SOpenPopupGoodsGet(List<GoodsGet> goods, int gettype) => curMgr?.OpenPopupGoodsGet(goods, gettype);
    public static void SOpenToast(string strmsg, float ftime) => curMgr?.OpenToast(strmsg, ftime);
    public static void SOpenNotibar(string strmsg) => curMgr?.OpenNotibar(strmsg);
    public static void SSetGoodsBar() => curMgr?.SetGoodsBar();
    public static void SOnOffAttendSelf(bool on) => curMgr?.OnOffAttendSelf(on);
    public static void SOpenPopupComeback() => curMgr?.OpenPopupComeback();
}
