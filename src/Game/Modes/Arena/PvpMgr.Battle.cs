namespace Game;

/// <summary>The button that begins a fight (<see cref="ArenaRun"/>), and the panel below it.</summary>
public partial class PvpMgr
{
    internal ArenaPanel fight => field ??= new(Screen.groupPanelPvpPlay, Screen.AskToLeave);

    public void BtnPvpBattle()
    {
        if (Selected is not { BattleAvail: true })
            Screen.ClosePopupEnemyParty();
        else if (!HasParty)
            GameUIMgr.SShowText("msg_partyneed", ChooseParty);
        else if (PurchaseChecks.RequireNoPendingRequests())
            UseEntry();
    }

    void UseEntry()
    {
        if (Player.PvpJoin > 0)
            ActionPvpJoin();
        else
            Screen.OpenPopupUseDiaMsg(LocalizationText.GetText("msg_usedia_join"), LocalizationText.GetText("all_usedia"), DataMgr.constData.ArenaPrice(Player.PvpJoin), ActionPvpJoin);
    }

    void ChooseParty()
    {
        Screen.ClosePopupEnemyParty();
        BtnPvpParty();
    }

    void ActionPvpJoin()
    {
        if (!IsSeasonOn)
        {
            ClosePvp(bmsgpopup: false);
            Screen.ClosePopupEnemyParty();
            return;
        }
        if (!PurchaseChecks.RequireOnline())
            return; // the opponent's window stays open, so the player can try again at once
        if (Selected is { BattleAvail: true } rival)
            new ArenaRun(rival).StartPvp();
        Screen.ClosePopupEnemyParty();
    }
}
