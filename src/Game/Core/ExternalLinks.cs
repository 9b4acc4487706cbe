using Engine;

namespace Game;

/// <summary>Opens pages and mails in the player's own programs. If that fails, shows the address instead.</summary>
public static class ExternalLinks
{
    public static T HideWithoutAddress<T>(string address, T button) where T : Node
    {
        button.Active = address != "";
        return button;
    }

    public static bool OpenPage(string address)
    {
        var isOpened = Device.OpenPage(address);
        if (!isOpened)
            ShowAddress(address);
        return isOpened;
    }

    public static bool WriteMail(string to, string subject, string body)
    {
        var isOpened = Device.Mail(to, subject, body);
        if (!isOpened)
            ShowAddress(to);
        return isOpened;
    }

    static void ShowAddress(string address) => Dialogs.Show(LocalizationText.GetText("msg_noprogram", address));
}
