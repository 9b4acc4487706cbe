using System.Collections;
using Engine;

namespace Game;

/// <summary>The storage: gear, goods and souls. Its lists are refreshed whenever it is opened or a tab is chosen.</summary>
public partial class StorageMgr : Node, IScreenMgr
{
    /// <summary>Tabs of the gear. The last one shows the operator's skills.</summary>
    public const int Owned = 0, Worn = 1, Forge = 2, Skills = 3;

    /// <summary>Tabs on the side.</summary>
    public const int Gear = 0, Goods = 1, Souls = 2;

    public static StorageMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SReInitGoods() => curMgr?.RefreshGoodsIfOpen();
    public static void SOpenStorage() => curMgr?.OpenStorage();
    public static void SBtnVtabPressed(int itab) => curMgr?.BtnVtabPressed(itab);
    public static void SBtnTabPressed(int itab) => curMgr?.BtnTabPressed(itab);

    /// <summary>The open tab on the side; -1 for none yet.</summary>
    int iCurVTab = -1;

    /// <summary>The open tab of the gear; -1 for none yet.</summary>
    int iCurTab = -1;

    /// <summary>A request is running.</summary>
    bool bLoading;

    protected override void OnCreated() => curMgr = this;

    /// <summary>The manager of the current screen, which shows the result of a reply. It can be another one than the manager that sent the request.</summary>
    StorageMgr CurrentMgr => curMgr ?? this;

    protected override void OnStarted() => DataMgr.Instance.PreloadItemIcons();

    /// <summary>The game screen, for code that runs only while it is open. A reply can arrive later, so it uses <c>GameUIMgr.curMgr?</c>.</summary>
    static GameUIMgr Screen => GameUIMgr.curMgr!;
    static StorageWindow Window => Screen.goPopupStorage.Window;

    public void OpenStorage()
    {
        Screen.OpenPopupStorage();
        BtnVtabPressed(Gear);
        BtnTabPressed(Owned);
    }

    public void BtnVtabPressed(int ivtab)
    {
        iCurVTab = ivtab;
        Window.Side = ivtab;
        if (ivtab == Goods)
            ReInitExGoods();
        else if (ivtab == Souls)
            Window.Souls.Show(DataMgr.charDataList.Where(character => character is { Level: > 0, SoulCount: > 0 }));
    }

    public void BtnTabPressed(int itab)
    {
        iCurTab = itab;
        Window.GearTab = itab;
        if (itab == Skills && PlayerSkillMgr.curMgr is { } skills)
            Window.Skills.Add(skills.Panel); // adding it again changes nothing
        else
            ReInitGear();
    }

    /// <summary>Refreshes the list of gear that is shown. The others are refreshed when their tab is chosen.</summary>
    void ReInitGear()
    {
        if (!IsOpen)
            return;
        if (iCurTab == Owned)
            ReInitGearItems();
        else if (iCurTab == Worn)
            ReInitGearItemsEquip();
        else if (iCurTab == Forge)
            ReInitGearItemComposeData(iSelectedGrade);
    }

    void SendUnlessBusy(IEnumerator request)
    {
        if (!bLoading)
            Run(request);
    }

    static bool IsOpen => GameUIMgr.curMgr is { } screen && screen.IsOpenPopupStorage();
}
