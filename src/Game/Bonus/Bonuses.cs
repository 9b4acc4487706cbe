namespace Game;

/// <summary>
/// A sum of bonuses. An insert returns the index of the entry as a handle, with which the source changes the entry later. Entries are never
/// removed, so handles stay valid. Keep the single precision and the order of the additions: both decide the results of battles.
/// </summary>
/// <param name="start">Start of the sum: 1 makes it a factor.</param>
/// <param name="keepsRunningSum">A change subtracts the old entry and adds the new one, instead of adding up all entries again.</param>
/// <param name="changed">Called after each change; for an insert, before its handle is returned.</param>
sealed class Bonuses(float start = 0, bool keepsRunningSum = false, Action? changed = null)
{
    /// <summary>Added to totals, so that a rounding error can't lower a result by 1 when it is truncated.</summary>
    public const float RoundingMargin = 0.00001f;

    readonly List<float> entries = [];
    readonly float start = start;

    public float Total { get; private set; } = start;

    /// <summary>An entry as a whole number, such as a number of stages, which comes as 0.03 for 3. Halves are rounded to the even number.</summary>
    public static int TimesHundred(float fraction) => (int)MathF.Round(fraction * 100);

    /// <summary>A chance in thousandths. Entries of chances come tenfold: 0.5 for 5 %, which is 50 thousandths.</summary>
    public static int TenfoldToThousandths(float tenfoldChance) => TimesHundred(tenfoldChance);

    public static float FromThousandths(float chance) => chance / 1000;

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
        if (keepsRunningSum)
            Total = Total - old + bonus;
        else
            Recalculate();
        changed?.Invoke();
    }

    /// <summary>Adds up all entries again. This removes the rounding errors of a running sum.</summary>
    public void Recalculate()
    {
        Total = start;
        foreach (float entry in entries)
            Total += entry;
    }
}
