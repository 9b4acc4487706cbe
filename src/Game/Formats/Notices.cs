namespace Game;

/// <summary>A notice with a title and a message for each language.</summary>
public class dNoticeData
{
    public int ID;
    public string TitleEN = "", TitleKO = "", TitleES = "", TitlePT = "", TitleDE = "", TitleFR = "";
    public string TitleRU = "", TitleIT = "", TitleJA = "", TitleCN = "", TitleTW = "", TitleIN = "";
    public string MsgEN = "", MsgKO = "", MsgES = "", MsgPT = "", MsgDE = "", MsgFR = "";
    public string MsgRU = "", MsgIT = "", MsgJA = "", MsgCN = "", MsgTW = "", MsgIN = "";

    public string GetTitle(int ilanguage) => TextIn(ilanguage, TitleEN, TitleKO, TitleJA, TitleCN, TitleTW);
    public string GetMsg(int ilanguage) => TextIn(ilanguage, MsgEN, MsgKO, MsgJA, MsgCN, MsgTW);

    /// <summary>
    /// Only five languages are read. For any other, and where a text is empty, this returns the English field,
    /// in which the server puts the text of the player's language.
    /// </summary>
    static string TextIn(int language, string english, string korean, string japanese, string chinese, string taiwanese)
    {
        var text = Global.arStrLangName.ElementAtOrDefault(language) switch
        {
            "KO" => korean,
            "JA" => japanese,
            "CN" => chinese,
            "TW" => taiwanese,
            _ => "",
        };
        return text == "" ? english : text;
    }
}

public class JsonNoticeData
{
    public dNoticeData[]? noticeDatas;
}

public class JsonEventData : JsonItems<jEventData>;
