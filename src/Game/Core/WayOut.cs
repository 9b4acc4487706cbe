using Engine;

namespace Game;

/// <summary>Pages and mails open in the player's own programs. Where none does, the player reads where to go.</summary>
public static class WayOut
{
    public static bool ToPage(string address) => Device.OpenPage(address) || Tell(address);

    public static bool ToMail(string to, string subject, string body) => Device.Mail(to, subject, body) || Tell(to);

    static bool Tell(string address)
    {
        Dialogs.Show(LocalizationText.GetText("msg_noprogram", address));
        return false;
    }
}
