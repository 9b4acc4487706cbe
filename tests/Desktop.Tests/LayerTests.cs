using System.Reflection;

namespace Desktop.Tests;

/// <summary>
/// Checks which layer may call which. If two layers call each other, neither can be built or tested alone. "lunavere" is the program itself, from
/// <c>src/Desktop</c>.
/// </summary>
public class LayerTests
{
    [TestCase("Engine", "")]
    [TestCase("Game", "Engine")]
    [TestCase("Content", "Engine Game")]
    [TestCase("Server", "Content Engine Game")]
    [TestCase("lunavere", "Content Engine Game Server")]
    [TestCase("Players", "Content Engine Game Server lunavere")]
    public void A_layer_calls_only_those_below_it(string layer, string below)
    {
        string[] layers = ["Engine", "Game", "Content", "Server", "lunavere", "Players"];
        var called = Assembly.Load(layer).GetReferencedAssemblies().Select(name => name.Name!).Intersect(layers);
        Assert.That(called, Is.SubsetOf(below.Split(' ')));
    }

    [Test]
    public void Only_the_engine_references_SDL3()
    {
        var others = new[] { "Game", "Content", "Server", "lunavere" }.Select(Assembly.Load);
        Assert.That(others.Where(layer => layer.GetReferencedAssemblies().Any(name => name.Name!.StartsWith("SDL3"))), Is.Empty);
    }
}
