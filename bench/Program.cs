using BenchmarkDotNet.Running;

namespace Bench;

static class Start
{
    static void Main(string[] args) => BenchmarkSwitcher.FromAssembly(typeof(Start).Assembly).Run(args);
}
