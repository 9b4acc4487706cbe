using Engine;

namespace Game;

/// <summary>The sign-in services linked to the account.</summary>
public class jAuthData : IWireText
{
    public bool Google, Facebook, Twitter, Apple;
    public string UserCode = "";
    /// <summary>The shop's offers for new players count from the package time.</summary>
    public DateTime SignInTime = Clock.UtcNow, PackageTime = Clock.UtcNow;
    public string _SignInTime = "", _PackageTime = "";
}

public class jAttendData : IWireText
{
    public int ID;
    public DateTime AttendDateTime;
    public int Locale, Attend1, Attend2;
    /// <summary>A reply in which it is empty counts for nothing.</summary>
    [TextOf(nameof(AttendDateTime))] public string AttendDate = "";
}
