using System.Collections;
using Engine;

namespace Game;

/// <summary>The storage: gear, goods and souls. What it shows is read anew whenever it is opened or a tab is chosen.</summary>
public partial class StorageMgr : Node, IScreenMgr
{
    /// <summary>Tabs of the gear.</summary>
    const int Owned = 0, Worn = 1, Forge = 2, Skills = 3;

    /// <summary>Tabs of the side.</summary>
    const int Gear = 0, Goods = 1, Souls = 2;

    public static StorageMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) { } // a change of language ends the game
    public static void SReInitGoods() => curMgr?.ReInitGoods();
    public static void SOpenStorage() => curMgr?.OpenStorage();
    public static void SBtnVtabPressed(int itab) => curMgr?.BtnVtabPressed(itab);
    public static void SBtnTabPressed(int itab) => curMgr?.BtnTabPressed(itab);

    int iCurVTab = -1, iCurTab = -1;

    /// <summary>A question to the server is under way.</summary>
    bool bLoading;

    protected override void OnCreated() => curMgr = this;

    /// <summary>The manager of the open screen, which shows what an answer has brought. It may be another one than that which has asked.</summary>
    StorageMgr Shown => curMgr ?? this;

    protected override void OnStarted() => DataMgr.Instance.ExpectItemIcons();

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
        Window.Side = iCurVTab = ivtab;
        if (ivtab == Goods)
            ReInitExGoods();
        else if (ivtab == Souls)
            Window.Souls.Show(DataMgr.charDataList!.Where(who => who is { Level: > 0, SoulCount: > 0 }));
    }

    public void BtnTabPressed(int itab)
    {
        Window.Tab = iCurTab = itab;
        if (itab == Skills && PlayerSkillMgr.curMgr is { } skills)
            Window.Skills.Add(skills.Panel);
        else
            ReInitGear();
    }

    /// <summary>The list of gear that is shown; the others are read when they are chosen.</summary>
    void ReInitGear()
    {
        if (iCurTab == Owned)
            ReInitGearItems();
        else if (iCurTab == Worn)
            ReInitGearItemsEquip();
        else if (iCurTab == Forge)
            ReInitGearItemComposeData(iSelectedGrade);
    }

    /// <summary>One question to the server at a time, however often a button is pressed.</summary>
    void Ask(IEnumerator request)
    {
        if (!bLoading)
            Run(request);
    }

    static bool IsOpen => Screen.IsOpenPopupStorage();
}
