using System.Collections;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>What the player just got, one piece after the other. A touch anywhere closes it.</summary>
public sealed class GoodsGetPopup : Window
{
    /// <summary>Seconds from one piece to the next.</summary>
    const float Pause = 0.2f;

    const int InRow = 4, Rows = 5;

    readonly SpInfoItem[] arGoodsGetItem = [.. Enumerable.Range(0, InRow * Rows).Select(_ => new SpInfoItem { HasName = true, bOpenCharInfo = false })];
    readonly Row[] rows;
    readonly Label lblPpGoodsGetCon = new() { Style = TextStyle.Body, Room = 640, Lines = 2, Align = Align.Centre };
    readonly Label lblPpGoodsBoostName = new() { Style = TextStyle.Heading, Room = 600 }, lblPpGoodsBoostExplane = new() { Style = TextStyle.Body, Room = 600, Lines = 0, Align = Align.Centre };
    readonly Sprite sprPpGoodsBoostIcon = new() { Width = 150, Height = 150 };
    readonly Node tblGoodsGet, boost;
    readonly TweenScale title = new() { From = new(1.6f), Duration = 0.3f, Curve = Ease.Pop }, icon = new() { From = new(0.3f), Duration = 0.35f, Curve = Ease.Pop };
    readonly Moment ptcGoodsGet = new("ptcGoodsGetRes") { Size = 3 };
    readonly Speaker asGoodsGet = new();

    public GoodsGetPopup(Action close)
    {
        (Width, Height, Surface, Dim) = (World.Width, World.Height, null, 0.93f);
        rows = [.. arGoodsGetItem.Chunk(InRow).Select(cells => new Row { Gap = 36, Children = [.. cells.Select(cell => new Node { Width = 126, Height = 184, Children = [cell] })] })];
        foreach (var cell in arGoodsGetItem)
        {
            cell.Top = 0;
            cell.Attach(new TweenScale { From = new(0.3f), Duration = 0.3f, Curve = Ease.Pop, WhenShown = true });
        }
        tblGoodsGet = new Column { Gap = 0, Children = [.. rows] };
        boost = new Column { Gap = 14, Children = [sprPpGoodsBoostIcon, lblPpGoodsBoostName, lblPpGoodsBoostExplane] };
        Label lblPpGoodsGetTitle = new() { Key = "all_getitem2", Style = new(66, true, 9), Gradient = (Tone.C(0xFFF3B0), Tone.C(0xF59A1C)) };
        lblPpGoodsGetTitle.Attach(title);
        sprPpGoodsBoostIcon.Attach(icon);
        Attach(asGoodsGet);
        Children =
        [
            new Button { Fill = 0, Hue = null, OnClick = close },
            new Column
            {
                Gap = 18,
                Children =
                [
                    new Node { Width = 600, Height = 84, Children = [new Sprite { Width = 1000, Height = 1000, Art = Light }, ptcGoodsGet, lblPpGoodsGetTitle] },
                    new LightLine { Width = 620, Color = Tone.Gold },
                    tblGoodsGet, boost, lblPpGoodsGetCon,
                    new Label { Key = "all_tapclose", Height = 60, Color = Tone.Soft },
                ],
            },
        ];
    }

    static void Light(SKCanvas canvas, SKRect r)
    {
        canvas.Fill(r, Ink.Spot(r.MidX, r.MidY, r.Width / 2, Tone.C(0x3440A0).Fade(0.85f), Tone.C(0x2A3585).Fade(0.5f), Tone.Panel.Fade(0)));
        for (var i = 0; i < 18; i++)
            using (var ray = Form.Polygon(0, new(r.MidX, r.MidY), At(i * 20 - 4), At(i * 20 + 4)))
                canvas.Fill(ray, Ink.Spot(r.MidX, r.MidY, 390, Tone.Gold.Fade(0.45f), Tone.Gold.Fade(0)));

        SKPoint At(float degrees) => new SKPoint(r.MidX, r.MidY) + Form.Polar(degrees, 390);
    }

    /// <param name="remark">Where the goods are, if that isn't plain.</param>
    public void Show(List<GoodsGet> goods, string? remark)
    {
        Begin(tblGoodsGet, remark);
        for (var i = 0; i < arGoodsGetItem.Length; i++)
        {
            arGoodsGetItem[i].SetOff();
            arGoodsGetItem[i].Parent!.Active = i < goods.Count;
        }
        for (var i = 0; i < rows.Length; i++)
            rows[i].Active = i * InRow < goods.Count;
        StopRoutines();
        Run(GetMailGetRewardSet(goods));
    }

    IEnumerator GetMailGetRewardSet(List<GoodsGet> goods)
    {
        foreach (var (cell, good) in arGoodsGetItem.Zip(goods))
        {
            cell.SetItem(good);
            yield return YieldInstructionCache.WaitForSeconds(Pause);
        }
    }

    /// <summary>A single thing with its effect, such as a boost.</summary>
    public void Show(string name, string effect, string picture)
    {
        Begin(boost, null);
        (lblPpGoodsBoostName.Text, lblPpGoodsBoostExplane.Text) = (name, effect);
        (sprPpGoodsBoostIcon.Atlas, sprPpGoodsBoostIcon.Picture) = (DataMgr.Instance.GetAtlasShopIcon(), picture);
        icon.Replay();
    }

    void Begin(Node pane, string? remark)
    {
        (tblGoodsGet.Active, boost.Active) = (pane == tblGoodsGet, pane == boost);
        (lblPpGoodsGetCon.Text, lblPpGoodsGetCon.Active) = (remark ?? "", remark != null);
        title.Replay();
        ptcGoodsGet.Play();
        asGoodsGet.Track = DataMgr.GetSound("reward");
        asGoodsGet.Play();
    }

    protected override void OnHidden() => asGoodsGet.Stop();
}
