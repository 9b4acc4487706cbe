/*
 * Lays out a ValueLine alone under the world's root and checks that its first label ends left of
 * its second, even with a long name and number.
 */
using Engine;

namespace Game.Tests.Progress;

public class ValueLineTests
{
    [TearDown]
    public void Reset() => World.Reset();

    [Test]
    public void A_long_number_stands_beside_the_name()
    {
        World.Reset();
        var line = World.Root.Add(new ValueLine("Attack in the Long Night", width: 336, "+1,102.0%"));
        World.Root.LayoutNow();
        var texts = line.Children.Cast<Label>().Select(label => label.GetShownText().Place).ToArray();
        Assert.That(texts[0].Right, Is.LessThan(texts[1].Left));
    }
}
