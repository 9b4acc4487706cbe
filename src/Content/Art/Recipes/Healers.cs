using Engine;

namespace Content.Art;

public static class Healers
{
    public static readonly CharacterRecipe[] All =
    [
        new("c029", "Mirelle")
        {
            Role = Role.Healer, Home = Lands.Orchard, Build = Build.Grown, Head = HeadShape.Slender, Age = Age.Grown, Temper = Mood.Smile,
            Fringe = Fringe.Parted, BackHair = BackHair.Wavy, Hair = Tone.Cream, HairEnds = Tone.Blush, EyeShape = EyeShape.Gentle, Eyes = Tone.Sky,
            Top = Top.Robe, Bottom = Bottom.Gown, Sleeve = Sleeve.Wide, Main = Tone.Snow, Second = Tone.Sky, Trim = Tone.Gold,
            Weapon = Weapon.Staff, Accent = Tone.Sky, HeadWear = HeadWear.Halo, Behind = Behind.Wings,
        },
        new("c030", "Posy")
        {
            Role = Role.Healer, Home = Lands.Meadow, Temper = Mood.Smile, Posture = Posture.Wave,
            Fringe = Fringe.Choppy, BackHair = BackHair.Bob, Hair = Tone.Mint, EyeShape = EyeShape.Gentle, Eyes = Tone.Rose,
            Top = Top.Bodice, Bottom = Bottom.Skirt, Sleeve = Sleeve.Puff, Main = Tone.Blush, Second = Tone.Snow, Trim = Tone.Rose, Legs = Tone.Snow,
            Weapon = Weapon.Syringe, Accent = Tone.Rose, HeadWear = HeadWear.NurseCap,
        },
        new("c031", "Lumi")
        {
            Role = Role.Healer, Home = Lands.Orchard, Build = Build.Small, Head = HeadShape.Round, Age = Age.Child, Temper = Mood.Smile, Posture = Posture.Wave,
            Fringe = Fringe.Blunt, BackHair = BackHair.TwinTails, Hair = Tone.Lilac, HairEnds = Tone.Sky, Eyes = Tone.Orchid,
            Top = Top.Hood, Bottom = Bottom.Shorts, Sleeve = Sleeve.Long, Main = Tone.Teal, Second = Tone.Snow, Trim = Tone.Amber, Legs = Tone.Snow,
            Weapon = Weapon.Wand, Accent = Tone.Lemon, HeadWear = HeadWear.BunnyEars, Behind = Behind.Bow,
        },
        new("c032", "Hanne")
        {
            Role = Role.Healer, Home = Lands.Meadow, Temper = Mood.Joy, Posture = Posture.Hip,
            Fringe = Fringe.Swept, BackHair = BackHair.Buns, Hair = Tone.Bark, EyeShape = EyeShape.Gentle, Eyes = Tone.Forest,
            Top = Top.Bodice, Bottom = Bottom.Skirt, Sleeve = Sleeve.Puff, Main = Tone.Coal, Second = Tone.Snow, Trim = Tone.Crimson, Legs = Tone.Snow,
            Weapon = Weapon.Ladle, Accent = Tone.Amber, HeadWear = HeadWear.Frill, Behind = Behind.Bow,
        },
        new("c033", "Selka")
        {
            Role = Role.Healer, Home = Lands.Orchard, Build = Build.Grown, Head = HeadShape.Soft, Age = Age.Grown, Skin = Tone.Peach,
            Fringe = Fringe.Curls, BackHair = BackHair.Braid, Hair = Tone.Tan, HairEnds = Tone.Leaf, EyeShape = EyeShape.Gentle, Eyes = Tone.Leaf,
            Top = Top.Robe, Bottom = Bottom.Gown, Sleeve = Sleeve.Wide, Main = Tone.Lime, Second = Tone.Cream, Trim = Tone.Bark,
            Weapon = Weapon.Staff, Accent = Tone.Rose, HeadWear = HeadWear.Antlers,
        },
        new("c034", "Kitsa")
        {
            Role = Role.Healer, Home = Lands.Marsh, Temper = Mood.Smile, Posture = Posture.Wave,
            Fringe = Fringe.Choppy, BackHair = BackHair.Long, Hair = Tone.Amber, HairEnds = Tone.Snow, Eyes = Tone.Crimson,
            Top = Top.Wrap, Bottom = Bottom.Gown, Sleeve = Sleeve.Wide, Main = Tone.Snow, Second = Tone.Crimson, Trim = Tone.Crimson,
            Weapon = Weapon.Lantern, Accent = Tone.Amber, HeadWear = HeadWear.FoxEars, Behind = Behind.FoxTail,
        },
        new("c035", "Kirie")
        {
            Role = Role.Healer, Home = Lands.Terraces, Temper = Mood.Smile, Posture = Posture.Salute,
            Fringe = Fringe.Parted, BackHair = BackHair.PonyTail, Hair = Tone.Azure, HairEnds = Tone.Mint, Eyes = Tone.Violet,
            Top = Top.Uniform, Bottom = Bottom.Pleats, Sleeve = Sleeve.Long, Main = Tone.Snow, Second = Tone.Azure, Trim = Tone.Azure, Legs = Tone.Navy,
            Weapon = Weapon.Horn, Accent = Tone.Lemon, HeadWear = HeadWear.Ribbon,
        },
        new("c036", "Willum")
        {
            Role = Role.Healer, Home = Lands.Orchard, Build = Build.Stout, Man = true, Head = HeadShape.Round, Age = Age.Old, Skin = Tone.Honey,
                Temper = Mood.Smile, Posture = Posture.Wave,
            Fringe = Fringe.Bald, BackHair = BackHair.Crop, Hair = Tone.Snow, Beard = Beard.Long, EyeShape = EyeShape.Gentle, Eyes = Tone.Forest,
            Top = Top.Vest, Bottom = Bottom.Trousers, Sleeve = Sleeve.Rolled, Main = Tone.Leaf, Second = Tone.Cream, Trim = Tone.Bark,
            Weapon = Weapon.Mortar, Accent = Tone.Leaf, HeadWear = HeadWear.StrawHat,
        },
        new("c037", "Oona")
        {
            Role = Role.Healer, Home = Lands.Marsh, Build = Build.Bent, Head = HeadShape.Round, Age = Age.Old, Skin = Tone.Peach, Temper = Mood.Smile,
                Posture = Posture.Lean,
            Fringe = Fringe.Parted, BackHair = BackHair.Crop, Hair = Tone.Silver, FaceWear = FaceWear.Glasses, EyeShape = EyeShape.Gentle, Eyes = Tone.Azure,
            Top = Top.Robe, Bottom = Bottom.Gown, Sleeve = Sleeve.Long, Main = Tone.Wine, Second = Tone.Sand, Trim = Tone.Lemon,
            Weapon = Weapon.Lantern, Accent = Tone.Lemon, HeadWear = HeadWear.Kerchief,
        },
        new("c038", "Faro")
        {
            Role = Role.Healer, Home = Lands.Terraces, Build = Build.Tall, Man = true, Head = HeadShape.Slender, Age = Age.Grown, Posture = Posture.Think,
            Fringe = Fringe.Parted, BackHair = BackHair.Long, Hair = Tone.Silver, HairEnds = Tone.Sky, FaceWear = FaceWear.Glasses, EyeShape = EyeShape.Gentle,
                Eyes = Tone.Azure,
            Top = Top.Robe, Bottom = Bottom.Gown, Sleeve = Sleeve.Wide, Main = Tone.Navy, Second = Tone.Snow, Trim = Tone.Silver,
            Weapon = Weapon.Book, Accent = Tone.Sky,
        },
        new("c039", "Betta")
        {
            Role = Role.Healer, Home = Lands.Canyon, Build = Build.Stout, Head = HeadShape.Round, Age = Age.Young, Skin = Tone.Cocoa, Temper = Mood.Joy,
                Posture = Posture.Hip,
            Fringe = Fringe.Curls, BackHair = BackHair.Buns, Hair = Tone.Coal, HairEnds = Tone.Wine, Eyes = Tone.Coral,
            Top = Top.Coat, Bottom = Bottom.Skirt, Sleeve = Sleeve.Long, Main = Tone.Coral, Second = Tone.Cream, Trim = Tone.Lemon, Legs = Tone.Wine,
            Weapon = Weapon.Horn, Accent = Tone.Coral, HeadWear = HeadWear.Hat,
        },
        new("c040", "Emmer")
        {
            Role = Role.Healer, Home = Lands.Marsh, Build = Build.Small, Man = true, Head = HeadShape.Soft, Age = Age.Child, Skin = Tone.Porcelain,
                Posture = Posture.Ready,
            Fringe = Fringe.Veil, BackHair = BackHair.Short, Hair = Tone.Night, HairEnds = Tone.Azure, EyeShape = EyeShape.Gentle, Eyes = Tone.Lemon,
            Top = Top.Hood, Bottom = Bottom.Trousers, Sleeve = Sleeve.Long, Main = Tone.Navy, Second = Tone.Night, Trim = Tone.Amber,
            Weapon = Weapon.Lantern, Accent = Tone.Lemon, HeadWear = HeadWear.HoodUp,
        },
    ];
}
