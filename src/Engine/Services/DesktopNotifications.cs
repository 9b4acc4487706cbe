using Tmds.DBus.Protocol;

namespace Engine;

/// <summary>
/// Shows planned notifications through the notification service of a Linux desktop, as long as the program runs. A press on one brings the window to the front.
/// The connection to the desktop's session bus is opened when a notification is due, and closed when it is cancelled.
/// </summary>
/// <param name="program">The program's name, by which desktops group notifications.</param>
public sealed class DesktopNotifications(string program, IconArt icon) : INotifications
{
    const string Service = "org.freedesktop.Notifications", ServicePath = "/org/freedesktop/Notifications";

    /// <summary>Seconds between two looks at the clock. A single long delay would stand still while the machine sleeps.</summary>
    const double LongestDelay = 30;

    const int IconSize = 128;

    CancellationTokenSource cancellation = new();

    public void Plan(Notification notification) => _ = Show(notification, cancellation.Token);

    public void CancelAll()
    {
        cancellation.Cancel();
        cancellation = new();
    }

    async Task Show(Notification notification, CancellationToken cancelled)
    {
        var due = Uptime.Seconds + notification.Delay.TotalSeconds;
        try
        {
            for (var secondsLeft = due - Uptime.Seconds; secondsLeft > 0; secondsLeft = due - Uptime.Seconds)
                await Task.Delay(TimeSpan.FromSeconds(Math.Min(secondsLeft, LongestDelay)), cancelled);
            if (DBusAddress.Session is not { } address)
                return;
            using DBusConnection bus = new(address);
            await bus.ConnectAsync();
            var id = 0u; // set below, when the desktop has shown the notification
            await bus.WatchSignalAsync(Service, ServicePath, Service, "ActionInvoked", ReadId, pressed =>
            {
                if (pressed.Value == id)
                    GameWindow.MustRaise = true;
            }, ObserverFlags.None);
            id = await bus.CallMethodAsync(NotifyCall(bus, notification), ReadId);
            // Waits for CancelAll, then goes on without an exception and closes the notification.
            await Task.Delay(Timeout.Infinite, cancelled).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            await bus.CallMethodAsync(CloseCall(bus, id));
        }
        catch (Exception error) when (error is OperationCanceledException or DBusExceptionBase)
        {
            // It was cancelled, the desktop has no such service, or the player has closed the notification already.
        }
    }

    static uint ReadId(Message message, object? state) => message.GetBodyReader().ReadUInt32();

    MessageBuffer NotifyCall(DBusConnection bus, Notification notification)
    {
        using var call = bus.GetMessageWriter();
        call.WriteMethodCallHeader(Service, ServicePath, Service, "Notify", "susssasa{sv}i"); // one letter or group for the type of each value
        call.WriteString(program);
        call.WriteUInt32(0); // replaces no other notification
        call.WriteString(""); // the icon is among the hints
        call.WriteString(notification.Title);
        call.WriteString(notification.Body);
        call.WriteArray(new[] { "default", program }); // the action and its label; "default" is a press on the notification itself
        call.WriteDictionary(new Dictionary<string, VariantValue> { ["image-data"] = DrawIcon() });
        call.WriteInt32(-1); // the desktop decides how long it stays
        return call.CreateMessage();
    }

    static MessageBuffer CloseCall(DBusConnection bus, uint id)
    {
        using var call = bus.GetMessageWriter();
        call.WriteMethodCallHeader(Service, ServicePath, Service, "CloseNotification", "u");
        call.WriteUInt32(id);
        return call.CreateMessage();
    }

    /// <summary>The icon as the service expects it: width, height, bytes of a row, whether it has alpha, bits of a channel, channels, and the pixels.</summary>
    VariantValue DrawIcon()
    {
        using var pixels = icon.Paint(IconSize);
        return VariantValue.Struct(IconSize, IconSize, pixels.RowBytes, true, 8, 4, VariantValue.Array(pixels.Bytes));
    }
}
