namespace Game;

public partial class KanoMgr
{
    void ShowKano(int icharindex) => Screen.ClosePopupKanoCur();
    void ShowSayo(int icharindex) => Screen.ClosePopupKanoCur();
}
