using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// A figure that stands somewhere, with a shadow at its feet, which are at the object's position. It is held only while it is visible, and is read on
/// another thread: one that wasn't read before appears some frames later.
/// </summary>
public sealed class StandingFigure : Node
{
    /// <summary>PERF: the largest size for the small form, which looks the same up to there. The large form takes 20 MB and a quarter of a second.</summary>
    const float LargestSmallForm = 1.6f;

    readonly Actor actor = new() { UsesGameTime = false };
    readonly TweenAlpha arrival = new() { From = 0, Duration = 0.15f };
    readonly float size;

    /// <summary>The figure and the clip that were asked for last.</summary>
    (string Path, int Weapon, string Clip)? character;

    /// <summary>The figure that is still to be shown; null for none.</summary>
    (string Path, bool IsLarge)? loading;

    /// <summary>The figure that is shown; null for none.</summary>
    (string Path, bool IsLarge)? held;

    /// <param name="size">1 is the size of a battle.</param>
    /// <param name="direction">1 looks to the right, -1 to the left.</param>
    public StandingFigure(float size, int direction = 1)
    {
        this.size = size;
        actor.Scale = new(size * direction, size);
        actor.Attach(arrival);
        Add(actor);
    }

    /// <summary>Runs when the figure was read. Its clips are unknown before.</summary>
    public Action? OnLoaded { get; init; }

    public void Show(string path, int weapon, string clip = "Idle")
    {
        character = (path, weapon, clip);
        if (IsLive)
            Preload();
    }

    public void Play(string clip)
    {
        if (character is { } known)
            character = known with { Clip = clip };
        actor.Play(clip);
    }

    /// <summary>The seconds of a clip; 0 if the figure doesn't have it.</summary>
    public float LengthOf(string clip) => actor.Figure?[clip]?.Seconds ?? 0;

    public void Show(sCharData character, string clip = "Idle") => Show(character.Path, character.WType, clip);

    void Preload()
    {
        if (character == null)
            return;
        var path = character.Value.Path;
        var store = DataMgr.Instance;
        var isLarge = size > LargestSmallForm && DataMgr.IsCharacterAnim(path) && store.HasLargeAnim(path);
        loading = (path, isLarge);
        store.PreloadMenuFigure(path, isLarge);
        AcquireIfRead(isLate: false);
    }

    /// <summary>Shows the figure when it was read. It is taken before the old one is released, or the same figure would be read again.</summary>
    /// <param name="isLate">It wasn't ready at once, so it fades in.</param>
    void AcquireIfRead(bool isLate)
    {
        if (loading == null || character == null)
            return;
        var (path, isLarge) = loading.Value;
        if (DataMgr.Instance.IsMenuFigurePreloading(path, isLarge))
            return;
        var (_, weapon, clip) = character.Value;
        var figure = DataMgr.Instance.GetMenuFigure(path, weapon, isLarge);
        Release();
        held = (path, isLarge);
        loading = null;
        actor.Figure = figure;
        actor.Play(clip);
        if (isLate)
            arrival.Replay();
        OnLoaded?.Invoke();
    }

    void Release()
    {
        if (held is { } form)
            DataMgr.Instance.UnloadMenuFigure(form.Path, form.IsLarge);
        (held, actor.Figure) = (null, null);
    }

    protected override void OnShown() => Preload();
    protected override void OnFrame() => AcquireIfRead(isLate: true);

    protected override void OnHidden()
    {
        Release();
        loading = null;
    }

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawCached("feet", Rects.Around(0, 0, 76 * size, 15 * size), border: 8, static (canvas, r, _) =>
    {
        using var shade = Shapes.Oval(r);
        canvas.Blur(shade, Palette.Ink.Fade(0.5f), 3);
    });
}
