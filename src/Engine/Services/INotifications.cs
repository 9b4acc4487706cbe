namespace Engine;

/// <summary>A notification that the system shows while the program doesn't run.</summary>
public sealed record Notification(TimeSpan Delay, string Title, string Body);

public interface INotifications
{
    void Plan(Notification notification);
    void CancelAll();
}

/// <summary>Keeps planned notifications, but never shows them.</summary>
public sealed class LocalNotifications : INotifications
{
    readonly List<Notification> planned = [];

    public IReadOnlyList<Notification> Planned => planned;

    public void Plan(Notification notification)
    {
        planned.Add(notification);
        Log.Message($"Planned: {notification}");
    }

    public void CancelAll() => planned.Clear();
}
