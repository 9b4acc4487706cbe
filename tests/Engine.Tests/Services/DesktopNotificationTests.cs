/*
 * Checks desktop notifications from the plan to the press, over a private D-Bus session bus.
 * StartBus starts the bus and puts its address into the environment, where the game's side finds
 * it; this must happen before DesktopNotifications is created. StandIn then answers calls under
 * the name of the real service and notes them in a list. Press sends the signal for a pressed
 * notification, and EndBus stops the bus.
 */
using System.ComponentModel;
using System.Diagnostics;
using SkiaSharp;
using Tmds.DBus.Protocol;

namespace Engine.Tests.Services;

/// <summary>Notifications on a session bus of their own, where a stand-in takes the place of the desktop's notification service.</summary>
public class DesktopNotificationTests : EmptyWorld
{
    const string Service = "org.freedesktop.Notifications", ServicePath = "/org/freedesktop/Notifications";
    /// <summary>
    /// One ID runs through the whole test: the reply to Notify, the signal of the press and the
    /// expected CloseNotification.
    /// </summary>
    const uint NotificationId = 7;

    Process? bus;

    /// <summary>
    /// The bus is null if dbus-daemon couldn't be started. MustRaise is static and would stay set.
    /// </summary>
    [TearDown]
    public void EndBus()
    {
        bus?.Kill();
        bus?.Dispose();
        GameWindow.MustRaise = false;
    }

    string StartBus()
    {
        try
        {
            // With --nofork the daemon remains the process started here, so that Kill ends it. It
            // prints its address as a line on the redirected output.
            bus = Process.Start(new ProcessStartInfo("dbus-daemon", ["--session", "--nofork", "--print-address"]) { RedirectStandardOutput = true })!;
        }
        catch (Win32Exception)
        {
            // Ignore throws, so the code below isn't reached without a bus.
            Assert.Ignore("There is no dbus-daemon on this machine");
        }
        var address = bus!.StandardOutput.ReadLine()!;
        Environment.SetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS", address);
        return address;
    }

    sealed class StandIn(List<string> calls) : IPathMethodHandler
    {
        public string Path => ServicePath;
        public bool HandlesChildPaths => false;

        /// <summary>
        /// Handles Notify and calls whose body begins with an ID, such as CloseNotification. Notify
        /// is answered with a "u", the new ID, and others with an empty reply.
        /// </summary>
        public ValueTask HandleMethodAsync(MethodContext context)
        {
            var values = context.Request.GetBodyReader();
            var method = context.Request.MemberAsString;
            var isNew = method == "Notify";
            Add(isNew ? ReadNotification(values) : $"{method} {values.ReadUInt32()}");
            using var reply = context.CreateReplyWriter(isNew ? "u" : "");
            if (isNew)
                reply.WriteUInt32(NotificationId);
            context.Reply(reply.CreateMessage());
            return default;
        }

        /// <summary>
        /// The values have to be read in the order in which they were sent, so unneeded ones are
        /// read and dropped. The first of the actions is the key that Press sends back.
        /// </summary>
        static string ReadNotification(Reader values)
        {
            var program = values.ReadString();
            values.ReadUInt32(); // the notification that this one replaces
            values.ReadString(); // name of an icon
            var title = values.ReadString();
            var body = values.ReadString();
            var actions = values.ReadArrayOfString();
            var picture = values.ReadDictionaryOfStringToVariantValue()["image-data"];
            var (width, height) = (picture.GetItem(0).GetInt32(), picture.GetItem(1).GetInt32());
            return $"{program}, {title}, {body}, {actions[0]}, {width} x {height}";
        }

        /// <summary>
        /// D-Bus calls don't arrive on the main thread, and the list isn't made for several
        /// threads, so the change is handed over to the thread that reads it.
        /// </summary>
        void Add(string call) => MainThread.Post(() => calls.Add(call));
    }

    /// <summary>Reports that the player has pressed the notification.</summary>
    static void Press(DBusConnection desktop)
    {
        using var signal = desktop.GetMessageWriter();
        // No receiver is named, so the signal goes to whoever listens. "us" stands for the two
        // values below, an unsigned number and a string.
        signal.WriteSignalHeader(null, ServicePath, Service, "ActionInvoked", "us");
        signal.WriteUInt32(NotificationId);
        signal.WriteString("default");
        desktop.TrySendMessage(signal.CreateMessage());
    }

    [Test]
    public async Task A_due_notification_is_shown_and_a_press_raises_the_window()
    {
        List<string> calls = [];
        using DBusConnection desktop = new(StartBus());
        await desktop.ConnectAsync();
        // The handler is added before the name is requested, so that nobody finds the service
        // without it.
        desktop.AddMethodHandler(new StandIn(calls));
        await desktop.RequestNameAsync(Service);
        DesktopNotifications notifications = new("Game", canvas => canvas.Clear(SKColors.Red));
        // Due before the other one, so it would be the first entry in calls if CancelAll failed.
        notifications.Plan(new(TimeSpan.FromSeconds(2), "cancelled", "")); // a busy machine may take a second until the next line
        notifications.CancelAll();
        notifications.Plan(new(TimeSpan.FromSeconds(2.1), "A new day", "Come back"));
        RunUntil(() => calls.Count > 0);
        RunUntil(() =>
        {
            Press(desktop); // again and again, because the game learns the notification's ID a little later
            return GameWindow.MustRaise;
        });
        // The notification has been shown by now, so cancelling must close it on the desktop too.
        notifications.CancelAll();
        RunUntil(() => calls.Count > 1);
        Assert.That(calls, Is.EqualTo(new[] { "Game, A new day, Come back, default, 128 x 128", $"CloseNotification {NotificationId}" }));
    }
}
