using System.Collections;
using Engine;

namespace Game;

/// <summary>Shows what the player owns on the bars. Gold of fallen enemies climbs in steps.</summary>
public partial class GameUIMgr
{
    /// <summary>Whether the gold is climbing. Gold that comes meanwhile is added at once.</summary>
    bool bGoldIncEfc;

    public void SetGold()
    {
        ShowGold(DataMgr.playData.GameGold);
        ShowAffordableLevels();
    }

    public void SetDia()
    {
        var amount = DataMgr.playData.GameDia.ToStringFormatL();
        resourceBar.lblDia.Text = lblDiaGacha.Text = homeMenu.lblDiaIndex.Text = amount;
    }

    public void SetReinPoint() => resourceBar.lblReinPoint.Text = DataMgr.playData.GameReinPoint.ToStringFormat(0);
    public void SetArtfPoint() => resourceBar.lblArtfPoint.Text = DataMgr.playData.GameArtfPoint.ToStringFormat(0);

    public void SetChal()
    {
        resourceBar.lblChal.Text = Numbers.Text($"{DataMgr.playData.ChallengeCoin:#,0}");
        ShowAffordableLevels();
        BossChallengeMgr.SSetHaveGoods();
    }

    /// <summary>Updates the buttons that raise heroes, whose levels cost gold or coins.</summary>
    static void ShowAffordableLevels()
    {
        CharMgr.SReInitChar();
        CharMgr.SSetAllLvUp();
    }

    void ShowGoods()
    {
        SetGold();
        SetGoodsBar();
        EfcEBoxCheck(bget: false);
    }

    /// <summary>Updates all goods but the gold. To be called after each reply that brings goods.</summary>
    void SetGoodsBar()
    {
        SetDia();
        SetReinPoint();
        SetArtfPoint();
        SetChal();
    }

    /// <summary>Updates the button of the equipment boxes. It is hidden while the summon screen is open.</summary>
    /// <param name="bget">Whether the button bounces and shows how many boxes are new. The game itself only passes false at present.</param>
    public void EfcEBoxCheck(bool bget) => resourceBar.ShowBoxes(bLongMenu ? 0 : DataMgr.GetHaveEBox(), bget);

    /// <summary>
    /// Adds gold. Its counter climbs after <paramref name="fdelay"/> seconds, in <paramref name="icount"/> steps of <paramref name="biadd"/>. Until the last
    /// step the player doesn't have the gold.
    /// </summary>
    public void SetGoldInc(float fdelay, int icount, BigInteger biadd, BigInteger biaddtotal)
    {
        var isResourceBarHidden = IsIndex() || bPnCharBuy;
        if (bGoldIncEfc || isResourceBarHidden)
        {
            GameMgr.AddGold(biaddtotal);
            return;
        }
        bGoldIncEfc = true;
        Run(EfcGoldInc(fdelay, icount, biadd, biaddtotal));
    }

    IEnumerator EfcGoldInc(float delay, int count, BigInteger step, BigInteger total)
    {
        yield return new WaitForRealSeconds(delay);
        for (var i = 1; i < count && step >= 1; i++) // smaller steps wouldn't be seen
        {
            ShowGold(DataMgr.playData.GameGold + step * i);
            yield return GoldPause;
        }
        bGoldIncEfc = false;
        GameMgr.AddGold(total);
    }

    static readonly WaitForRealSeconds GoldPause = new(0.02f);

    void ShowGold(BigInteger gold) => resourceBar.lblGold.Text = homeMenu.lblGold.Text = gold.ToStringFormat(0);
}
