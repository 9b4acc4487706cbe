/*
 * Builds the pictures of one shared atlas, each as a name, a size and a drawing that runs later on
 * a canvas. All joins the sets made here (Icons, Frames and Plates) with those from GoodsSprites,
 * SceneryPictures, MenuIcons and TaskIcons. Icons are put together from symbols by small functions
 * that return an IconArt, while frames and plates draw shapes in the units of their own picture.
 * Pictures that can stretch go through NineSlice, which adds the border. The name tells a picture
 * apart in the atlas, so a new one must not repeat a name from another set.
 */
using Content.Art;
using Engine;
using SkiaSharp;
using static Engine.IconBuilder;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Baking;

/// <summary>The atlas that all scenes share: frames, plates, and the icons of goods, menus and stats.</summary>
static class SceneSprites
{
    /// <summary>
    /// The list is put together anew at each read, so a caller that needs it twice should keep the
    /// result. The drawing of the last picture does nothing, which leaves its canvas untouched.
    /// </summary>
    public static IEnumerable<Picture> All =>
    [
        .. GoodsSprites.Scene, .. Icons, .. Frames, .. Plates, .. SceneryPictures.Caravans,
        .. MenuIcons.All.Concat(TaskIcons.Tasks).Select(icon => Picture.Of(icon.Key, icon.Value)),
        Picture.Of("trans", _ => { }),
    ];

    /// <summary>A nine-slice picture, just large enough for its corners.</summary>
    /// <param name="edge">Width of the edges that keep their size.</param>
    /// <param name="margin">Transparent pixels around it.</param>
    static Picture NineSlice(string name, float width, float height, float edge, Action<SKCanvas, SKRect> draw, float margin = 0)
        => new(name, width, height, canvas => draw(canvas, new SKRect(margin, margin, width - margin, height - margin)))
        {
            // All four sides get the same edge, and the margin isn't added to it: the margin only
            // shrinks the rectangle handed to the drawing. With an edge of 24, a cell of 112 by
            // 128 has a middle of 64 by 80 that can stretch. Twice the edge must stay below both
            // width and height, or no middle is left.
            Border = new(edge, edge, edge, edge),
        };

    /// <summary>
    /// In this form of initialiser, a repeated key replaces the earlier icon without an error. Each
    /// lantern skill then gives two pictures with the same drawing: skill 0 becomes icon_ps00 and
    /// btn_operskill, skill 1 becomes icon_ps01 and btn_operskill01.
    /// </summary>
    static IEnumerable<Picture> Icons => new Dictionary<string, IconArt>
    {
        ["icon_atk"] = Symbol(Kind.Sword, IconMaterial.Fire, 84),
        ["icon_mgc"] = Symbol(Kind.MagicStaff, IconMaterial.Violet, 88),
        ["icon_atkb"] = Layers(Glow(Palette.Amber), Symbol(Kind.Sword, IconMaterial.Gold, 84)),
        ["icon_mgcb"] = Layers(Glow(Palette.Magic), Symbol(Kind.MagicStaff, IconMaterial.Pink, 88)),
        ["icon_atkg"] = GoodsIcons.Disabled(Symbol(Kind.Sword, IconMaterial.Fire, 84)),
        ["icon_mgcg"] = GoodsIcons.Disabled(Symbol(Kind.MagicStaff, IconMaterial.Violet, 88)),
        ["icon_def"] = Symbol(Kind.ShieldSword, IconMaterial.Water, 86),
        ["icon_def2"] = Symbol(Kind.ShieldMoon, IconMaterial.Violet, 86),
        ["icon_defg"] = GoodsIcons.Disabled(Symbol(Kind.ShieldSword, IconMaterial.Water, 86)),
        ["icon_def2g"] = GoodsIcons.Disabled(Symbol(Kind.ShieldMoon, IconMaterial.Violet, 86)),
        ["icon_hp"] = Symbol(Kind.Heart, IconMaterial.Ruby, 82),
        ["icon_catk"] = Layers(Symbol(Kind.Sword, IconMaterial.Fire, 84), GoodsIcons.CentredAt(74, 74, 0.5f, Symbol(Kind.AccountGroup, IconMaterial.Bone, 96))),
        ["icon_cdef"] = Layers(Symbol(Kind.Shield, IconMaterial.Water, 84), GoodsIcons.CentredAt(74, 74, 0.5f, Symbol(Kind.AccountGroup, IconMaterial.Bone, 96))),
        ["icon_tanker"] = Symbol(Kind.Shield, IconMaterial.Water, 86),
        ["icon_dealer"] = Symbol(Kind.SwordCross, IconMaterial.Ruby, 86),
        ["icon_healer"] = Symbol(Kind.Heart, IconMaterial.Leaf, 84),
        ["icon_none"] = Symbol(Kind.CircleOutline, IconMaterial.Iron, 80),
        ["icon_fire"] = Symbol(Kind.Fire, IconMaterial.Fire, 88),
        ["icon_water"] = Symbol(Kind.Water, IconMaterial.Water, 86),
        ["icon_tree"] = Symbol(Kind.Leaf, IconMaterial.Leaf, 86),
        ["icon_light"] = Symbol(Kind.WhiteBalanceSunny, IconMaterial.Gold, 88),
        ["icon_dark"] = Symbol(Kind.MoonWaningCrescent, IconMaterial.Violet, 84),

        ["icon_ew"] = EmptySlot(Kind.Sword),
        ["icon_ewc"] = EmptySlot(Kind.Pistol),
        ["icon_ewg"] = EmptySlot(Kind.MagicStaff),
        ["icon_ea"] = EmptySlot(Kind.TshirtCrew),
        ["icon_en"] = EmptySlot(Kind.Necklace),
        ["icon_er"] = EmptySlot(Kind.Ring),
        ["icon_ee"] = EmptySlot(Kind.EarHearing),

        ["icon_adboost"] = Speed("+"),
        ["icon_adboost2"] = Speed("++"),
        ["icon_event"] = Symbol(Kind.PartyPopper, IconMaterial.Violet, 88),
        ["icon_evtoken"] = Coin(IconMaterial.Ice, Kind.Snowflake),
        ["icon_home"] = MenuObjectIcons.House,
        ["icon_lock"] = Symbol(Kind.Lock, IconMaterial.Silver, 82),
        ["icon_mission00"] = Symbol(Kind.Trophy, IconMaterial.Gold, 86),
        ["icon_mission01"] = GoodsIcons.Heap(Symbol(Kind.Star, IconMaterial.Gold, 90), 2),
        ["icon_mission02"] = GoodsIcons.Heap(Symbol(Kind.Star, IconMaterial.Gold, 90), 3),
        ["icon_mission05"] = Symbol(Kind.ShoePrint, IconMaterial.Copper, 88),
        ["icon_mission06"] = Symbol(Kind.CheckBold, IconMaterial.Leaf, 86),
        ["icon_stage"] = Symbol(Kind.FlagVariant, IconMaterial.Ruby, 84),
        ["icon_star2"] = Symbol(Kind.Star, IconMaterial.Gold, 90),
        ["icon_star2g"] = GoodsIcons.Disabled(Symbol(Kind.Star, IconMaterial.Gold, 90)),
        ["img_ta3"] = Symbol(Kind.ChevronDoubleUp, IconMaterial.Leaf, 84),
        ["img_ta3_g"] = GoodsIcons.Disabled(Symbol(Kind.ChevronDoubleUp, IconMaterial.Leaf, 84)),
        ["img_pvpflag02"] = Medal(IconMaterial.Gold, "1"),
        ["img_pvpflag03"] = Medal(IconMaterial.Silver, "2"),
        ["img_pvpflag04"] = Medal(IconMaterial.Copper, "3"),
        ["img_hand"] = Symbol(Kind.HandPointingUp, IconMaterial.Gold),
        ["img_pen"] = Symbol(Kind.Feather, IconMaterial.Violet),
        ["img_def"] = Symbol(Kind.Shield, IconMaterial.Copper, 88),
        ["img_def2"] = Symbol(Kind.Shield, IconMaterial.Violet, 88),
    }.Select(icon => Picture.Of(icon.Key, icon.Value))
    .Concat(SkillIcons.LanternSkills.Index().SelectMany(skill => new[]
    {
        Picture.Of($"icon_ps{skill.Index:00}", skill.Item, 92, 92),
        Picture.Of(skill.Index == 0 ? "btn_operskill" : $"btn_operskill{skill.Index:00}", skill.Item, 92, 92), // given names
    }))
    .Append(Picture.Of("btn_operskill_e", SkillIcons.EmptyLanternSkill, 92, 92));

    /// <summary>The faint outline of the item that belongs into an empty slot.</summary>
    static IconArt EmptySlot(Kind kind) => canvas =>
    {
        // The path is made inside the drawing, which runs later and disposes of it at the end. A
        // path made and disposed of outside would be gone by then.
        using var path = SymbolPath(kind, 84);
        canvas.Fill(path, Palette.Edge.Fade(0.34f));
        canvas.Line(path, 2, Palette.Edge.Fade(0.4f));
    };

    static IconArt Speed(string text) => canvas =>
    {
        // Symbol returns a drawing, which is run at once on the same canvas. It comes first, so
        // that the plus signs lie over its lower right part.
        Symbol(Kind.FastForward, IconMaterial.Fire, 84)(canvas);
        canvas.Text(text, 74, 80, new(40, Outline: 10), Palette.White, Align.Centre);
    };

    static IconArt Medal(IconMaterial material, string text) => canvas =>
    {
        // The ribbon comes first, because its upper end at y 50 has to vanish behind the disc;
        // only the two tails, which reach down to y 98, stay visible. In the other order it would
        // cut across the number.
        canvas.Solid(Shapes.Svg("M30 50 L20 96 L36 88 L46 98 L50 60 L54 98 L64 88 L80 96 L70 50 Z"), IconMaterial.Ruby, 5);
        using var disc = Shapes.Hexagon(50, 40, 76, 6);
        canvas.Solid(disc, material, 7);
        canvas.Text(text, 50, 40, new(44, Outline: 5), Palette.White, Align.Centre);
    };

    /// <summary>Frames and backgrounds of icons, most of them by stars.</summary>
    static IEnumerable<Picture> Frames =>
    [
        // The rim lies over the picture of a hero or of gear. The filled frame, whose name ends in 2, lies under it.
        .. new[] { "gray", "green", "blue", "purple", "yellow", "pink" }.Index().SelectMany(color => new[]
        {
            new Picture($"icon_{color.Item}", 100, 100, canvas => canvas.Rim(FrameArea, color.Index)),
            new Picture(color.Item == "yellow" ? "icon_red2" : $"icon_{color.Item}2", 100, 100, canvas => canvas.Frame(FrameArea, color.Index)), // given names
        }),
        // Frames of goods
        .. Enumerable.Range(0, 6).Select(grade => new Picture($"ib{grade}", 100, 100, canvas => canvas.Frame(FrameArea, grade))),
        // Cells of the book of heroes
        .. Enumerable.Range(1, 5).Select(grade => NineSlice($"icon_bc{grade}", 112, 128, edge: 24, (canvas, r) => canvas.Panel(r, Surface.Card with
        {
            Top = Palette.Grades[grade - 1].Darker(0.3f), Bottom = Palette.Grades[grade - 1].Darker(0.78f), Edge = Palette.Grades[grade - 1].Lighter(0.4f), Shadow = 0,
        }), margin: 1)),
        // Backgrounds of the signs of physical and magic damage
        .. new[] { Palette.Magic, Palette.Alarm, Palette.Amber, Palette.Gain }.Index().Select(color => new Picture($"icon_frame{color.Index + 1}", 64, 64, canvas =>
        {
            // A hexagon of 58 in a picture of 64 leaves 3 above and below, enough for the outer
            // half of the line, 1.25.
            using var shape = Shapes.Hexagon(32, 32, 58, 4);
            canvas.Fill(shape, Paints.Down(shape.Bounds, color.Item.Darker(0.45f), color.Item.Darker(0.82f)));
            canvas.Line(shape, 2.5f, Paints.Down(shape.Bounds, color.Item.Lighter(0.5f), color.Item));
        })),
    ];

    /// <summary>
    /// Rims, filled frames and the frames of goods share this area, so they line up when one lies
    /// over another. It leaves 4 units free on each side of their 100 by 100 pictures.
    /// </summary>
    static readonly SKRect FrameArea = new(4, 4, 96, 96);

    /// <summary>
    /// The palette counts grades from 0 and the names count from 1: pn_nametag1 takes Grades[0],
    /// pn_nametag5 takes Grades[4].
    /// </summary>
    static IEnumerable<Picture> Plates =>
    [
        .. Enumerable.Range(1, 5).Select(grade => Plate($"pn_nametag{grade}", Palette.Grades[grade - 1])),
        ResultPlate("img_win_1", 74, Palette.Gold, Kind.Crown), ResultPlate("img_lose_1", 92, Palette.Rail, Kind.WeatherNight),
    ];

    /// <summary>
    /// The margin of 1 holds the outer half of the line, 0.8, which would otherwise be cut off. The
    /// edges take 26 of the 28 units of height, so just a strip of 2 stretches upwards, but 70 of
    /// 96 stretch sideways.
    /// </summary>
    static Picture Plate(string name, SKColor color) => NineSlice(name, 96, 28, edge: 13, (canvas, r) =>
    {
        using var shape = Shapes.Lozenge(r, 2);
        canvas.Fill(shape, Paints.Down(r, color.Darker(0.5f), color.Darker(0.8f)));
        canvas.Line(shape, 1.6f, color);
    }, margin: 1);

    /// <summary>
    /// This picture has no border, so it isn't a nine-slice: the sign in its middle would be
    /// distorted by stretching. Each width therefore needs a picture of its own.
    /// </summary>
    static Picture ResultPlate(string name, float width, SKColor color, Kind sign) => new(name, width, 32, canvas =>
    {
        var r = new SKRect(1, 1, width - 1, 31);
        using var shape = Shapes.Lozenge(r, 3);
        canvas.Fill(shape, Paints.Down(r, color, color.Darker(0.5f)));
        canvas.Line(shape, 1.6f, color.Lighter(0.6f));
        // The sign is centred on the plate, at 37, 16 for a width of 74, and is filled last so
        // that it lies over the gradient.
        using var mark = SymbolPath(sign, 22, r.MidX, r.MidY);
        canvas.Fill(mark, Palette.White);
    });
}
