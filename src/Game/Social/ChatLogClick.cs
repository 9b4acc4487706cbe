using Engine;

namespace Game;

/// <summary>Makes the links in the log's label work. One leads to a web page, or names what is to be called here, with a "?" before what that gets.</summary>
public sealed class ChatLogClick : Component, ITouch
{
    void ITouch.Click() => Follow(((Label)Node).LinkAt(Input.Position));

    internal static void Follow(string? link)
    {
        if (link == null)
            return;
        if (link.StartsWith("http://", StringComparison.Ordinal) || link.StartsWith("https://", StringComparison.Ordinal))
        {
            WayOut.ToPage(link);
            return;
        }
        var mark = link.IndexOf('?');
        if (mark > 0 && link[..mark] == "ClickChatP")
            ChatMgr.SChatLogClick(link[(mark + 1)..]);
    }
}
