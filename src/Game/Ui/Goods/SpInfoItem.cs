using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A reward: a hexagon in the colour of its grade, with icon and amount. A press tells more about it.</summary>
public sealed partial class SpInfoItem : Button
{
    /// <summary>The kind of goods; -1 for none.</summary>
    public int iType = -1, iSubType;

    /// <summary>The relic that the player has chosen; -1 for none.</summary>
    public int iSelected = -1;

    /// <summary>The amount; below 0 when <see cref="biCount"/> holds it.</summary>
    public long iCount;
    public BigInteger biCount = 0;

    /// <summary>Whether a press does anything.</summary>
    public bool bEnable = true;

    public bool bOpenCharInfo = true;

    /// <summary>Whether the picture of diamonds depends on their number.</summary>
    public bool HasHeaps { get; init; }

    readonly Sprite sprIcon;

    /// <summary>A dark background for the amount, if there is a character's face behind it.</summary>
    readonly Sprite plate = new() { Art = DrawPlate };
    readonly Label lblCnt;
    Label? lblName;
    int grade;

    public SpInfoItem()
    {
        (Width, Height) = (126, 136);
        Hue = null;
        OnClick = BtnItemPressed;
        sprIcon = Add(new Sprite());
        Add(plate);
        lblCnt = Add(new Label { Align = Align.Centre });
    }

    public bool HasName
    {
        get => lblName != null;
        init => lblName = value ? Add(new Label { Style = TextStyle.HudSmall, Color = Palette.Soft, Lines = 2 }) : null;
    }

    public string CountText
    {
        set
        {
            lblCnt.Text = value;
            Relayout();
        }
    }

    public void SetAtlas(Atlas? atlas) => sprIcon.Atlas = atlas;
    public void SetEnable(bool ben) => bEnable = ben;

    /// <summary>Hides the cell.</summary>
    public void SetOff() => SetGoods(type: -1);

    /// <summary>Shows goods. A type below 0 hides the cell.</summary>
    public void SetItem(GoodsGet good)
    {
        SetGoods(good.ItemType, good.SubType, good.ItemCount, good.biItemCount, good.Selected);
        if (!Active)
            return;
        lblName?.Text = NameOf(iType, iSubType);
        var frameGrade = GoodsIcon.Show(sprIcon, iType, iSubType, iSelected);
        if (frameGrade == null)
            return;
        grade = frameGrade.Value;
        if (HasHeaps && iType == Global.TYPE_DIA)
            sprIcon.Picture = GoodsIcon.HeapPictureOf(iCount);
        lblCnt.Text = GoodsIcon.CountOf(iType, iSubType, iCount, biCount);
        Relayout();
    }

    /// <summary>The name of goods; "" for those that have none.</summary>
    internal static string NameOf(int type, int subtype)
    {
        var name = StringMgr.GetItemName(type, subtype);
        if (name != "-")
            return name;
        return type == Global.TYPE_TROPHY ? LocalizationText.GetText("goods_trophy") : ""; // trophies have no name of their own among the goods
    }

    /// <summary>Shows only the picture, from the atlas that is always there: for dialogs on any screen.</summary>
    public void SetPicture(int type)
    {
        var icon = GoodsIcon.Of(type);
        SetGoods(icon == null ? -1 : type);
        sprIcon.Picture = icon?.Small.Picture ?? "";
        lblCnt.Text = "";
        grade = icon?.Grade ?? 0;
        Redraw();
    }

    void SetGoods(int type, int subtype = 0, long count = 0, BigInteger big = default, int selected = -1)
    {
        (iType, iSubType, iSelected, iCount, biCount) = (type, subtype, selected, count, big);
        Active = type >= 0;
    }

    public void BtnItemPressed()
    {
        if (!bEnable)
            return;
        var relic = GoodsIcon.RelicOf(iType, iSubType, iSelected);
        var character = bOpenCharInfo ? GoodsIcon.CharacterOf(iType, iSubType) : -1;
        if (relic >= 0)
            BootyMgr.SShowBootyInfoLv1(relic);
        else if (character >= 0)
            CharMgr.SBtnCharInfoLv1PpPressed(character);
        else
            GameUIMgr.SOpenGoodsInfo(iType, iSubType, iCount, iCount < 0 ? biCount.ToStringFormat(0) : null);
    }

    protected override void Arrange()
    {
        // A face fills the hexagon, other icons are smaller.
        var isFace = GoodsIcon.CharacterOf(iType, iSubType) >= 0;
        var hasCount = lblCnt.Text != "";
        if (!hasBoardSize)
            (sprIcon.Width, sprIcon.Height) = isFace ? (Height * 0.72f, Height * 0.8f) : (Height * 0.56f, Height * 0.56f);
        Put(sprIcon, 0, hasCount ? Height * 0.05f : 0);
        lblCnt.Style = new(MathF.Max(17, Height * 0.17f), Outline: 5);
        // On a face the amount stands lower, where the hexagon is narrower. Here y points up from the middle.
        var (countWidth, countY) = isFace ? (0.6f, -0.4f) : (0.7f, -0.3f);
        lblCnt.Width = Height * countWidth;
        Put(lblCnt, 0, Height * countY);
        (plate.Width, plate.Height) = isFace && hasCount ? (Height * 0.6f, Height * 0.22f) : (0, 0);
        Put(plate, 0, -Height * 0.4f);
        if (lblName == null)
            return;
        lblName.Width = Width + 24;
        Put(lblName, 0, -Height * 0.5f - 4 - lblName.Height / 2);
    }

    static void DrawPlate(SKCanvas canvas, SKRect r)
    {
        using var shape = Shapes.Lozenge(r);
        canvas.Fill(shape, Palette.Abyss.Fade(0.86f));
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        canvas.GoodsFace(Rects.Around(Box.MidX, Box.MidY, Height, Height), grade);
        if (rim is { } color)
            canvas.DrawCached(("rim", color), Box, border: 6, static (canvas, r, key) =>
            {
                using var shape = Shapes.Hexagon(r.MidX, r.MidY, r.Height, r.Height * 0.06f);
                canvas.Line(shape, 5, key.color);
            });
    }
}
