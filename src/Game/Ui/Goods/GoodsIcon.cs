using Engine;
using static Game.Global;

namespace Game;

/// <summary>The icon of a kind of goods: one table for cells, popups, dialogs and the boards of attendance.</summary>
/// <param name="Grade">The colour of its frame, 0 to 5.</param>
/// <param name="Picture">Its name in the atlas of the shop.</param>
/// <param name="Small">For a small board of attendance and for dialogs, in the atlas that is always there.</param>
/// <param name="Large">For a large board, in the same atlas.</param>
readonly record struct GoodsIcon(int Grade, string Picture, GoodsIcon.SizedPicture Small = default, GoodsIcon.SizedPicture Large = default)
{
    public readonly record struct SizedPicture(string Picture, float Width, float Height);

    static SizedPicture Ticket(string name) => new(name, 56, 54);
    static SizedPicture Card(string name) => new(name, 126, 122);

    // Icons that several kinds of goods share.

    static readonly GoodsIcon RandomFiveStarTicket = new(5, SICON_RSUMMON5, Ticket(PIMG_RSUMMON5), Card(SIMG_RSUMMON5));

    static readonly GoodsIcon ChosenFiveStarTicket = new(5, SICON_CSUMMON5, Ticket(PIMG_CSUMMON5), Card(SIMG_CSUMMON5));

    static readonly GoodsIcon FourCopiesTicket = new(5, SICON_KSUMMON, Ticket(PIMG_KSUMMON), Card(SIMG_KSUMMON));

    static readonly GoodsIcon RelicTicket = new(4, SICON_CBOOTY, new(SIMG_CBOOTY, 46, 48), new(SIMG_CBOOTY, 78, 80));

    /// <summary>The icon of a kind of goods; null for what is never shown as goods.</summary>
    /// <param name="subtype">For boxes their kind, for tickets the number of stars. Tickets for a random hero have a <see cref="RangeGrade"/> instead.</param>
    public static GoodsIcon? Of(int type, int subtype = 0) => type switch
    {
        TYPE_GOLD => new(4, SICON_GOLD, new("icon_gold", 46, 50), new(SIMG_GOLD, 74, 72)),
        TYPE_DIA => new(2, SICON_DIAS[0], new(ICON_DIA, 48, 40), new(SIMG_DIA, 104, 100)),
        TYPE_ADS => new(3, "", new("icon_ad", 48, 48)),
        TYPE_REIN => new(3, SICON_REIN, new("icon_rein", 40, 44), new(SIMG_REIN, 70, 72)),
        TYPE_PROM => new(3, "icon_material00", new("icon_cgrade", 48, 48), new("icon_cgrade", 80, 80)),
        TYPE_BOOST => new(3, "item1", new("menu_speed", 48, 48), new("menu_speed", 100, 100)),
        TYPE_EBOX when subtype >= 0 && subtype < SICON_EBOX.Length
            => new(3, SICON_EBOX[subtype], new(arStrEBox[subtype], 64, 44), new(arStrEBoxImg[subtype], 100, 100)),
        TYPE_EBOX => new(3, ""), // an unknown kind has no picture
        TYPE_ARTF => new(1, SICON_ARTF, new("icon_artf", 30, 42), new(SIMG_ARTF, 60, 74)),
        TYPE_NSUMMON => new(2, SICON_NSUMMON, Ticket(PIMG_NSUMMON), Card(SIMG_NSUMMON)),
        TYPE_SSUMMON => new(4, SICON_SSUMMON, Ticket(PIMG_SSUMMON), Card(SIMG_SSUMMON)),
        TYPE_CSUMMON => subtype == 5 ? ChosenFiveStarTicket : new(4, SICON_CSUMMON, Ticket(PIMG_CSUMMON), Card(SIMG_CSUMMON)),
        TYPE_CSUMMON_SET or TYPE_CSUMMON_NEW => ChosenFiveStarTicket,
        TYPE_GRADE_RANDOM_SUMMONS => subtype == (int)RangeGrade.Grade5 ? RandomFiveStarTicket : new(3, SICON_RSUMMON, Ticket(PIMG_RSUMMON), Card(SIMG_RSUMMON)),
        TYPE_CSUMMON_X4 or TYPE_CSUMMON_SET_X4 => FourCopiesTicket,
        TYPE_CBOOTY => RelicTicket,
        TYPE_CBOOTY_SET => RelicTicket with { Picture = SICON_CBOOTYSET },
        TYPE_RSUMMON_COLLABO_SET or TYPE_RSUMMON_SET => RandomFiveStarTicket,
        TYPE_TROPHY => new(4, SICON_TROPHY, new(SIMG_TROPHY, 48, 54), new(SIMG_TROPHY, 68, 76)),
        TYPE_MSTONE => new(1, StringMgr.Fill(SICON_MSTONE, subtype)),
        TYPE_MEYE => new(1, StringMgr.Fill(SICON_MEYE, subtype)),
        TYPE_SEEKTICKET => new(1, SICON_SEEKTICKET),
        TYPE_CHALLENGE_COIN => Coin(4, SICON_CHALLENGE_COIN, SIMG_CHALLENGE_COIN),
        TYPE_DREAM_COIN => Coin(5, SICON_DREAM_COIN, SIMG_DREAM_COIN),
        TYPE_PVP_JOIN => Coin(0, SICON_PVP_JOIN, SIMG_PVP_JOIN),
        TYPE_ARENA_COIN => Coin(0, SICON_ARENA_COIN, SIMG_ARENA_COIN),
        _ => null,
    };

    static GoodsIcon Coin(int grade, string icon, string image) => new(grade, icon, new(image, 44, 44), new(image, 80, 80));

    public static string LargePictureOf(int type) => Of(type)?.Large.Picture ?? "";

    /// <summary>The largest number of diamonds for each picture of a heap. The picture after these is for more.</summary>
    static readonly int[] MaxInHeap = [30, 200, 500, 1000, 2000, 3000, 5000, 10_000];

    public static string HeapPictureOf(long diamonds) => SICON_DIAS[MaxInHeap.Count(max => diamonds > max)];

    /// <summary>Index of the character that the goods stand for, -1 for none. The sub type is the character's <c>ID</c>, for some kinds with an offset.</summary>
    public static int CharacterOf(int type, int subtype) => type switch
    {
        // A "set" of a single character has SUBTYPE_SUMMON_ID plus its ID as sub type. Real sets have smaller numbers, for which this finds no character.
        TYPE_CSUMMON_SET => DataMgr.CharIDToIndex(subtype - SUBTYPE_SUMMON_ID),
        TYPE_CSUMMON_NEW when subtype > 0 => DataMgr.CharIDToIndex(subtype), // else the player chooses
        _ => -1,
    };

    /// <summary>Index of the relic that the goods stand for, -1 for none.</summary>
    /// <param name="selected">The relic that the player has chosen.</param>
    public static int RelicOf(int type, int subtype, int selected = -1)
    {
        if (selected >= 0)
            return DataMgr.BootyIDToIndex(selected);
        return type == TYPE_CBOOTY_SET ? DataMgr.BootyIDToIndex(subtype - SUBTYPE_CBOOTY) : -1;
    }

    /// <summary>Shows the goods in a sprite: the character or the relic itself where they name one. Leaves the sprite alone for what is no goods.</summary>
    /// <returns>The grade of the frame.</returns>
    public static int? Show(Sprite sprite, int type, int subtype, int selected = -1)
    {
        if (Of(type, subtype) is not { } icon)
            return null;
        var (atlas, picture, grade) = FindPicture(icon, type, subtype, selected);
        (sprite.Atlas, sprite.Picture) = (atlas, picture);
        return Math.Clamp(grade, 0, Palette.Grades.Length - 1);
    }

    static (Atlas? Atlas, string Picture, int Grade) FindPicture(GoodsIcon icon, int type, int subtype, int selected)
    {
        var store = DataMgr.Instance;
        if (CharacterOf(type, subtype) is >= 0 and var character)
            return (store.GetAtlasCharHexIcon(), DataMgr.charDataList[character].Path, DataMgr.charDataList[character].BaseStar - 1);
        // Some sets of characters have a picture in the atlas of the characters.
        if (type == TYPE_CSUMMON_SET && store.GetAtlasCharIcon()?[$"{subtype}"] != null)
            return (store.GetAtlasCharIcon(), $"{subtype}", icon.Grade);
        if (type is TYPE_CBOOTY or TYPE_CBOOTY_SET)
        {
            var relic = RelicOf(type, subtype, selected);
            if (relic >= 0)
                return (store.GetAtlasBootyIcon(), DataMgr.bootyDataList[relic].Path, DataMgr.bootyDataList[relic].BaseStar - 1);
            if (selected >= 0)
                return (store.GetAtlasShopIcon(), Picture: "", icon.Grade); // the chosen relic is unknown
        }
        return (store.GetAtlasShopIcon(), icon.Picture, icon.Grade);
    }

    /// <summary>Gold, rebirth points and shards are counted in units; their sub type is the power of ten.</summary>
    public static bool HasUnits(int type) => type is TYPE_GOLD or TYPE_REIN or TYPE_ARTF;

    /// <summary>The amount as a text. If the count is below 0, the big number holds it.</summary>
    public static string CountOf(int type, int subtype, long count, BigInteger big)
    {
        if (!HasUnits(type))
            return Numbers.Text($"x{count:#,0}");
        return count < 0 ? big.ToStringFormat(0) : ((BigInteger)count).ToStringFormat(subtype);
    }
}
