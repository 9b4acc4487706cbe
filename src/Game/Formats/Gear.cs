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
    /// <summary>Pieces that nobody wears.</summary>
    public int Spare => IHave - EquipCount;
    /// <summary>-1 for gear that can't be composed.</summary>
    public int ComposeID = -1;

    /// <param name="need">Pieces that become one of the next grade.</param>
    public bool CanBeComposed(int need) => BaseStar < Global.COMPOSE_STAR && Spare >= need;
}

/// <summary>A kind of gear as the server sends it.</summary>
public class dGearData : sGearData
{
    public static sGearData[] ToSGearDatas(dGearData[] rows) => Copy.All<sGearData>(rows);
}

/// <summary>The player's equipment boxes, and a number for each of the first fifteen kinds of gear.</summary>
public class sEquipData
{
    public int ABox, TBox, DBox, HBox;
    public int WeaponBox, ArmorBox, NecklaceBox, RingBox, EarBox;
    /// <summary>All boxes ever received.</summary>
    public BigInteger AccumEBox = 0;
    public int TWeapon, TArmor, TNecklace, TRing, TEar;
    public int DWeapon, DArmor, DNecklace, DRing, DEar;
    public int HWeapon, HArmor, HNecklace, HRing, HEar;

    public sEquipData() { }

    public sEquipData(EquipData row) => Copy.Into(this, row);

    /// <summary>The fifteen numbers in the order of the gear that they stand for.</summary>
    public int[] Pieces
    {
        get =>
        [
            TWeapon, TArmor, TNecklace, TRing, TEar,
            DWeapon, DArmor, DNecklace, DRing, DEar,
            HWeapon, HArmor, HNecklace, HRing, HEar,
        ];
        set
        {
            (TWeapon, TArmor, TNecklace, TRing, TEar) = (value[0], value[1], value[2], value[3], value[4]);
            (DWeapon, DArmor, DNecklace, DRing, DEar) = (value[5], value[6], value[7], value[8], value[9]);
            (HWeapon, HArmor, HNecklace, HRing, HEar) = (value[10], value[11], value[12], value[13], value[14]);
        }
    }

    /// <summary>The boxes by their kind, <see cref="Global.EBoxAll"/> and those that follow.</summary>
    public int[] Boxes
    {
        get => [ABox, TBox, DBox, HBox, WeaponBox, ArmorBox, NecklaceBox, RingBox, EarBox];
        set
        {
            (ABox, TBox, DBox, HBox) = (value[0], value[1], value[2], value[3]);
            (WeaponBox, ArmorBox, NecklaceBox, RingBox, EarBox) = (value[4], value[5], value[6], value[7], value[8]);
        }
    }

    /// <summary>Only the boxes are kept on the device.</summary>
    public EquipData ToEquipData() => new()
    {
        ID = 1,
        ABox = ABox,
        TBox = TBox,
        DBox = DBox,
        HBox = HBox,
        WeaponBox = WeaponBox,
        ArmorBox = ArmorBox,
        NecklaceBox = NecklaceBox,
        RingBox = RingBox,
        EarBox = EarBox,
        AccumEBox = AccumEBox.ToString(),
    };

    public dEquipData ToDEquipData() => Copy.To<dEquipData>(this);
}

/// <summary>
/// Boxes and gear as they travel. The fifteen numbers change their meaning with the exchange: when boxes are opened the request tells
/// the pieces that came out, the reply the pieces now owned.
/// </summary>
public class dEquipData : sEquipData, IWireText
{
    public string _AccumEBox = "";

    public dEquipData() { }

    /// <summary>The pieces that came out of boxes, and how many of each kind of box were opened.</summary>
    public dEquipData(
        int[] pieces, int abox, int tbox, int dbox, int hbox, int weaponBox, int armorBox, int necklaceBox, int ringBox, int earBox)
    {
        Pieces = pieces;
        (ABox, TBox, DBox, HBox) = (abox, tbox, dbox, hbox);
        (WeaponBox, ArmorBox, NecklaceBox, RingBox, EarBox) = (weaponBox, armorBox, necklaceBox, ringBox, earBox);
    }

    public sEquipData ToSEquipData() => Copy.To<sEquipData>(this);
}

/// <summary>A kind of gear that can be composed, as a row. What the forge shows is a <see cref="GearRow"/>.</summary>
public class rComposeData(int index, int star, string path, int have, int compose) : ListRow
{
    public int ComposeIndex = index, BaseStar = star;
    public string Path = path;
    public int iHave = have, iCompose = compose;

    public void ChangeInfo(int ihave, int icompose) => (iHave, iCompose) = (ihave, icompose);
}

/// <summary>The boxes and currencies after a reward.</summary>
public class JsonEBoxGoodsData
{
    public dEquipData? equipData;
    public jGoodsData? goods;
}

/// <summary>The gear that changed: its <c>ID</c> and its new number.</summary>
public class JsonIdLvData : JsonItems<jIdLvBody>;

/// <summary>The gear slots that changed when a character was equipped at once.</summary>
public class JsonTypeIdLv : JsonItems<jTypeIdLv>;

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
