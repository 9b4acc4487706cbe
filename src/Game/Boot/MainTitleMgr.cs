using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The picture of the title, another one each time, and who greets there.</summary>
public sealed class MainTitleMgr : Node
{
    /// <summary>Seconds until the title stands still.</summary>
    const float Pause = 1;

    const string Picture = "img_title";

    /// <summary>The numbers in the pictures' names, in the order of their atlases.</summary>
    static readonly string[] strTitleNum = ["02", "03", "04", "05", "06"];
    /// <summary>The music to which the second voice belongs.</summary>
    const string SecondVoice = "115290_title";

    /// <summary>Two of those who wait on the pictures. They are heard once their voices have been downloaded.</summary>
    static readonly string[] acTitleVoices = ["110000", "114283"];

    readonly Sprite sprTitleGo;

    /// <summary>Those who wait on the road, from the back to the front. Their figures tell where they stand.</summary>
    readonly Actor[] friends = [.. Enumerable.Range(0, 6).Select(static _ => new Actor { GameTime = false })];
    readonly Node company;
    readonly Weather air = new();
    readonly Speaker asTitleVoice;

    public int iTitleNum;

    public static MainTitleMgr Instance => field.Alive() ?? (field = Scenes.Find<MainTitleMgr>() ?? World.Root.Add(new MainTitleMgr { Name = nameof(MainTitleMgr) }));

    public MainTitleMgr()
    {
        Fill = 0;
        sprTitleGo = Add(new Sprite { Width = Theme.Height, Height = Theme.Height, Children = [company = new() { Children = friends }] });
        Add(air);
        Add(new Sprite { Left = 0, Right = 0, Bottom = 0, Height = Theme.Height * 0.4f, Art = Dusk });
        asTitleVoice = Attach(new Speaker { Volume = "voicevolume" });
    }

    /// <summary>The picture fills a taller screen too; who waits there stays as large as before, or the outermost would be cut.</summary>
    protected override void Arrange()
    {
        var near = Height / Theme.Height;
        (sprTitleGo.Scale, company.Scale) = (new(near), new(1 / near));
    }

    /// <summary>Any of the pictures that are there: at the very first start one is.</summary>
    public void TitleSpriteSetting()
    {
        Show(ahead ?? Chance.Range(0, Ready));
        ahead = null;
    }

    static int Ready => Math.Max(1, strTitleNum.TakeWhile((_, i) => SceneArt.Has($"title{i}")).Count());

    /// <summary>The one that was read before there was a title.</summary>
    static int? ahead;

    /// <summary>Reads one on another thread. The game's own calls what is returned; the title then opens at once.</summary>
    /// <param name="chance">Which one, 0 to 1.</param>
    public static Action ReadAhead(float chance)
    {
        var number = Math.Min((int)(chance * Ready), Ready - 1);
        return SceneArt.ReadAhead($"title{number}") + SceneArt.ReadAhead("logo") + (() => ahead = number);
    }

    /// <param name="indexBg">As in "img_title03"; the first one for any other name.</param>
    public void TitleSpriteSetting(string indexBg) => Show(Math.Max(0, Array.FindIndex(strTitleNum, number => indexBg == Picture + number)));

    /// <summary>Each has an atlas of its own, so that only one is read.</summary>
    void Show(int number)
    {
        var art = Attach(new SceneArt($"title{number}"));
        (iTitleNum, sprTitleGo.Atlas, sprTitleGo.Picture) = (number, art.Atlas, $"{number}");
        foreach (var (place, friend) in friends.Index())
        {
            friend.Figure = art.Figure($"friend{place}");
            friend.Play("Idle");
        }
        air.Picture = sprTitleGo.Atlas?.Images.FirstOrDefault(static image => image.Name.StartsWith(Weather.Prefix, StringComparison.Ordinal));
    }

    /// <summary>The buttons stand out from it.</summary>
    static void Dusk(SKCanvas canvas, SKRect r) => canvas.Fill(r, Ink.Down(r, Tone.C(0x1E1648).Fade(0), Tone.C(0x17123E).Fade(0.62f), Tone.Midnight.Fade(0.85f)));

    public void TitleVoicePlay() => Greet(Chance.Range(0, acTitleVoices.Length));

    /// <param name="indexBGM">The title's music.</param>
    public void TitleVoicePlay(string indexBGM) => Greet(indexBGM == SecondVoice ? 1 : 0);

    void Greet(int voice) => Later(() =>
    {
        var store = DataMgr.Instance;
        store.PreloadAssetVoice(acTitleVoices[voice]);
        asTitleVoice.Track = store.GetVoiceCatchphrase(acTitleVoices[voice]);
        asTitleVoice.Play();
        store.UnloadAssetVoice(acTitleVoices[voice]);
    }, Pause);
}
