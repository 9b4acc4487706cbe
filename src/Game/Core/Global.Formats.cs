namespace Game;

public static partial class Global
{
    public const string
        FORMAT_PlayerName = "player{0:00000000}",
        FORMAT_DateTimeParse = "yyyy-MM-dd HH:mm:ss";

    /// <summary>Names of list rows. Not used.</summary>
    public const string
        FORMAT_ShopItemName = "{0:000}{1:000}_{2:000}",
        FORMAT_GearItemName = "{0:0}{1:0}{2:0}_{3:000}",
        FORMAT_MailItemName = "{0:00000}_{1:00000}";

    /// <summary>Keys of translated format strings.</summary>
    public const string
        FORMAT_TimeDHMS = "time_dhms",
        FORMAT_CountEABlank = "all_cnteablank";
}
