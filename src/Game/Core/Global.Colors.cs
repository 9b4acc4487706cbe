using SkiaSharp;

namespace Game;

public static partial class Global
{
    static SKColor Color(uint rgb, byte alpha = 255) => new SKColor(rgb).WithAlpha(alpha);

    /// <summary>Colours of amounts, indexed by type of goods. Types from 20 on have none and are shown in white.</summary>
    public static readonly SKColor[] CLR_GOODS =
    [
        .. Enumerable.Range(0, 20).Select(type => type switch
        {
            TYPE_GOLD => Color(0xFFE400),
            TYPE_DIA => Color(0x45D1FF),
            TYPE_REIN => Color(0xD82828),
            TYPE_PROM => Color(0xEECB51),
            TYPE_ARTF => Color(0x57A936),
            TYPE_EBOX or >= TYPE_NSUMMON => Color(0xD9E4EF),
            _ => Color(0xFFFFFF),
        }),
    ];

    /// <summary>Colours of roles.</summary>
    public static readonly SKColor[] CLR_POSITIONS = [Color(0x1ECAFA), Color(0xDC3814), Color(0x92DB65)];

    /// <summary>Colours of dungeons: first the one whose enemies are immune to physical damage, then the one with immunity to magic.</summary>
    public static readonly SKColor[] CLR_DUNGEON = [Color(0xF62D2D), Color(0x47BCFF)];

    /// <summary>Frames of special packs. The first isn't used: sold-out packs have no coloured frame.</summary>
    public static readonly SKColor[] CLR_SPSHOP =
    [
        Color(0x838383), Color(0xE0C792), Color(0xA5D19D), Color(0xB2DBF2), Color(0xE0F9E6), Color(0xFFB9C9), Color(0xFFE57F),
    ];

    public static readonly SKColor
        CLR_PLUS = Color(0x7CE93A),
        CLR_Minus = Color(0xF03838);

    /// <summary>Colours for summons. Not used.</summary>
    public static readonly SKColor
        CLR_NewCharLow = Color(0x97E0FF, 156),
        CLR_NewCharHigh = Color(0xE466FF, 156),
        CLR_GroupCharLow = Color(0x97E0FF),
        CLR_GroupCharHigh = Color(0xE466FF),
        CLR_GachaNormal = Color(0xFFFFFF),
        CLR_GachaUp = Color(0xFFE400);

    public static readonly SKColor
        CLR_IndexPremium = Color(0xFFC600),
        CLR_IndexEpisode = Color(0xE0FFFF);

    /// <summary>Difficulties of the special dungeon: colour of the text and both ends of the gradient.</summary>
    public static readonly SKColor
        CLR_EASY_TEXT = Color(0xB9F724), CLR_EASY_LEFT = Color(0xDCE000), CLR_EASY_RIGHT = Color(0x00B774),
        CLR_NORMAL_TEXT = Color(0x64E0FF), CLR_NORMAL_LEFT = Color(0x73FFED), CLR_NORMAL_RIGHT = Color(0x1F8EFF),
        CLR_HARD_TEXT = Color(0xFF5521), CLR_HARD_LEFT = Color(0xFF6816), CLR_HARD_RIGHT = Color(0xFF0000),
        CLR_EXTREME_TEXT = Color(0xFF66F6), CLR_EXTREME_LEFT = Color(0xFF7D7D), CLR_EXTREME_RIGHT = Color(0xED2AFF);

    /// <summary>Rankings: medal and text for each of the first three ranks, and the text for all others.</summary>
    public static readonly SKColor
        CLR_RANK1 = Color(0xA07900), CLR_RANK1_TEXT = Color(0xFFC600),
        CLR_RANK2 = Color(0x474B50), CLR_RANK2_TEXT = Color(0xC8CBCC),
        CLR_RANK3 = Color(0x5D3A1E), CLR_RANK3_TEXT = Color(0xD0944E),
        CLR_RANK_TEXT = Color(0xDFFFFF);
}
