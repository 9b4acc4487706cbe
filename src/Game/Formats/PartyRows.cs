namespace Game;

/// <summary>A character in the list from which a party is chosen. Lists sort by ascending <see cref="SortOrder"/>: its highest digits matter most.</summary>
public abstract class PartyRow(
    int charIndex, string name, int atype, int ptype, string path, int curStar, int baseStar, int reinStep, bool battle) : ListRow
{
    public int CharIndex = charIndex;
    public string Name = name;
    public int iAType = atype, iPType = ptype;
    public string Path = path;
    public int CurStar = curStar, BaseStar = baseStar, ReinStep = reinStep;
    /// <summary>True while the row's menu is open.</summary>
    public bool bMenu;
    /// <summary>True when the character is in the party.</summary>
    public bool bBattle = battle;

    public abstract long SortOrder { get; }

    public virtual bool CanFight => true;

    public long CalcSortOrder() => SortOrder;

    public void ChangeInfoRein(int reinstep) => ReinStep = reinstep;
    public void ChangeInfoStar(int curstar) => CurStar = curstar;
    public void ChangeInfoBattle(bool bbattle) => bBattle = bbattle;
    public void OpenCloseMenu(bool bopen) => bMenu = bopen;
}

/// <summary>A character for a dungeon's party, sorted by: in the party, stars, rebirth steps, grade at birth.</summary>
public class rCharPartyData(
    int charIndex, string name, int atype, int ptype, string path, int curStar, int baseStar, int reinStep, bool battle)
    : PartyRow(charIndex, name, atype, ptype, path, curStar, baseStar, reinStep, battle)
{
    // Each value is smaller than the factor in the line above.
    public override long SortOrder
        => (bBattle ? 0 : 1_000_000_000_000_000)
        + (6 - CurStar) * 10_000_000_000
        + (999_999 - ReinStep) * 10_000L
        + (6 - BaseStar) * 1_000
        + CharIndex;
}

/// <summary>A character for the special dungeon's party, sorted by: still able to fight, in the party, stars, grade at birth, rebirth steps.</summary>
public class rSpCharData(
    int charIndex, string name, int atype, int ptype, string path, int curStar, int baseStar, int reinStep, float hp, bool battle, bool retire)
    : PartyRow(charIndex, name, atype, ptype, path, curStar, baseStar, reinStep, battle)
{
    /// <summary>The health left after the last battle.</summary>
    public float fHp = hp;
    /// <summary>True when the character can't fight any more in this run.</summary>
    public bool bRetire = retire;

    public override bool CanFight => !bRetire;

    // Each value is smaller than the factor in the line above.
    public override long SortOrder
        => (bRetire ? 100_000_000_000_000_000 : 0)
        + (bBattle ? 0 : 1_000_000_000_000_000)
        + (6 - CurStar) * 10_000_000_000
        + (6 - BaseStar) * 1_000_000_000L
        + (999_999 - ReinStep) * 1_000L
        + CharIndex;

    public void ChangeInfoRetire(bool bretire, float fhp) => (bRetire, fHp) = (bretire, fhp);
}

/// <summary>A character on the bench. The screen computes its sort key.</summary>
public class rCharData(int charIndex, long sortOrder) : ListRow
{
    public int CharIndex = charIndex;
    public long SortOrder = sortOrder;
}
