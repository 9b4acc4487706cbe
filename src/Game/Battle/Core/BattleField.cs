using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// The land with the units on it, in planes: far land, ground, effects under and behind the units, the units by depth, bullets
/// and drops, effects before them. One unit of the field is 646 lengths of a figure, and the bases stand 1.3 apart.
/// </summary>
public sealed class BattleField : Node
{
    /// <summary>Units of the field for a length of figures and effects.</summary>
    public const float FigureScale = 1 / EffectData.SceneUnit;

    /// <summary>Units of the field for one of the pictures of the land.</summary>
    const float LandScale = 1.3f / 1080;

    /// <summary>The middle of these pictures over the middle of the field.</summary>
    const float LandY = 0.0841f;

    /// <summary>Both layers of the land; either may be missing.</summary>
    public Sprite sprBGBack { get; } = new() { Name = "sprBGBack" };
    public Sprite sprBG { get; } = new() { Name = "sprBG" };

    /// <summary>The name of the land that is shown.</summary>
    public string Place { get; private set; } = "";

    /// <summary>Shows another land and gives the last one back; "" shows none.</summary>
    public void ShowPlace(string name)
    {
        var store = DataMgr.Instance;
        store.UnloadAssetBG(Place);
        Place = name;
        (sprBG.Image, sprBGBack.Image, Weather.Picture) = name == "" ? default : (store.GetSpriteBG(name), store.GetSpriteBGBack(name), store.GetWeatherBG(name));
    }

    /// <summary>What drifts over the units.</summary>
    public Weather Weather { get; } = new();

    /// <summary>All effects that run here; whoever adds one takes it out again.</summary>
    public List<Effect> Effects { get; } = [];

    /// <summary>Effects that play once and leave by themselves, and those that wait to be played again, by name.</summary>
    readonly List<Effect> passing = [];
    readonly Dictionary<string, Stack<Effect>> resting = [];

    public Node Units { get; } = new ByDepth { Name = "Units" };

    /// <summary>What lies about, behind the units; and what flies, before them.</summary>
    public Node Under { get; } = new() { Name = "Under" };
    public Node Over { get; } = new() { Name = "Over" };

    public BattleField()
    {
        Name = "Battle";
        OnlyByCamera = true;
        Add(new Land(sprBGBack));
        Add(new Land(sprBG));
        Add(new EffectLayer(Effects, EffectPlane.Ground));
        Add(new EffectLayer(Effects, EffectPlane.Back));
        Add(Under);
        Add(Units);
        Add(new Node { Scale = new(LandScale), Children = [Weather] });
        Add(Over);
        Add(new EffectLayer(Effects, EffectPlane.Front));
    }

    /// <summary>Plays a moment, such as a hit, once at a place of the field.</summary>
    public void Play(StoreArt art, string name, Vector3 place, bool isMirrored = false)
    {
        if (!resting.TryGetValue(name, out var stack))
            resting[name] = stack = [];
        if ((stack.Count > 0 ? stack.Pop() : art.Effect(EffectBook.Moments, name)) is not { } effect)
            return;
        (effect.Time, effect.Scale, effect.IsMirrored) = (0, FigureScale, isMirrored);
        effect.Root = effect.Start = effect.End = new(place.X, -place.Y);
        Effects.Add(effect);
        passing.Add(effect);
    }

    protected override void OnMotion()
    {
        for (var i = passing.Count - 1; i >= 0; i--)
            if ((passing[i].Time += Clock.Step) >= passing[i].Data.Seconds)
            {
                resting[passing[i].Data.Name].Push(passing[i]);
                Effects.Remove(passing[i]);
                passing.RemoveAt(i);
            }
        if (Effects.Count > 0)
            Redraw();
    }

    /// <summary>The land goes on to both sides, mirrored at each seam, so that the waves of a boss challenge never leave it.</summary>
    sealed class Land : Node
    {
        public Land(Sprite picture)
        {
            (Scale, Y) = (new(LandScale), LandY);
            Add(picture);
        }

        protected override void DrawChildren(SKCanvas canvas, float alpha)
        {
            var seen = canvas.LocalClipBounds;
            var width = Children[0].Width;
            if (width == 0)
                return;
            for (var at = (int)MathF.Round(seen.Left / width); at * width - width / 2 < seen.Right; at++)
            {
                canvas.Save();
                canvas.Translate(at * width, 0);
                canvas.Scale((at & 1) == 0 ? 1 : -1, 1);
                base.DrawChildren(canvas, alpha);
                canvas.Restore();
            }
        }
    }

    /// <summary>Whoever stands lower stands nearer and is drawn later.</summary>
    sealed class ByDepth : Node
    {
        readonly List<CharFSM> order = [];

        protected override void DrawChildren(SKCanvas canvas, float alpha)
        {
            order.Clear();
            for (var i = 0; i < Children.Count; i++) // unlike foreach, it leaves nothing to collect after each frame
                if (Children[i] is CharFSM { Active: true } unit)
                    order.Add(unit);
            order.Sort(static (a, b) => b.Z != a.Z ? b.Z.CompareTo(a.Z) : string.CompareOrdinal(a.Name, b.Name));
            foreach (var unit in order)
                canvas.DrawOval(unit.X + unit.Aside, -unit.Y, unit.Shadow, unit.Shadow * 0.24f, Ink.Paint(Tone.Ink.Fade(0.26f * alpha)));
            foreach (var unit in order)
                DrawChild(unit, canvas, alpha);
        }
    }

    sealed class EffectLayer(List<Effect> effects, EffectPlane plane) : Node
    {
        protected override void Draw(SKCanvas canvas, float alpha) => Effect.Draw(canvas, effects, plane);
    }
}
