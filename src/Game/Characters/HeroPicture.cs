using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The hero in front of his land.</summary>
public sealed class HeroPicture : Node
{
    /// <summary>The height for which the hero's size and position beside the details are given.</summary>
    const float UsualHeight = 560;

    /// <summary>For the heroes of each area, the place of the home screen whose weather they get.</summary>
    static readonly string[] Places = ["volcanic", "school", "cyber", "underground_dungeon2", "east2", "purple_forest_2", "halfanniversary", "darkworld_temple"];

    readonly Backdrop backdrop;
    readonly Backdrop wholeBackdrop = new(height: 0) { Bottom = MenuBar.BarHeight, Active = false }; // its height follows from Top and Bottom
    readonly HeroFigure hero;
    readonly Panel frame = new() { Clips = true, Left = 0, Right = 0, Top = 0 };
    readonly Dusk dusk;
    string place = "", loadedWeather = "";

    /// <param name="height">See <see cref="HeightWithDetails"/>.</param>
    public HeroPicture(float height)
    {
        (Left, Right, Top, Bottom) = (0, 0, 0, 0);
        backdrop = new(height);
        hero = frame.Add(new HeroFigure { Appeared = OnHeroLoaded });
        Children = [backdrop, wholeBackdrop, frame, dusk = new()];
        HeightWithDetails = height;
    }

    public float HeightWithDetails
    {
        get;
        set
        {
            field = value;
            (backdrop.Height, dusk.Top) = (value, value - Dusk.DuskHeight);
            PlaceAll();
        }
    }

    public bool IsGrey { set => hero.IsGrey = value; }

    /// <summary>Whether the hero is shown from head to foot, without details.</summary>
    public bool IsWhole
    {
        set
        {
            wholeBackdrop.Active = value;
            backdrop.Active = !value;
            dusk.Active = !value;
            PlaceAll();
        }
    }

    protected override void OnReshaped() => PlaceAll();

    void PlaceAll()
    {
        frame.Height = wholeBackdrop.Active ? World.Height - MenuBar.BarHeight : HeightWithDetails;
        PlaceHero();
    }

    /// <summary>Places the hero. Beside the details small heroes stand higher, or their names would cover their faces.</summary>
    void PlaceHero()
    {
        if (wholeBackdrop.Active)
        {
            const float feetAboveEdge = 100;
            hero.Stand(size: 1.25f, feet: feetAboveEdge - frame.Height / 2);
            return;
        }
        var zoom = HeightWithDetails / UsualHeight;
        var size = 1.08f * zoom;
        var usualFeet = -492 * zoom; // from the middle of the picture, so they are below its lower edge
        var lowestHead = 180 * zoom;
        var feet = Math.Max(usualFeet, lowestHead - hero.FigureHeight * size);
        hero.Stand(size, feet);
    }

    public void Show(sCharData character)
    {
        place = Places.ElementAtOrDefault(character.Area) ?? "";
        hero.Show(character.Path);
    }

    public void ReleasePictures()
    {
        place = "";
        hero.Show("");
    }

    /// <inheritdoc cref="HeroFigure.IsReady"/>
    public bool IsReady => hero.IsReady;

    void OnHeroLoaded(string path)
    {
        PlaceHero();
        var land = path == "" ? null : DataMgr.Instance.GetCharBgInfo(path) ?? DataMgr.StandInPlace;
        backdrop.Show(land);
        wholeBackdrop.Show(land);
        ShowWeather(place);
    }

    /// <summary>Shows the weather of another place, as the hero's land has none. It is loaded only while the page is shown.</summary>
    void ShowWeather(string name)
    {
        if (name == loadedWeather)
            return;
        backdrop.WeatherPicture = wholeBackdrop.WeatherPicture = DataMgr.Instance.TakeWeatherIndexBG(name);
        DataMgr.Instance.UnloadAssetIndexBG(loadedWeather);
        loadedWeather = name;
    }

    protected override void OnShown() => ShowWeather(hero.IsReady ? place : "");
    protected override void OnHidden() => ShowWeather("");

    /// <summary>Darkens the lower edge, which cuts off the hero's legs.</summary>
    sealed class Dusk : Node
    {
        public const float DuskHeight = 170;

        public Dusk() => (Left, Right, Height) = (0, 0, DuskHeight);

        protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawCached("hero dusk", Box, border: 0, static (canvas, r, _) =>
            canvas.Fill(r, Paints.Down(r, Palette.Midnight.Fade(0), Palette.Midnight.Fade(0.72f), Palette.C(0x141D44))));
    }
}
