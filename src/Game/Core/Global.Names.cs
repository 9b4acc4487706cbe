namespace Game;

/// <summary>Names of music, and of the pictures used for missing characters.</summary>
public static partial class Global
{
    public const string
        NAME_BGMPvp = "pvp",
        NAME_BGMKano = "kano",
        NAME_BGMSayo = "sayo",
        NAME_BGMIndex = "index",
        NAME_BGMMain = "maintheme";

    public const string
        PATH_UnknownIcon = "icon_pvpch",
        PATH_BaseIcon = "114283"; // the hero who stands in for unknown characters
}
