using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The picture of the home screen: the hero and the place that the player has chosen. The hero answers a touch.</summary>
public sealed class HomeView : Node
{
    /// <summary>Y position of the hero's feet, just above the lower edge of the screen.</summary>
    const float FeetY = -585;

    /// <summary>The lowest Y position for the top of his head. Small heroes stand higher, or the cards beside them would cover their faces.</summary>
    const float LowestHeadY = 430;

    const float FadeSeconds = 0.2f;

    readonly Sprite place = new();
    readonly Actor character = new() { UsesGameTime = false, Y = FeetY };
    readonly Weather weather = new();
    readonly Node menuBackground;
    readonly Action seen;

    /// <param name="menuBackground">The background of the menus, which isn't drawn while this picture covers it.</param>
    /// <param name="seen">Runs whenever the home screen is shown.</param>
    public HomeView(Node menuBackground, Action seen, Action touch)
    {
        this.menuBackground = menuBackground;
        this.seen = seen;
        Left = Right = Top = Bottom = 0;
        Clips = true;
        Children =
        [
            new Panel { Fill = 0, Clips = true, IsCached = true, Children = [place] }, character, weather, new BottomShade(),
            new Button { Name = "home hero", Top = 140, Width = 400, Height = 680, Hue = null, OnClick = touch },
        ];
    }

    /// <summary>A taller screen shows place and hero larger.</summary>
    protected override void Arrange()
    {
        var scale = Height / Theme.Height;
        var feetY = FeetY;
        if (character.Figure?["idle"] is { } clip)
            feetY = Math.Max(FeetY, LowestHeadY - clip.Height);
        place.Height = Height;
        character.Scale = new(scale);
        character.Y = feetY * scale;
    }

    public Image? Place => place.Image;
    public Image? WeatherPicture => weather.Picture;

    /// <param name="weatherPicture">The picture of what drifts through the air there.</param>
    public void ShowPlace(Image? picture, Image? weatherPicture)
    {
        place.Image = picture;
        weather.Picture = weatherPicture;
    }

    public void ShowHero(Figure? figure)
    {
        character.Figure = figure;
        Arrange();
        Play("idle");
    }

    /// <summary>The clip that the hero plays, such as "idle" or "smile".</summary>
    public string Mood { get; private set; } = "";

    /// <summary>Hides the hero while a story is told on the home screen. Otherwise he would look like a part of it, or be seen twice.</summary>
    public bool IsHeroAway { get; set; }

    protected override void OnMotion()
    {
        var step = Clock.RealStep / FadeSeconds;
        character.Alpha = Math.Clamp(character.Alpha + (IsHeroAway ? -step : step), 0, 1);
    }

    /// <summary>Plays a clip of the hero: "idle" again and again, any other once.</summary>
    public void Play(string mood)
    {
        Mood = mood;
        character.Play(mood, loops: mood == "idle");
    }

    /// <summary>The seconds of a clip; 0 if the hero doesn't have it.</summary>
    public float LengthOf(string mood) => character.Figure?[mood]?.Seconds ?? 0;

    /// <summary>Paints the background of the menus in advance, as the player will open one next.</summary>
    protected override void Draw(SKCanvas canvas, float alpha) => NightSky.Prepare(canvas);

    protected override void OnShown()
    {
        menuBackground.Active = false;
        seen();
    }

    protected override void OnHidden() => menuBackground.Active = true;

    /// <summary>Darkens the lower part of the picture, so that the buttons there stand out.</summary>
    sealed class BottomShade : Node
    {
        public BottomShade() => (Left, Right, Bottom, Height) = (0, 0, 0, 500);

        protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawCached("home evening", Box, border: 0, static (canvas, r, _) =>
            canvas.Fill(r, Paints.Down(r, Palette.Abyss.Fade(0), Palette.Abyss.Fade(0.75f), Palette.Abyss.Fade(0.95f))));
    }
}
