using Engine;

namespace Game;

/// <summary>A button that leads to a place of the game, which may still be locked.</summary>
public abstract class PlaceButton : Button
{
    protected PlaceButton(string icon, string key)
    {
        (Name, Hue) = (icon, null);
        picture = Add(new Sprite { Picture = icon });
        padlock = Add(new Sprite { Picture = "icon_lock", X = 26, Y = 3, Width = 33, Height = 33, Active = false });
        name = Add(new Label { Key = key, Align = Align.Centre });
    }

    protected Sprite picture { get; }
    protected Label name { get; }
    readonly Sprite padlock;

    /// <summary>Runs in place of <see cref="Button.OnClick"/> while it is locked, and says why.</summary>
    public Action? OnLocked { get; init; }

    public bool IsLocked
    {
        get;
        set
        {
            field = value;
            padlock.Active = value;
            ShowState();
        }
    }

    protected override void RunActions()
    {
        if (!IsLocked)
        {
            base.RunActions();
            return;
        }
        EventSounds.Play("error");
        OnLocked?.Invoke();
    }

    protected override void OnState() => ShowState();

    protected virtual void ShowState() => picture.Alpha = IsLocked ? 0.5f : 1;
}
