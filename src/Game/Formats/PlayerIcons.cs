namespace Game;

/// <summary>A picture that the player can show beside his name, or a class: a title such as "Apprentice".</summary>
public class dPlayerIconData
{
    public const int Picture = 1, Class = 2;

    public int ID;
    public string Path = "", Name = "";
    /// <summary>The kind of value that unlocks it. <c>SubCondType</c> says whether it is a <see cref="Picture"/> or a <see cref="Class"/>.</summary>
    public int CondType, SubCondType;
    /// <summary>The value that unlocks it.</summary>
    public long BaseCond;
    public int IHave;

    /// <summary>Built-in rows, used when the server sends none. This project's server sends the same ones.</summary>
    public static dPlayerIconData[] LocalIconDatas() =>
    [
        new() { ID = 0, Path = "btn_oper0", Name = "OP0", CondType = Global.COND_OpLevel, SubCondType = Picture, BaseCond = 1, IHave = Global.IHAVE_HAVE },
        new() { ID = 1, Path = "icon_grade00", Name = "OP1", CondType = Global.COND_OpLevel, SubCondType = Picture, BaseCond = 6 },
        new() { ID = 2, Path = "icon_grade01", Name = "OP2", CondType = Global.COND_OpLevel, SubCondType = Picture, BaseCond = 11 },
        new() { ID = 3, Name = "CLASS3", CondType = Global.COND_OpLevel, SubCondType = Class, BaseCond = 1, IHave = Global.IHAVE_HAVE },
        new() { ID = 4, Name = "CLASS4", CondType = Global.COND_OpLevel, SubCondType = Class, BaseCond = 6 },
        new() { ID = 5, Path = "icon_grade02", Name = "OP5", CondType = Global.COND_OpLevel, SubCondType = Picture, BaseCond = 16 },
        new() { ID = 6, Path = "icon_grade03", Name = "OP6", CondType = Global.COND_OpLevel, SubCondType = Picture, BaseCond = 21 },
    ];

    /// <summary>The rows of the list in which the player chooses a picture. Classes are left out.</summary>
    public static rPlayerIconData[] ToRPlayerIconDatas(dPlayerIconData[] icons) => [.. icons
        .Where(icon => icon.SubCondType == Picture)
        .Select((icon, index) => new rPlayerIconData(
            index, icon.ID, icon.Path, icon.Name, icon.CondType, icon.SubCondType, icon.BaseCond, icon.IHave, selected: false))];
}

/// <summary>A picture in the list in which the player chooses one.</summary>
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

public class JsonPlayerIconData : JsonItems<dPlayerIconData>;
