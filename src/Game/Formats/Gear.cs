using Engine;

namespace Game;

/// <summary>A kind of gear and the player's stock of it.</summary>
public class sGearData
{
    public int ID;
    public string Name = "", Path = "";
    public int GType; // slot
    public int PType; // role that can wear it
    public int BaseStar;
    public int MaterialID; // the gear from which it is composed
    public int SortOrder;
    /// <summary>
    /// The bonus of the slot's own effect, see <see cref="Global.arI_EquipType"/>. <c>EfcValue1</c> and <c>EfcValue2</c> are percentages in the table, and
    /// fractions once it is loaded.
    /// </summary>
    public float EfcValue1;
    /// <summary>A second effect, -1 for none. It is only shown.</summary>
    public int EfcType2;
    public float EfcValue2;
    public int IHave; // pieces owned
    public int EquipCount; // pieces worn
    public int Spare => IHave - EquipCount;
    /// <summary>The gear that is composed from several pieces of this one, -1 for none.</summary>
    public int ComposeID = -1;

    /// <param name="need">Pieces needed for one of the next grade.</param>
    public bool CanBeComposed(int need) => BaseStar < Global.COMPOSE_STAR && Spare >= need;
}

/// <summary>A kind of gear as the server sends it.</summary>
public class dGearData : sGearData
{
    public static sGearData[] ToSGearDatas(dGearData[] rows) => RecordMapper.ToArray<sGearData>(rows);
}

/// <summary>
/// The player's equipment boxes, and counts for the gear that they can contain: the lowest grade, with five slots for each of three roles. In the names
/// T, D and H are the roles (tanker, dealer, healer), and A is for all of them.
/// </summary>
public class sEquipData
{
    public int ABox, TBox, DBox, HBox;
    public int WeaponBox, ArmorBox, NecklaceBox, RingBox, EarBox;
    /// <summary>Total of all boxes received so far.</summary>
    public BigInteger AccumEBox = 0;
    public int TWeapon, TArmor, TNecklace, TRing, TEar;
    public int DWeapon, DArmor, DNecklace, DRing, DEar;
    public int HWeapon, HArmor, HNecklace, HRing, HEar;

    public sEquipData() { }

    public sEquipData(EquipData row) => RecordMapper.Fill(this, from: row);

    /// <summary>The counts of the gear, in the order of the gear table.</summary>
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

    /// <summary>The box counts, indexed by the kind of box from <see cref="Global.EBoxAll"/> on.</summary>
    public int[] Boxes
    {
        get => [ABox, TBox, DBox, HBox, WeaponBox, ArmorBox, NecklaceBox, RingBox, EarBox];
        set
        {
            (ABox, TBox, DBox, HBox) = (value[0], value[1], value[2], value[3]);
            (WeaponBox, ArmorBox, NecklaceBox, RingBox, EarBox) = (value[4], value[5], value[6], value[7], value[8]);
        }
    }

    /// <summary>The row for the save file, which keeps the boxes but not the gear.</summary>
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

    public dEquipData ToDEquipData() => RecordMapper.To<dEquipData>(this);
}

/// <summary>
/// Boxes and gear as requests and replies hold them. When boxes are opened, the gear counts of the request are the pieces found,
/// those of the reply the pieces now owned.
/// </summary>
public class dEquipData : sEquipData, IWireText
{
    public string _AccumEBox = "";

    public dEquipData() { }

    /// <summary>For the request after boxes were opened: the pieces found, and the number of opened boxes of each kind.</summary>
    public dEquipData(int[] pieces, int[] boxes) => (Pieces, Boxes) = (pieces, boxes);

    public sEquipData ToSEquipData() => RecordMapper.To<sEquipData>(this);
}

/// <summary>A list row for a kind of gear that can be composed. The forge shows <see cref="GearRow"/> instead.</summary>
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

/// <summary>The gear that changed: its <c>ID</c> and its new count.</summary>
public class JsonIdLvData : JsonItems<jIdLvBody>;

/// <summary>The gear slots that changed when a character put on a whole set.</summary>
public class JsonTypeIdLv : JsonItems<jTypeIdLv>;

/// <summary>The row of the boxes in the local database. The columns of the gear stay 0.</summary>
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
