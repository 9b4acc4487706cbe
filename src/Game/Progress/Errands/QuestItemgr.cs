namespace Game;

/// <summary>
/// The cycle of an errand. At its end the errand pays, and starts again if it is automated, otherwise it waits for the player.
/// It runs in real time, whatever the speed of the battle.
/// </summary>
public sealed class QuestItemgr
{
    /// <summary>True when the errand is unlocked. The cycle of a locked one doesn't run.</summary>
    public bool bEnable { get; private set; }

    /// <summary>True when the cycle starts again by itself.</summary>
    public bool bAuto { get; private set; }

    /// <summary>True when the errand has paid and waits for the player to start it again.</summary>
    public bool bReward { get; private set; }

    /// <summary>The length of the cycle in seconds.</summary>
    public float fTime { get; private set; }

    /// <summary>Seconds left of the cycle.</summary>
    public float fRemainTime { get; private set; }

    public float ShareLeft => fTime > 0 ? fRemainTime / fTime : 0;

    public void SetTime(bool ben, float ftime)
    {
        (bEnable, fTime) = (ben, ftime);
        ResetQuest();
    }

    /// <summary>Starts the cycle from the beginning.</summary>
    public void ResetQuest() => (fRemainTime, bReward) = (fTime, false);

    public void SetAuto(bool bat)
    {
        bAuto = bat;
        if (bAuto && bReward)
            ResetQuest(); // it has waited for the player
    }

    /// <summary>Changes the length of the cycle. If more time is left than the new length, the cycle starts again.</summary>
    public void ReInitTime(float ftime)
    {
        fTime = ftime;
        if (fRemainTime > ftime)
            ResetQuest();
    }

    /// <summary>Advances the cycle by the time of a frame or of an absence.</summary>
    /// <returns>How often the errand has to pay.</returns>
    public long Advance(float seconds)
    {
        var (times, left) = CyclesWithin(seconds);
        SetRemainTime(left); // 0 ends the cycle, and the errand waits for the player
        return times;
    }

    void EndCycle()
    {
        if (bAuto)
            ResetQuest();
        else
            (fRemainTime, bReward) = (0, true);
    }

    /// <summary>How often the errand pays within this time, and the time left of its cycle then. Changes nothing.</summary>
    public (long Times, float Remain) CyclesWithin(float seconds)
    {
        if (bReward || !bEnable)
            return (0, fRemainTime);
        var secondsAfterEnd = seconds - fRemainTime;
        if (secondsAfterEnd < 0)
            return (0, -secondsAfterEnd); // the cycle doesn't end within this time
        if (!bAuto)
            return (1, 0);
        var furtherCycles = (long)(secondsAfterEnd / fTime);
        var secondsOfLast = secondsAfterEnd - fTime * furtherCycles;
        return (furtherCycles + 1, fTime - secondsOfLast);
    }

    /// <summary>Sets the time left. Ending a cycle here doesn't pay: the caller does.</summary>
    public void SetRemainTime(float fremain)
    {
        fRemainTime = Math.Clamp(fremain, 0, fTime);
        if (fRemainTime <= 0 && bEnable && !bReward)
            EndCycle();
    }
}
