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

/// <summary>A relic to choose from a mail.</summary>
public class rBootySelData(int itemIndex, int grade, string path, bool selected) : ListRow
{
    public int ItemIndex = itemIndex, ItemGrade = grade;
    public string Path = path;
    public bool bSelected = selected;

    public void ChangeInfo(bool bselect) => bSelected = bselect;
}

/// <summary>A character to choose from a mail.</summary>
public class rItemSelData(
    int itemIndex, int grade, string path, bool use, bool selected, int visibleBook, int limitGetType, DateTime release) : ListRow
{
    public int ItemIndex = itemIndex, ItemGrade = grade;
    public string Path = path;
    public bool bUse = use, bSelected = selected;
    public int IsVisibleBook = visibleBook, LimitGetType = limitGetType;
    public DateTime ReleaseDate = release;

    public void ChangeInfo(bool bselect) => bSelected = bselect;
    public void ChangeInfo(bool buse, bool bselect) => (bUse, bSelected) = (buse, bselect);
    public void ChangeInfo(int itemgrade, bool buse, bool bselect) => (ItemGrade, bUse, bSelected) = (itemgrade, buse, bselect);
}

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
