using System.Collections;
using Engine;

namespace Game;

/// <summary>The slot machine. The server draws the prizes and sends them by mail, while the game still shows the spin.</summary>
public partial class DreamSlotMgr : Node, IScreenMgr
{
    /// <summary>The two characters at the slot machine.</summary>
    internal const string Keeper = "110030", Helper = "110003";

    public static DreamSlotMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStartSlotScreen() => curMgr?.ForceStartSlotScreen();
    public static void SForceStopSlotScreen() => curMgr?.ForceStopSlotScreen();
    public static void SSetDreamSlotData() => curMgr?.SetDreamSlotData();
    public static void SSetDreamSlotButtonSet() => curMgr?.SetDreamSlotButtonSet();

    /// <summary>True while the drum spins or prizes are shown.</summary>
    public static bool SGetSlotPrgress() => curMgr is { SlotProgressing: true };

    static GameUIMgr Screen => GameUIMgr.curMgr!;
    static DreamSlotWindow Page => Screen.goPopupDreamSlot.Window;

    readonly SoundPlayer asSlotMachine = new();
    DreamBooth? booth;

    /// <summary>True while the machine waits for a coin, so that the player may start a spin.</summary>
    bool waitSlot = true;

    /// <summary>
    /// True while the drum spins or prizes are shown. It isn't the opposite of <see cref="waitSlot"/>: until the server replies to a press, both are false.
    /// </summary>
    bool SlotProgressing { get; set; }

    protected override void OnCreated() => curMgr = this;

    protected override void OnStarted()
    {
        Attach(asSlotMachine);
        UpdateMark();
    }

    void ForceStartSlotScreen()
    {
        waitSlot = true;
        Page.IsPainted = false;
        Run(Build());
    }

    /// <summary>Stops everything when the window closes. Prizes are in the mailbox already.</summary>
    void ForceStopSlotScreen()
    {
        StopRoutines();
        asSlotMachine.Stop();
        booth = null;
        waitSlot = true;
        SlotProgressing = false;
    }

    /// <summary>Loads the two characters in the background, then creates and paints the machine.</summary>
    IEnumerator Build()
    {
        var store = DataMgr.Instance;
        store.PreloadIndex(Keeper);
        store.PreloadIndex(Helper);
        while (store.IsIndexPreloading(Keeper) || store.IsIndexPreloading(Helper))
            yield return null;
        booth = new(
            title: LocalizationText.GetText("all_dreambubble"),
            fiveText: LocalizationText.GetText("dreamslot_five"),
            left: new(Keeper),
            right: new(Helper),
            prizes: [.. Prizes.Select(PrizeOf)]);
        Page.Stage.Play(booth);
        while (!Page.Stage.IsReady)
            yield return null;
        Page.IsPainted = true;
        SetDreamSlotButtonSet();
    }

    static IEnumerable<sDreamSlotRewardData> Prizes => DataMgr.sysDreamSlotRewards.Take(DreamBooth.Faces);

    /// <summary>The picture and texts of a prize. Only diamonds show their amount in the picture.</summary>
    static SlotPrize PrizeOf(sDreamSlotRewardData prize)
    {
        var pictureName = GoodsIcon.Of(prize.ItemType, prize.SubType)?.Large.Picture ?? "";
        var icon = Sprite.DefaultAtlas?[pictureName];
        var count = prize.ItemType == Global.TYPE_DIA ? LocalizationText.GetText("all_cntea", prize.ItemCount) : "";
        return new(icon, count, NameOf(prize));
    }

    static string NameOf(sDreamSlotRewardData prize)
        => prize.ItemCount == 1
            ? SpInfoItem.NameOf(prize.ItemType, prize.SubType)
            : StringMgr.GetItemCountXText(prize.ItemType, prize.SubType, prize.ItemCount);

    void SetDreamSlotData()
    {
        Screen.goPopupDreamSlotRewardPercent.Window.Show(DataMgr.sysDreamSlotRewards.Select(prize
            => (new GoodsGet(prize.ItemType, prize.SubType, prize.ItemCount), NameOf(prize), ChanceOf(prize))));
        SetDreamSlotButtonSet();
    }

    /// <summary>The chance as a text. The table has it in thousandths of a percent.</summary>
    static string ChanceOf(sDreamSlotRewardData prize) => Numbers.Text($"{prize.Prob * 0.001m:0.####}%");

    /// <summary>Updates the buttons and numbers of the window, and the mark on the home screen.</summary>
    void SetDreamSlotButtonSet()
    {
        UpdateMark();
        Page.Show(DataMgr.playData.DreamCoin, canSpin: waitSlot && Page.Stage.IsReady, dailyCoins: DataMgr.playDreamSlotData?.AddDailyCoin ?? 0, HasFreeCoins);
    }

    static bool HasFreeCoins => DataMgr.playDreamSlotData is { IsDailyCoin: not 1 }; // 1 when those of today are taken

    static void UpdateMark() => Screen.MarkHome("menu_slot", HasFreeCoins);
}
