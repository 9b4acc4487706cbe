/*
 * Maps goods, grades, roles, gear and equipment boxes to the names of their sprites. Single goods
 * are constants; whatever is chosen by a number lies in an array whose order is the numbering, so
 * an entry inserted in the middle would shift the pictures of all later ones. An index outside an
 * array throws an IndexOutOfRangeException. SICON_MSTONE and SICON_MEYE are patterns for
 * string.Format: 3 gives "s3" and "e3". The arrays are shared, and readonly protects only the
 * reference, so callers must not write to the elements.
 */
namespace Game;

/// <summary>Names of sprites. "trans" is an empty one.</summary>
public static partial class Global
{
    /// <summary>
    /// Small icons of goods. The letter before SUMMON tells the ticket: N for a normal summon, S for a special one, R for a random character, C for a chosen
    /// one, K for a chosen one four times. The 5 after it means five stars.
    /// </summary>
    public const string
        SICON_GOLD = "itemad",
        SICON_REIN = "cube0",
        SICON_ARTF = "artif0",
        SICON_NSUMMON = "icon_charcoupon0",
        SICON_SSUMMON = "icon_charcoupon1",
        SICON_RSUMMON = "icon_charcoupon2",
        SICON_RSUMMON5 = "icon_charcoupon3",
        SICON_CSUMMON = "icon_charcoupon4",
        SICON_CSUMMON5 = "icon_charcoupon5",
        SICON_KSUMMON = "icon_charcoupon6",
        SICON_CBOOTY = "icon_shop_artif03",
        SICON_CBOOTYSET = "icon_shop_artif04",
        SICON_TROPHY = "achieve0",
        SICON_MSTONE = "s{0}",
        SICON_MEYE = "e{0}",
        SICON_SEEKTICKET = "seekticket",
        SICON_CHALLENGE_COIN = "gem",
        SICON_DREAM_COIN = "icon_dream",
        SICON_PVP_JOIN = "icon_pvpjoin",
        SICON_ARENA_COIN = "arena";

    /// <summary>Pictures of goods.</summary>
    public const string
        SIMG_GOLD = "img_tg",
        SIMG_DIA = "img_diabox",
        SIMG_REIN = "img_tc",
        SIMG_ARTF = "img_ta",
        SIMG_NSUMMON = "charn00",
        SIMG_SSUMMON = "chars00",
        SIMG_RSUMMON = "charss00",
        SIMG_RSUMMON5 = "charc00",
        SIMG_CSUMMON = "charssc00",
        SIMG_CSUMMON5 = "charcc00",
        SIMG_KSUMMON = "chark00",
        SIMG_CBOOTY = "img_tar",
        SIMG_TROPHY = "icon_ranking",
        SIMG_CHALLENGE_COIN = "icon_challengecoin",
        SIMG_DREAM_COIN = "icon_dreamcoin",
        SIMG_PVP_JOIN = "icon_pvp",
        SIMG_ARENA_COIN = "icon_arena";

    /// <summary>Icons of goods in small windows and dialogs.</summary>
    public const string
        ICON_DIA = "img_daydia",
        PIMG_NSUMMON = "img_pcharn",
        PIMG_SSUMMON = "img_pchars",
        PIMG_RSUMMON = "img_pcharsp",
        PIMG_RSUMMON5 = "img_pcharc",
        PIMG_CSUMMON = "img_pcharspc",
        PIMG_CSUMMON5 = "img_pcharcc",
        PIMG_KSUMMON = "img_pchark";

    // Indexed by type of goods.
    public static readonly string[] ICON_GOODS =
    [
        "icon_gold", "icon_dia", "icon_ad", "icon_rein", "trans", "icon_cgrade", "trans", "trans", "trans", "img_gearbox_small",
        "trans", "trans", "trans", "icon_artf",
    ];
    // Indexed by diamond pack.
    public static readonly string[] SICON_DIAS = ["diaad", "dia0", "dia1", "dia2", "dia3", "dia4", "dia5", "dia1", "dia7"];
    // Indexed by equipment box.
    public static readonly string[] SICON_EBOX =
    [
        "icon_material02", "icon_material03", "icon_material04", "icon_material05", "icon_material06", "icon_material07",
        "icon_material08", "icon_material09", "icon_material10",
    ];

    // Indexed by stars.
    public static readonly string[] arStr_IconMsSoul = ["icon_so1", "icon_so1", "icon_so2", "icon_so3", "icon_so4", "icon_so5", "icon_so5"];
    /// <summary>
    /// Has eight entries, one more than arStr_IconMsSoul, so index 7 works here but throws there. 0
    /// looks like 1, and 7 like 6.
    /// </summary>
    public static readonly string[] arStr_IconBg =
    [
        "icon_gray", "icon_gray", "icon_green", "icon_blue", "icon_purple", "icon_yellow", "icon_pink", "icon_pink",
    ];
    /// <summary>
    /// Runs parallel to arStr_IconBg, but its names can't be derived by adding "2": index 5 is
    /// icon_yellow there and icon_red2 here.
    /// </summary>
    public static readonly string[] arStr_IconBg2 =
    [
        "icon_gray2", "icon_gray2", "icon_green2", "icon_blue2", "icon_purple2", "icon_red2", "icon_pink2", "icon_pink2",
    ];
    /// <summary>
    /// Seven entries just cover 0 to STAR_Max. 6 repeats the picture of 5, so this background
    /// doesn't tell six stars from five, whereas arStr_IconBg does.
    /// </summary>
    public static readonly string[] arStr_IconBookBg = ["icon_bc1", "icon_bc1", "icon_bc2", "icon_bc3", "icon_bc4", "icon_bc5", "icon_bc5"];
    /// <summary>
    /// Has the same length and repetitions as arStr_IconBookBg, so one number of stars picks a
    /// matching pair: 4 gives icon_bc4 and pn_nametag4.
    /// </summary>
    public static readonly string[] arStr_IconBookBgNAme =
    [
        "pn_nametag1", "pn_nametag1", "pn_nametag2", "pn_nametag3", "pn_nametag4", "pn_nametag5", "pn_nametag5",
    ];

    // Indexed by the player's skill.
    public static readonly string[] arStr_IconSkillicon =
    [
        "icon_ps00", "icon_ps01", "icon_ps02", "icon_ps03", "icon_ps04", "icon_ps05", "icon_ps06", "icon_ps07",
    ];
    /// <summary>
    /// Takes the same index as arStr_IconSkillicon, so a new skill needs an entry in both. Skill 0
    /// has no number in its name, so a name formatted from the index would miss it.
    /// </summary>
    public static readonly string[] arStr_IconSkillbtnicon =
    [
        "btn_operskill", "btn_operskill01", "btn_operskill02", "btn_operskill03", "btn_operskill04", "btn_operskill05",
        "btn_operskill06", "btn_operskill07",
    ];

    // Indexed by kind of damage.
    public static readonly string[] arStr_IconCTypeAtkB = ["icon_atkb", "icon_mgcb"];
    /// <summary>
    /// Keeps the order of arStr_IconCTypeAtkB: 0 is the atk picture, 1 the mgc one.
    /// </summary>
    public static readonly string[] arStr_IconCTypeAtk = ["icon_atk", "icon_mgc"];
    /// <summary>
    /// The index is still the kind of damage, not a level of defence: icon_def2 goes with icon_mgc.
    /// </summary>
    public static readonly string[] arStr_IconCTypeDef = ["icon_def", "icon_def2"];
    /// <summary>
    /// The numbers in the names don't follow the index: 0 gives icon_frame3, 1 gives icon_frame1.
    /// </summary>
    public static readonly string[] arStr_IconCTypeBg = ["icon_frame3", "icon_frame1"];

    // Indexed by role.
    public static readonly string[] arStr_IconPType = ["icon_tanker", "icon_dealer", "icon_healer"];
    // Indexed by gear slot.
    public static readonly string[] arStr_IconGearEmpty = ["icon_ew", "icon_ea", "icon_en", "icon_er", "icon_ee"];

    // Indexed by equipment box.
    public static readonly string[] arStrEBox =
    [
        "icon_gearbox_all", "icon_gearbox_tangker", "icon_gearbox_dealer", "icon_gearbox_healer", "icon_gearbox_weapon",
        "icon_gearbox_amor", "icon_gearbox_neck", "icon_gearbox_ring", "icon_gearbox_ear",
    ];
    /// <summary>
    /// Lists the same nine boxes as arStrEBox: 0 for all gear, 1 to 3 for the roles, 4 to 8 for the
    /// kinds of gear. A role of arStr_IconPType is found one place later, so the healer, 2 there,
    /// is 3 here.
    /// </summary>
    public static readonly string[] arStrEBoxIcon =
    [
        "icon_gearall", "icon_geartanker", "icon_geardeal", "icon_gearheal", "icon_gearweapon", "icon_geararmor",
        "icon_gearneaklace", "icon_gearring", "icon_gearear",
    ];
    /// <summary>
    /// Nine boxes share three pictures: one for 0, one for the roles 1 to 3, and one for the gear 4
    /// to 8. The repetitions keep the index equal to that of arStrEBox.
    /// </summary>
    public static readonly string[] arStrEBoxImg =
    [
        "img_gearbox_all", "img_gearbox_position", "img_gearbox_position", "img_gearbox_position", "img_gearbox_item",
        "img_gearbox_item", "img_gearbox_item", "img_gearbox_item", "img_gearbox_item",
    ];
    /// <summary>
    /// Computed once from arStrEBoxImg, with the same indexes: "img_gearbox_all" becomes
    /// "img_gearbox_allgray". Static initializers run in textual order, so this must stay below
    /// arStrEBoxImg and in the same file; above it, the source would still be null and Select would
    /// throw while the class is initialized.
    /// </summary>
    public static readonly string[] arStrEBoxImgGray = [.. arStrEBoxImg.Select(name => name + "gray")];
}
