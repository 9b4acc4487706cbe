using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// The scene of the battle in layers, from back to front: far background, ground, effects under and behind the units, the units by depth,
/// weather, bullets and drops, effects before the units. One field unit is 646 units of figures and effects, and the bases stand 1.3 apart.
/// </summary>
public sealed class BattleField : Node
{
    /// <summary>Field units for one unit of figures and effects.</summary>
    public const float FigureScale = 1 / EffectData.FieldUnit;

    /// <summary>Field units for one unit of the background pictures, which have 1080 units between the bases.</summary>
    const float BackgroundScale = 1.3f / 1080;

    /// <summary>How far the middle of the background pictures lies above the middle of the field.</summary>
    const float BackgroundY = 0.0841f;

    public Sprite sprBGBack { get; } = new() { Name = "sprBGBack" };

    /// <summary>The picture of the ground, if there is one.</summary>
    public Sprite sprBG { get; } = new() { Name = "sprBG" };

    public string BackgroundName { get; private set; } = "";

    /// <summary>Shows another background and releases the pictures of the last one. "" shows none.</summary>
    public void ShowBackground(string name)
    {
        var store = DataMgr.Instance;
        store.UnloadAssetBG(BackgroundName);
        BackgroundName = name;
        var isShown = name != "";
        sprBG.Image = isShown ? store.GetSpriteBG(name) : null; // loads the file that has all three pictures
        sprBGBack.Image = isShown ? store.GetSpriteBGBack(name) : null;
        Weather.Picture = isShown ? store.GetWeatherBG(name) : null;
    }

    public Weather Weather { get; } = new();

    /// <summary>All effects that are drawn here. The caller that adds one also removes it.</summary>
    public List<Effect> Effects { get; } = [];

    /// <summary>Effects that <see cref="Play"/> has started. They are removed at their end.</summary>
    readonly List<Effect> playing = [];

    /// <summary>Finished effects by name, to be played again.</summary>
    readonly Dictionary<string, Stack<Effect>> finished = [];

    public Node Units { get; } = new ByDepth { Name = "Units" };

    /// <summary>Objects behind the units, such as coins on the ground.</summary>
    public Node Under { get; } = new() { Name = "Under" };

    /// <summary>Objects in front of the units, such as bullets.</summary>
    public Node Over { get; } = new() { Name = "Over" };

    public BattleField()
    {
        Name = "Battle";
        OnlyByCamera = true;
        Add(new Background(sprBGBack));
        Add(new Background(sprBG));
        Add(new EffectLayer(Effects, EffectPlane.Ground));
        Add(new EffectLayer(Effects, EffectPlane.Back));
        Add(Under);
        Add(Units);
        Add(new Node { Scale = new(BackgroundScale), Children = [Weather] });
        Add(Over);
        Add(new EffectLayer(Effects, EffectPlane.Front));
    }

    /// <summary>Plays a short effect once at a place of the field, such as that of a hit.</summary>
    public void Play(BattleAssets art, string name, Vector3 place, bool isMirrored = false)
    {
        if (!finished.TryGetValue(name, out var stack))
        {
            stack = [];
            finished[name] = stack;
        }
        var effect = stack.Count > 0 ? stack.Pop() : art.TakeEffect(EffectBook.Moments, name);
        if (effect == null)
            return;
        effect.Time = 0;
        effect.Scale = FigureScale;
        effect.IsMirrored = isMirrored;
        effect.Root = effect.Start = effect.End = new(place.X, -place.Y);
        Effects.Add(effect);
        playing.Add(effect);
    }

    protected override void OnMotion()
    {
        for (var i = playing.Count - 1; i >= 0; i--)
        {
            var effect = playing[i];
            effect.Time += Clock.Step;
            if (effect.Time < effect.Data.Seconds)
                continue;
            finished[effect.Data.Name].Push(effect);
            Effects.Remove(effect);
            playing.RemoveAt(i);
        }
        if (Effects.Count > 0)
            Redraw();
    }

    /// <summary>Repeats a background picture to both sides, every second one mirrored: the waves of a boss challenge move on beyond the first one.</summary>
    sealed class Background : Node
    {
        public Background(Sprite picture)
        {
            Scale = new(BackgroundScale);
            Y = BackgroundY;
            Add(picture);
        }

        protected override void DrawChildren(SKCanvas canvas, float alpha)
        {
            var visible = canvas.LocalClipBounds;
            var width = Children[0].Width;
            if (width == 0)
                return;
            // The middle of copy 0 is at X = 0, that of copy 1 at the width, and so on.
            var firstVisible = (int)MathF.Round(visible.Left / width);
            for (var copy = firstVisible; copy * width - width / 2 < visible.Right; copy++)
            {
                canvas.Save();
                canvas.Translate(copy * width, 0);
                canvas.Scale(copy % 2 == 0 ? 1 : -1, 1);
                base.DrawChildren(canvas, alpha);
                canvas.Restore();
            }
        }
    }

    /// <summary>Draws the units from back to front: the lower one stands, the nearer it is.</summary>
    sealed class ByDepth : Node
    {
        readonly List<CharFSM> order = [];

        protected override void DrawChildren(SKCanvas canvas, float alpha)
        {
            order.Clear();
            for (var i = 0; i < Children.Count; i++) // foreach would leave an enumerator to collect after each frame
                if (Children[i] is CharFSM { Active: true } unit)
                    order.Add(unit);
            // By name if they stand equally far away, so that two units don't swap in each frame.
            order.Sort(static (a, b) => b.Z != a.Z ? b.Z.CompareTo(a.Z) : string.CompareOrdinal(a.Name, b.Name));
            foreach (var unit in order)
                canvas.DrawOval(unit.X + unit.OffsetX, -unit.Y, unit.ShadowRadius, unit.ShadowRadius * 0.24f, Paints.Paint(Palette.Ink.Fade(0.26f * alpha)));
            foreach (var unit in order)
                DrawChild(unit, canvas, alpha);
        }
    }

    sealed class EffectLayer(List<Effect> effects, EffectPlane plane) : Node
    {
        protected override void Draw(SKCanvas canvas, float alpha) => Effect.Draw(canvas, effects, plane);
    }
}
