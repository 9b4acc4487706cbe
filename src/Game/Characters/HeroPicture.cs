using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The hero at home: alive, or as a picture where the large figures aren't downloaded.</summary>
public sealed class HeroPicture : Node
{
    readonly float head;
    readonly Land land, wide = new(World.Height - MenuBar.High) { Active = false };
    readonly Actor hero = new() { GameTime = false };
    readonly Sprite still = new();
    readonly Panel frame = new() { Clips = true, Left = 0, Right = 0, Top = 0 };
    readonly Dusk dusk;

    /// <summary>Who is to be seen, and whose bundles are taken until then.</summary>
    string wanted = "", shown = "";
    bool isStill;

    /// <param name="head">How much is seen beside the details.</param>
    public HeroPicture(float head)
    {
        (this.head, Left, Right, Top, Bottom) = (head, 0, 0, 0, 0);
        land = new(head);
        frame.Add(hero);
        frame.Add(still);
        Children = [land, wide, frame, dusk = new() { Top = head - 170 }];
        IsWhole = false;
    }

    public bool IsGrey { set => (hero.Wash, still.Color) = value ? (Tone.Midnight.Fade(0.6f), Tone.Rail) : (default, Tone.White); }

    /// <summary>From head to foot.</summary>
    public bool IsWhole
    {
        set
        {
            (wide.Active, land.Active, dusk.Active) = (value, !value, !value);
            frame.Height = value ? wide.Height : head;
            (hero.Scale, hero.Y) = value ? (new Vector2(1.25f), 100 - frame.Height / 2) : (new(1.08f), -492f);
        }
    }

    /// <summary>A large figure is read beside the game, and appears when it is there.</summary>
    public void Show(string path)
    {
        wanted = path;
        DataMgr.Instance.ExpectInfo(path);
        Renew();
    }

    /// <summary>Who was asked for last is there.</summary>
    public bool IsReady => shown == wanted;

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
        hero.Figure = store.GetSkDataInfo(path);
        isStill = hero.Figure == null;
        still.Image = isStill ? store.GetSpriteCharIllust(path) : null;
        (hero.Active, still.Active) = (!isStill, isStill);
        if (!isStill)
            hero.Play("idle");
        land.Show(store.GetCharBgInfo(path));
        wide.Show(store.GetCharBgInfo(path));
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

    /// <summary>The feet stand in it.</summary>
    sealed class Dusk : Node
    {
        public Dusk() => (Left, Right, Height) = (0, 0, 170);

        protected override void Draw(SKCanvas canvas, float alpha) => canvas.Keep("hero dusk", Box, 0, static (canvas, r, _) =>
            canvas.Fill(r, Ink.Down(r, Tone.Midnight.Fade(0), Tone.Midnight.Fade(0.72f), Tone.C(0x141D44))));
    }
}
