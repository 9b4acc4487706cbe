using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The hero in front of his land.</summary>
public sealed class HeroPicture : Node
{
    /// <summary>For the heroes of each area, the place of the home screen whose weather they get.</summary>
    static readonly string[] Places = ["volcanic", "school", "cyber", "underground_dungeon2", "east2", "purple_forest_2", "halfanniversary", "darkworld_temple"];

    readonly Land land, wide = new(0) { Bottom = MenuBar.High, Active = false };
    readonly HeroFigure hero;
    readonly Panel frame = new() { Clips = true, Left = 0, Right = 0, Top = 0 };
    readonly Dusk dusk;
    string place = "", held = "";

    /// <param name="head">See <see cref="Head"/>.</param>
    public HeroPicture(float head)
    {
        (Left, Right, Top, Bottom) = (0, 0, 0, 0);
        land = new(head);
        hero = frame.Add(new HeroFigure { Appeared = Welcome });
        Children = [land, wide, frame, dusk = new()];
        Head = head;
    }

    /// <summary>Height of the picture while the page shows details.</summary>
    public float Head
    {
        get;
        set
        {
            (field, land.Height, dusk.Top) = (value, value, value - 170);
            IsWhole = wide.Active;
        }
    }

    public bool IsGrey { set => hero.IsGrey = value; }

    /// <summary>Whether the hero is shown from head to foot, without details.</summary>
    public bool IsWhole
    {
        set
        {
            (wide.Active, land.Active, dusk.Active) = (value, !value, !value);
            frame.Height = value ? World.Height - MenuBar.High : Head;
            Stand();
        }
    }

    protected override void OnReshaped() => IsWhole = wide.Active;

    /// <summary>Places the hero. Beside the details small heroes stand higher, or their names would cover their faces.</summary>
    void Stand()
    {
        var near = Head / 560;
        var (size, feet, top) = (1.08f * near, -492 * near, 130 * near);
        if (wide.Active)
            hero.Stand(1.25f, 100 - frame.Height / 2);
        else
            hero.Stand(size, Math.Max(feet, top - hero.Tall * size));
    }

    /// <inheritdoc cref="HeroFigure.Show"/>
    public void Show(sCharData who)
    {
        place = Places.ElementAtOrDefault(who.Area) ?? "";
        hero.Show(who.Path);
    }

    /// <summary>Releases the hero's pictures.</summary>
    public void Leave()
    {
        place = "";
        hero.Show("");
    }

    /// <inheritdoc cref="HeroFigure.IsReady"/>
    public bool IsReady => hero.IsReady;

    void Welcome(string path)
    {
        Stand();
        land.Show(DataMgr.Instance.GetCharBgInfo(path));
        wide.Show(DataMgr.Instance.GetCharBgInfo(path));
        Breathe(place);
    }

    /// <summary>Shows the weather of another place, as the hero's land has none. It is loaded only while the page is shown.</summary>
    void Breathe(string name)
    {
        if (name == held)
            return;
        land.Air = wide.Air = DataMgr.Instance.TakeWeatherIndexBG(name);
        DataMgr.Instance.UnloadAssetIndexBG(held);
        held = name;
    }

    protected override void OnShown() => Breathe(hero.IsReady ? place : "");
    protected override void OnHidden() => Breathe("");

    /// <summary>Darkens the lower edge, where the hero's feet are.</summary>
    sealed class Dusk : Node
    {
        public Dusk() => (Left, Right, Height) = (0, 0, 170);

        protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawCached("hero dusk", Box, 0, static (canvas, r, _) =>
            canvas.Fill(r, Paints.Down(r, Palette.Midnight.Fade(0), Palette.Midnight.Fade(0.72f), Palette.C(0x141D44))));
    }
}
