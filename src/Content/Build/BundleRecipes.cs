using System.Collections.Concurrent;
using System.Text;
using Content.Art;
using Content.Baking;
using Content.Bosses;
using Content.Reveals;
using Content.Sound;
using Content.Tables;
using Content.Texts;
using Engine;
using Game;

namespace Content.Build;

/// <summary>Every file that the builder makes: its content, and when the game fetches it. Art and sounds of the same name share a bundle.</summary>
static class BundleRecipes
{
    /// <summary>Beginnings of the source paths that reveals, songs and voices depend on.</summary>
    static readonly string[]
        RevealSources = ["Paint", "Baking", "Art/Figures", "Art/Fields", "Art/Scenes", "Reveals"],
        SongSources = ["Sound/Band", "Sound/SongRenderer", "Sound/Score", "Sound/Synth", "Sound/OggFile"],
        VoiceSources = ["Sound/Band", "Sound/Effect.", "Sound/Score/Scale", "Sound/Synth", "Sound/OggFile", "Sound/Voices"];

    /// <summary>Characters, fields and music that the game needs before the first optional pack. They are fetched at the start.</summary>
    static readonly HashSet<string> NeededAtStart =
    [
        "char/110000", "char/114283", "char/110006", "char/110007",
        "char/190001", "char/190002", "char/190003", "char/190004", "char/190005", "char/190025", "char/190026", "char/190027", "char/190028", // monsters of the first lands
        "info/110000", "info/114283", "info/110006", "info/110007", // heroes who speak in the first tutorials
        "index/114283", "indexbg/bg0", "bg/glow_desert", "bg/hayfield", "bg/wood", "bgm/battle3", "bgm/maintheme", "bgm/index", "spawn/spawn",
    ];

    /// <summary>The heroes who show the first gifts, except Velda: those of the daily board, and the one of the feast.</summary>
    public static readonly string[] OnFirstBoards = ["index/110002", "index/110003", "index/110004", "index/110005", "index/110065"];

    /// <summary>All bundles of the content host.</summary>
    public static IEnumerable<BundleRecipe> All => SpreadAmong(
        music: [.. SoundBook.Music.Select(name => Music("bgm/" + name, name))],
        rest:
        [
            .. ArtFiles.Bundles.Select(file => RecipeOf(file, PackOf(file.Name))),
            .. Reveals,
            .. LargeBosses,
            .. HeroVoices.All.Select(hero => Voice(hero.Path)),
        ]);

    /// <summary>Pictures of each hero's arrival in a summon.</summary>
    static IEnumerable<BundleRecipe> Reveals =>
        from row in Records.Read<dCharData>("CharData")
        where AssetRecipes.Characters.ContainsKey(row.Path) // the content check reports heroes without a recipe
        let who = Characters.WithId(AssetRecipes.Characters[row.Path])
        select new BundleRecipe($"reveal/{row.Path}", Pack.Content, RevealSources, () => RevealArt.Of(who, row.BaseStar))
        {
            Data = (who, row.BaseStar),
        };

    /// <summary>Bosses that enter with an animation: those of the boss challenge, and the large ones of the campaign.</summary>
    static IEnumerable<BundleRecipe> LargeBosses =>
        from path in Records.Read<dEnemyData>("BossEnemyData")
            .Concat(Records.Read<dEnemyData>("EnemyData").Where(boss => boss.MType >= Global.MTYPE_Boss))
            .Select(boss => boss.Path).Distinct()
        let who = Art.Monsters.WithId(AssetRecipes.Monsters[path])
        select new BundleRecipe($"charlarge/{path}", Pack.Content, [.. ArtSources.Monsters, "Bosses"],
            () => LargeBoss.Bake($"{path}_SkeletonData", who))
        {
            Data = who,
        };

    static BundleRecipe Voice(string hero) => new("voice/" + hero, Pack.Voices, VoiceSources,
        () => Sayings.All.Select(saying => SoundBook.Speak(hero, saying.ClipName).ToItem(saying.ClipName)));

    /// <summary>
    /// Spreads the music among the other files. It takes by far the longest: all at the end, it would leave cores idle and the progress standing still.
    /// </summary>
    static List<BundleRecipe> SpreadAmong(BundleRecipe[] music, List<BundleRecipe> rest)
    {
        for (var i = 0; i < music.Length; i++)
        {
            // The songs are spread evenly over the first four fifths of the list, so that no core still renders one at the end. The list grows with each song.
            var endOfMusic = rest.Count * 4 / 5;
            rest.Insert(endOfMusic * i / music.Length, music[i]);
        }
        return rest;
    }

    public static IEnumerable<BundleRecipe> BuiltIn =>
    [
        Music("maintheme", "maintheme"),
        new("Sounds", Pack.AtStart, ["Sound"], () => SoundBook.SoundEffectNames.AsParallel().AsOrdered().Select(name => Sound(name, name))),
        .. ForTitle,
        Music("Dummy/bgm", "battle3"), // plays in place of songs that aren't downloaded yet
        .. ArtFiles.BuiltIn.Select(file => RecipeOf(file, Pack.AtStart)),
        new("Reveal/stage", Pack.AtStart, RevealSources, () => RevealArt.Shared),
        AttackSound("dummy_sword", "sword"), AttackSound("dummy_gun", "gun"), AttackSound("191095", "slime"),
    ];

    /// <summary>The attack sound of a placeholder figure.</summary>
    static BundleRecipe AttackSound(string figure, string sound)
        => new($"Dummy/{figure}/Attack", Pack.AtStart, ["Sound"], () => [Sound(sound, "Attack")]) { Data = (figure, sound) };

    /// <summary>The built-in resources that the title needs. It starts without its music, which follows when it is made.</summary>
    public static IEnumerable<BundleRecipe> ForTitle => ArtFiles.ForTitle.Select(file => RecipeOf(file, Pack.AtStart));

    /// <summary>Texts and stories, which the title reads from the content host.</summary>
    public static IEnumerable<BundleRecipe> Texts =>
    [
        Text(Global.SURL_Localize, GameTexts.ToXml),
        Text(Global.SURL_BanWord, GameTexts.BannedWords),
        new(Global.SRL_ScenarioAsset[1..] + Stories.BundleName, Pack.AtStart, ["Texts"], () => StoryBook.Items),
    ];

    /// <param name="address">Path on the content host, with a slash before it.</param>
    static BundleRecipe Text(string address, Func<string> make)
        => new(address[1..], Pack.AtStart, ["Texts"], () => [new(Name: "", Kind: "", Encoding.UTF8.GetBytes(make()))])
        {
            IsPlain = true,
            Data = string.Concat(Global.arStrLangName), // the languages in the file
        };

    public static IEnumerable<BundleRecipe> EventPictures
        => ArtFiles.EventPictures.Select(file => RecipeOf(file, Pack.AtStart) with { IsPlain = true });

    public static IEnumerable<BundleRecipe> SummonPictures
        => ArtFiles.SummonPictures.Select(file => RecipeOf(file, Pack.AtStart) with { IsPlain = true });

    static BundleRecipe RecipeOf(ArtFile file, Pack pack)
    {
        // Attack sounds aren't among the sources: each change of a sound effect would draw all fighters anew. They keep the old sound until they are drawn again.
        string[] sources = HomeLines.Contains(file.Name) ? [.. file.Sources, .. VoiceSources] : file.Sources;
        return new(file.Name, pack, sources, () => file.Draw().Concat(SoundsOf(file))) { Data = file.Recipe };
    }

    /// <summary>The sounds in the bundle of an art file: an attack, or the lines of a hero at home. Most files have none.</summary>
    static IEnumerable<BundleItem> SoundsOf(ArtFile file)
    {
        if (file.AttackSound is { } sound)
            return [Sound(sound, "Attack")];
        return HomeLines[file.Name].Select((line, i) =>
        {
            // The lines have the patterns 0, 1, 2, 3, 0 and so on. Each further round takes the next clip of every pattern.
            var clips = ClipsByPattern[line.Pattern];
            var round = i / ClipsByPattern.Length;
            var clip = clips[round % clips.Length];
            return SoundBook.Speak(line.Path, clip).ToItem(line.Voice);
        });
    }

    static Pack PackOf(string name) => name.Split('/') switch
    {
        ["spdungeon"] => Pack.SpecialDungeon,
        [_] => Pack.AtStart, // atlases, which have no folder
        _ when NeededAtStart.Contains(name) => Pack.AtStart,
        ["char" or "charlarge" or "index" or "info", _] => Pack.Animations,
        _ => Pack.Content,
    };

    static BundleRecipe Music(string file, string name)
        => new(file, PackOf(file), [.. SongSources, $"Sound/Songs/{name}."], () =>
        {
            SongLimit.Wait();
            try { return [Sound(name, file.Split('/')[^1])]; }
            finally { SongLimit.Release(); }
        });

    /// <summary>Limits how many songs are rendered at once: each takes hundreds of megabytes.</summary>
    static readonly SemaphoreSlim SongLimit = new(3);

    /// <summary>Voice clips of each <see cref="JsonIndexData.Pattern"/> in which a hero answers a touch: talking, angry, shy, smiling.</summary>
    static readonly string[][] ClipsByPattern = [["catchphrase", "battle1"], ["homez1", "homez2"], ["homet1", "homet2"], ["homew1", "homew2"]];

    /// <summary>The lines that heroes say at home, by the bundle of the home figure, which also has their sounds.</summary>
    static readonly ILookup<string, JsonIndexData> HomeLines = JsonIndexData.LocalIndexDatas().DistinctBy(line => (line.Path, line.Voice))
        .ToLookup(line => "index/" + line.Path);

    /// <summary>Sounds that were rendered already: several bundles have the same.</summary>
    static readonly ConcurrentDictionary<string, Lazy<Track>> Sounds = new();

    static BundleItem Sound(string sound, string nameInBundle)
    {
        var track = Sounds.GetOrAdd(sound, name => new(() => SoundBook.Make(name)));
        return track.Value.ToItem(nameInBundle);
    }
}
