using Engine;

namespace Game;

/// <summary>Opens pages and mails in the player's own programs. If that fails, shows the address instead.</summary>
public static class ExternalLinks
{
    /// <summary>Hides a button when its address is empty.</summary>
    public static T HideWithoutAddress<T>(string address, T button) where T : Node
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
