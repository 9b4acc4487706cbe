namespace Game;

/// <summary>A picture that the player can show beside the name, or a class.</summary>
public class dPlayerIconData
{
    public int ID;
    public string Path = "", Name = "";
    /// <summary><c>SubCondType</c> is 1 for a picture and 2 for a class.</summary>
    public int CondType, SubCondType;
    public long BaseCond;
    public int IHave;
}

/// <summary>A picture in the icon chooser.</summary>
public class rPlayerIconData(
    int index, int id, string path, string name, int condType, int subType, long baseCond, int have, bool selected) : ListRow
{
    public int IconIndex = index, ID = id;
    public string Path = path, Name = name;
    public int CondType = condType, SubType = subType;
    public long BaseCond = baseCond;
    public int IHave = have;
    public bool bSelected = selected;

    public void ChangeHave(int ihave) => IHave = ihave;
    public void ChangeSelected(bool bselect) => bSelected = bselect;
}

/// <summary>The pictures that the player owns.</summary>
public class JsonPlayerIconData : JsonItems<dPlayerIconData>;
