using Engine;

namespace Game;

/// <summary>A part of a level pack: the level of the operator that it needs, the progress, and the goods.</summary>
public sealed class LvUpRewItem : Panel
{
    public const float RowHeight = 98;

    readonly Label level = new() { Left = 22, Top = 14, MaxWidth = 290 },
        name = new() { Right = 108, Top = 0, Bottom = 0, Width = 136, Lines = 2, Align = Align.Right, Style = TextStyle.Small, Color = Palette.Soft };
    readonly Bar progress = new() { Left = 22, Bottom = 18, Width = 300, Height = 26 };
    readonly SpInfoItem gift = new() { Right = 16, Width = 78, Height = 86 };
    readonly Sprite done = new() { Right = 6, Top = 4, Width = 36, Height = 36, Art = static (canvas, r) => canvas.Tick(r.MidX, r.MidY, r.Width) };

    public LvUpRewItem()
    {
        (Width, Height) = (592, RowHeight);
        Children = [level, progress, name, gift, done];
    }

    /// <param name="isBought">The pack was bought, so the parts for the reached levels have arrived by mail.</param>
    public void SetInfo(int requiredLevel, int operatorLevel, GoodsGet part, bool isBought)
    {
        var isDone = isBought && operatorLevel >= requiredLevel;
        level.Text = Numbers.Text($"Lv.{requiredLevel:#,0} {LocalizationText.GetText("all_comps2")}");
        name.Text = StringMgr.GetItemName(part.ItemType, part.SubType);
        progress.Value = MathF.Min(1, (float)operatorLevel / requiredLevel);
        progress.Text = Numbers.Text($"{Math.Min(operatorLevel, requiredLevel):#,0} / {requiredLevel:#,0}");
        (Surface, level.Color) = isDone ? (Surface.Quiet, Palette.Muted) : (Surface.Card, Palette.White);
        done.Active = isDone;
        gift.SetItem(part);
    }
}
