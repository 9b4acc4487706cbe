using Content.Art;
using Content.Art.Effects;
using Content.Tables;
using Engine;
using Game;
using SkiaSharp;

namespace Content.Baking;

/// <summary>A file of art. <see cref="Draw"/> draws only when its items are enumerated, so the builder can skip files that it has.</summary>
public sealed record ArtFile(string Name, Func<IEnumerable<BundleItem>> Draw)
{
    /// <summary>
    /// Data that the picture depends on besides the code. If it changes, the file is made anew. Most figures and fields name their own recipe here, and leave the
    /// folder of all recipes out of <see cref="Sources"/>. So a changed recipe redraws only its own pictures.
    /// </summary>
    public object? Recipe { get; init; }

    /// <summary>Beginnings of the source paths that the picture depends on. By default these are all art, including all recipes.</summary>
    public string[] Sources { get; init; } = ArtSources.All;

    /// <summary>
    /// Name of the sound with which a fighter attacks. Only the files in char/ have one. Battles always open these, also for a fighter that they draw from
    /// charlarge/.
    /// </summary>
    public string? AttackSound { get; init; }
}

/// <summary>All art files: those built into the program and those it downloads. Sounds and voices are added to the bundles of the same name.</summary>
public static class ArtFiles
{
    /// <summary>Pixels of icons for a unit of the screen. They are sharp in a window twice as large.</summary>
    const float IconDetail = 2;
    /// <summary>Pixels for a unit of the screen in atlases that stay open. They are fewer than in icons, to save memory.</summary>
    const float OpenAtlasDetail = 1.5f;
    /// <summary>Pixels of fighters for a unit of the screen. They are few, since each fighter has many frames.</summary>
    const float FighterDetail = 1.25f;
    /// <summary>Pixels for a unit of the screen in fighters that are shown enlarged.</summary>
    const float LargeFighterDetail = 2.5f;
    /// <summary>Upper limit of the pixels of monsters, which have more the larger they are.</summary>
    const float MaxMonsterDetail = 2.4f;

    /// <summary>Built-in art of the title screen, named by resource path. One of the title pictures is enough to begin with.</summary>
    public static IEnumerable<ArtFile> ForTitle =>
    [
        BuiltInAtlas("scene_atlas", OpenAtlasDetail, () => SceneSprites.All),
        TitleAtlas(0),
        BuiltInAtlas("logo_atlas", OpenAtlasDetail, () => [SceneryPictures.Logo]),
    ];

    /// <summary>The built-in art that the title doesn't need.</summary>
    public static IEnumerable<ArtFile> BuiltIn =>
    [
        BuiltInAtlas("battle_atlas", IconDetail, () => UnitBaker.Bullets),
        BuiltInAtlas("tips_atlas", detail: 1, () => [.. CharacterSprites.Tips, .. SceneryPictures.Cartoons]),
        .. Enumerable.Range(1, TitleArt.Count - 1).Select(TitleAtlas),
        .. from set in Effects
           from effect in set.Effects
           select new ArtFile($"Battle/{set.Name}/{effect.Name}", () => EffectBaker.Bake(effect)) { Sources = ArtSources.Effects },
        // Placeholders for art that isn't downloaded yet. Every battle can run with them alone.
        SinglePicture("Dummy/bg", BlurredField("bg", new(Lands.Meadow, Hour.Dusk))),
        SinglePicture("Dummy/illust", Illustration(Placeholder(Weapon.Lantern))),
        new("Dummy/dummy_sword/dummy_sword_SkeletonData", () => UnitBaker.Bake("dummy_sword_SkeletonData", Placeholder(Weapon.Blade), FighterDetail)),
        new("Dummy/dummy_gun/dummy_gun_SkeletonData", () => UnitBaker.Bake("dummy_gun_SkeletonData", Placeholder(Weapon.Pistol), FighterDetail)),
        // This one stands for all monsters. Its number belongs to none of them.
        new("Dummy/191095/191095_SkeletonData", () => UnitBaker.Bake("191095_SkeletonData",
            Monsters.All[0] with { Skin = Palette.Steel, Belly = Palette.Silver, Accent = Palette.Sky }, FighterDetail)),
    ];

    /// <summary>Bundles for download, by their name on the content host.</summary>
    public static IEnumerable<ArtFile> Bundles
    {
        get
        {
            // The clip of an attack must have as many hits as CharData says, or the damage would differ from the table.
            var hitsByPath = Records.Read<dCharData>("CharData").ToDictionary(row => row.Path, row => row.AtkCnt);
            return
            [
                .. AtlasBundles,
                new("charimg", () => AtlasBaker.Bake("charimg", [.. CharacterSprites.Portraits], OpenAtlasDetail)),
                new("charillust", () => AtlasBaker.Bake("charillust", [.. CharacterSprites.Cards], OpenAtlasDetail)),
                new("bgimg", () => AtlasBaker.Bake("bgimg", [.. HomeBackgrounds.Select(place => Thumbnail(place.Key, place.Value))], detail: 1)),
                .. AssetRecipes.Battlefields.Select(place => BattleBackground(place.Key, place.Value)),
                .. HomeBackgrounds.Select(place => HomeBackground(place.Key, place.Value)),
                SinglePicture("indexbg/img_arena", SceneryPictures.Arena),
                .. AssetRecipes.Characters.SelectMany(asset => Character(asset.Key, Characters.WithId(asset.Value), hitsByPath.GetValueOrDefault(asset.Key, 1))),
                .. AssetRecipes.Monsters.Select(asset => Monster(asset.Key, Monsters.WithId(asset.Value))),
                new("spawn/spawn", () => UnitBaker.Bases(detail: 1.5f)),
            ];
        }
    }

    /// <summary>The atlases for download. Some share a bundle.</summary>
    static IEnumerable<ArtFile> AtlasBundles =>
        from atlas in Atlases.All.Keys
        where atlas != "scene_atlas" // it is built in
        group atlas by BundleOf(atlas) into atlases
        select new ArtFile(atlases.Key, () => atlases.SelectMany(atlas => Bake(atlas, DetailOf(atlas))));

    /// <summary>Pictures that the content host serves as single files. They contain no text, so one picture serves all languages.</summary>
    public static IEnumerable<ArtFile> EventPictures => SceneryPictures.Events.Select(PngFile);

    /// <inheritdoc cref="EventPictures"/>
    public static IEnumerable<ArtFile> SummonPictures => SceneryPictures.Summons.Select(PngFile);

    internal static (string Name, EffectRecipe[] Effects)[] Effects
        => [(EffectBook.Skills, Skills.All), (EffectBook.Marks, Marks.All), (EffectBook.Moments, Moments.All)];

    static IEnumerable<ArtFile> Character(string path, CharacterRecipe who, int hits) =>
    [
        new($"char/{path}", () => UnitBaker.Bake($"{path}_SkeletonData", who, FighterDetail, hits))
        {
            Recipe = (who, hits),
            Sources = ArtSources.Figures,
            AttackSound = AttackSoundOf(who),
        },
        new($"charlarge/{path}", () => UnitBaker.Bake($"{path}_SkeletonData", who, LargeFighterDetail, hits)) { Recipe = (who, hits), Sources = ArtSources.Figures },
        new($"index/{path}", () => HomeFigures.Bake($"{path}_SkeletonData", who, scale: 2.6f, detail: 1.25f)) { Recipe = who, Sources = ArtSources.Figures },
        new($"info/{path}", () =>
        [
            .. HomeFigures.Bake($"{path}_SkeletonData", who, scale: 1.7f, detail: 1.25f, clips: "idle"),
            ItemOf(new("bg", 688, 480, canvas => new Scene(who.Home, Hour.Dusk) { Light = who.Accent }.Draw(canvas, 688, 480))),
        ]),
        SinglePicture($"illust/{path}", Illustration(who)),
    ];

    /// <summary>Battles draw large monsters larger, so their frames are baked with more pixels.</summary>
    static ArtFile Monster(string path, MonsterRecipe who)
        => new($"char/{path}", () => UnitBaker.Bake($"{path}_SkeletonData", who, MathF.Min(FighterDetail * who.Scale, MaxMonsterDetail)))
        {
            Recipe = who,
            Sources = ArtSources.Monsters,
            AttackSound = who.Species.Gait == Gait.Hop ? "slime" : "claw",
        };

    static string AttackSoundOf(CharacterRecipe who) => who.Weapon switch
    {
        Weapon.Spear or Weapon.Scythe or Weapon.Rapier or Weapon.Harpoon => "lance",
        Weapon.Pistol or Weapon.Rifle or Weapon.Syringe => "gun",
        Weapon.Bow or Weapon.Staff or Weapon.Wand or Weapon.Lantern or Weapon.Book or Weapon.Horn => "staff",
        _ => who.WeaponKind == WeaponKind.Heavy ? "cannon" : "sword",
    };

    static ArtFile BattleBackground(string name, Field field)
        => new($"bg/{name}", () =>
        [
            ItemOf(new(name, FieldArt.Size, FieldArt.Size, canvas => FieldArt.DrawGround(canvas, field))),
            ItemOf(new($"{name}01", FieldArt.Size, FieldArt.Size, canvas => FieldArt.DrawBack(canvas, field))),
            ItemOf(Picture.OfWeatherParticle(field)),
        ])
        {
            Recipe = field,
            Sources = ArtSources.Fields,
        };

    /// <summary>The fields that the table offers for the home screen. Other screens without a battle show some of them, too.</summary>
    static IEnumerable<KeyValuePair<string, Field>> HomeBackgrounds
        => AssetRecipes.Backgrounds.Where(place => sIndexBgData.LocalDatas().Any(row => row.Path == place.Key));

    static ArtFile HomeBackground(string name, Field field)
        => new($"indexbg/{name}", () => [ItemOf(BlurredField(name, field)), ItemOf(Picture.OfWeatherParticle(field))])
        {
            Recipe = field,
            Sources = ArtSources.Fields,
        };

    /// <summary>The field as a home background, blurred so that the figures in front stand out: slightly, caves and the dusk a little more.</summary>
    static Picture BlurredField(string name, Field field) => new(name, FieldArt.Size, FieldArt.Size, canvas =>
    {
        var blur = field.Land.IsCave || field.Hour == Hour.Dusk ? 3.2f : 2.4f;
        FieldArt.DrawView(canvas, new(0, 0, FieldArt.Size, FieldArt.Size), field, scale: 1, x: 0, y: 0, blur);
    });

    static Picture Thumbnail(string name, Field field) => new(name, 200, 200, canvas =>
        FieldArt.DrawView(canvas, new(0, 0, 200, 200), field, scale: 0.28f, x: 280, y: 150));

    /// <summary>A hooded figure without a face, shown for a character whose art is missing.</summary>
    static CharacterRecipe Placeholder(Weapon weapon) => new("dummy", "")
    {
        Hair = Palette.Night,
        Fringe = Fringe.Veil,
        Eyes = Palette.Silver,
        HeadWear = HeadWear.HoodUp,
        Top = Top.Hood,
        Bottom = Bottom.Trousers,
        Sleeve = Sleeve.Long,
        Main = Palette.Slate,
        Second = Palette.Steel,
        Trim = Palette.Silver,
        Accent = Palette.Sky,
        Weapon = weapon,
    };

    static string BundleOf(string atlas) => atlas switch
    {
        _ when atlas.StartsWith("worldmap") => "worldmap",
        _ when atlas.StartsWith("bannerpack") => "bannershop",
        _ when atlas.StartsWith("spdungeon") => "spdungeon",
        _ => atlas[..^"_atlas".Length],
    };

    /// <summary>Pixels for a unit of the screen. Banners are large and soft, and need fewer than icons. So do the story pictures of "worldmap2_atlas".</summary>
    static float DetailOf(string atlas) => atlas.Contains("banner") || atlas == "worldmap2_atlas" ? 1.25f : IconDetail;

    static IEnumerable<BundleItem> Bake(string atlas, float detail)
    {
        var items = AtlasBaker.Bake(atlas, [.. Atlases.All[atlas]()], detail);
        return atlas == "spdungeon_atlas" ? items.Concat(UnitBaker.RewardBox(detail: 1.5f)) : items; // the Archive's reward box is in the same bundle
    }

    static ArtFile TitleAtlas(int number) => new($"Atlas/title{number}_atlas", () => TitleArt.Bake($"title{number}_atlas", number));

    static ArtFile BuiltInAtlas(string name, float detail, Func<IEnumerable<Picture>> pictures) => new($"Atlas/{name}",
        () => AtlasBaker.Bake(name, [.. pictures()], detail));

    static ArtFile PngFile(Picture picture) => new(picture.Name, () =>
    {
        var pixels = AtlasBaker.Draw(picture, detail: 1, trim: false).Pixels;
        return [new(picture.Name, Image.BundleKind, pixels.Encode(SKEncodedImageFormat.Png, 100).ToArray())];
    });

    static ArtFile SinglePicture(string path, Picture picture) => new(path, () => [ItemOf(picture)]);

    static BundleItem ItemOf(Picture picture)
        => new(picture.Name, Image.BundleKind, AtlasBaker.Encode(AtlasBaker.Draw(picture, detail: 1, trim: false).Pixels));

    static Picture Illustration(CharacterRecipe who) => new("illust", 720, 1080, canvas =>
    {
        canvas.Scale(1.2f);
        PortraitArt.Draw(canvas, who);
    });
}
