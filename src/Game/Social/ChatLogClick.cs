using Engine;

namespace Game;

/// <summary>Makes the links in the chat log work. A link is the address of a web page, or the name of an action with a "?" before its argument.</summary>
public sealed class ChatLogClick : Component, ITouch
{
    void ITouch.Click() => Follow(((Label)Node).LinkAt(Input.Position));

    internal static void Follow(string? link)
    {
        if (link == null)
            return;
        if (link.StartsWith("http://", StringComparison.Ordinal) || link.StartsWith("https://", StringComparison.Ordinal))
        {
            ExternalLinks.OpenPage(link);
            return;
        }
        var mark = link.IndexOf('?');
        if (mark > 0 && link[..mark] == "ClickChatP")
            ChatMgr.SChatLogClick(link[(mark + 1)..]);
    }
}
