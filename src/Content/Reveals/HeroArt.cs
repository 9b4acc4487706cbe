using Content.Art;
using Content.Baking;
using Engine;
using Game;
using SkiaSharp;

namespace Content.Reveals;

/// <summary>Draws a summoned hero, lit in the colour of the grade, and the home land behind.</summary>
static class HeroArt
{
    /// <summary>Room for the longest weapon and the highest hat; what stays empty isn't kept.</summary>
    const float Width = 1320, Height = 1420;

    const float FaceY = 480;
    /// <summary>Scale of a grown hero, and height of the face above the feet before it is scaled.</summary>
    const float UsualScale = 3.1f, UsualFaceHeight = 300;

    public static Picture Standing(CharacterRecipe who, RevealLight light)
    {
        var puppet = Build(who);
        var faceHeight = -puppet.Find("Skull", Postures.Of(who)).Y; // above the feet
        var enlargement = Math.Clamp(UsualFaceHeight / faceHeight, 1, 1.2f); // of children, otherwise the name would cover them
        var scale = UsualScale * enlargement;
        return new("hero", Width, Height, canvas =>
        {
            canvas.Translate(Width / 2, FaceY + faceHeight * scale);
            canvas.Scale(scale);
            new FigureLight(Edge: light.Core.Mix(light.Main, 0.35f), Shade: Palette.C(0xC49AC8), Air: light.Core.Mix(SKColors.White, 0.7f), Side: -1)
                .Draw(canvas, puppet, Postures.Of(who), 0.95f);
        })
        { Anchor = new(Width / 2, FaceY + UsualFaceHeight * UsualScale) }; // a grown hero's feet; the same for all heroes, so that their faces are at the same height
    }

    public static void Eyes(SKCanvas canvas, CharacterRecipe who, RevealLight light)
    {
        var r = new SKRect(0, 0, 720, 300);
        canvas.Fill(r, Paints.Across(r, light.Deep, light.Main.Mix(light.Second, 0.5f), light.Deep));
        var puppet = Build(who);
        var pose = Postures.Of(who);
        pose.Mood = Mood.Fierce; // all heroes look determined here, whatever their usual expression
        var skull = puppet.Find("Skull", pose);
        canvas.At(344, 84, 6.7f, () =>
        {
            canvas.Translate(-skull.X, -skull.Y);
            puppet.Draw(canvas, pose, detailed: true, line: 0.95f);
        });
        canvas.Fill(r, Paints.Down(r, light.Deep.Fade(0.55f), light.Deep.Fade(0), light.Deep.Fade(0), light.Deep.Fade(0.45f)));
    }

    /// <summary>The home land at sunrise, which fills the screen behind the highest grade.</summary>
    public static void LandAtSunrise(SKCanvas canvas, CharacterRecipe who, RevealLight light)
    {
        var area = new SKRect(0, 0, 720, 1280);
        FieldArt.DrawView(canvas, area, new(who.Home, Hour.Dusk), scale: 1.5f, x: 400, y: 20, blur: 3.5f);
        // The tint turns the evening of every land into the same sunrise. Without it pale lands would look dull.
        canvas.Fill(area, Paints.Down(new(0, 0, 720, 1100), Palette.C(0x8A4FB8), Palette.C(0xF07F8C), Palette.C(0xFFC97A), Palette.C(0xE8898E)), SKBlendMode.Multiply);
        canvas.Fill(area, Paints.Spot(360, 420, 620, light.Core.Fade(0.75f), light.Main.Fade(0.3f), light.Main.Fade(0)), SKBlendMode.Screen);
    }

    /// <summary>The home land in warm evening light, seen through a hexagon of glass. The sea around it stays dark and cold.</summary>
    public static void LandInGlass(SKCanvas canvas, CharacterRecipe who, RevealLight light)
    {
        var area = new SKRect(0, 0, 720, 800);
        using var glass = Shapes.Hexagon(360, 400, 780, 16);
        canvas.Inside(glass, () =>
        {
            FieldArt.DrawView(canvas, area, new(who.Home, Hour.Dusk), scale: 1.3f, x: 400, y: 130, blur: 2.5f);
            canvas.Fill(area, Paints.Down(area, Palette.C(0xA878E0), Palette.C(0xFF9FA0), Palette.C(0xFFCB8C), Palette.C(0xE08AA0)), SKBlendMode.Multiply);
            canvas.Fill(area, Paints.Spot(360, 330, 480, Palette.C(0xFFE9B8).Fade(0.6f), Palette.C(0xFFB27A).Fade(0.25f), Palette.Amber.Fade(0)), SKBlendMode.Screen);
            canvas.Line(glass, 60, light.Deep.Fade(0.25f));
            canvas.Line(glass, 26, light.Deep.Fade(0.3f));
        });
    }

    static Puppet Build(CharacterRecipe who) => CharacterArt.Build(who, Proportions.Portrait(who.Build), isLarge: true);
}
