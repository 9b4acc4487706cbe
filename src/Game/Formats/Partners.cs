using Engine;

namespace Game;

/// <summary>The ten partner slots: a character's <c>ID</c>, -1 for an open slot, any other negative number for a locked one.</summary>
public class sKanoData
{
    public const int Slots = 10, Locked = -2;

    public int[] arSlot = [.. Enumerable.Repeat(Locked, Slots)];
}

/// <summary>The partner slots as they travel.</summary>
public class dKanoData : sKanoData;

/// <summary>A character in the partner chooser.</summary>
public class rKanoCharData(int charIndex, int curStar, string path, int reinStep, bool kano, bool selected) : ListRow
{
    public int CharIndex = charIndex, CurStar = curStar;
    public string Path = path;
    public int ReinStep = reinStep;
    public bool bKano = kano, bSelected = selected;

    public void ChangeInfo(int curstar, int reinstep, bool bkano, bool bselect)
        => (CurStar, ReinStep, bKano, bSelected) = (curstar, reinstep, bkano, bselect);
}

/// <summary>The row of the partner slots in the local database.</summary>
public class KanoData
{
    [Key] public int ID;
    [Required, Default(sKanoData.Locked)] public int Slot0, Slot1, Slot2, Slot3, Slot4, Slot5, Slot6, Slot7, Slot8, Slot9;
}
