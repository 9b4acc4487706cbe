namespace Game;

/// <summary>Collects the slots with the lowest values, in ascending order. Of equal values, the one added first comes first.</summary>
/// <param name="filler">Slot for the places that are left.</param>
readonly struct LowestSlots(int count, int filler = -1)
{
    readonly float[] values = [.. Enumerable.Repeat(float.MaxValue, count)];

    public readonly int[] Slots = [.. Enumerable.Repeat(filler, count)];

    public void Add(int slot, float value)
    {
        var index = Slots.Length;
        while (index > 0 && value < values[index - 1])
            index--;
        if (index == Slots.Length)
            return;
        for (var i = Slots.Length - 1; i > index; i--)
            (Slots[i], values[i]) = (Slots[i - 1], values[i - 1]);
        (Slots[index], values[index]) = (slot, value);
    }
}
