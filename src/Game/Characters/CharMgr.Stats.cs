namespace Game;

/// <summary>The first tab of the page: what the hero can do in each mode.</summary>
public partial class CharMgr
{
    /// <summary>A mode is chosen above the values.</summary>
    public void BtnStatTabPressed(int stat)
    {
        Page.Stats.Chosen = stat;
        SetCharStat();
    }

    void SetCharStat()
    {
        HeroValues values = new(iCurChar, StatView.All[Page.Stats.Chosen]);
        Page.Stats.Show(values.Facts, values.Sources);
    }
}
