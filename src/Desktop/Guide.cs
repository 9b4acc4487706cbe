using Engine;
using Game;

namespace Desktop;

/// <summary>Finds its way as players do: by what stands on the buttons, and only where a click would get through.</summary>
static class Guide
{
    public static IEnumerable<string> Texts => World.Root.Tree().OfType<Label>().Where(label => label.IsLive).Select(label => label.Text);

    /// <summary>The topmost button with this text, if nothing keeps the player's hands off.</summary>
    /// <param name="key">Of the text; or the text itself.</param>
    /// <param name="parts">Where to look, if not everywhere.</param>
    public static Button? Find(string key, IEnumerable<Node>? parts = null)
    {
        if (CoverMgr.IsCoverOn() || CoverSceneMgr.Instance.IsCoverOn())
            return null;
        var text = LocalizationText.GetTextEx(key);
        return (parts ?? [World.Root]).SelectMany(part => part.Tree()).OfType<Button>()
            .LastOrDefault(button => button.IsLive && button.Tree().OfType<Label>().Any(label => label.IsLive && label.Text == text));
    }

    /// <summary>Does what a story or a lesson waits for: touches the page, or the button that it points at. False when it waits for nothing.</summary>
    public static bool Follow()
    {
        var next = World.Root.Tree().Where(node => node.IsLive).Select(node => node switch
        {
            StoryWindow or NarrationView => node,
            Spotlight light => light.Target,
            _ => null,
        }).LastOrDefault(node => node != null);
        if (next != null)
            Input.Tap(next);
        return next != null;
    }
}
