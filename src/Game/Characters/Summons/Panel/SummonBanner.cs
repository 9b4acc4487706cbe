using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The banner of the summon panel: a picture, or the hero of an event in rings of light.</summary>
public sealed class SummonBanner : Node
{
    /// <summary>Height on a screen of the usual shape.</summary>
    const float BannerHeight = 414;

    /// <summary>Position of the hero's face from the upper left corner.</summary>
    const float FaceX = 508, FaceY = 204;

    /// <summary>The same position from the middle of the banner, with Y upwards.</summary>
    const float FaceFromMiddleX = FaceX - Theme.Width / 2, FaceFromMiddleY = BannerHeight / 2 - FaceY;

    const float HeroScale = 0.62f;

    readonly Node scene;
    readonly Sprite picture = new() { Top = 0, Width = Theme.Width };
    readonly Sprite ring = new() { Fill = 0, Art = DrawRings }, hero = new() { Pivot = new(0, 1) };
    readonly Label raisedNote = new() { Left = 36, Top = 40, Key = "char_oftener", Style = TextStyle.Hud, Color = Palette.Gold, MaxWidth = 330 };
    readonly Label name = new() { Left = 34, Top = 72, Height = 56, Style = new(50, Bold: true, Outline: 9), MaxWidth = 296 };
    readonly Sprite stars = new() { Left = 34, Top = 138, Width = 170, Height = 36 };
    readonly Label description = new() { Left = 36, Top = 134, Width = 300, Height = 76, Lines = 3, Align = Align.Left, Style = TextStyle.HudSmall, Color = Palette.Soft };
    readonly Node about;
    readonly Sprite role = new() { Width = 34, Height = 34 };
    readonly Label kind = new() { Style = TextStyle.HudSmall, MaxWidth = 290 },
        area = new() { Left = 36, Top = 182, Style = TextStyle.HudSmall, Color = Palette.Soft, MaxWidth = 330 };
    OpenBundle? bundle;
    string? heroPath;
    int grade;

    public SummonBanner()
    {
        (Left, Right) = (0, 0);
        Clips = true;
        stars.Art = (canvas, r) => canvas.Stars(r.Left, r.MidY, grade, size: 32, align: Align.Left);
        about = new() { Fill = 0, Children = [stars, area, new Row { Left = 34, Top = 216, Gap = 8, Children = [role, kind] }] };
        scene = new()
        {
            Width = Theme.Width,
            Height = BannerHeight,
            Children = [picture, ring, new Sparkles { Face = new(FaceX - 120, FaceY - 100, FaceX + 120, FaceY + 160) }, hero],
        };
        Children =
        [
            scene, new Sprite { Fill = 0, Art = DrawShade },
            new Node
            {
                Width = Theme.Width,
                Top = 0,
                Bottom = 0,
                Children = [raisedNote, name, description, about, new Row { Left = 34, Bottom = 26, Gap = 10, Children = [Rates, Info] }, PreviousEvent, NextEvent],
            },
        ];
    }

    /// <summary>Scales the scene until it fills the banner.</summary>
    protected override void Arrange()
    {
        var scaleX = Width / Theme.Width;
        var scaleY = Height / BannerHeight;
        var scale = MathF.Max(scaleX, scaleY);
        scene.Scale = new(scale);
        // In one direction the scene is scaled by more than the banner, which moves the face too far from the middle. The scene moves back by the difference. In the
        // other direction the difference is 0.
        scene.Position = new(FaceFromMiddleX * (scaleX - scale), FaceFromMiddleY * (scaleY - scale), 0);
    }

    public Button Rates { get; } = new() { Width = 150, Height = 58, Hue = Hue.Slate, Key = "all_rate" };

    public Button Info { get; } = new() { Width = 150, Height = 58, Hue = Hue.Slate, Key = "all_info" };

    public HexButton PreviousEvent { get; } = new() { Right = 84, Bottom = 24, Hue = Hue.Night, Sign = HexButton.Back };
    public HexButton NextEvent { get; } = new() { Right = 16, Bottom = 24, Hue = Hue.Night, Sign = HexButton.Next };

    /// <param name="isRaised">Whether some heroes come more often than usual.</param>
    public void Show(Image? image, string title, string description, bool isRaised)
    {
        picture.Image = image;
        name.Key = title;
        this.description.Key = description;
        ShowParts(null, isRaised);
    }

    public void Show(sCharData character, bool isRaised)
    {
        name.Key = character.Name;
        grade = character.BaseStar;
        role.Picture = Global.arStr_IconPType[character.PType];
        kind.Key = HeroWords.ClassKeyOf(character);
        area.Text = HeroWords.HomeAndVoice(character);
        stars.RedrawArt();
        ShowParts(character.Path, isRaised);
    }

    /// <param name="path">The hero of an event; null to show the picture instead.</param>
    void ShowParts(string? path, bool isRaised)
    {
        picture.Active = description.Active = path == null;
        ring.Active = about.Active = Info.Active = path != null;
        raisedNote.Active = isRaised;
        if (heroPath == path)
            return;
        ReleasePicture();
        heroPath = path;
        LoadPicture();
    }

    /// <summary>Opens the hero's picture in another thread. It stays open only while the banner is shown.</summary>
    void LoadPicture()
    {
        var path = heroPath;
        var file = path == null ? null : HeroPictures.FileOf(path);
        if (file == null || bundle != null || !IsLive)
            return;
        Downloads.OpenInBackground(() => Bundle.Open(file), open =>
        {
            var isWanted = path == heroPath && bundle == null && IsLive;
            if (!isWanted)
            {
                open?.Dispose();
                return;
            }
            bundle = open;
            if (bundle?.Atlas("hero")?["hero"] is { } image)
                PlaceHero(image);
        });
    }

    void PlaceHero(Image image)
    {
        hero.Image = image;
        (hero.Width, hero.Height) = (image.Size.Width * HeroScale, image.Size.Height * HeroScale);
        const float faceTop = 400; // in all pictures the face is in the middle, and so far below the upper edge
        var left = FaceFromMiddleX - image.Size.Width / 2 * HeroScale;
        var top = FaceFromMiddleY + faceTop * HeroScale; // Y goes upwards
        hero.Position = new(left, top, 0);
    }

    void ReleasePicture()
    {
        hero.Image = null;
        bundle?.Dispose();
        bundle = null;
    }

    protected override void OnShown() => LoadPicture();
    protected override void OnHidden() => ReleasePicture();

    static void DrawRings(SKCanvas canvas, SKRect r)
    {
        var color = Palette.C(0x8A63FF);
        var (x, y) = (r.Left + FaceX - 30, r.Top + FaceY + 40);
        canvas.Fill(r, Paints.Spot(x, y, 460, color.Fade(0.85f), color.Fade(0.4f), Palette.Midnight));
        for (var i = 0; i < 12; i++)
        {
            SKPoint middle = new(x, y);
            using var ray = Shapes.Polygon(radius: 0, middle, middle + Shapes.Polar(i * 30 + 4, 700), middle + Shapes.Polar(i * 30 + 13, 700));
            canvas.Fill(ray, Paints.Spot(x, y, 600, SKColors.White.Fade(0.2f), SKColors.White.Fade(0)));
        }
        for (var i = 0; i < 4; i++)
        {
            using var ring = Shapes.Hexagon(0, 0, size: 350 + i * 100, radius: 8).Moved(x, y, turn: i * 30);
            canvas.Line(ring, 3.5f - i * 0.6f, color.Lighter(0.5f).Fade(0.7f - i * 0.13f));
        }
    }

    /// <summary>Darkens the left side, where the text stands, and the lower edge.</summary>
    static void DrawShade(SKCanvas canvas, SKRect r)
    {
        var dusk = Palette.C(0x120E34);
        var left = r with { Right = r.MidX - Theme.Width / 2 + 420 };
        canvas.Fill(left, Paints.Across(left, dusk.Fade(0.85f), dusk.Fade(0.55f), dusk.Fade(0)));
        var foot = r with { Top = r.Bottom - 90 };
        canvas.Fill(foot, Paints.Down(foot, Palette.Midnight.Fade(0), Palette.Midnight.Fade(0.7f)));
    }
}
