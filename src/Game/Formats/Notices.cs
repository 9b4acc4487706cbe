namespace Game;

/// <summary>A notice with a title and a message for each language.</summary>
public class dNoticeData
{
    public int ID;
    public string TitleEN = "", TitleKO = "", TitleES = "", TitlePT = "", TitleDE = "", TitleFR = "";
    public string TitleRU = "", TitleIT = "", TitleJA = "", TitleCN = "", TitleTW = "", TitleIN = "";
    public string MsgEN = "", MsgKO = "", MsgES = "", MsgPT = "", MsgDE = "", MsgFR = "";
    public string MsgRU = "", MsgIT = "", MsgJA = "", MsgCN = "", MsgTW = "", MsgIN = "";
}

public class JsonNoticeData
{
    public dNoticeData[]? noticeDatas;
}
