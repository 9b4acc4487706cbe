using static Game.eErrorCode;

namespace Game;

sealed partial class Mine
{
    /// <summary>The server hasn't answered yet what becomes of a run. Another one would take its place there.</summary>
    public bool IsRunAsked;

    /// <summary>The key of what the player reads who wants another one meanwhile: an end is told later, but an entry is taken back.</summary>
    public string WhyNoRun = "";
}

/// <summary>What an exchange means for a run.</summary>
public enum RunStep
{
    /// <summary>Nothing.</summary>
    None,
    /// <summary>It pays for the run. Who hears nothing doesn't fight, and gets back what he paid.</summary>
    Entry,
    /// <summary>It changes a run that the server keeps.</summary>
    Change,
    /// <summary>It tells what came of the run.</summary>
    Result,
}

/// <summary>
/// An exchange of a battle mode: it covers the screen, and a request that the server finds senseless has its own words. What a mode says
/// besides is added to them. An answer that gets lost is asked for again, or what was won would be lost with it. What concerns a run is
/// asked until somebody answers; the player gets the screen back meanwhile, but no other run.
/// </summary>
public sealed class ModeRequest<T> : Request<T> where T : class
{
    public ModeRequest(string path, RunStep step = RunStep.None) : base(path)
    {
        (Covers, Tries, TakesRefusals) = (true, 3, true);
        Says[ERROR_503_INVALID_REQUEST] = "error_invalidrequest";
        if (step == RunStep.None)
            return;
        var asker = DataMgr.mine;
        (Insists, TakesBack) = (true, step == RunStep.Entry);
        if (!TakesBack) // who isn't let in has played nothing that could be told later
            Words = new() { Token = "msg_networknst", Transport = "msg_networknst" };
        Busy = on =>
        {
            (asker.IsRunAsked, asker.WhyNoRun) = (on, Words.Transport.Text);
            if (step == RunStep.Change || asker != DataMgr.mine)
                return;
            if (on)
                Untold.Keep(path, Body, TakesBack);
            else
                ConnectDBMgr.ForgetUntold();
        };
    }
}
