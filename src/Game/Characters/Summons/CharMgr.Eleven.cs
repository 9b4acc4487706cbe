/*
 * Drives the window of eleven summons: ShowEleven opens and fills it, and one closing handler
 * first reveals hidden cards, then closes it once all are seen.
 */
namespace Game;

/// <summary>The cards of eleven summons.</summary>
public partial class CharMgr
{
    static ElevenWindow Eleven => Screen.goPopupCharCountinutiyGacha.Window;

    /// <summary>
    /// Static, so Retry looks up the current manager at each press and does nothing if there is
    /// none.
    /// </summary>
    internal static ElevenWindow MakeEleven() => new()
    {
        OK = { OnClick = SGachaCloseCountinutiyPressed },
        Retry = { OnClick = () => curMgr?.GachaRetryPressed() },
    };

    void ShowEleven(SummonedHero[] summoned, int kind)
    {
        Screen.ClosePopupUseTicket();
        Screen.OpenPopupCountinutiy();
        SetPrice(Eleven.Retry, kind, isEleven: true);
        Eleven.Show(summoned);
    }

    void btnSkip11()
    {
        // Skipping has no effect unless the result is open.
        if (Screen.goPopupCharCountinutiyGacha.Active)
            Eleven.btnSkip11();
    }

    /// <summary>Shows what is still hidden. If all is seen, closes the result.</summary>
    void GachaCloseCountinutiyPressed()
    {
        if (Eleven.IsFinished)
            Screen.ClosePopupCountinutiy();
        else
            Eleven.SkipStep();
    }
}
