using BenchmarkDotNet.Running;
using Engine;
using SkiaSharp;

namespace Bench;

static class Start
{
    /// <summary>Commands whose return value is the exit code of the program.</summary>
    static readonly Dictionary<string, Func<string[], int>> Tools = new()
    {
        ["gallery"] = Pictures.Draw,
        ["film"] = FilmTool.Make,
        ["balance"] = BalanceTool.Run,
        ["texts"] = TextRoom.Run,
        ["month"] = MonthTool.Run,
        ["chaos"] = ChaosTool.Run,
    };

    /// <summary>Measurements that need a whole game or server. All others are classes that BenchmarkDotNet finds by itself.</summary>
    static readonly Dictionary<string, Action<string[]>> Measurements = new()
    {
        ["widgets"] = _ => WidgetSpeed.Run(),
        ["store"] = _ => StoreSpeed.Run(),
        ["server"] = _ => ServerSpeed.Run().GetAwaiter().GetResult(),
        ["resize"] = part => ResizeSpeed.Run(part.ElementAtOrDefault(0) ?? ""),
        ["screen"] = part => ScreenSpeed.Run(part.ElementAtOrDefault(0) ?? ""),
        ["lists"] = _ => ListSpeed.Run(),
        ["memory"] = count => ScreenMemory.Run(CountOf(count, 100)),
        ["reveals"] = part => RevealSpeed.Run(part.ElementAtOrDefault(0) ?? ""),
        ["heroes"] = _ => HeroSpeed.Run(),
        ["mail"] = _ => MailSpeed.Run(),
        ["moments"] = part => MomentSpeed.Run(part.ElementAtOrDefault(0) ?? ""),
        ["hour"] = _ => PlayMemory.Run(),
        ["all"] = WholeGame.Run,
        ["battle"] = _ => BattleSpeed.Run(),
        ["loudness"] = _ => LoudFights.Run(),
        ["room"] = count => FastestRoom.Run(CountOf(count, 100)),
        ["battles"] = count => ManyBattles.Run(CountOf(count, 10_000)),
    };

    /// <summary>Screen size as an argument for a second process that must draw the same.</summary>
    public static string Shape => $"{World.Width}x{World.Height}";

    static int CountOf(string[] args, int usual) => args.Length > 0 ? int.Parse(args[0]) : usual;

    static int Main(string[] args)
    {
        if (args.Length == 0)
        {
            Console.WriteLine($"bench NAME, one of: {string.Join(' ', Tools.Keys.Concat(Measurements.Keys).Order(StringComparer.Ordinal))}; or --filter '*' for the rest. " +
                "A last argument such as 1138x1280 sets the size of the screen");
            return 1;
        }
        SKGraphics.Init(); // the game does this too
        if (args[^1].Split('x') is [var wide, var high] && int.TryParse(wide, out var width) && int.TryParse(high, out var height))
        {
            World.Fit(width, height);
            args = args[..^1];
        }
        if (Tools.TryGetValue(args[0], out var tool))
            return tool(args[1..]);
        if (Measurements.TryGetValue(args[0], out var run))
            run(args[1..]);
        else
            BenchmarkSwitcher.FromAssembly(typeof(Start).Assembly).Run(args);
        return 0;
    }
}
