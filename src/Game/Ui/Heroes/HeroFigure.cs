using System.Numerics;
using Engine;

namespace Game;

/// <summary>The large figure of a hero, or a still picture if that isn't downloaded. It is read on another thread, and appears when it is there.</summary>
public sealed class HeroFigure : Node
{
    /// <summary>Size of the picture of a summon, which is as large as the screen.</summary>
    const float SummonSize = 0.6f;

    /// <summary>Size of a portrait, which then fills the usual window.</summary>
    const float PortraitSize = 3.6f;

    readonly Actor hero = new() { UsesGameTime = false };
    readonly Sprite still = new();

    /// <summary>The hero who was asked for last; "" for none.</summary>
    string wanted = "";

    /// <summary>The hero who is shown, whose bundles are held; "" for none.</summary>
    string shown = "";
    bool isStill;

    /// <summary>The pictures of the hero's summon, while one of them is shown.</summary>
    OpenBundle? summon;

    public HeroFigure() => Children = [hero, still];

    /// <summary>Whether the hero is darkened, because the player doesn't have him or her.</summary>
    public bool IsGrey
    {
        set
        {
            hero.Tint = value ? Palette.Midnight.Fade(0.6f) : default;
            still.Color = value ? Palette.Rail : Palette.White;
        }
    }

    /// <summary>Runs when a hero has appeared, with the name of the art, and with "" when none is shown any more.</summary>
    public Action<string>? Appeared { get; init; }

    /// <summary>Whether the hero who was asked for last is shown.</summary>
    public bool IsReady => shown == wanted;

    /// <summary>The height from the feet to the top of the head; 0 for a still picture.</summary>
    public float FigureHeight => hero.Figure?["idle"]?.Height ?? 0;

    /// <param name="path">The hero's art; "" for none.</param>
    public void Show(string path)
    {
        wanted = path;
        DataMgr.Instance.PreloadInfo(path);
        AcquireIfRead();
    }

    /// <param name="feet">How high the feet stand. A still picture stays in the middle.</param>
    public void Stand(float size, float feet) => (hero.Scale, hero.Y) = (new Vector2(size), feet);

    protected override void OnFrame() => AcquireIfRead();

    void AcquireIfRead()
    {
        if (!IsReady && !DataMgr.Instance.IsInfoPreloading(wanted))
            Acquire(wanted);
    }

    void Acquire(string path)
    {
        var store = DataMgr.Instance;
        Release();
        shown = path;
        if (path == "")
        {
            (hero.Figure, still.Image) = (null, null);
            Appeared?.Invoke(path);
            return;
        }
        hero.Figure = store.GetSkDataInfo(path);
        isStill = hero.Figure == null;
        var (picture, size) = isStill ? StillOf(path) : (null, 1);
        (still.Image, still.Scale) = (picture, new Vector2(size));
        (hero.Active, still.Active) = (!isStill, isStill);
        if (!isStill)
            hero.Play("idle");
        Appeared?.Invoke(path);
    }

    /// <summary>
    /// In the first minutes of the game the hero's large pictures are still being made. The stand-in looks like somebody else, so the picture of the summon is
    /// shown, or the portrait until that is made, too.
    /// </summary>
    (Image? Picture, float Size) StillOf(string path)
    {
        var store = DataMgr.Instance;
        var picture = store.GetSpriteCharIllust(path); // also counts as a use if there is only the stand-in
        if (store.HaveLargePicture(path))
            return (picture, 1);
        summon = HeroPictures.OpenFile(HeroPictures.FileOf(path));
        if (summon?.Atlas("hero")?["hero"] is { } hero)
            return (hero, SummonSize);
        return store.GetCharImg(path) is { } portrait ? (portrait, PortraitSize) : (picture, 1);
    }

    void Release()
    {
        if (shown == "")
            return;
        if (summon != null)
        {
            still.Image = null; // belongs to the bundle
            summon.Dispose();
            summon = null;
        }
        if (isStill)
            DataMgr.Instance.UnloadAssetIllust(shown);
        else
            DataMgr.Instance.UnloadAssetInfo(shown, bunloadasset: true);
        shown = "";
    }

    protected override void OnRemoved() => Release();
}
