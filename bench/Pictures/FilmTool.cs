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
        ["to shop"] = screen => RunInTurn(screen.GoToChar, screen.GoToShopItem),
        ["to errands"] = screen => RunInTurn(screen.GoToChar, screen.GoToQuest),
        ["to home"] = screen => RunInTurn(screen.GoToChar, screen.GoToIndex),
        ["popup opens"] = screen => RunInTurn(screen.GoToChar, screen.OpenPopupSpd),
        ["popup closes"] = screen => RunInTurn(screen.GoToChar, screen.OpenPopupSpd, screen.ClosePopupSpdGold),
    };

    /// <summary>Runs the steps one after the other. Each begins when the animation of the one before is over.</summary>
    static void RunInTurn(params Action[] steps)
    {
        foreach (var step in steps)
        {
            World.RunFrames(20);
            step();
        }
    }

    public static int Make(string[] args)
    {
        if (args.Length is not (4 or 8))
        {
            string[] films = [.. Changes.Keys, .. MomentShots.Films.Select(film => film.Name), .. SummonShots.Played.Select(film => film.Name)];
            Console.WriteLine($"film FOLDER NAME SECONDS PERSECOND [X Y WIDTH HEIGHT]; a picture's name, or one of: {string.Join(", ", films)}");
            return 1;
        }
        var folder = Directory.CreateDirectory(args[0]).FullName;
        var name = args[1];
        var seconds = float.Parse(args[2]);
        var picturesPerSecond = int.Parse(args[3]);
        var part = args.Length == 8
            ? SKRectI.Create(int.Parse(args[4]), int.Parse(args[5]), int.Parse(args[6]), int.Parse(args[7]))
            : new SKRectI(0, 0, World.Width, World.Height);
        Log.Sink = (kind, text) => { if (kind == "ERROR") Console.Error.WriteLine(text); };
        LocalContent.InstallAll(isMade: true); // a gallery or a start of the game must have made the content before
        Downloads.OpensAtOnce = true;
        Pictures.SetLanguage("EN");
        Pictures.Register();
        World.Reset();
        (World.Root.Width, World.Root.Height) = (World.Width, World.Height);
        Begin(name);
        using var surface = SKSurface.Create(new SKImageInfo(World.Width, World.Height));
        for (var frame = 0; frame < seconds * World.FrameRate; frame++)
        {
            World.Frame();
            if (frame % (World.FrameRate / picturesPerSecond) == 0)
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

    static void Begin(string name)
    {
        var playMoment = MomentShots.Films.FirstOrDefault(film => film.Name == name).Play;
        var openSummon = SummonShots.Played.FirstOrDefault(film => film.Name == name).Open;
        if (Changes.TryGetValue(name, out var change))
            BeginInGame(change);
        else if (playMoment != null)
            BeginInGame(playMoment);
        else if (openSummon != null)
        {
            var screen = SummonShots.OpenPanel();
            World.RunFrames(World.FrameRate); // a second, in which the panel comes in
            openSummon(screen);
        }
        else
        {
            var shot = Gallery.Find(name).First();
            (World.Root.Width, World.Root.Height) = (shot.Width, shot.Height);
            World.Root.Add(shot.Make());
        }
    }

    static void BeginInGame(Action<GameUIMgr> begin)
    {
        ScreenShots.Shot("film", before: 5, _ => { }).Make();
        begin(GameUIMgr.curMgr!);
    }
}
