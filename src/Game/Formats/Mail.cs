namespace Game;

/// <summary>A mail and the goods in it.</summary>
public class sMailData
{
    public int ID;
    public string Title = "";
    public int ItemType1, SubType1, ItemCount1;
    /// <summary>What a number can't hold: a big amount in decimal, or the choices of a selectable reward.</summary>
    public string ItemSrc1 = "";
    public DateTime MailAt, MailExpired;
}

/// <summary>A mail as it travels.</summary>
public class dMailData : sMailData, IWireText
{
    public string _MailAt = "", _MailExpired = "";

    public static sMailData[] ToSMailDatas(dMailData[] rows) => Copy.All<sMailData>(rows);
}

/// <summary>What can be chosen from a mail, by its place in the table.</summary>
public abstract class rSelData(int itemIndex, int grade, string path) : ListRow
{
    public readonly int ItemIndex = itemIndex, ItemGrade = grade;
    public readonly string Path = path;
    public bool bSelected;
}

public sealed class rBootySelData(int index, sBootyData relic) : rSelData(index, relic.BaseStar, relic.Path);

public sealed class rItemSelData(int index, sCharData who) : rSelData(index, who.BaseStar, who.Path);

/// <summary>The mailbox. Empty, it holds one mail with a negative <c>ID</c>; without any it is an error.</summary>
public class JsonMailData : JsonItems<dMailData>;

/// <summary>
/// Gold or rebirth points that the server leaves to the game, which counts them itself. Their numbers rise, and the game keeps that of the
/// last one beside its gold: however often it hears of them, it adds each once.
/// </summary>
public class jOwnGoods
{
    public int ID, ItemType;
    /// <summary>In decimal; empty for gold that follows the stage.</summary>
    public string Count = "";
    /// <summary>The count of a shop's row of gold.</summary>
    public long ShopCount;
}

/// <summary>What came out of mails, and the mailbox after it.</summary>
public class JsonMailGoodsData
{
    public jOwnGoods[] ownGoods = [];
    public JsonMailData? mailDatas;
    public jAllGoodsData? recvGoods;
    public jGoodsData? goods;
    public dEquipData? equipData;
}
