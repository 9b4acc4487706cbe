namespace Game;

/// <summary>
/// Bonuses that add up. A source keeps the place of its entry as a handle and changes the entry through it; nothing is ever
/// removed, so a handle stays good. Sums run in single precision and in a fixed order: another order gives other battles.
/// </summary>
/// <param name="start">What the sum begins with: 1 makes it a factor.</param>
/// <param name="running">A change takes the old entry off the sum and adds the new one, in place of a new sum over all.</param>
/// <param name="changed">Called after each change, and before an insert returns its handle.</param>
sealed class Bonuses(float start = 0, bool running = false, Action? changed = null)
{
    readonly List<float> entries = [];
    readonly float start = start;

    public float Total { get; private set; } = start;

    /// <summary>The entry where a quantity counts in levels, or a chance, which comes tenfold, in thousandths. Halves go to the even number.</summary>
    public static int Whole(float fraction) => (int)MathF.Round(fraction * 100);

    public int Insert(float bonus)
    {
        int handle = entries.Count;
        entries.Add(bonus);
        Total += bonus;
        changed?.Invoke();
        return handle;
    }

    public void Alter(int handle, float bonus)
    {
        if (handle < 0 || handle >= entries.Count)
            return;
        float old = entries[handle];
        entries[handle] = bonus;
        if (running)
            Total = Total - old + bonus;
        else
            Sum();
        changed?.Invoke();
    }

    /// <summary>Clears what a running sum has gathered in rounding.</summary>
    public void Sum()
    {
        Total = start;
        foreach (float entry in entries)
            Total += entry;
    }
}
