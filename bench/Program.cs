using BenchmarkDotNet.Running;
using SkiaSharp;

namespace Bench;

static class Start
{
    /// <summary>Measurements that need a whole game around them; all others are found by themselves.</summary>
    static readonly Dictionary<string, Func<string[], int>> Tools = new()
    {
        ["gallery"] = Pictures.Draw,
        ["balance"] = BalanceTool.Run,
        ["texts"] = TextRoom.Run,
        ["month"] = MonthTool.Run,
        ["chaos"] = ChaosTool.Run,
    };

    static readonly Dictionary<string, Action<string[]>> Own = new()
    {
        ["widgets"] = _ => WidgetSpeed.Run(),
        ["store"] = _ => StoreSpeed.Run(),
        ["server"] = _ => ServerSpeed.Run().GetAwaiter().GetResult(),
        ["screen"] = part => ScreenSpeed.Run(part.ElementAtOrDefault(0) ?? ""),
        ["lists"] = _ => ListSpeed.Run(),
        ["memory"] = count => ScreenMemory.Run(int.Parse(count[0])),
        ["reveals"] = part => RevealSpeed.Run(part.ElementAtOrDefault(0) ?? ""),
        ["heroes"] = _ => HeroSpeed.Run(),
        ["mail"] = _ => MailSpeed.Run(),
        ["moments"] = part => MomentSpeed.Run(part.ElementAtOrDefault(0) ?? ""),
        ["hour"] = _ => PlayMemory.Run(),
        ["all"] = WholeGame.Run,
        ["battle"] = _ => BattleSpeed.Run(),
        ["loudness"] = _ => LoudFights.Run(),
        ["room"] = count => FastestRoom.Run(int.Parse(count[0])),
        ["battles"] = count => ManyBattles.Run(int.Parse(count[0])),
    };

    static int Main(string[] args)
    {
        SKGraphics.Init(); // as the game does
        if (args.Length > 0 && Tools.TryGetValue(args[0], out var tool))
            return tool(args[1..]);
        if (args.Length > 0 && Own.TryGetValue(args[0], out var run))
            run(args[1..]);
        else
            BenchmarkSwitcher.FromAssembly(typeof(Start).Assembly).Run(args);
        return 0;
    }
}
