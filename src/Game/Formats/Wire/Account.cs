using Engine;

namespace Game;

/// <summary>The sign-in services linked to the account.</summary>
public class jAuthData : IWireText
{
    public bool Google, Facebook, Twitter, Apple;
    public string UserCode = "";
    /// <summary>The offers for new players are timed from <see cref="PackageTime"/>. A time that the reply lacks is the present time.</summary>
    public DateTime SignInTime = Clock.UtcNow, PackageTime = Clock.UtcNow;
    public string _SignInTime = "", _PackageTime = "";
}

/// <summary>The time of the daily check.</summary>
public class jAttendData : IWireText
{
    public int ID;
    public DateTime AttendDateTime;
    /// <summary>The time zone, in hours from UTC.</summary>
    public int Locale;
    /// <summary>Not used.</summary>
    public int Attend1, Attend2;
    /// <summary>When this is empty, the game ignores the reply.</summary>
    [TextOf(nameof(AttendDateTime))] public string AttendDate = "";
}
