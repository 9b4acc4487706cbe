/*
 * Builds the clickable cells of the book from a BookEntry. BookMgr makes one cell for each entry,
 * and BookWindow puts them in a grid. The two sealed classes supply a size and the picture nodes;
 * the base class adds the lock, the dimming, the click and the frame. Ownership is read for the
 * lock and the dimming when a cell is built, so a change shows there only in new cells.
 */
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>An entry of the book. One that the player doesn't own is dimmed and has a lock.</summary>
public abstract class BookCell : Button
{
    protected const int HeroPictureHeight = 128;

    readonly BookEntry entry;

    private protected BookCell(BookEntry entry, float width, float height, Action<int> press, params Node[] picture)
    {
        this.entry = entry;
        (Width, Height) = (width, height);
        Hue = null;
        // An entry that isn't owned can be pressed too. The callback gets the table index, not the
        // place in the grid.
        OnClick = () => press(entry.Index);
        Children = [.. picture, new Sprite { Top = 36, Width = 42, Height = 42, Picture = "icon_lock", Active = !entry.IsOwned }];
        // The lock isn't part of picture, so it keeps its own alpha above the dimmed nodes.
        foreach (var part in picture)
            part.Alpha = entry.IsOwned ? 1 : 0.4f;
    }

    protected sealed override void Arrange() { } // the pictures have places of their own

    /// <summary>Draws a golden frame around the picture of a hero who has more stars than he came with.</summary>
    protected override void DrawOver(SKCanvas canvas, float alpha)
    {
        if (entry is { IsOwned: true, HasExtraStars: true })
            canvas.DrawCached("risen", new SKRect(Box.Left, Box.Top, Box.Right, Box.Top + HeroPictureHeight), border: 8, static (canvas, r, _) =>
            {
                using var shape = Shapes.Cut(r, Theme.CutCard);
                // The wider dark line goes first, so that it remains visible as a rim along the
                // golden one.
                canvas.Line(shape, 7, Palette.Abyss.Fade(0.5f));
                canvas.Line(shape, 4, Paints.Down(r, Palette.Cream, Palette.Gold));
            }, alpha);
    }
}

public sealed class HeroBookCell(BookEntry hero, Action<int> press) : BookCell(hero, width: 112, height: 134, press,
    new Sprite { Top = 0, Width = 112, Height = HeroPictureHeight, Picture = Global.arStr_IconBookBg[hero.Stars] },
    new Sprite { Top = 4, Width = 104, Height = 104, Atlas = DataMgr.Instance.GetAtlasCharBookIcon(), Picture = hero.Path },
    new Sprite { Top = 100, Width = 112, Height = 30, Picture = Global.arStr_IconBookBgNAme[hero.Stars] },
    new Label { Top = 100, Width = 100, Height = 30, Align = Align.Centre, Key = hero.Name, Style = TextStyle.SmallStrong });

public sealed class RelicBookCell(BookEntry relic, Action<int> press) : BookCell(relic, width: 112, height: 168, press,
    IconOf(relic),
    new Label { Top = 104, Width = 120, Lines = 3, Align = Align.Centre, Key = relic.Name, Style = new(17) })
{
    // A method, because the base constructor needs an icon on which ShowRelic has already run.
    static ItemIcon IconOf(BookEntry relic)
    {
        ItemIcon icon = new() { Top = 2, Width = 100, Height = 100 };
        icon.ShowRelic(relic.Path, relic.Stars);
        return icon;
    }
}
