using System.Collections;
using Engine;

namespace Game;

/// <summary>The popup for goods that the player just got. They appear one after the other.</summary>
public sealed class GoodsGetPopup : PrizeWindow
{
    /// <summary>Seconds from one piece to the next.</summary>
    const float Pause = 0.2f;

    const int InRow = 4, Rows = 5;

    readonly SpInfoItem[] arGoodsGetItem = [.. Enumerable.Range(0, InRow * Rows).Select(_ => new SpInfoItem { HasName = true, bOpenCharInfo = false })];
    readonly Row[] rows;
    readonly Label lblPpGoodsGetCon = new() { Style = TextStyle.Body, MaxWidth = 640, Lines = 2, Align = Align.Centre };
    readonly Label lblPpGoodsBoostName = new() { Style = TextStyle.Heading, MaxWidth = 600 },
        lblPpGoodsBoostExplane = new() { Style = TextStyle.Body, MaxWidth = 600, Lines = 0, Align = Align.Centre };
    readonly Sprite sprPpGoodsBoostIcon = new() { Width = 150, Height = 150 };
    readonly Node tblGoodsGet, boost;
    readonly TweenScale iconSwell = new() { From = new(0.3f), Duration = 0.35f, Curve = Ease.Pop };

    public GoodsGetPopup(Action close) : base("all_getitem2", close)
    {
        rows = [.. arGoodsGetItem.Chunk(InRow).Select(RowOf)];
        foreach (var cell in arGoodsGetItem)
        {
            cell.Top = 0;
            cell.Attach(new TweenScale { From = new(0.3f), Duration = 0.3f, Curve = Ease.Pop, PlaysWhenShown = true });
        }
        tblGoodsGet = AddPart(new Column { Gap = 0, Children = [.. rows] });
        boost = AddPart(new Column { Gap = 14, Children = [sprPpGoodsBoostIcon, lblPpGoodsBoostName, lblPpGoodsBoostExplane] });
        AddPart(lblPpGoodsGetCon);
        sprPpGoodsBoostIcon.Attach(iconSwell);
    }

    static Row RowOf(SpInfoItem[] cells)
        => new() { Gap = 36, Children = [.. cells.Select(cell => new Node { Width = 126, Height = 190, Children = [cell] })] };

    /// <param name="remark">Where the goods are, if the player wouldn't find them.</param>
    public void Show(List<GoodsGet> goods, string? remark)
    {
        ShowPart(tblGoodsGet, remark);
        for (var i = 0; i < arGoodsGetItem.Length; i++)
        {
            arGoodsGetItem[i].SetOff();
            arGoodsGetItem[i].Parent!.Active = i < goods.Count; // keeps the room for a cell that appears later
        }
        for (var i = 0; i < rows.Length; i++)
            rows[i].Active = i * InRow < goods.Count;
        StopRoutines();
        Run(GetMailGetRewardSet(goods));
    }

    /// <summary>Fills the cells one after the other, also for goods that don't come from a mail.</summary>
    IEnumerator GetMailGetRewardSet(List<GoodsGet> goods)
    {
        foreach (var (cell, good) in arGoodsGetItem.Zip(goods))
        {
            cell.SetItem(good);
            yield return YieldInstructionCache.WaitForSeconds(Pause);
        }
    }

    /// <summary>Shows a single purchase with its effect, such as a boost.</summary>
    public void Show(string name, string effect, string picture)
    {
        ShowPart(boost, remark: null);
        (lblPpGoodsBoostName.Text, lblPpGoodsBoostExplane.Text) = (name, effect);
        (sprPpGoodsBoostIcon.Atlas, sprPpGoodsBoostIcon.Picture) = (DataMgr.Instance.GetAtlasShopIcon(), picture);
        iconSwell.Replay();
    }

    void ShowPart(Node part, string? remark)
    {
        (tblGoodsGet.Active, boost.Active) = (part == tblGoodsGet, part == boost);
        (lblPpGoodsGetCon.Text, lblPpGoodsGetCon.Active) = (remark ?? "", remark != null);
        PlayEffects();
    }
}
