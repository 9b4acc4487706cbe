using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The cell on a board of attendance: it has other pictures, and shows the day and whether that has passed.</summary>
public sealed partial class SpInfoItem
{
    // Colours of a day's text and frame.
    static readonly SKColor clrDayN = Palette.Soft, clrBorderN = Palette.Edge; // days to come
    static readonly SKColor clrDayDone = Palette.Muted, clrBorderDone = Palette.Rail; // earlier days
    static readonly SKColor clrDayGet = Palette.Gold; // the day whose reward was taken last

    Label? lblDay;
    Node? goDone, goCoverDone;

    /// <summary>Colour of a second frame; null for none.</summary>
    SKColor? rim;

    bool hasBoardSize;

    /// <summary>Whether the cell shows its day, and a tick once the reward was taken.</summary>
    public bool HasDay
    {
        get => lblDay != null;
        init
        {
            if (!value)
                return;
            goCoverDone = Add(new Sprite { Fill = 0, Active = false, Art = Shade });
            goDone = Add(new Sprite { Right = -2, Top = 7, Width = 44, Height = 44, Active = false, Art = (canvas, r) => canvas.Tick(r.MidX, r.MidY, r.Width) });
            lblDay = Add(new Label { Top = -24, Style = TextStyle.HudSmall });
        }
    }

    static void Shade(SKCanvas canvas, SKRect r)
    {
        using var shape = Shapes.Hexagon(r.MidX, r.MidY, r.Height, r.Height * 0.06f);
        canvas.Fill(shape, Palette.Abyss.Fade(0.6f));
    }

    /// <summary>Shows goods in a small cell. The picture comes from the atlas that is always there.</summary>
    public void SetHexItem(int itype, int isubtype, long icnt)
    {
        SetGoods(itype, isubtype, icnt);
        var icon = GoodsIcon.Of(itype, isubtype);
        if (icon?.Small is { Picture: not null } picture)
            Show(picture, GoodsIcon.CountOf(itype, isubtype, icnt, big: 0));
        else
            (sprIcon.Picture, lblCnt.Text) = ("", "");
        grade = icon?.Grade ?? 0;
    }

    /// <summary>Shows goods in a large cell, with their name.</summary>
    public void SetHexItemSp(int itype, int isubtype, long icnt)
    {
        SetGoods(itype, isubtype, icnt);
        var icon = GoodsIcon.Of(itype, isubtype);
        var nameAndCount = StringMgr.GetItemCountXText2(itype, isubtype, icnt);
        if (icon?.Large is { Picture: not null } picture)
            Show(picture, nameAndCount);
        else
            lblCnt.Text = nameAndCount; // the cell keeps its picture, as these goods have no large one
        grade = icon?.Grade ?? 0;
    }

    void Show(GoodsIcon.SizedPicture picture, string text)
    {
        hasBoardSize = true;
        (sprIcon.Picture, sprIcon.Width, sprIcon.Height) = picture;
        lblCnt.Text = text;
        Relayout();
    }

    /// <param name="itoday">The day whose reward was taken last.</param>
    /// <param name="imax">The last day, if its cell keeps its own colours; 0 if it doesn't.</param>
    public void SetHexDay(int iday, int itoday, int imax = 0)
    {
        if (lblDay == null)
            return;
        lblDay.Text = LocalizationText.GetText("all_day", iday);
        goDone!.Active = iday <= itoday;
        goCoverDone!.Active = iday < itoday;
        if (iday != imax)
            (lblDay.Color, rim) = iday == itoday ? (clrDayGet, Palette.White)
                : iday < itoday ? (clrDayDone, clrBorderDone)
                : (clrDayN, clrBorderN);
        Redraw();
    }
}
