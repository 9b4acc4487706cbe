using Engine;

namespace Game;

/// <summary>The monthly event.</summary>
public partial class MonthEventMgr : Node, IScreenMgr
{
    public static MonthEventMgr? curMgr { get => field.Alive(); private set; }

    public static void SLoopShopEvent() => curMgr?.LoopShopEvent();
    public static void SOpenOpenMonthEventPopup() => curMgr?.OpenOpenMonthEventPopup();
    public static void SSetEventPointItem() => curMgr?.SetEventPointItem();
    public static void SCheckMonthEvent() => curMgr?.CheckMonthEvent();

    partial void LoopShopEvent();
    partial void OpenOpenMonthEventPopup();
    partial void SetEventPointItem();
    partial void CheckMonthEvent();
}
