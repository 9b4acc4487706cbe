using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A hero as large as life, or as a picture where the large figures aren't downloaded. Whoever is asked for is read beside the game, and
/// appears when he is there.
/// </summary>
public sealed class HeroFigure : Node
{
    readonly Actor hero = new() { GameTime = false };
    readonly Sprite still = new();

    /// <summary>Who is to be seen, and whose bundles are taken until then.</summary>
    string wanted = "", shown = "";
    bool isStill;

    public HeroFigure() => Children = [hero, still];

    public bool IsGrey { set => (hero.Wash, still.Color) = value ? (Tone.Midnight.Fade(0.6f), Tone.Rail) : (default, Tone.White); }

    /// <summary>Gets the name of whoever has appeared.</summary>
    public Action<string>? Appeared { get; init; }

    /// <summary>Who was asked for last is there.</summary>
    public bool IsReady => shown == wanted;

    /// <summary>From the feet to the top of the head; 0 for a picture.</summary>
    public float Tall => hero.Figure?["idle"]?.Height ?? 0;

    /// <param name="path">Nobody when it is empty.</param>
    public void Show(string path)
    {
        wanted = path;
        DataMgr.Instance.ExpectInfo(path);
        Renew();
    }

    /// <param name="feet">How high the feet stand. A picture stays in the middle.</param>
    public void Stand(float size, float feet) => (hero.Scale, hero.Y) = (new Vector2(size), feet);

    protected override void OnFrame() => Renew();

    void Renew()
    {
        if (!IsReady && !DataMgr.Instance.IsInfoExpected(wanted))
            Take(wanted);
    }

    void Take(string path)
    {
        var store = DataMgr.Instance;
        Return();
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

    void Return()
    {
        if (shown == "")
            return;
        if (isStill)
            DataMgr.Instance.UnloadAssetIllust(shown);
        else
            DataMgr.Instance.UnloadAssetInfo(shown, true);
        shown = "";
    }

    protected override void OnRemoved() => Return();
}
