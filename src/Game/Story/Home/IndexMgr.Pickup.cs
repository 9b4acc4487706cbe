namespace Game;

/// <summary>The heroes whom the home screen announces for the summons.</summary>
public partial class IndexMgr
{
    /// <inheritdoc cref="SSetBuyChar"/>
    void SetBuyChar(int index, int icharindex)
    {
        if (index < SummonCard.HeroCount && DataMgr.CharAt(icharindex) is { } character)
            Screen.homeMenu.Pickup.Show(index, character);
    }
}
