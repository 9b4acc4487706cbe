using static Game.Global;

namespace Game;

/// <summary>Opens the place of the game where a step is done.</summary>
public partial class AchieveStarterMgr
{
    /// <summary>True for steps without such a place, despite the name: days of attendance, and the completion of all steps.</summary>
    public static bool IsAvailTry(int icond) => icond is COND_AttendCnt or COND_ClearAll;

    public void BtnTryPressed(int index)
    {
        var step = Steps.ElementAtOrDefault(index);
        if (iLoading > 0 || step == null)
            return;
        var moves = MovesTo(step.CondType);
        if (moves.Length == 0)
            return;
        Screen.ClosePopupAcStarterOnly();
        foreach (var move in moves)
            move();
    }

    /// <summary>The moves that lead to the place where a condition is met, one after the other.</summary>
    static Action[] MovesTo(int icond) => icond switch
    {
        COND_ReinCnt => [To(MOVE_QUEST)], // the battle is visible above the errands, and has the button for a rebirth
        COND_CharRein or COND_CharEvoCnt or COND_EquipSet => [To(MOVE_CHAR)],
        COND_EquipLevel => [To(MOVE_INDEX), To(MOVE_GEAR)], // the gear opens over the home screen
        COND_AdsCnt => [To(MOVE_SHOP_ITEM)],
        COND_CharGachaDia => [To(MOVE_GACHA)],
        COND_SpDgCnt => [To(MOVE_SPDG)],
        COND_BsChCnt => [To(MOVE_BSCH)],
        COND_AccountLink => [Screen.OpenPopupAccount],
        COND_CharSlot => [To(MOVE_CHAR), CharMgr.SMoveToLast],
        COND_BootySlot => [To(MOVE_BOOTY), BootyMgr.SMoveToLast],
        COND_NameChange or COND_HomeChange => [Screen.OpenPopupOpInfo],
        _ => [],
    };

    static Action To(int move) => () => Screen.GoToMove(move);
}
