using Engine;

namespace Game;

/// <summary>A task as a row of a list.</summary>
/// <param name="TableIndex">Its index in the table of its kind.</param>
/// <param name="State">State of the reward, such as <see cref="Global.IHAVE_GET"/>.</param>
/// <param name="Take">Claims the reward.</param>
/// <param name="Go">Opens the place where the task is done; null when there is none.</param>
public sealed record TaskView(
    int TableIndex, int State, string Icon, string Name, string Text, (float Share, string Text) Progress, IReadOnlyList<GoodsGet> Rewards, Action Take, Action? Go = null) : IRow
{
    public bool IsClaimable => State == Global.IHAVE_GET;
    public bool IsClaimed => State == Global.IHAVE_HAVE;

    /// <summary>The row's index in the list.</summary>
    public int Index { get; set; }

    /// <summary>The progress as a fraction and as a text, both limited to the target.</summary>
    public static (float Share, string Text) ProgressOf(long done, long target)
        => (ShareOf(done, target), Numbers.Text($"{Math.Min(done, target):#,0} / {target:#,0}"));

    public static float ShareOf(BigInteger done, BigInteger target) => done >= target ? 1 : BigInteger.DivideToFloat(done, target);
}
