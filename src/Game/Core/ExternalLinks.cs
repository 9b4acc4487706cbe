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

    public static bool ToPage(string address) => ShowUnless(Device.OpenPage(address), address);

    public static bool ToMail(string to, string subject, string body) => ShowUnless(Device.Mail(to, subject, body), to);

    static bool ShowUnless(bool isOpened, string address)
    {
        if (!isOpened)
            Dialogs.Show(LocalizationText.GetText("msg_noprogram", address));
        return isOpened;
    }
}
