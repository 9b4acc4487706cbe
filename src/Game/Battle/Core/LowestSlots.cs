namespace Game;

/// <summary>Collects the slots with the lowest values, in ascending order. Of equal values, the one added first comes first.</summary>
/// <param name="filler">Slot for the places that are left.</param>
readonly struct LowestSlots(int count, int filler = -1)
{
    readonly float[] values = [.. Enumerable.Repeat(float.MaxValue, count)];

    public readonly int[] Slots = [.. Enumerable.Repeat(filler, count)];

    public void Add(int slot, float value)
    {
        var at = Slots.Length;
        while (at > 0 && value < values[at - 1])
            at--;
        if (at == Slots.Length)
            return;
        for (var i = Slots.Length - 1; i > at; i--)
            (Slots[i], values[i]) = (Slots[i - 1], values[i - 1]);
        (Slots[at], values[at]) = (slot, value);
    }
}
