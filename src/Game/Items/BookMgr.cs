using Engine;

namespace Game;

/// <summary>The collection book.</summary>
public partial class BookMgr : Node, IScreenMgr
{
    public static BookMgr? curMgr { get => field.Alive(); private set; }

    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SRenewChar() => curMgr?.RenewChar();

    partial void Localization(bool detail);
    partial void RenewChar();
}
