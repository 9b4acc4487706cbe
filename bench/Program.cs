using BenchmarkDotNet.Running;
using Engine;
using SkiaSharp;

namespace Bench;

static class Program
{
    /// <summary>Commands whose return value is the exit code of the program.</summary>
    static readonly Dictionary<string, Func<string[], int>> Tools = new()
    {
        ["gallery"] = Pictures.Draw,
        ["film"] = FilmTool.Make,
        ["balance"] = BalanceTool.Run,
        ["texts"] = TextFitCheck.Run,
        ["opengl"] = OpenGlCheck.Run,
        ["month"] = MonthTool.Run,
        ["chaos"] = ChaosTool.Run,
    };

    /// <summary>
    /// Measurements that need a whole game or server, with the arguments after their name. All others are classes that BenchmarkDotNet finds by itself.
    /// </summary>
    static readonly Dictionary<string, Action<string[]>> Measurements = new()
    {
        ["widgets"] = _ => WidgetSpeed.Run(),
        ["store"] = _ => StoreSpeed.Run(),
        ["server"] = _ => ServerSpeed.Run().GetAwaiter().GetResult(),
        ["resize"] = args => ResizeSpeed.Run(PartOfNames(args)),
        ["screen"] = args => ScreenSpeed.Run(PartOfNames(args)),
        ["lists"] = _ => ListSpeed.Run(),
        ["memory"] = args => ScreenMemory.Run(CountOf(args, usual: 100)),
        ["reveals"] = args => RevealSpeed.Run(PartOfNames(args)),
        ["heroes"] = _ => HeroSpeed.Run(),
        ["mail"] = _ => MailSpeed.Run(),
        ["moments"] = args => MomentSpeed.Run(PartOfNames(args)),
        ["hour"] = _ => PlayMemory.Run(),
        ["all"] = WholeGame.Run,
        ["battle"] = _ => BattleSpeed.Run(),
        ["loudness"] = _ => LoudFights.Run(),
        ["room"] = args => FastestRoom.Run(CountOf(args, usual: 100)),
        ["battles"] = args => ManyBattles.Run(CountOf(args, usual: 10_000)),
    };

    /// <summary>The size of the screen as an argument for a second process, which must have the same.</summary>
    public static string SizeArgument => $"{World.Width}x{World.Height}";

    /// <summary>Returns the argument that selects what is measured: a part of its name. Without one, everything is.</summary>
    static string PartOfNames(string[] args) => args.ElementAtOrDefault(0) ?? "";

    static int CountOf(string[] args, int usual) => args.Length > 0 ? int.Parse(args[0]) : usual;

    static int Main(string[] args)
    {
        if (args.Length == 0)
        {
            var names = Tools.Keys.Concat(Measurements.Keys).Order(StringComparer.Ordinal);
            Console.WriteLine($"bench NAME, one of: {string.Join(' ', names)}; or --filter '*' for the rest. " +
                "A last argument such as 1138x1280 sets the size of the screen");
            return 1;
        }
        SKGraphics.Init(); // the game does this too
        var sides = args[^1].Split('x');
        if (sides.Length == 2 && int.TryParse(sides[0], out var width) && int.TryParse(sides[1], out var height))
        {
            World.Fit(width, height);
            args = args[..^1];
        }
        if (Tools.TryGetValue(args[0], out var tool))
            return tool(args[1..]);
        if (Measurements.TryGetValue(args[0], out var measure))
            measure(args[1..]);
        else
            BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
        return 0;
    }
}
