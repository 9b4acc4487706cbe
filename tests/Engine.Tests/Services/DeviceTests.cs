/*
 * Checks what Device passes on to the system: web and mail addresses, a lasting ID and the
 * clipboard. AddressOpenedBy replaces the static hook Device.OpenAddress while an action runs, so
 * nothing is really opened and the tests can compare the address.
 */
namespace Engine.Tests;

public class DeviceTests : TempFolder
{
    [TestCase("https://example.com/a?b=c d", "https://example.com/a?b=c%20d")]
    [TestCase("file:///etc/passwd", null)]
    [TestCase("javascript:alert(1)", null)]
    [TestCase("/usr/bin/id", null)]
    [TestCase("", null)]
    public void OpenPage_opens_only_web_addresses(string address, string? expected)
    {
        var isAccepted = false;
        // The replaced hook returns true, so a false result must come from OpenPage itself, which
        // then hasn't called the hook.
        var opened = AddressOpenedBy(() => isAccepted = Device.OpenPage(address));
        Assert.That(opened, Is.EqualTo(expected));
        Assert.That(isAccepted, Is.EqualTo(expected != null));
    }

    [Test]
    public void Mail_escapes_what_would_end_a_field()
    {
        // Unescaped, "&cc=x" in the text would become a field of its own and add a recipient.
        var opened = AddressOpenedBy(() => Device.Mail("help@example.com", "Lost & found", "a\nb&cc=x"));
        Assert.That(opened, Is.EqualTo("mailto:help@example.com?subject=Lost%20%26%20found&body=a%0Ab%26cc%3Dx"));
    }

    /// <summary>The address that the system would open, or null.</summary>
    static string? AddressOpenedBy(Action action)
    {
        string? opened = null;
        var realOpen = Device.OpenAddress;
        Device.OpenAddress = address =>
        {
            opened = address;
            return true;
        };
        // The hook is static, so it is put back even if the action throws.
        try { action(); }
        finally { Device.OpenAddress = realOpen; }
        return opened;
    }

    [Test]
    public void The_device_keeps_its_ID()
    {
        Preferences.Open(PathOf("prefs"));
        var id = Device.Id;
        // Opening the same file again acts as a restart: the ID must come from the file and not be
        // made anew.
        Preferences.Open(PathOf("prefs"));
        Assert.That(Device.Id, Is.EqualTo(id).And.Length.EqualTo(32));
    }

    [Test]
    public void The_clipboard_works_without_a_window()
    {
        Device.Clipboard = "ÄB-12";
        Assert.That(Device.Clipboard, Is.EqualTo("ÄB-12"));
        TestContext.Out.WriteLine($"{Device.Locale} {Device.Model} {Device.System} {Device.MemoryMegabytes}"); // these don't need one either
    }
}
