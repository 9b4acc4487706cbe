using Engine;

namespace Game;

/// <summary>The ten partner slots. Each holds a partner's <c>ID</c>, <see cref="Open"/>, or <see cref="Locked"/> or any number below it.</summary>
public class sKanoData
{
    public const int SlotCount = 10, Open = -1, Locked = -2;

    public int[] arSlot = [.. Enumerable.Repeat(Locked, SlotCount)];

    public sKanoData() { }

    /// <summary>Slots beyond the given ones stay locked.</summary>
    public sKanoData(int[] slots) => slots.AsSpan(0, Math.Min(slots.Length, SlotCount)).CopyTo(arSlot);

    public sKanoData(KanoData row)
        : this([row.Slot0, row.Slot1, row.Slot2, row.Slot3, row.Slot4, row.Slot5, row.Slot6, row.Slot7, row.Slot8, row.Slot9]) { }

    public KanoData ToKanoData() => new()
    {
        ID = 1,
        Slot0 = arSlot[0],
        Slot1 = arSlot[1],
        Slot2 = arSlot[2],
        Slot3 = arSlot[3],
        Slot4 = arSlot[4],
        Slot5 = arSlot[5],
        Slot6 = arSlot[6],
        Slot7 = arSlot[7],
        Slot8 = arSlot[8],
        Slot9 = arSlot[9],
    };

    public List<int> GetSlotList() => [.. arSlot];
}

/// <summary>The partner slots as requests and replies hold them.</summary>
public class dKanoData : sKanoData
{
    public sKanoData ToSKanoData() => new(arSlot);
}

/// <summary>A character in the list from which partners are chosen.</summary>
public class rKanoCharData(int charIndex, int curStar, string path, int reinStep, bool kano, bool selected) : ListRow
{
    public int CharIndex = charIndex, CurStar = curStar;
    public string Path = path;
    public int ReinStep = reinStep;
    public bool bKano = kano, bSelected = selected;

    public void ChangeInfo(int curstar, int reinstep, bool bkano, bool bselect)
        => (CurStar, ReinStep, bKano, bSelected) = (curstar, reinstep, bkano, bselect);
}

/// <summary>The reply to a change of the partners.</summary>
public class JsonKanoGoodsData
{
    public dKanoData? kanoData;
    public jGoodsData? goods;
}

/// <summary>The row of the partner slots in the local database.</summary>
public class KanoData
{
    [Key] public int ID;
    [Required, Default(sKanoData.Locked)] public int Slot0, Slot1, Slot2, Slot3, Slot4, Slot5, Slot6, Slot7, Slot8, Slot9;
}
