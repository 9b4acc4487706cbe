namespace Engine;

/// <summary>
/// A button. Its face has the colours of its <see cref="Hue"/>. It can have a caption, an icon, a price and children; their texts take a colour that suits the
/// face.
/// </summary>
public partial class Button : Node, ITouch
{
    /// <summary>
    /// The button that is running the actions of a click. If these click another button, that click is ignored. The repeats of a held button neither set nor
    /// check this.
    /// </summary>
    static Button? runningButton;

    float heldSeconds;
    bool isHeld, hasRepeated;

    public Action? OnClick { get; set; }

    /// <summary>Runs when the button is pressed while it is disabled, to tell the player why.</summary>
    public Action? OnRefused { get; set; }

    public static Func<string, Track?>? FindSound { get; set; }

    /// <summary>Replaces the <see cref="DefaultSound"/>.</summary>
    public Track? Sound { get; set; }

    /// <summary>Name of the click sound for all buttons of this type.</summary>
    protected virtual string DefaultSound => "button";

    /// <summary>The colours of the face. Null draws no face, only the children.</summary>
    public Hue? Hue { get; set => SetAndRedraw(ref field, value); } = Hue.Blue;

    public string Text { get => Caption.Text; set => Caption.Text = value; }

    /// <inheritdoc cref="Label.Key"/>
    public string? Key { get => Caption.Key; set => Caption.Key = value; }

    /// <summary>Runs the actions at once when the button is pressed, and repeatedly while it is held.</summary>
    public bool Repeats { get; set; }

    /// <summary>For a button that pays without asking first: it ignores presses that follow too quickly on the one before.</summary>
    public bool PaysAtOnce { get; set; }

    /// <summary>Seconds until the first repeat.</summary>
    public float FirstDelay { get; set; } = 1;

    /// <summary>Seconds from each repeat to the next.</summary>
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

    /// <summary>Called when the state has changed, for buttons that show it in their own way.</summary>
    protected virtual void OnState() { }

    /// <summary>Whether the left button or a finger is used. The other mouse buttons only make a button look pressed.</summary>
    static bool IsMainButton => Input.Current is not { Id: Touch.Right or Touch.Middle };

    /// <summary>Runs the actions of a click, except while those of any button are running.</summary>
    public virtual void Click()
    {
        if (!IsEnabled && IsMainButton)
            OnRefused?.Invoke();
        else if (!Repeats && IsEnabled && runningButton == null && IsMainButton)
            RunAlone();
    }

    public virtual void Hover(bool over)
    {
        if (IsEnabled)
            State = over && !Input.IsFinger ? ButtonState.Hover : ButtonState.Normal;
    }

    public virtual void Press(bool down)
    {
        if (!IsEnabled)
            return;
        if (Repeats)
        {
            isHeld = down && IsMainButton;
            heldSeconds = 0;
            if (down)
            {
                hasRepeated = false;
                if (runningButton == null && IsMainButton)
                    RunAlone();
            }
        }
        if (!down)
            Hover(over: Input.Hovered == this);
        else if (IsEnabled) // still, after its actions
            State = ButtonState.Pressed;
    }

    public virtual void DragOver() => ShowDragged(ButtonState.Pressed);

    public virtual void DragOut() => ShowDragged(ButtonState.Normal);

    /// <summary>Shows whether the pointer, with its button held, is still over the pressed button. Leaving it also ends the repeats.</summary>
    void ShowDragged(ButtonState state)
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
        heldSeconds += Clock.RealStep;
        const float tolerance = 1e-4f; // rounding error of summed frame times
        var delay = hasRepeated ? NextDelay : FirstDelay;
        if (heldSeconds < delay - tolerance)
            return;
        hasRepeated = true;
        heldSeconds = 0;
        RunActions();
    }

    protected override void OnShown()
    {
        if (Input.Hovered == this)
            Hover(over: true);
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
        runningButton = this;
        try { RunActions(); }
        finally { runningButton = null; } // otherwise no button would ever work again
    }

    /// <summary>Plays the sound of a press. To be called when something else has taken the press and acts for the button.</summary>
    public void PlaySound() => ClickSounds.Play(Sound ?? FindSound?.Invoke(DefaultSound));

    protected virtual void RunActions()
    {
        PlaySound();
        // An action that fails doesn't keep the others from running.
        foreach (var action in Delegate.EnumerateInvocationList(OnClick))
            World.Guard(action);
    }
}
