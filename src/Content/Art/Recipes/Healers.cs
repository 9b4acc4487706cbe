/*
 * Builds a table of twelve healer looks as plain data, with no drawing and no logic of its own.
 * The runtime fills the one array when the class is initialised, creating each recipe from an id
 * and a name and then letting its object initialiser set the properties that make this hero
 * differ. Callers read the finished array, so changing a hero's look means editing a row, not
 * code. The rows do not refer to each other, and what they share comes only from naming the same
 * palette colours, lands and part choices.
 */
using Engine;

namespace Content.Art;

/// <summary>Recipes of the heroes who heal and strengthen others.</summary>
public static class Healers
{
    /// <summary>
    /// The ids run from c029 to c040 without a gap or a repeat, and the compiler checks neither, so
    /// look through the list before adding a row. The field is readonly, which stops the array from
    /// being swapped but not its elements from being overwritten, so callers should treat it as
    /// read-only. Role is written on every row because membership of this array does not set it; a
    /// row copied from another table keeps its old role until that is changed. Weapons and homes
    /// may repeat: c034, c037 and c040 all come from the Marsh and carry a Lantern.
    /// </summary>
    public static readonly CharacterRecipe[] All =
    [
        new("c029", "Mirelle")
        {
            // A property left out keeps the default that CharacterRecipe gives it, so a missing
            // name is a choice too. This row sets no Skin, Posture or Legs and takes all three
            // from there, while c030 also leaves out Build, Head and Age. Those three are either
            // all present or all absent in each row here. Legs is given just to the rows with a
            // Skirt, Shorts or Pleats, and not to those with a Gown or Trousers. Changing a
            // default in CharacterRecipe therefore alters every row that is silent about it,
            // without any edit here.
            Role = Role.Healer, Home = Lands.Orchard, Build = Build.Grown, Head = HeadShape.Slender, Age = Age.Grown, UsualMood = Mood.Smile,
            Fringe = Fringe.Parted, BackHair = BackHair.Wavy, Hair = Palette.Cream, HairEnds = Palette.Blush, EyeShape = EyeShape.Gentle, Eyes = Palette.Sky,
            Top = Top.Robe, Bottom = Bottom.Gown, Sleeve = Sleeve.Wide, Main = Palette.Snow, Second = Palette.Sky, Trim = Palette.Gold,
            Weapon = Weapon.Staff, Accent = Palette.Sky, HeadWear = HeadWear.Halo, Behind = Behind.Wings,
        },
        new("c030", "Posy")
        {
            Role = Role.Healer, Home = Lands.Meadow, UsualMood = Mood.Smile, Posture = Posture.Wave,
            Fringe = Fringe.Choppy, BackHair = BackHair.Bob, Hair = Palette.Mint, EyeShape = EyeShape.Gentle, Eyes = Palette.Rose,
            Top = Top.Bodice, Bottom = Bottom.Skirt, Sleeve = Sleeve.Puff, Main = Palette.Blush, Second = Palette.Snow, Trim = Palette.Rose, Legs = Palette.Snow,
            Weapon = Weapon.Syringe, Accent = Palette.Rose, HeadWear = HeadWear.NurseCap,
        },
        new("c031", "Lumi")
        {
            Role = Role.Healer, Home = Lands.Orchard, Build = Build.Small, Head = HeadShape.Round, Age = Age.Child, UsualMood = Mood.Smile, Posture = Posture.Wave,
            Fringe = Fringe.Blunt, BackHair = BackHair.TwinTails, Hair = Palette.Lilac, HairEnds = Palette.Sky, Eyes = Palette.Orchid,
            Top = Top.Hood, Bottom = Bottom.Shorts, Sleeve = Sleeve.Long, Main = Palette.Teal, Second = Palette.Snow, Trim = Palette.Amber, Legs = Palette.Snow,
            Weapon = Weapon.Wand, Accent = Palette.Lemon, HeadWear = HeadWear.BunnyEars, Behind = Behind.Bow,
        },
        new("c032", "Hanne")
        {
            Role = Role.Healer, Home = Lands.Meadow, UsualMood = Mood.Joy, Posture = Posture.Hip,
            Fringe = Fringe.Swept, BackHair = BackHair.Buns, Hair = Palette.Bark, EyeShape = EyeShape.Gentle, Eyes = Palette.Forest,
            Top = Top.Bodice, Bottom = Bottom.Skirt, Sleeve = Sleeve.Puff, Main = Palette.Coal, Second = Palette.Snow, Trim = Palette.Crimson, Legs = Palette.Snow,
            Weapon = Weapon.Pan, Accent = Palette.Amber, HeadWear = HeadWear.Frill, Behind = Behind.Bow,
        },
        new("c033", "Selka")
        {
            Role = Role.Healer, Home = Lands.Orchard, Build = Build.Grown, Head = HeadShape.Soft, Age = Age.Grown, Skin = Palette.Peach,
            Fringe = Fringe.Curls, BackHair = BackHair.Braid, Hair = Palette.Tan, HairEnds = Palette.Leaf, EyeShape = EyeShape.Gentle, Eyes = Palette.Leaf,
            Top = Top.Robe, Bottom = Bottom.Gown, Sleeve = Sleeve.Wide, Main = Palette.Lime, Second = Palette.Cream, Trim = Palette.Bark,
            Weapon = Weapon.Staff, Accent = Palette.Rose, HeadWear = HeadWear.Antlers,
        },
        new("c034", "Kitsa")
        {
            Role = Role.Healer, Home = Lands.Marsh, UsualMood = Mood.Smile, Posture = Posture.Wave,
            Fringe = Fringe.Choppy, BackHair = BackHair.Long, Hair = Palette.Amber, HairEnds = Palette.Snow, Eyes = Palette.Crimson,
            Top = Top.Wrap, Bottom = Bottom.Gown, Sleeve = Sleeve.Wide, Main = Palette.Snow, Second = Palette.Crimson, Trim = Palette.Crimson,
            Weapon = Weapon.Lantern, Accent = Palette.Amber, HeadWear = HeadWear.FoxEars, Behind = Behind.FoxTail,
        },
        new("c035", "Kirie")
        {
            Role = Role.Healer, Home = Lands.Terraces, UsualMood = Mood.Smile, Posture = Posture.Salute,
            Fringe = Fringe.Parted, BackHair = BackHair.PonyTail, Hair = Palette.Azure, HairEnds = Palette.Mint, Eyes = Palette.Violet,
            Top = Top.Uniform, Bottom = Bottom.Pleats, Sleeve = Sleeve.Long, Main = Palette.Snow, Second = Palette.Azure, Trim = Palette.Azure, Legs = Palette.Navy,
            Weapon = Weapon.Horn, Accent = Palette.Lemon, HeadWear = HeadWear.Ribbon,
        },
        new("c036", "Willum")
        {
            Role = Role.Healer, Home = Lands.Orchard, Build = Build.Stout, Man = true, Head = HeadShape.Round, Age = Age.Old, Skin = Palette.Honey,
                UsualMood = Mood.Smile, Posture = Posture.Wave,
            Fringe = Fringe.Bald, BackHair = BackHair.Crop, Hair = Palette.Snow, Beard = Beard.Long, EyeShape = EyeShape.Gentle, Eyes = Palette.Forest,
            Top = Top.Vest, Bottom = Bottom.Trousers, Sleeve = Sleeve.Rolled, Main = Palette.Leaf, Second = Palette.Cream, Trim = Palette.Bark,
            Weapon = Weapon.Mortar, Accent = Palette.Leaf, HeadWear = HeadWear.StrawHat,
        },
        new("c037", "Oona")
        {
            Role = Role.Healer, Home = Lands.Marsh, Build = Build.Bent, Head = HeadShape.Round, Age = Age.Old, Skin = Palette.Peach, UsualMood = Mood.Smile,
                Posture = Posture.Lean,
            Fringe = Fringe.Parted, BackHair = BackHair.Crop, Hair = Palette.Silver, FaceWear = FaceWear.Glasses, EyeShape = EyeShape.Gentle, Eyes = Palette.Azure,
            Top = Top.Robe, Bottom = Bottom.Gown, Sleeve = Sleeve.Long, Main = Palette.Wine, Second = Palette.Sand, Trim = Palette.Lemon,
            Weapon = Weapon.Lantern, Accent = Palette.Lemon, HeadWear = HeadWear.Kerchief,
        },
        new("c038", "Faro")
        {
            Role = Role.Healer, Home = Lands.Terraces, Build = Build.Tall, Man = true, Head = HeadShape.Slender, Age = Age.Grown, Posture = Posture.Think,
            Fringe = Fringe.Parted, BackHair = BackHair.Long, Hair = Palette.Silver, HairEnds = Palette.Sky, FaceWear = FaceWear.Glasses, EyeShape = EyeShape.Gentle,
                Eyes = Palette.Azure,
            Top = Top.Robe, Bottom = Bottom.Gown, Sleeve = Sleeve.Wide, Main = Palette.Navy, Second = Palette.Snow, Trim = Palette.Silver,
            Weapon = Weapon.Book, Accent = Palette.Sky,
        },
        new("c039", "Betta")
        {
            Role = Role.Healer, Home = Lands.Canyon, Build = Build.Stout, Head = HeadShape.Round, Age = Age.Young, Skin = Palette.Cocoa, UsualMood = Mood.Joy,
                Posture = Posture.Hip,
            Fringe = Fringe.Curls, BackHair = BackHair.Buns, Hair = Palette.Coal, HairEnds = Palette.Wine, Eyes = Palette.Coral,
            Top = Top.Coat, Bottom = Bottom.Skirt, Sleeve = Sleeve.Long, Main = Palette.Coral, Second = Palette.Cream, Trim = Palette.Lemon, Legs = Palette.Wine,
            Weapon = Weapon.Horn, Accent = Palette.Coral, HeadWear = HeadWear.Hat,
        },
        new("c040", "Emmer")
        {
            Role = Role.Healer, Home = Lands.Marsh, Build = Build.Small, Man = true, Head = HeadShape.Soft, Age = Age.Child, Skin = Palette.Porcelain,
                Posture = Posture.Ready,
            Fringe = Fringe.Veil, BackHair = BackHair.Short, Hair = Palette.Night, HairEnds = Palette.Azure, EyeShape = EyeShape.Gentle, Eyes = Palette.Lemon,
            Top = Top.Hood, Bottom = Bottom.Trousers, Sleeve = Sleeve.Long, Main = Palette.Navy, Second = Palette.Night, Trim = Palette.Amber,
            Weapon = Weapon.Lantern, Accent = Palette.Lemon, HeadWear = HeadWear.HoodUp,
        },
    ];
}
