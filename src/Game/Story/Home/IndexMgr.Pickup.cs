namespace Game;

/// <summary>Who is to be met in the summons now.</summary>
public partial class IndexMgr
{
    void SetBuyChar(int index, int icharindex)
    {
        if (index < SummonCard.Places && DataMgr.CharAt(icharindex) is { } who)
            Screen.homeMenu.Pickup.Show(index, who);
    }
}
