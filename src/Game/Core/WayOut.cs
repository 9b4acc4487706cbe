using Engine;

namespace Game;

/// <summary>Pages and mails open in the player's own programs. Where none does, the player reads where to go.</summary>
public static class WayOut
{
    /// <summary>A button that leads to a page or an address; there is none where nobody has named one.</summary>
    public static T Of<T>(string address, T button) where T : Node
    {
        button.Active = address != "";
        return button;
    }

    public static bool ToPage(string address) => Device.OpenPage(address) || Tell(address);

    public static bool ToMail(string to, string subject, string body) => Device.Mail(to, subject, body) || Tell(to);

    static bool Tell(string address)
    {
        Dialogs.Show(LocalizationText.GetText("msg_noprogram", address));
        return false;
    }
}
