using Engine;

namespace Content.Art;

public static class Healers
{
    public static readonly CharacterRecipe[] All =
    [
        new("c029", "Mirelle") { Role = Role.Healer, Home = Lands.Orchard, Build = Build.Grown, Head = HeadShape.Slender, Age = Age.Grown, Temper = Mood.Smile, Fringe = Fringe.Parted, BackHair = BackHair.Wavy, Hair = Tone.Cream, HairEnds = Tone.Blush, Eyes = Tone.Sky, EyeShape = EyeShape.Gentle,
            Top = Top.Robe, Bottom = Bottom.Gown, Sleeve = Sleeve.Wide, Main = Tone.Snow, Second = Tone.Sky, Trim = Tone.Gold, Weapon = Weapon.Staff, Accent = Tone.Sky, HeadWear = HeadWear.Halo, Behind = Behind.Wings },
        new("c030", "Posy") { Role = Role.Healer, Home = Lands.Meadow, Temper = Mood.Smile, Fringe = Fringe.Choppy, BackHair = BackHair.Bob, Hair = Tone.Mint, Eyes = Tone.Rose, EyeShape = EyeShape.Gentle,
            Top = Top.Bodice, Bottom = Bottom.Skirt, Sleeve = Sleeve.Puff, Main = Tone.Blush, Second = Tone.Snow, Trim = Tone.Rose, Legs = Tone.Snow, Weapon = Weapon.Syringe, Accent = Tone.Rose, HeadWear = HeadWear.NurseCap, Posture = Posture.Wave },
        new("c031", "Lumi") { Role = Role.Healer, Home = Lands.Orchard, Build = Build.Small, Head = HeadShape.Round, Age = Age.Child, Temper = Mood.Smile, Fringe = Fringe.Blunt, BackHair = BackHair.TwinTails, Hair = Tone.Lilac, HairEnds = Tone.Sky, Eyes = Tone.Orchid,
            Top = Top.Hood, Bottom = Bottom.Shorts, Sleeve = Sleeve.Long, Main = Tone.Teal, Second = Tone.Snow, Trim = Tone.Amber, Legs = Tone.Snow, Weapon = Weapon.Wand, Accent = Tone.Lemon, HeadWear = HeadWear.BunnyEars, Behind = Behind.Bow, Posture = Posture.Wave },
        new("c032", "Hanne") { Role = Role.Healer, Home = Lands.Meadow, Temper = Mood.Joy, Fringe = Fringe.Swept, BackHair = BackHair.Buns, Hair = Tone.Bark, Eyes = Tone.Forest, EyeShape = EyeShape.Gentle,
            Top = Top.Bodice, Bottom = Bottom.Skirt, Sleeve = Sleeve.Puff, Main = Tone.Coal, Second = Tone.Snow, Trim = Tone.Crimson, Legs = Tone.Snow, Weapon = Weapon.Ladle, Accent = Tone.Amber, HeadWear = HeadWear.Frill, Behind = Behind.Bow, Posture = Posture.Hip },
        new("c033", "Selka") { Role = Role.Healer, Home = Lands.Orchard, Build = Build.Grown, Head = HeadShape.Soft, Age = Age.Grown, Skin = Tone.Peach, Fringe = Fringe.Curls, BackHair = BackHair.Braid, Hair = Tone.Tan, HairEnds = Tone.Leaf, Eyes = Tone.Leaf, EyeShape = EyeShape.Gentle,
            Top = Top.Robe, Bottom = Bottom.Gown, Sleeve = Sleeve.Wide, Main = Tone.Lime, Second = Tone.Cream, Trim = Tone.Bark, Weapon = Weapon.Staff, Accent = Tone.Rose, HeadWear = HeadWear.Antlers },
        new("c034", "Kitsa") { Role = Role.Healer, Home = Lands.Marsh, Temper = Mood.Smile, Fringe = Fringe.Choppy, BackHair = BackHair.Long, Hair = Tone.Amber, HairEnds = Tone.Snow, Eyes = Tone.Crimson,
            Top = Top.Wrap, Bottom = Bottom.Gown, Sleeve = Sleeve.Wide, Main = Tone.Snow, Second = Tone.Crimson, Trim = Tone.Crimson, Weapon = Weapon.Lantern, Accent = Tone.Amber, HeadWear = HeadWear.FoxEars, Behind = Behind.FoxTail, Posture = Posture.Wave },
        new("c035", "Kirie") { Role = Role.Healer, Home = Lands.Terraces, Temper = Mood.Smile, Fringe = Fringe.Parted, BackHair = BackHair.PonyTail, Hair = Tone.Azure, HairEnds = Tone.Mint, Eyes = Tone.Violet,
            Top = Top.Uniform, Bottom = Bottom.Pleats, Sleeve = Sleeve.Long, Main = Tone.Snow, Second = Tone.Azure, Trim = Tone.Azure, Legs = Tone.Navy, Weapon = Weapon.Horn, Accent = Tone.Lemon, HeadWear = HeadWear.Ribbon, Posture = Posture.Salute },
        new("c036", "Willum") { Role = Role.Healer, Home = Lands.Orchard, Build = Build.Stout, Man = true, Head = HeadShape.Round, Age = Age.Old, Beard = Beard.Long, Temper = Mood.Smile, Skin = Tone.Honey, Fringe = Fringe.Bald, BackHair = BackHair.Crop, Hair = Tone.Snow, Eyes = Tone.Forest, EyeShape = EyeShape.Gentle,
            Top = Top.Vest, Bottom = Bottom.Trousers, Sleeve = Sleeve.Rolled, Main = Tone.Leaf, Second = Tone.Cream, Trim = Tone.Bark, Weapon = Weapon.Mortar, Accent = Tone.Leaf, HeadWear = HeadWear.StrawHat, Posture = Posture.Wave },
        new("c037", "Oona") { Role = Role.Healer, Home = Lands.Marsh, Build = Build.Bent, Head = HeadShape.Round, Age = Age.Old, Temper = Mood.Smile, FaceWear = FaceWear.Glasses, Skin = Tone.Peach, Fringe = Fringe.Parted, BackHair = BackHair.Crop, Hair = Tone.Silver, Eyes = Tone.Azure, EyeShape = EyeShape.Gentle,
            Top = Top.Robe, Bottom = Bottom.Gown, Sleeve = Sleeve.Long, Main = Tone.Wine, Second = Tone.Sand, Trim = Tone.Lemon, Weapon = Weapon.Lantern, Accent = Tone.Lemon, HeadWear = HeadWear.Kerchief, Posture = Posture.Lean },
        new("c038", "Faro") { Role = Role.Healer, Home = Lands.Terraces, Build = Build.Tall, Man = true, Head = HeadShape.Slender, Age = Age.Grown, FaceWear = FaceWear.Glasses, Fringe = Fringe.Parted, BackHair = BackHair.Long, Hair = Tone.Silver, HairEnds = Tone.Sky, Eyes = Tone.Azure, EyeShape = EyeShape.Gentle,
            Top = Top.Robe, Bottom = Bottom.Gown, Sleeve = Sleeve.Wide, Main = Tone.Navy, Second = Tone.Snow, Trim = Tone.Silver, Weapon = Weapon.Book, Accent = Tone.Sky, Posture = Posture.Think },
        new("c039", "Betta") { Role = Role.Healer, Home = Lands.Canyon, Build = Build.Stout, Head = HeadShape.Round, Age = Age.Young, Temper = Mood.Joy, Skin = Tone.Cocoa, Fringe = Fringe.Curls, BackHair = BackHair.Buns, Hair = Tone.Coal, HairEnds = Tone.Wine, Eyes = Tone.Coral,
            Top = Top.Coat, Bottom = Bottom.Skirt, Sleeve = Sleeve.Long, Main = Tone.Coral, Second = Tone.Cream, Trim = Tone.Lemon, Legs = Tone.Wine, Weapon = Weapon.Horn, Accent = Tone.Coral, HeadWear = HeadWear.Hat, Posture = Posture.Hip },
        new("c040", "Emmer") { Role = Role.Healer, Home = Lands.Marsh, Build = Build.Small, Man = true, Head = HeadShape.Soft, Age = Age.Child, Skin = Tone.Porcelain, Fringe = Fringe.Veil, BackHair = BackHair.Short, Hair = Tone.Night, HairEnds = Tone.Azure, Eyes = Tone.Lemon, EyeShape = EyeShape.Gentle,
            Top = Top.Hood, Bottom = Bottom.Trousers, Sleeve = Sleeve.Long, Main = Tone.Navy, Second = Tone.Night, Trim = Tone.Amber, Weapon = Weapon.Lantern, Accent = Tone.Lemon, HeadWear = HeadWear.HoodUp, Posture = Posture.Ready },
    ];
}
