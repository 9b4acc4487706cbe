using Engine;

namespace Game;

/// <summary>A kind of gear and the player's stock of it.</summary>
public class sGearData
{
    public int ID;
    public string Name = "", Path = "";
    public int GType, PType, BaseStar, MaterialID, SortOrder;
    public float EfcValue1;
    public int EfcType2;
    public float EfcValue2;
    /// <summary>Pieces owned, and how many of them characters wear.</summary>
    public int IHave, EquipCount;
    /// <summary>-1 for gear that can't be composed.</summary>
    public int ComposeID = -1;
}

/// <summary>A kind of gear as the server sends it.</summary>
public class dGearData : sGearData;

/// <summary>The player's equipment boxes, and a number for each of the first fifteen kinds of gear.</summary>
public class sEquipData
{
    public int ABox, TBox, DBox, HBox;
    public int WeaponBox, ArmorBox, NecklaceBox, RingBox, EarBox;
    /// <summary>All boxes ever opened.</summary>
    public BigInteger AccumEBox = 0;
    public int TWeapon, TArmor, TNecklace, TRing, TEar;
    public int DWeapon, DArmor, DNecklace, DRing, DEar;
    public int HWeapon, HArmor, HNecklace, HRing, HEar;
}

/// <summary>
/// Boxes and gear as they travel. The fifteen numbers change their meaning with the exchange: when boxes are opened the request tells
/// the pieces that came out, the reply the pieces now owned.
/// </summary>
public class dEquipData : sEquipData
{
    public string _AccumEBox = "";
}

/// <summary>A kind of gear in the grid of the compose popup.</summary>
public class rComposeData(int index, int star, string path, int have, int compose) : ListRow
{
    public int ComposeIndex = index, BaseStar = star;
    public string Path = path;
    public int iHave = have, iCompose = compose;

    public void ChangeInfo(int ihave, int icompose) => (iHave, iCompose) = (ihave, icompose);
}

/// <summary>The row of the boxes in the local database. Nothing fills the columns of the gear.</summary>
public class EquipData
{
    [Key] public int ID;
    [Required, Default(0)] public int TWeapon, TArmor, TNecklace, TRing, TEar;
    [Required, Default(0)] public int DWeapon, DArmor, DNecklace, DRing, DEar;
    [Required, Default(0)] public int HWeapon, HArmor, HNecklace, HRing, HEar;
    [Required, Default(0)] public int ABox, TBox, DBox, HBox;
    [Required, Default(0)] public int WeaponBox, ArmorBox, NecklaceBox, RingBox, EarBox;
    [Required, Default(0)] public string AccumEBox = "0";
}
