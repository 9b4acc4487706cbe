using BenchmarkDotNet.Running;

namespace Bench;

static class Start
{
    static void Main(string[] args)
    {
        if (args is ["widgets"])
            WidgetSpeed.Run();
        else if (args is ["server"])
            ServerSpeed.Run().GetAwaiter().GetResult();
        else if (args is ["battle"])
            BattleSpeed.Run();
        else if (args is ["battles", var count])
            ManyBattles.Run(int.Parse(count));
        else
            BenchmarkSwitcher.FromAssembly(typeof(Start).Assembly).Run(args);
    }
}
