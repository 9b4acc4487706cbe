/*
 * Stacks an icon, a title and a fixed "msg_prepare" line in a quiet panel, and adds a divider and
 * an explanation only when a key for one is given.
 */
using Engine;

namespace Game;

/// <summary>The note in place of an area of the game that isn't open yet.</summary>
public sealed class ClosedNote : Panel
{
    public ClosedNote(string key, string icon, string? aboutKey)
    {
        (Width, Surface) = (560, Surface.Quiet);
        (Height, Cut) = (aboutKey == null ? 230 : 302, 22);
        Children =
        [
            new Sprite { Top = 26, Width = 96, Height = 96, Picture = icon },
            new Label { Top = 130, Left = 30, Right = 30, Align = Align.Centre, Key = key, Style = TextStyle.Title },
            new Label { Top = 180, Left = 30, Right = 30, Align = Align.Centre, Key = "msg_prepare", Style = TextStyle.Body, Color = Palette.Gold },
        ];
        if (aboutKey == null)
            return;
        Add(new Divider { Top = 216, Width = 300 });
        // Ends at 222 + 68 = 290, which leaves 12 of the 302 high panel. A longer text needs more
        // height in both places.
        Add(new Label { Top = 222, Height = 68, Left = 30, Right = 30, Align = Align.Centre, Key = aboutKey, Style = TextStyle.Small, Color = Palette.Soft, Lines = 2 });
    }
}
