using Content.Art.Sheets;
using Engine;
using Game;
using SkiaSharp;

namespace Desktop;

/// <summary>Pictures for people who review a change.</summary>
static class Pictures
{
    static IEnumerable<IEnumerable<Shot>> Areas =>
    [
        WidgetShots.All,
        BattlePictures.All,
        StagePictures.All,
        SkillPictures.All,
        PlayerSkillShots.All,
        CoverShots.All,
        DialogShots.All,
        MainMgr.Shots,
        ScreenShots.All,
        SettingsShots.All,
        PopupShots.All,
        ArtTool.Shots,
        [new("opening", () => new LanternRoad { Count = 5 })],
        [new("advertisement", () => new Sprite { Width = World.Width, Height = World.Height, Art = (canvas, _) => new AdScreen(_ => { }).Draw(canvas, 2) })],
    ];

    /// <summary>All registered screens, widgets and figures, without a window.</summary>
    public static int Draw(string[] said)
    {
        Craft.InstallAll();
        foreach (var shots in Areas)
            Gallery.Add(shots);
        var files = Gallery.Draw(said.ElementAtOrDefault(0) ?? "out/gallery", said.ElementAtOrDefault(1) ?? "");
        Console.WriteLine($"{files.Count} pictures");
        return files.Count > 0 ? 0 : 1;
    }

    /// <summary>Keeps what a window shows as a PNG file.</summary>
    public static void Keep(GameWindow window, string file)
    {
        using var picture = window.Photo();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        SafeFile.Write(file, data.ToArray());
        Console.WriteLine($"{Path.GetFileName(file)}: {picture.Width} x {picture.Height}");
    }
}
