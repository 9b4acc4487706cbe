namespace Game;

/// <summary>The first tab of the hero's page: his values in each mode.</summary>
public partial class CharMgr
{
    /// <summary>Shows the values of another mode.</summary>
    public void BtnStatTabPressed(int stat)
    {
        Page.Stats.ChosenMode = stat;
        SetCharStat();
    }

    void SetCharStat()
    {
        HeroValues values = new(iCurChar, StatView.All[Page.Stats.ChosenMode]);
        Page.Stats.Show(values.Facts, [.. values.Sources]);
    }
}
