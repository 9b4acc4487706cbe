namespace Engine;

/// <summary>
/// A button. Its face is drawn in its <see cref="Hue"/>. It may have a caption, an icon, a price and children; their texts
/// take the colour that fits the face.
/// </summary>
public partial class Button : Node, ITouch
{
    static Button? running;

    float held;
    bool isHeld, hasRepeated;

    /// <summary>What a click runs, in the order added.</summary>
    public Action? OnClick { get; set; }

    /// <summary>Gets the name of a click.</summary>
    public static Func<string, Track?>? FindSound { get; set; }

    /// <summary>In place of the <see cref="UsualSound"/>.</summary>
    public Track? Sound { get; set; }

    /// <summary>The click of all buttons of this kind.</summary>
    protected virtual string UsualSound => "button";

    /// <summary>The colours of the face; without any, the button is only its children.</summary>
    public Hue? Hue { get; set => Redraw(ref field, value); } = Hue.Blue;

    public string Text { get => Caption.Text; set => Caption.Text = value; }

    /// <inheritdoc cref="Label.Key"/>
    public string? Key { get => Caption.Key; set => Caption.Key = value; }

    /// <summary>Runs its actions at once when pressed, and again and again while held.</summary>
    public bool Repeats { get; set; }

    /// <summary>For a button that pays without asking first: it ignores presses that follow too fast on the one before.</summary>
    public bool NeedsRest { get; set; }

    /// <summary>Seconds until the first repeat, and from each to the next.</summary>
    public float FirstDelay { get; set; } = 1;
    public float NextDelay { get; set; } = 0.2f;

    public bool IsEnabled
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            StopRepeat();
            State = value ? ButtonState.Normal : ButtonState.Disabled;
        }
    } = true;

    public ButtonState State
    {
        get;
        protected set
        {
            if (field == value)
                return;
            field = value;
            OnState();
            Redraw();
        }
    }

    /// <summary>The state has changed: a button with looks of its own shows them now.</summary>
    protected virtual void OnState() { }

    /// <summary>Right and middle button press a button, but do nothing with it.</summary>
    static bool IsMeant => Input.Current is not { Id: Touch.Right or Touch.Middle };

    /// <summary>Runs the actions as a click does; not while those of any button are running.</summary>
    public virtual void Click()
    {
        if (!Repeats && IsEnabled && running == null && IsMeant)
            RunAlone();
    }

    public virtual void Hover(bool over)
    {
        if (IsEnabled)
            State = over ? ButtonState.Hover : ButtonState.Normal;
    }

    public virtual void Press(bool down)
    {
        if (!IsEnabled)
            return;
        if (Repeats)
        {
            (isHeld, held) = (down && IsMeant, 0);
            if (down)
            {
                hasRepeated = false;
                if (running == null && IsMeant)
                    RunAlone();
            }
        }
        if (IsEnabled)
            State = down ? ButtonState.Pressed : Input.Hovered == this ? ButtonState.Hover : ButtonState.Normal;
    }

    public virtual void DragOver() => Follow(ButtonState.Pressed);

    public virtual void DragOut() => Follow(ButtonState.Normal);

    void Follow(ButtonState state)
    {
        if (!IsEnabled || Input.Pressed != this)
            return;
        isHeld = false;
        State = state;
    }

    protected override void OnFrame()
    {
        if (!isHeld)
            return;
        held += Clock.RealStep;
        if (held < (hasRepeated ? NextDelay : FirstDelay) - 1e-4f)
            return;
        (hasRepeated, held) = (true, 0);
        RunActions();
    }

    protected override void OnShown()
    {
        if (IsEnabled && Input.Hovered == this)
            State = ButtonState.Hover;
    }

    protected override void OnHidden()
    {
        StopRepeat();
        if (IsEnabled)
            State = ButtonState.Normal;
    }

    void StopRepeat() => (isHeld, hasRepeated) = (false, false);

    void RunAlone()
    {
        running = this;
        try { RunActions(); }
        finally { running = null; } // or no button would ever work again
    }

    /// <summary>What a click does, and each repeat.</summary>
    protected virtual void RunActions()
    {
        Clicks.Play(Sound ?? FindSound?.Invoke(UsualSound));
        // One that fails doesn't keep the others from running.
        foreach (var action in Delegate.EnumerateInvocationList(OnClick))
            World.Guard(action);
    }
}
