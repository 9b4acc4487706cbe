using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The title's picture, a random one each time, with its animated characters and a voice.</summary>
public sealed class MainTitleMgr : Node
{
    /// <summary>Delay in seconds before the voice.</summary>
    const float VoiceDelay = 1;

    const string NameWithoutNumber = "img_title";

    /// <summary>
    /// For each picture, the number in the name that <see cref="TitleSpriteSetting(string)"/> takes. These names count from 2, all else here from 0:
    /// "img_title02" is picture 0.
    /// </summary>
    static readonly string[] strTitleNum = ["02", "03", "04", "05", "06"];

    const string MusicOfSecondVoice = "115290_title";

    /// <summary>The characters who speak at the title, if their voices are downloaded.</summary>
    static readonly string[] acTitleVoices = ["110000", "114283"];

    readonly Sprite sprTitleGo;

    /// <summary>The animated characters in the picture, from back to front. Their figures contain their positions.</summary>
    readonly Actor[] characters = [.. Enumerable.Range(0, 6).Select(static _ => new Actor { UsesGameTime = false })];
    readonly Node characterGroup;
    readonly Weather weather = new();
    readonly SoundPlayer asTitleVoice;

    /// <summary>Number of the picture that is shown, from 0.</summary>
    public int iTitleNum;

    /// <summary>The title's picture. A scene without one gets it at the first use. The game only uses it at the title, which has one.</summary>
    public static MainTitleMgr Instance
    {
        get
        {
            if (field.Alive() is { } picture)
                return picture;
            field = Scenes.Find<MainTitleMgr>() ?? World.Root.Add(new MainTitleMgr { Name = nameof(MainTitleMgr) });
            return field;
        }
    }

    public MainTitleMgr()
    {
        Fill = 0;
        // The picture is square.
        sprTitleGo = Add(new Sprite { Width = Theme.Height, Height = Theme.Height, Children = [characterGroup = new() { Children = characters }] });
        Add(weather);
        Add(new Sprite { Left = 0, Right = 0, Bottom = 0, Height = Theme.Height * 0.4f, Art = DrawShade });
        asTitleVoice = Attach(new SoundPlayer { Volume = "voicevolume" });
    }

    /// <summary>Enlarges the picture to fill a taller screen. The characters keep their size, otherwise the outermost would be cut off.</summary>
    protected override void Arrange()
    {
        var scale = Height / Theme.Height;
        sprTitleGo.Scale = new(scale);
        characterGroup.Scale = new(1 / scale);
    }

    /// <summary>Shows a random picture of those on this device. The very first start has only one.</summary>
    public void TitleSpriteSetting()
    {
        Show(preloadedNumber ?? GameRandom.Range(0, ReadyCount));
        preloadedNumber = null;
    }

    static int ReadyCount => Math.Max(1, strTitleNum.TakeWhile((_, i) => SceneArt.Has($"title{i}")).Count());

    static int? preloadedNumber;

    /// <summary>Reads a random picture on another thread before the title exists. The game's thread has to call the returned action.</summary>
    /// <param name="chance">A random number from 0 to 1, which chooses the picture.</param>
    public static Action ReadAhead(float chance)
    {
        var number = Math.Min((int)(chance * ReadyCount), ReadyCount - 1);
        var finishPicture = SceneArt.ReadAhead($"title{number}");
        var finishLogo = SceneArt.ReadAhead("logo");
        return () =>
        {
            finishPicture();
            finishLogo();
            preloadedNumber = number;
        };
    }

    /// <summary>Shows a certain picture. Only tests use it, as the title chooses a random one.</summary>
    /// <param name="indexBg">A name such as "img_title03". Any other name shows the first picture.</param>
    public void TitleSpriteSetting(string indexBg)
        => Show(Math.Max(0, Array.FindIndex(strTitleNum, number => indexBg == NameWithoutNumber + number)));

    /// <summary>Shows a picture. Each has its own atlas, so that only one has to be read.</summary>
    void Show(int number)
    {
        var art = Attach(new SceneArt($"title{number}"));
        iTitleNum = number;
        sprTitleGo.Atlas = art.Atlas;
        sprTitleGo.Picture = $"{number}";
        foreach (var (place, character) in characters.Index())
        {
            character.Figure = art.Figure($"friend{place}");
            character.Play("Idle");
        }
        weather.Picture = sprTitleGo.Atlas?.Images.FirstOrDefault(static image => image.Name.StartsWith(Weather.Prefix, StringComparison.Ordinal));
    }

    /// <summary>Darkens the lower part, so that the buttons stand out.</summary>
    static void DrawShade(SKCanvas canvas, SKRect r)
        => canvas.Fill(r, Paints.Down(r, Palette.C(0x1E1648).Fade(0), Palette.C(0x17123E).Fade(0.62f), Palette.Midnight.Fade(0.85f)));

    public void TitleVoicePlay() => Greet(GameRandom.Range(0, acTitleVoices.Length));

    /// <summary>Plays the voice that belongs to a music. Not used, as the title chooses a random voice.</summary>
    /// <param name="indexBGM">Name of the music.</param>
    public void TitleVoicePlay(string indexBGM) => Greet(indexBGM == MusicOfSecondVoice ? 1 : 0);

    void Greet(int voice) => Later(() =>
    {
        var store = DataMgr.Instance;
        store.PreloadAssetVoice(acTitleVoices[voice]);
        asTitleVoice.Track = store.GetVoiceCatchphrase(acTitleVoices[voice]);
        asTitleVoice.Play();
        store.UnloadAssetVoice(acTitleVoices[voice]); // only gives it back: the cache closes it later
    }, VoiceDelay);
}
