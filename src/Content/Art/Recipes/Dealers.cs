using Engine;

namespace Content.Art;

public static class Dealers
{
    public static readonly CharacterRecipe[] All =
    [
        new("c012", "Mikka")
        {
            Role = Role.Dealer, Home = Lands.Terraces, Temper = Mood.Smile, Posture = Posture.Hip,
            Fringe = Fringe.Choppy, BackHair = BackHair.TwinTails, Hair = Tone.Rose, HairEnds = Tone.Blush, Eyes = Tone.Teal,
            Top = Top.Sailor, Bottom = Bottom.Shorts, Sleeve = Sleeve.Puff, Main = Tone.Navy, Second = Tone.Snow, Trim = Tone.Crimson, Legs = Tone.Night,
            Weapon = Weapon.Katana, Accent = Tone.Rose,
        },
        new("c013", "Noctra")
        {
            Role = Role.Dealer, Home = Lands.Lighthouse, Build = Build.Grown, Head = HeadShape.Slender, Age = Age.Grown, Posture = Posture.Think,
            Fringe = Fringe.Veil, BackHair = BackHair.Wavy, Hair = Tone.Night, HairEnds = Tone.Violet, EyeShape = EyeShape.Sleepy, Eyes = Tone.Crimson,
            Top = Top.Bodice, Bottom = Bottom.Gown, Sleeve = Sleeve.Bare, Main = Tone.Coal, Second = Tone.Wine, Trim = Tone.Silver,
            Weapon = Weapon.Scythe, Accent = Tone.Crimson, HeadWear = HeadWear.Horns, Behind = Behind.BatWings,
        },
        new("c014", "Fenna")
        {
            Role = Role.Dealer, Home = Lands.Orchard, Skin = Tone.Honey, Posture = Posture.Hip,
            Fringe = Fringe.Swept, BackHair = BackHair.PonyTail, Hair = Tone.Bark, HairEnds = Tone.Amber, EyeShape = EyeShape.Sharp, Eyes = Tone.Leaf,
            Top = Top.Vest, Bottom = Bottom.Shorts, Sleeve = Sleeve.Bare, Main = Tone.Forest, Second = Tone.Cream, Trim = Tone.Bark,
            Weapon = Weapon.Bow, Accent = Tone.Lime, HeadWear = HeadWear.Flower,
        },
        new("c015", "Jory")
        {
            Role = Role.Dealer, Home = Lands.Canyon, Man = true, Temper = Mood.Smile, Posture = Posture.Point,
            Fringe = Fringe.Crest, BackHair = BackHair.Crop, Hair = Tone.Sky, EyeShape = EyeShape.Sharp, Eyes = Tone.Amber,
            Top = Top.Coat, Bottom = Bottom.Trousers, Sleeve = Sleeve.Long, Main = Tone.Crimson, Second = Tone.Night, Trim = Tone.Gold,
            Weapon = Weapon.Pistol, Accent = Tone.Sky, Behind = Behind.Scarf,
        },
        new("c016", "Velda")
        {
            Role = Role.Dealer, Home = Lands.Marsh, Build = Build.Grown, Head = HeadShape.Slender, Age = Age.Grown, Posture = Posture.Ready,
            Fringe = Fringe.Parted, BackHair = BackHair.Braid, Hair = Tone.Violet, HairEnds = Tone.Orchid, Eyes = Tone.Gold,
            Top = Top.Robe, Bottom = Bottom.Gown, Sleeve = Sleeve.Wide, Main = Tone.Night, Second = Tone.Violet, Trim = Tone.Gold,
            Weapon = Weapon.Staff, Accent = Tone.Amber, HeadWear = HeadWear.WitchHat,
        },
        new("c017", "Nim")
        {
            Role = Role.Dealer, Home = Lands.Terraces, Build = Build.Small, Head = HeadShape.Round, Age = Age.Child, Temper = Mood.Smile, Posture = Posture.Wave,
            Fringe = Fringe.Choppy, BackHair = BackHair.Bob, Hair = Tone.Amber, HairEnds = Tone.Cream, Tuft = true, Eyes = Tone.Azure,
            Top = Top.Hood, Bottom = Bottom.Shorts, Sleeve = Sleeve.Long, Main = Tone.Amber, Second = Tone.Snow, Trim = Tone.Teal, Legs = Tone.Night,
            Weapon = Weapon.Launcher, Accent = Tone.Mint, HeadWear = HeadWear.CatEars, Behind = Behind.CatTail,
        },
        new("c018", "Hisa")
        {
            Role = Role.Dealer, Home = Lands.Marsh, Build = Build.Grown, Head = HeadShape.Slender, Age = Age.Grown,
            Fringe = Fringe.Blunt, BackHair = BackHair.Long, Hair = Tone.Coal, Eyes = Tone.Violet,
            Top = Top.Wrap, Bottom = Bottom.Gown, Sleeve = Sleeve.Wide, Main = Tone.Wine, Second = Tone.Blush, Trim = Tone.Gold,
            Weapon = Weapon.Spear, Accent = Tone.Rose, HeadWear = HeadWear.Flower,
        },
        new("c019", "Luzan")
        {
            Role = Role.Dealer, Home = Lands.Canyon, Build = Build.Tall, Man = true, Head = HeadShape.Slender, Age = Age.Grown, Skin = Tone.Peach,
                Temper = Mood.Smile, Posture = Posture.Brim,
            Fringe = Fringe.SidePart, BackHair = BackHair.Wavy, Hair = Tone.Gold, Beard = Beard.Goatee, Eyes = Tone.Teal,
            Top = Top.Coat, Bottom = Bottom.Tails, Sleeve = Sleeve.Long, Main = Tone.Teal, Second = Tone.Snow, Trim = Tone.Gold,
            Weapon = Weapon.Rapier, Accent = Tone.Mint, HeadWear = HeadWear.Hat,
        },
        new("c020", "Ivo")
        {
            Role = Role.Dealer, Home = Lands.Harbour, Man = true, Posture = Posture.Think,
            Fringe = Fringe.Swept, BackHair = BackHair.Spiky, Hair = Tone.Snow, HairEnds = Tone.Sky, EyeShape = EyeShape.Sleepy, Eyes = Tone.Azure,
            Top = Top.Hood, Bottom = Bottom.Trousers, Sleeve = Sleeve.Long, Main = Tone.Night, Second = Tone.Slate, Trim = Tone.Sky,
            Weapon = Weapon.Cannon, Accent = Tone.Sky, HeadWear = HeadWear.Headphones,
        },
        new("c021", "Zurie")
        {
            Role = Role.Dealer, Home = Lands.Canyon, Build = Build.Grown, Head = HeadShape.Slender, Age = Age.Grown, Skin = Tone.Cocoa, Posture = Posture.Shouldered,
            Fringe = Fringe.Choppy, BackHair = BackHair.PonyTail, Hair = Tone.Silver, HairEnds = Tone.Mint, EyeShape = EyeShape.Sharp, Eyes = Tone.Mint,
            Top = Top.Wrap, Bottom = Bottom.Trousers, Sleeve = Sleeve.Bare, Main = Tone.Teal, Second = Tone.Night, Trim = Tone.Amber,
            Weapon = Weapon.Katana, Accent = Tone.Coral, Behind = Behind.Scarf,
        },
        new("c022", "Brannok")
        {
            Role = Role.Dealer, Home = Lands.Lighthouse, Build = Build.Bent, Man = true, Head = HeadShape.Square, Age = Age.Old, Skin = Tone.Honey,
                Posture = Posture.Lean,
            Fringe = Fringe.Slick, BackHair = BackHair.Short, Hair = Tone.Snow, Beard = Beard.Full, FaceWear = FaceWear.EyePatch, EyeShape = EyeShape.Sharp,
                Eyes = Tone.Leaf,
            Top = Top.Coat, Bottom = Bottom.Tails, Sleeve = Sleeve.Long, Main = Tone.Wine, Second = Tone.Cream, Trim = Tone.Amber,
            Weapon = Weapon.Rifle, Accent = Tone.Amber, HeadWear = HeadWear.Tricorn,
        },
        new("c023", "Corvin")
        {
            Role = Role.Dealer, Home = Lands.Lighthouse, Build = Build.Tall, Man = true, Head = HeadShape.Slender, Age = Age.Grown, Posture = Posture.Think,
            Fringe = Fringe.Slick, BackHair = BackHair.Crop, Hair = Tone.Coal, FaceWear = FaceWear.Monocle, EyeShape = EyeShape.Sharp, Eyes = Tone.Orchid,
            Top = Top.Vest, Bottom = Bottom.Trousers, Sleeve = Sleeve.Long, Main = Tone.Violet, Second = Tone.Night, Trim = Tone.Silver,
            Weapon = Weapon.Pistol, Accent = Tone.Orchid, Behind = Behind.Cape,
        },
        new("c024", "Rulf")
        {
            Role = Role.Dealer, Home = Lands.Mines, Build = Build.Broad, Man = true, Head = HeadShape.Square, Age = Age.Grown, Skin = Tone.Peach,
                Temper = Mood.Smile, Posture = Posture.Shouldered,
            Fringe = Fringe.Choppy, BackHair = BackHair.Crop, Hair = Tone.Bark, Beard = Beard.Stubble, Eyes = Tone.Amber,
            Top = Top.Vest, Bottom = Bottom.Trousers, Sleeve = Sleeve.Rolled, Main = Tone.Bark, Second = Tone.Coral, Trim = Tone.Gold,
            Weapon = Weapon.Axe, Accent = Tone.Lemon, HeadWear = HeadWear.MinerLamp,
        },
        new("c025", "Tamsa")
        {
            Role = Role.Dealer, Home = Lands.Harbour, Skin = Tone.Umber, Posture = Posture.Salute,
            Fringe = Fringe.Curls, BackHair = BackHair.Buns, Hair = Tone.Wine, HairEnds = Tone.Coral, EyeShape = EyeShape.Sharp, Eyes = Tone.Lemon,
            Top = Top.Fur, Bottom = Bottom.Shorts, Sleeve = Sleeve.Fur, Main = Tone.Azure, Second = Tone.Navy, Trim = Tone.Lemon, Legs = Tone.Night,
            Weapon = Weapon.Harpoon, Accent = Tone.Sky, HeadWear = HeadWear.Ribbon,
        },
        new("c026", "Odeth")
        {
            Role = Role.Dealer, Home = Lands.Lighthouse, Build = Build.Grown, Head = HeadShape.Slender, Age = Age.Grown, Skin = Tone.Ash, Posture = Posture.Think,
            Fringe = Fringe.Parted, BackHair = BackHair.TopKnot, Hair = Tone.Snow, HairEnds = Tone.Lilac, EyeShape = EyeShape.Gentle, Eyes = Tone.Violet,
            Top = Top.Robe, Bottom = Bottom.Gown, Sleeve = Sleeve.Bare, Main = Tone.Violet, Second = Tone.Cream, Trim = Tone.Gold,
            Weapon = Weapon.Lantern, Accent = Tone.Amber, Behind = Behind.MothWings,
        },
        new("c027", "Piet")
        {
            Role = Role.Dealer, Home = Lands.Meadow, Build = Build.Small, Man = true, Head = HeadShape.Round, Age = Age.Child, Temper = Mood.Joy,
                Posture = Posture.Wave,
            Fringe = Fringe.Curls, BackHair = BackHair.Crop, Hair = Tone.Tan, FaceWear = FaceWear.Glasses, Eyes = Tone.Azure,
            Top = Top.Robe, Bottom = Bottom.Gown, Sleeve = Sleeve.Wide, Main = Tone.Azure, Second = Tone.Lemon, Trim = Tone.Gold,
            Weapon = Weapon.Wand, Accent = Tone.Lemon, HeadWear = HeadWear.WitchHat,
        },
        new("c028", "Cobb")
        {
            Role = Role.Dealer, Home = Lands.Mines, Build = Build.Small, Man = true, Head = HeadShape.Soft, Age = Age.Child, Skin = Tone.Cocoa,
                Temper = Mood.Smile, Posture = Posture.Salute,
            Fringe = Fringe.Crest, BackHair = BackHair.Crop, Hair = Tone.Amber, FaceWear = FaceWear.Freckles, Eyes = Tone.Teal,
            Top = Top.Apron, Bottom = Bottom.Trousers, Sleeve = Sleeve.Rolled, Main = Tone.Coal, Second = Tone.Leaf, Trim = Tone.Coral,
            Weapon = Weapon.Mortar, Accent = Tone.Coral, HeadWear = HeadWear.Goggles, Behind = Behind.Pack,
        },
    ];
}
