/*
 * Turns lists of lands, hours, heroes and icons into named pictures. Most go through Banner, which
 * wraps a Scene in a Picture, while shop banners and hexagon icons draw on the canvas themselves.
 * The drawings run only when a picture is painted, so a mistake inside one shows later than a
 * mistake in the lists. Some arrays serve two sets and tie them together: Dungeons gives icons and
 * banners, LimitedPackScenes both sizes of a pack. Maps, StoryPictures and DungeonIcons all use
 * bare numbers as names, so such a name is unique only within its own set.
 */
using Content.Art;
using Content.Tables;
using Engine;
using Game;
using SkiaSharp;
using static Engine.IconBuilder;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Baking;

/// <summary>
/// Pictures of places: banners, world maps, stories, dungeons; and the logo. In a <see cref="Scene"/>, the numbers after a hero are x and size, those after an
/// icon x, y and size.
/// </summary>
static class SceneryPictures
{
    /// <summary>Hero, light and sign of each type of daily dungeon.</summary>
    static readonly (string Hero, SKColor Light, IconArt Sign)[] Dungeons =
    [
        ("Garrod", Palette.Amber, Skill(IconMaterial.Fire, Symbol(Kind.SwordCross, IconMaterial.Gold, 88))),
        ("Kesta", Palette.Sky, Skill(IconMaterial.Water, Symbol(Kind.Shield, IconMaterial.Silver, 84))),
        ("Fenna", Palette.Coral, Skill(IconMaterial.Leaf, Symbol(Kind.Necklace, IconMaterial.Gold, 86))),
        ("Noctra", Palette.Gold, Skill(IconMaterial.Violet, Symbol(Kind.Ring, IconMaterial.Gold, 84))),
        ("Odra", Palette.Lime, Skill(IconMaterial.Copper, Symbol(Kind.EarHearing, IconMaterial.Gold, 86))),
        ("Emmer", Palette.Lemon, Skill(IconMaterial.Night, Symbol(Kind.MoonWaningCrescent, IconMaterial.Bone, 84), Sparkle(70, 32))),
    ];

    /// <summary>The hero of a daily dungeon at the place of its battles.</summary>
    static Picture DungeonBanner(dDgTypeData type)
    {
        // The banner takes land and hour from the battlefield that the table names, so a change to
        // that battlefield changes the banner too. BgName must be a key of Battlefields.
        var field = AssetRecipes.Battlefields[type.BgName];
        // The ID is the index into Dungeons, so that array must stay in the order of the IDs. It
        // has six entries, and a row with an ID above 5 fails here until one is added for it.
        var dungeon = Dungeons[type.ID];
        return Banner($"img_dg{type.ID}", 344, 180, new Scene(field.Land, field.Hour, (dungeon.Hero, 0.66f, 0.8f)) { Light = dungeon.Light });
    }

    /// <summary>
    /// An icon is numbered by its place in Dungeons, and DungeonBanner uses the same number as ID,
    /// so icon_dungeon2 and img_dg2 belong together.
    /// </summary>
    public static IEnumerable<Picture> DungeonIcons =>
    [
        .. Dungeons.Index().Select(dungeon => Picture.Of($"icon_dungeon{dungeon.Index}", dungeon.Item.Sign, 92, 92)),
        // Difficulties: the number on a plate, whose colour rises with it.
        .. Enumerable.Range(1, 15).Select(number => new Picture($"{number}", 64, 64, canvas =>
        {
            // Whole-number division puts three difficulties into each grade: 1 to 3 give
            // Grades[1], 4 to 6 give Grades[2], 13 to 15 give Grades[5]. A sixteenth would ask for
            // Grades[6].
            var color = Palette.Grades[(number - 1) / 3 + 1];
            using var plate = Shapes.Hexagon(32, 32, 60, 4);
            canvas.Fill(plate, Paints.Down(plate.Bounds, color.Darker(0.3f), color.Darker(0.75f)));
            canvas.Line(plate, 2.5f, Paints.Down(plate.Bounds, color.Lighter(0.5f), color));
            canvas.Text($"{number}", 32, 32, new(30, Outline: 6), Palette.White, Align.Centre);
        })),
    ];

    /// <summary>
    /// The dungeon banners follow the table, one for each row; the three for home are fixed.
    /// </summary>
    public static IEnumerable<Picture> Banners =>
    [
        .. Records.Read<dDgTypeData>("DgTypeData").Select(DungeonBanner),
        Banner("home_summon", 330, 92, new Scene(Lands.Orchard, Hour.Night, ("Mirelle", 0.2f, 0.95f)) { Light = Palette.Magic }),
        Banner("home_event", 330, 92, new Scene(Lands.Terraces, Hour.Dusk, ("Lumi", 0.2f, 0.95f)) { Light = Palette.Rose }),
        Banner("home_pack", 330, 92, new Scene(Lands.Meadow, Hour.Dusk, ("Lisola", 0.2f, 0.95f)) { Light = Palette.Gold }),
    ];

    /// <summary>
    /// Three layouts share this list: wide banners with a hero and two icons, of which the large
    /// one is passed first; scenes of 600 by 420; and the level-up packs, whose diamonds grow from
    /// one to a heap of three to a full chest.
    /// </summary>
    public static IEnumerable<Picture> ShopBanners =>
    [
        ShopBanner("img_bn_item", "Lisola", Palette.Amber, GoodsIcons.Boxes[0], GoodsIcons.Diamond),
        ShopBanner("img_bn_dia", "Faro", Palette.Sky, GoodsIcons.Filled(Chest(IconMaterial.Violet, IconMaterial.Gold), GoodsIcons.Diamond), GoodsIcons.Diamond),
        ShopBanner("img_bn_premium", "Luzan", Palette.Magic, MenuObjectIcons.Crown, GoodsIcons.SpecialTicket),
        ShopBanner("img_bn_pack", "Hanne", Palette.Rose, GoodsIcons.Pack, GoodsIcons.NormalTicket),
        ShopBanner("img_bn_time", "Betta", Palette.Gold, Symbol(Kind.Alarm, IconMaterial.Gold, 88), GoodsIcons.Pack),
        Picture.Of("img_stall", MenuObjectIcons.Stall, 270, 270),
        Banner("img_bn06", 600, 420, new Scene(Lands.Harbour, Hour.Dusk, ("Kesta", 0.68f, 0.78f),
            ("Dunmar", 0.34f, 0.8f)) { Things = [(GoodsIcons.Pack, 0.57f, 0.88f, 0.22f)] }),
        Banner("img_all", 600, 420, new Scene(Lands.Terraces, Hour.Night, ("Betta", 0.3f, 0.8f)) { Light = Palette.Gold,
            Things = [(Symbol(Kind.Alarm, IconMaterial.Gold, 88), 0.72f, 0.42f, 0.34f)] }),
        LevelUp("img_lvup00", "Tavi", GoodsIcons.Diamond),
        LevelUp("img_lvup01", "Zurie", GoodsIcons.Heap(GoodsIcons.Diamond, 3)),
        LevelUp("img_lvup02", "Garrod", GoodsIcons.Filled(Chest(IconMaterial.Wood, IconMaterial.Gold), GoodsIcons.Diamond)),
    ];

    /// <summary>
    /// The pack number becomes part of the names: 11 gives img_bn11 in PackBanner and img_bn11s in
    /// SmallPackBanners. Each number may stand here only once, since PackBanner takes the first
    /// match. Both sizes share the scene, so an edit to its land or heroes shows in both.
    /// </summary>
    static readonly (int Pack, Scene Scene)[] LimitedPackScenes =
    [
        (11, new(Lands.Meadow, Hour.Day, ("Tavi", 0.5f, 1f)) { Things = [(GoodsIcons.Pack, 0.24f, 0.8f, 0.16f), (GoodsIcons.NormalTicket, 0.78f, 0.82f, 0.15f)] }),
        (12, new(Lands.Canyon, Hour.Dusk, ("Zurie", 0.28f, 0.8f), ("Rulf", 0.74f, 0.8f)) { Things = [(GoodsIcons.Boxes[4], 0.5f, 0.86f, 0.17f)] }),
        (13, new(Lands.Orchard, Hour.Dusk, ("Kitsa", 0.28f, 0.8f), ("Lumi", 0.74f, 0.78f)) { Light = Palette.Rose,
            Things = [(GoodsIcons.Coupon, 0.5f, 0.86f, 0.17f)] }),
        (14, new(Lands.Lighthouse, Hour.Night, ("Noctra", 0.74f, 0.8f), ("Mirelle", 0.27f, 0.8f)) { Light = Palette.Magic,
            Things = [(GoodsIcons.Coupon, 0.5f, 0.86f, 0.18f)] }),
    ];

    /// <summary>
    /// The with expression empties Things in a copy, so the shared scene keeps its goods for the
    /// large banner.
    /// </summary>
    public static IEnumerable<Picture> SmallPackBanners =>
    [
        .. LimitedPackScenes.Select(pack => Banner($"img_bn{pack.Pack}s", 320, 150, pack.Scene with { Things = [] })),
        Banner("img_artf", 320, 150, new Scene(Lands.Mines, Hour.Day, ("Odra", 0.28f, 0.85f)) { Things = [(GoodsIcons.Heap(GoodsIcons.Shards, 5), 0.72f, 0.5f, 0.5f)] }),
        Banner("img_dia", 320, 150, new Scene(Lands.Harbour, Hour.Night, ("Faro", 0.28f, 0.85f)) { Things = [(GoodsIcons.Heap(GoodsIcons.Diamond, 5), 0.72f, 0.5f, 0.5f)] }),
    ];

    /// <summary>
    /// First throws for a number without a row, here anything but 11 to 14. It does so at the call
    /// and not when the picture is drawn, because the list is built at once.
    /// </summary>
    public static IEnumerable<Picture> PackBanner(int pack)
        => [Banner($"img_bn{pack}", 600, 652, LimitedPackScenes.First(timePack => timePack.Pack == pack).Scene)];

    /// <summary>The lands as hexagons on the map. The grey one, which shows the last land, is for lands that don't exist yet.</summary>
    public static IEnumerable<Picture> Maps => [.. EachLand(i => LandIcon($"{i}", i)), LandIcon("gray", land: Lands.Campaign.Length - 1, isReached: false)];

    /// <summary>
    /// Each land comes in two states: land 2 as "2" in full colour, and as "gray2", darkened and
    /// with a lock.
    /// </summary>
    public static IEnumerable<Picture> StoryIcons => EachLand(i => LandIcon($"{i}", i)).Concat(EachLand(i => LandIcon($"gray{i}", i, isReached: false)));

    /// <summary>
    /// The pairs stand in the order of the campaign, because StoryPictures reads them by the index
    /// of the land. There are eight, so a ninth land needs a ninth pair, or reading its picture
    /// fails.
    /// </summary>
    static readonly (string Left, string Right)[] StoryHeroes =
        [("Elsin", "Tavi"), ("Jory", "Betta"), ("Tamsa", "Ivo"), ("Garrod", "Rulf"), ("Odra", "Nim"), ("Kitsa", "Oona"), ("Mirelle", "Selka"), ("Emmer", "Noctra")];

    /// <summary>
    /// HourOf also sets the hour in LandIcon, so the picture and the icon of a land show the same
    /// time of day.
    /// </summary>
    public static IEnumerable<Picture> StoryPictures => EachLand(i => Banner($"{i}", 688, 300,
        new Scene(Lands.Campaign[i], HourOf(i), (StoryHeroes[i].Left, 0.3f, 0.8f), (StoryHeroes[i].Right, 0.72f, 0.78f))));

    /// <summary>Banners above the special packs: daily and weekly ones, and limited ones.</summary>
    public static IEnumerable<Picture> Caravans =>
    [
        Banner("img_caravan00", 640, 200,
            new Scene(Lands.Canyon, Hour.Dusk, ("Luzan", 0.24f, 0.85f), ("Zurie", 0.78f, 0.85f)) { Light = Palette.Amber,
            Things = [(MenuObjectIcons.Stall, 0.51f, 0.6f, 0.62f)] }),
        Banner("img_caravan01", 640, 200,
            new Scene(Lands.Terraces, Hour.Night, ("Lisola", 0.24f, 0.85f), ("Corvin", 0.78f, 0.85f)) { Light = Palette.Magic,
            Things = [(GoodsIcons.Filled(Chest(IconMaterial.Violet, IconMaterial.Gold), GoodsIcons.Diamond), 0.51f, 0.6f, 0.62f)] }),
    ];

    /// <summary>The arena's banner until its season is known.</summary>
    public static Picture Arena => Banner("img_arena", 688, 300,
        new Scene(Lands.Bridge, Hour.Dusk, ("Morvan", 0.26f, 0.85f), ("Hisa", 0.76f, 0.85f)) { Things = [(MenuObjectIcons.Swords, 0.51f, 0.5f, 0.5f)] });

    /// <summary>The Drowned Archive: its seven rooms, its banner and its guide.</summary>
    /// <param name="number">The server chooses between two sets of pictures, 0 and 1.</param>
    public static IEnumerable<Picture> Archive(int number) =>
    [
        .. Enumerable.Range(0, 7).Select(room => ArchiveRoom(room, number == 0 ? Lands.Archive : Lands.Marsh)),
        Banner("banner", 688, 220, new Scene(Lands.Archive, Hour.Night, ("Faro", 0.3f, 0.85f), ("Odeth", 0.72f, 0.85f)) { Light = Palette.Teal }),
        Picture.Of("box", Chest(IconMaterial.Water, IconMaterial.Gold), 92, 92),
        Banner("img_ped2", 300, 360, new Scene(Lands.Archive, Hour.Night, ("Faro", 0.46f, 1.1f)) { Light = Palette.Teal }),
        Picture.Of("trans", _ => { }, 8, 8),
    ];

    static Picture ArchiveRoom(int room, Land land)
    {
        // There are signs for rooms 0 to 5, so room 6 is the boss's, and the condition below keeps
        // it from reading past the end of RoomSigns. Another sign would move the boss to room 7,
        // so the range in Archive has to grow with the array, or no room shows the skull.
        var hasBoss = room == RoomSigns.Length; // the last room
        var sign = hasBoss ? Symbol(Kind.Skull, IconMaterial.Bone, 82) : Symbol(RoomSigns[room], IconMaterial.Ice, 86);
        var hour = room < 3 ? Hour.Day : Hour.Night; // as in the battles of the room
        return Banner($"spdg{room}", 200, 120, new Scene(land, hour)
        {
            Light = hasBoss ? Palette.Alarm : Palette.Teal,
            Things = [(sign, 0.5f, 0.48f, 0.6f)],
        });
    }

    /// <summary>Signs of the rooms before the boss.</summary>
    static readonly Kind[] RoomSigns = [Kind.Door, Kind.BookOpenVariant, Kind.Waves, Kind.Candle, Kind.Jellyfish, Kind.KeyVariant];

    /// <summary>
    /// The five icons differ only in the metal of the lantern and in its light, which also colours
    /// the background.
    /// </summary>
    public static IEnumerable<Picture> PlayerIcons => new (string Name, IconMaterial Metal, SKColor Light)[]
    {
        ("btn_oper0", IconMaterial.Iron, Palette.Amber), ("icon_grade00", IconMaterial.Copper, Palette.Lemon), ("icon_grade01", IconMaterial.Silver, Palette.Sky),
        ("icon_grade02", IconMaterial.Violet, Palette.Orchid), ("icon_grade03", IconMaterial.Gold, Palette.Mint),
    }.Select(icon => new Picture(icon.Name, 90, 100, canvas =>
    {
        using var shape = Shapes.Hexagon(45, 50, 96, 6);
        // Inside clips to the hexagon, so the background can simply fill the bounding rectangle
        // without spilling over the corners.
        canvas.Inside(shape, () =>
        {
            canvas.Fill(shape.Bounds, Paints.Spot(45, 50, 60, icon.Light.Mix(Palette.Raised, 0.4f), Palette.Deep));
            canvas.Fit(ObjectIcons.Lantern(icon.Metal, icon.Light), new(17, 18, 73, 84));
        });
    }));

    /// <summary>Pictures of the loading screen: two heroes, and between them what the title speaks of.</summary>
    public static IEnumerable<Picture> Cartoons => new (Land Land, Hour Hour, IconArt Thing)[]
    {
        (Lands.Meadow, Hour.Night, ObjectIcons.Lantern(IconMaterial.Iron, Palette.Amber)),
        (Lands.Town, Hour.Dusk, Symbol(Kind.PotSteam, IconMaterial.Iron, 90)),
        (Lands.Harbour, Hour.Day, Monster("Crab")),
        (Lands.Mines, Hour.Dusk, Symbol(Kind.Train, IconMaterial.Copper, 90)),
        (Lands.Terraces, Hour.Night, Monster("Moth")),
        (Lands.Town, Hour.Night, Symbol(Kind.ClockTimeTwelve, IconMaterial.Gold, 90)),
        (Lands.Marsh, Hour.Day, Monster("Frog")),
        (Lands.Orchard, Hour.Dusk, Symbol(Kind.FoodApple, IconMaterial.Ruby, 90)),
        (Lands.Marsh, Hour.Night, Symbol(Kind.Umbrella, IconMaterial.Water, 90)),
        (Lands.Lighthouse, Hour.Night, Symbol(Kind.Lighthouse, IconMaterial.Bone, 92)),
    }.Select((cartoon, i) =>
    {
        var heroes = Characters.All;
        // Heroes are picked by their place in the array: the first picture asks for 0 and 17, the
        // second for 3 and 20, the tenth for 27 and 44, and the remainder wraps numbers past the
        // end. The two differ unless the number of heroes divides 17. Adding or reordering heroes
        // changes who appears.
        var (left, right) = (heroes[i * 3 % heroes.Length], heroes[(i * 3 + 17) % heroes.Length]); // other heroes in each
        // Names count from 1, Toon01 to Toon10, so the order of the rows above decides which
        // number a picture gets.
        return Banner($"Toon{i + 1:00}", 640, 400, new Scene(cartoon.Land, cartoon.Hour, (left.Name, 0.22f, 0.8f), (right.Name, 0.78f, 0.8f))
        {
            Things = [(cartoon.Thing, 0.5f, 0.72f, 0.36f)],
        });
    });

    static IconArt Monster(string species) => canvas =>
    {
        // The search runs while drawing, so a species that Monsters.All doesn't have throws only
        // when the picture is painted, not when the list is made.
        var who = Monsters.All.First(who => who.Species.Name == species);
        // The origin of the puppet is placed low in the icon, at 50, 96, and the pose is the start
        // of the idle clip.
        canvas.At(50, 96, 0.9f, () => MonsterKit.Build(who).Draw(canvas, MonsterClips.Sample(who, Act.Idle, 0)));
    };

    public static Picture Logo => new("img_logo", GameLogo.Width, GameLogo.Height, GameLogo.Draw);

    /// <summary>Backgrounds of the summon page.</summary>
    public static IEnumerable<Picture> Summons =>
    [
        Banner("gacha_n00.png", 720, 460, new Scene(Lands.Orchard, Hour.Night, ("Elsin", 0.68f, 0.9f)) { Light = Palette.Sky, HasRoomForTitle = true }),
        Banner("gacha_t00.png", 720, 460, new Scene(Lands.Terraces, Hour.Dusk, ("Garrod", 0.68f, 0.9f)) { Light = Palette.Gold, HasRoomForTitle = true }),
        Banner("summon_event0", 720, 460, new Scene(Lands.Orchard, Hour.Dusk, ("Mirelle", 0.68f, 0.9f)) { Light = Palette.Magic, HasRoomForTitle = true }),
        Banner("summon_event1", 720, 460, new Scene(Lands.Marsh, Hour.Night, ("Noctra", 0.68f, 0.9f)) { Light = Palette.Violet, HasRoomForTitle = true }),
        Banner("summon_event2", 720, 460, new Scene(Lands.Canyon, Hour.Dusk, ("Emmer", 0.68f, 0.9f)) { Light = Palette.Coral, HasRoomForTitle = true }),
    ];

    /// <summary>Banners of the events in three sizes: for the button at home, the list and the popup.</summary>
    public static IEnumerable<Picture> Events => new (string Name, Scene Scene)[]
    {
        ("event_feast", new(Lands.Town, Hour.Dusk, ("Betta", 0.7f, 0.9f)) { Light = Palette.Amber }),
        ("event_snow", new(Lands.Harbour, Hour.Night, ("Kesta", 0.7f, 0.9f)) { Light = Palette.Sky }),
        ("event_blossom", new(Lands.Orchard, Hour.Day, ("Mirelle", 0.7f, 0.9f)) { Light = Palette.Rose }),
        ("event_archive", new(Lands.Archive, Hour.Day, ("Odeth", 0.7f, 0.9f)) { Light = Palette.Teal }),
        ("event_games", new(Lands.Bridge, Hour.Dusk, ("Mikka", 0.7f, 0.9f)) { Light = Palette.Gold }),
    }.SelectMany(row => new[]
    {
        Banner(row.Name + "_small", 330, 92, row.Scene),
        Banner(row.Name, 688, 196, row.Scene with { HasRoomForTitle = true }),
        Banner(row.Name + "_large", 688, 472, row.Scene),
    });

    /// <summary>
    /// Lands take the three hours in turn: land 0 gives value 1, land 1 gives 2, land 2 gives 0,
    /// land 3 gives 1 again. The cast depends on the numeric order of Hour, so reordering that enum
    /// changes the light of icons and story pictures.
    /// </summary>
    static Hour HourOf(int land) => (Hour)((land + 1) % 3);

    /// <summary>
    /// Select is lazy: the pictures are made while the result is read, and again at each further
    /// pass.
    /// </summary>
    static IEnumerable<Picture> EachLand(Func<int, Picture> draw) => Enumerable.Range(0, Lands.Campaign.Length).Select(draw);

    /// <summary>
    /// The scene gets the size of the picture because its positions are fractions. One scene can
    /// thus fill several shapes, as in Events with 330 by 92, 688 by 196 and 688 by 472.
    /// </summary>
    static Picture Banner(string name, float width, float height, Scene scene)
        => new(name, width, height, canvas => scene.Draw(canvas, width, height));

    /// <summary>
    /// Unlike in a Scene, positions here are units of the fixed 720 by 250 picture, so a new size
    /// means moving each part by hand.
    /// </summary>
    static Picture ShopBanner(string name, string who, SKColor light, IconArt large, IconArt small) => new(name, 720, 250, canvas =>
    {
        var area = new SKRect(0, 0, 720, 250);
        canvas.DrawRings(area, 520, 130, 240, light);
        PortraitArt.DrawFigure(canvas, Characters.Named(who), 588, 118, 1.2f);
        canvas.Fit(large, new(370, 140, 476, 246));
        // The small icon reaches from x 322 to 378 and the large one begins at 370, so they can
        // overlap by 8 units; drawn later, the small one lies in front.
        canvas.Fit(small, new(322, 182, 378, 238));
        // The shade comes last and so covers the rings, icons and figure alike. It is strongest at
        // the left and gone at the right edge, which leaves the hero at x 588 nearly clear.
        canvas.Fill(area, Paints.Across(area, Palette.Abyss.Fade(0.75f), Palette.Abyss.Fade(0.1f), Palette.Abyss.Fade(0)));
    });

    /// <summary>
    /// Only the hero and the goods change between levels; the arrows keep their place between the
    /// two.
    /// </summary>
    static Picture LevelUp(string name, string who, IconArt thing)
        => Banner(name, 600, 300, new Scene(Lands.Meadow, Hour.Dusk,
            (who, 0.3f, 0.85f))
        { Things = [(Symbol(Kind.ChevronTripleUp, IconMaterial.Leaf, 88), 0.62f, 0.44f, 0.34f), (thing, 0.82f, 0.56f, 0.4f)] });

    static Picture LandIcon(string name, int land, bool isReached = true) => new(name, 150, 166, canvas =>
    {
        using var shape = Shapes.Hexagon(75, 83, 158, 10);
        canvas.Inside(shape, () =>
        {
            // At a scale of 0.27, the 150 by 166 units of the icon show about 556 by 615 units of
            // the land.
            FieldArt.DrawView(canvas, new(0, 0, 150, 166), new(Lands.Campaign[land], HourOf(land)), scale: 0.27f, x: 380, y: 220);
            if (!isReached)
                canvas.Fill(shape.Bounds, Palette.Midnight.Fade(0.66f));
        });
        // Two lines on one outline make the rim: the bright one of 3.5 lies over the dark one of 7
        // and leaves 1.75 of it on either side. They are drawn outside the clip, which would cut
        // off their outer half.
        canvas.Line(shape, 7, Palette.Abyss.Fade(0.8f));
        var (upper, lower) = isReached ? (Palette.Lemon, Palette.Gold) : (Palette.Edge, Palette.Rail);
        canvas.Line(shape, 3.5f, Paints.Down(shape.Bounds, upper, lower));
        // The lock comes after the shade and the rim, so it isn't darkened with the land.
        if (!isReached)
            canvas.Fit(Symbol(Kind.Lock, IconMaterial.Silver, 82), new(52, 56, 98, 108));
    });
}
