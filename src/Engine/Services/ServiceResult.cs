namespace Engine;

/// <summary>
/// The reply of a service, which arrives later: a value, "cancelled", or an error with its text. It arrives on the main thread, at the earliest one frame after
/// the request.
/// </summary>
public sealed class ServiceResult<T> : Work
{
    bool isEnded;
    Action<ServiceResult<T>>? then;

    public override bool IsDone => isEnded;

    public T? Value { get; private set; }
    public bool IsCancelled { get; private set; }
    public string? Error { get; private set; }

    /// <summary>Calls a method when the reply arrives, for callers that aren't routines.</summary>
    public ServiceResult<T> Then(Action<ServiceResult<T>> step)
    {
        if (isEnded)
            step(this);
        else
            then += step;
        return this;
    }

    internal void Give(T value) => End(() => Value = value);
    internal void Cancel() => End(() => IsCancelled = true);
    internal void Fail(string error) => End(() => Error = error);

    void End(Action set)
    {
        set();
        isEnded = true;
        if (then != null)
            World.Guard(() => then(this));
    }
}
