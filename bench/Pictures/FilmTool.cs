using Desktop;
using Engine;
using Game;
using SkiaSharp;

namespace Bench;

/// <summary>
/// Draws a series of frames of anything that moves: a picture of the gallery, a moment, a summon or a change of screens. Arguments: "film FOLDER
/// NAME SECONDS PERSECOND [X Y WIDTH HEIGHT]", where the last four select a part of the screen.
/// </summary>
static class FilmTool
{
    /// <summary>Changes between screens. Each is filmed from its first frame.</summary>
    static readonly Dictionary<string, Action<GameUIMgr>> Changes = new()
    {
        ["to heroes"] = screen => screen.GoToChar(),
        ["to shop"] = screen => Then(screen.GoToChar, screen.GoToShopItem),
        ["to errands"] = screen => Then(screen.GoToChar, screen.GoToQuest),
        ["to home"] = screen => Then(screen.GoToChar, screen.GoToIndex),
        ["popup opens"] = screen => Then(screen.GoToChar, screen.OpenPopupSpd),
        ["popup closes"] = screen => Then(screen.GoToChar, screen.OpenPopupSpd, screen.ClosePopupSpdGold),
    };

    static void Then(params Action[] steps)
    {
        foreach (var step in steps)
        {
            World.RunFrames(20);
            step();
        }
    }

    static void Open(Action<GameUIMgr> open)
    {
        ScreenShots.Shot("film", 5, _ => { }).Make();
        open(GameUIMgr.curMgr!);
    }

    static void Begin(string name)
    {
        if (Changes.TryGetValue(name, out var change))
            Open(change);
        else if (MomentShots.Films.FirstOrDefault(film => film.Name == name) is { Play: { } play })
            Open(play);
        else if (SummonShots.Played.FirstOrDefault(film => film.Name == name) is { Open: { } open })
        {
            SummonShots.Ready(out var screen);
            World.RunFrames(30);
            open(screen);
        }
        else
        {
            var shot = Gallery.Find(name).First();
            (World.Root.Width, World.Root.Height) = (shot.Width, shot.Height);
            World.Root.Add(shot.Make());
        }
    }

    public static int Make(string[] said)
    {
        if (said.Length is not (4 or 8))
        {
            string[] films = [.. Changes.Keys, .. MomentShots.Films.Select(film => film.Name), .. SummonShots.Played.Select(film => film.Name)];
            Console.WriteLine($"film FOLDER NAME SECONDS PERSECOND [X Y WIDTH HEIGHT]; a picture's name, or one of: {string.Join(", ", films)}");
            return 1;
        }
        Log.Sink = (kind, text) => { if (kind == "ERROR") Console.Error.WriteLine(text); };
        LocalContent.InstallAll(isMade: true);
        Downloads.OpensAtOnce = true;
        Pictures.Speak("EN");
        Pictures.Register();
        var (folder, frames, every) = (Directory.CreateDirectory(said[0]).FullName, float.Parse(said[2]) * World.FrameRate, World.FrameRate / int.Parse(said[3]));
        var part = said.Length < 8
            ? new SKRectI(0, 0, World.Width, World.Height)
            : SKRectI.Create(int.Parse(said[4]), int.Parse(said[5]), int.Parse(said[6]), int.Parse(said[7]));
        World.Reset();
        (World.Root.Width, World.Root.Height) = (World.Width, World.Height);
        Begin(said[1]);
        using var surface = SKSurface.Create(new SKImageInfo(World.Width, World.Height));
        for (var frame = 0; frame < frames; frame++)
        {
            World.Frame();
            if (frame % every == 0)
            {
                World.Draw(surface.Canvas, World.Width, World.Height);
                using var image = surface.Snapshot(part);
                using var data = image.Encode(SKEncodedImageFormat.Jpeg, 92);
                File.WriteAllBytes(Path.Combine(folder, $"{frame:0000}.jpg"), data.ToArray());
            }
            World.EndFrame();
            BackgroundJob.Finish();
        }
        return 0;
    }
}
