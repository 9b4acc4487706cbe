using System.Numerics;
using Engine;

namespace Game;

/// <summary>The large figure of a hero, or a still picture if that isn't downloaded. It is read on another thread, and appears when it is there.</summary>
public sealed class HeroFigure : Node
{
    readonly Actor hero = new() { GameTime = false };
    readonly Sprite still = new();

    /// <summary>The hero who was asked for last; "" for none.</summary>
    string wanted = "";

    /// <summary>The hero who is shown, whose bundles are held; "" for none.</summary>
    string shown = "";
    bool isStill;

    public HeroFigure() => Children = [hero, still];

    /// <summary>Whether the hero is darkened, because the player doesn't have him or her.</summary>
    public bool IsGrey
    {
        set
        {
            hero.Wash = value ? Palette.Midnight.Fade(0.6f) : default;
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
        still.Image = isStill ? store.GetSpriteCharIllust(path) : null;
        (hero.Active, still.Active) = (!isStill, isStill);
        if (!isStill)
            hero.Play("idle");
        Appeared?.Invoke(path);
    }

    void Release()
    {
        if (shown == "")
            return;
        if (isStill)
            DataMgr.Instance.UnloadAssetIllust(shown);
        else
            DataMgr.Instance.UnloadAssetInfo(shown, bunloadasset: true);
        shown = "";
    }

    protected override void OnRemoved() => Release();
}
