namespace Game;

/// <summary>
/// The cycle of an errand. At its end it pays; then it begins anew by itself, or waits for the player. It runs on real time, whatever the
/// speed of the battle.
/// </summary>
public sealed class QuestItemgr
{
    /// <summary>The errand is open; the cycle of a closed one stands still.</summary>
    public bool bEnable { get; private set; }

    /// <summary>It begins anew by itself.</summary>
    public bool bAuto { get; private set; }

    /// <summary>It has paid, and waits until the player sends somebody again.</summary>
    public bool bReward { get; private set; }

    /// <summary>The length of the cycle and what is left of it, in seconds.</summary>
    public float fTime { get; private set; }
    public float fRemainTime { get; private set; }

    public float Part => fTime > 0 ? fRemainTime / fTime : 0;

    public void SetTime(bool ben, float ftime)
    {
        (bEnable, fTime) = (ben, ftime);
        ResetQuest();
    }

    /// <summary>From the beginning.</summary>
    public void ResetQuest() => (fRemainTime, bReward) = (fTime, false);

    public void SetAuto(bool bat)
    {
        bAuto = bat;
        if (fRemainTime <= 0)
            EndCycle();
    }

    /// <summary>Another length. A cycle that would last longer than a whole new one begins anew.</summary>
    public void ReInitTime(float ftime)
    {
        fTime = ftime;
        if (fRemainTime > ftime)
            ResetQuest();
    }

    /// <summary>Time goes by: that of a frame, or of an absence.</summary>
    /// <returns>How often the errand has to be paid.</returns>
    public long Pass(float seconds)
    {
        var (times, left) = Away(seconds);
        SetRemainTime(left);
        return times;
    }

    void EndCycle()
    {
        if (bAuto)
            ResetQuest();
        else
            (fRemainTime, bReward) = (0, true);
    }

    /// <summary>How often the errand pays in so many seconds, and what is left of its cycle then. One that waits for the player has been paid.</summary>
    public (long Times, float Remain) Away(float seconds)
    {
        if (bReward || !bEnable)
            return (0, fRemainTime);
        var over = seconds - fRemainTime;
        if (over < 0)
            return (0, -over);
        if (!bAuto)
            return (1, 0);
        var whole = (long)(over / fTime);
        return (whole + 1, fTime - (over - fTime * whole));
    }

    /// <summary>Where an absence or another scene has left it. Its pay is counted there.</summary>
    public void SetRemainTime(float fremain)
    {
        fRemainTime = Math.Clamp(fremain, 0, fTime);
        if (fRemainTime <= 0 && bEnable && !bReward)
            EndCycle();
    }
}
