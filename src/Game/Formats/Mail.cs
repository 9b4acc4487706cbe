namespace Game;

public class sMailData
{
    public int ID;
    public string Title = "";
    public int ItemType1, SubType1, ItemCount1;
    /// <summary>Content that doesn't fit a number: a big amount in decimal, or the choices of a selectable reward.</summary>
    public string ItemSrc1 = "";
    public DateTime MailAt, MailExpired;
}

/// <summary>A mail as the server sends it.</summary>
public class dMailData : sMailData, IWireText
{
    public string _MailAt = "", _MailExpired = "";

    public static sMailData[] ToSMailDatas(dMailData[] rows) => RecordMapper.ToArray<sMailData>(rows);
}

/// <summary>An item that a mail offers for selection. <c>ItemIndex</c> is its index in the table.</summary>
public abstract class rSelData(int itemIndex, int grade, string path) : ListRow
{
    public readonly int ItemIndex = itemIndex, ItemGrade = grade;
    public readonly string Path = path;
    public bool bSelected;
}

public sealed class rBootySelData(int index, sBootyData relic) : rSelData(index, relic.BaseStar, relic.Path);

/// <summary>A character that a mail offers.</summary>
public sealed class rItemSelData(int index, sCharData character) : rSelData(index, character.BaseStar, character.Path);

/// <summary>The mailbox. An empty one holds a single mail with a negative <c>ID</c>; a list without entries is an error.</summary>
public class JsonMailData : JsonItems<dMailData>;

/// <summary>
/// Gold or rebirth points that the server grants but only the game counts. The game stores the highest <see cref="ID"/> that it has added
/// together with its gold, so an entry that arrives again isn't added twice.
/// </summary>
public class jOwnGoods
{
    public int ID, ItemType;
    /// <summary>The amount in decimal; empty for gold whose amount depends on the player's stage.</summary>
    public string Count = "";
    /// <summary><c>ItemCount</c> of the shop item that was bought, for gold from the shop.</summary>
    public long ShopCount;
}

/// <summary>The reply to opened mails: the received goods, and the mailbox after it.</summary>
public class JsonMailGoodsData
{
    public jOwnGoods[] ownGoods = [];
    public JsonMailData? mailDatas;
    public jAllGoodsData? recvGoods;
    public jGoodsData? goods;
    public dEquipData? equipData;
}
