namespace Engine;

/// <summary>A notification that the desktop shows after a delay, unless it is cancelled before.</summary>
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
