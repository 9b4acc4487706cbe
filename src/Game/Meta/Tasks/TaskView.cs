using Engine;

namespace Game;

/// <summary>A task as a list shows it: how far it has come, and what it brings.</summary>
/// <param name="Entry">Its place in the table of its kind.</param>
/// <param name="State">One of the states of a reward, such as <see cref="Global.IHAVE_GET"/>.</param>
/// <param name="Part">How much of it is done, and the same as a text.</param>
/// <param name="Take">Takes the reward.</param>
/// <param name="Go">Leads to where it is done; null where there is no such place.</param>
public sealed record TaskView(
    int Entry, int State, string Icon, string Name, string Text, (float Share, string Text) Part, IReadOnlyList<GoodsGet> Rewards, Action Take, Action? Go = null) : IRow
{
    /// <summary>Its place in the list.</summary>
    public int Index { get; set; }

    /// <summary>More than the target isn't told.</summary>
    public static (float Share, string Text) PartOf(long done, long target) => (ShareOf(done, target), Numbers.Text($"{Math.Min(done, target):#,0} / {target:#,0}"));

    public static float ShareOf(BigInteger done, BigInteger target) => done >= target ? 1 : BigInteger.DivideToFloat(done, target);
}
