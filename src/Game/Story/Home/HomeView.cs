using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Somebody who waits at home, in a place that the player has chosen. Who is touched answers.</summary>
public sealed class HomeView : Node
{
    /// <summary>From its figure's feet to the foot of the screen there is nothing to be seen.</summary>
    const float Feet = -585;

    readonly Sprite place = new();
    readonly Actor character = new() { GameTime = false, Y = Feet };
    readonly Weather air = new();
    readonly Node ground;
    readonly Action seen;

    /// <param name="ground">Lies below and is covered whole, so that it needn't be drawn.</param>
    /// <param name="seen">The player comes home.</param>
    public HomeView(Node ground, Action seen, Action touch)
    {
        (this.ground, this.seen) = (ground, seen);
        Left = Right = Top = Bottom = 0;
        Clips = true;
        Children =
        [
            new Panel { Fill = 0, Clips = true, Kept = true, Children = [place] }, character, air, new Evening(),
            new Button { Name = "home hero", Top = 140, Width = 400, Height = 680, Hue = null, OnClick = touch },
        ];
    }

    /// <summary>On a taller screen all of it comes nearer.</summary>
    protected override void Arrange()
    {
        var near = Height / Theme.Height;
        (place.Height, character.Scale, character.Y) = (Height, new(near), Feet * near);
    }

    public Image? Place => place.Image;
    public Image? Air => air.Picture;

    /// <param name="weather">What drifts through its air.</param>
    public void Show(Image? picture, Image? weather) => (place.Image, air.Picture) = (picture, weather);

    public void Show(Figure? figure)
    {
        character.Figure = figure;
        Play("idle");
    }

    /// <summary>How the hero looks and moves.</summary>
    public string Mood { get; private set; } = "";

    /// <summary>Somebody speaks at home: the hero gives way, or Velda would stand in front of herself.</summary>
    public bool IsHeroAway { get; set; }

    protected override void OnMotion() => character.Alpha = Math.Clamp(character.Alpha + (IsHeroAway ? -1 : 1) * Clock.RealStep / 0.2f, 0, 1);

    /// <summary>Everything but "idle" once.</summary>
    public void Play(string mood) => character.Play(Mood = mood, loops: mood == "idle");

    /// <summary>Seconds; 0 for what the hero can't do.</summary>
    public float LengthOf(string mood) => character.Figure?[mood]?.Seconds ?? 0;

    /// <summary>Whoever is at home opens a menu next.</summary>
    protected override void Draw(SKCanvas canvas, float alpha) => NightSky.Prepare(canvas);

    protected override void OnShown()
    {
        ground.Active = false;
        seen();
    }

    protected override void OnHidden() => ground.Active = true;

    /// <summary>The buttons below stand out from it.</summary>
    sealed class Evening : Node
    {
        public Evening() => (Left, Right, Bottom, Height) = (0, 0, 0, 500);

        protected override void Draw(SKCanvas canvas, float alpha) => canvas.Keep("home evening", Box, 0, static (canvas, r, _) =>
            canvas.Fill(r, Ink.Down(r, Tone.Abyss.Fade(0), Tone.Abyss.Fade(0.75f), Tone.Abyss.Fade(0.95f))));
    }
}
