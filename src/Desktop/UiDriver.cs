using Engine;
using Game;

namespace Desktop;

/// <summary>Finds buttons as players do: by their text, and only where a click would get through.</summary>
static class UiDriver
{
    public static IEnumerable<string> Texts => TextsIn(World.Root);

    static IEnumerable<string> TextsIn(Node part) => part.Tree().OfType<Label>().Where(label => label.IsLive).Select(label => label.Text);

    /// <summary>The topmost button with this text, or null while input is covered.</summary>
    /// <param name="key">The key of the text, or the text itself.</param>
    /// <param name="parts">Nodes to search; everything if not given.</param>
    public static Button? Find(string key, IEnumerable<Node>? parts = null)
    {
        if (CoverMgr.IsCoverOn() || CoverSceneMgr.Instance.IsCoverOn())
            return null;
        var text = LocalizationText.GetTextEx(key);
        return (parts ?? [World.Root]).SelectMany(part => part.Tree()).OfType<Button>()
            .LastOrDefault(button => button.IsLive && TextsIn(button).Contains(text));
    }

    /// <summary>Continues a story or tutorial: touches its page, or the button that it points at. Returns false if none waits for a touch.</summary>
    public static bool Continue()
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
