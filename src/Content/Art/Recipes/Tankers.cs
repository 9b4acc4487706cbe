using Engine;

namespace Content.Art;

public static class Tankers
{
    public static readonly CharacterRecipe[] All =
    [
        new("c001", "Elsin")
        {
            Role = Role.Tanker, Home = Lands.Meadow, Build = Build.Grown, Head = HeadShape.Slender, Age = Age.Grown,
            Fringe = Fringe.Parted, BackHair = BackHair.Long, Hair = Tone.Lemon, HairEnds = Tone.Amber, EyeShape = EyeShape.Sharp, Eyes = Tone.Azure,
            Top = Top.Plate, Bottom = Bottom.Tassets, Sleeve = Sleeve.Plate, Main = Tone.Silver, Second = Tone.Azure, Trim = Tone.Gold,
            Weapon = Weapon.Blade, Shield = true, Accent = Tone.Sky, HeadWear = HeadWear.WingCirclet,
        },
        new("c002", "Garrod")
        {
            Role = Role.Tanker, Home = Lands.Mines, Build = Build.Broad, Man = true, Head = HeadShape.Square, Age = Age.Grown, Skin = Tone.Honey,
                Temper = Mood.Fierce, Posture = Posture.Shouldered,
            Fringe = Fringe.Crest, BackHair = BackHair.Spiky, Hair = Tone.Crimson, HairEnds = Tone.Coral, Beard = Beard.Full, EyeShape = EyeShape.Sharp,
                Eyes = Tone.Amber,
            Top = Top.Plate, Bottom = Bottom.Tassets, Sleeve = Sleeve.Plate, Main = Tone.Slate, Second = Tone.Wine, Trim = Tone.Amber,
            Weapon = Weapon.GreatSword, Accent = Tone.Coral, Behind = Behind.Cape,
        },
        new("c003", "Tavi")
        {
            Role = Role.Tanker, Home = Lands.Meadow, Build = Build.Small, Head = HeadShape.Round, Age = Age.Child, Temper = Mood.Smile, Posture = Posture.Hip,
            Fringe = Fringe.Choppy, BackHair = BackHair.Buns, Hair = Tone.Coral, Tuft = true, FaceWear = FaceWear.Freckles, Eyes = Tone.Leaf,
            Top = Top.Hood, Bottom = Bottom.Shorts, Sleeve = Sleeve.Long, Main = Tone.Leaf, Second = Tone.Cream, Trim = Tone.Amber,
            Weapon = Weapon.Hammer, Accent = Tone.Lemon,
        },
        new("c004", "Oskan")
        {
            Role = Role.Tanker, Home = Lands.Harbour, Build = Build.Tall, Man = true, Head = HeadShape.Square, Age = Age.Grown, Skin = Tone.Peach,
                Posture = Posture.Salute,
            Fringe = Fringe.SidePart, BackHair = BackHair.Crop, Hair = Tone.Slate, Beard = Beard.Moustache, EyeShape = EyeShape.Sharp, Eyes = Tone.Teal,
            Top = Top.Uniform, Bottom = Bottom.Trousers, Sleeve = Sleeve.Long, Main = Tone.Navy, Second = Tone.Snow, Trim = Tone.Gold,
            Weapon = Weapon.Rifle, Accent = Tone.Sky, HeadWear = HeadWear.Beret,
        },
        new("c005", "Bero")
        {
            Role = Role.Tanker, Home = Lands.Mines, Build = Build.Stout, Man = true, Head = HeadShape.Round, Age = Age.Grown, Skin = Tone.Cocoa,
                Temper = Mood.Smile, Posture = Posture.Hip,
            Fringe = Fringe.Curls, BackHair = BackHair.Crop, Hair = Tone.Coal, HairEnds = Tone.Bark, Beard = Beard.Full, Eyes = Tone.Gold,
            Top = Top.Vest, Bottom = Bottom.Trousers, Sleeve = Sleeve.Rolled, Main = Tone.Forest, Second = Tone.Cream, Trim = Tone.Amber,
            Weapon = Weapon.Cannon, Accent = Tone.Lime, HeadWear = HeadWear.Goggles,
        },
        new("c006", "Lisola")
        {
            Role = Role.Tanker, Home = Lands.Orchard, Temper = Mood.Smile, Posture = Posture.Hip,
            Fringe = Fringe.Blunt, BackHair = BackHair.Drills, Hair = Tone.Orchid, HairEnds = Tone.Blush, Eyes = Tone.Violet,
            Top = Top.Bodice, Bottom = Bottom.Skirt, Sleeve = Sleeve.Puff, Main = Tone.Violet, Second = Tone.Snow, Trim = Tone.Gold,
            Weapon = Weapon.Mortar, Accent = Tone.Orchid, HeadWear = HeadWear.Crown,
        },
        new("c007", "Hulda")
        {
            Role = Role.Tanker, Home = Lands.Harbour, Build = Build.Stout, Head = HeadShape.Round, Age = Age.Grown, Skin = Tone.Peach, Temper = Mood.Smile,
                Posture = Posture.Hip,
            Fringe = Fringe.Swept, BackHair = BackHair.Braid, Hair = Tone.Amber, EyeShape = EyeShape.Gentle, Eyes = Tone.Forest,
            Top = Top.Apron, Bottom = Bottom.Gown, Sleeve = Sleeve.Rolled, Main = Tone.Snow, Second = Tone.Crimson, Trim = Tone.Gold,
            Weapon = Weapon.Ladle, Accent = Tone.Amber, HeadWear = HeadWear.ChefHat,
        },
        new("c008", "Morvan")
        {
            Role = Role.Tanker, Home = Lands.Canyon, Build = Build.Tall, Man = true, Head = HeadShape.Square, Age = Age.Grown,
            Fringe = Fringe.Slick, BackHair = BackHair.Crop, Hair = Tone.Bark, FaceWear = FaceWear.Scar, EyeShape = EyeShape.Sharp, Eyes = Tone.Sky,
            Top = Top.Plate, Bottom = Bottom.Tassets, Sleeve = Sleeve.Plate, Main = Tone.Steel, Second = Tone.Forest, Trim = Tone.Silver,
            Weapon = Weapon.Spear, Shield = true, Accent = Tone.Crimson, HeadWear = HeadWear.Helm, Behind = Behind.Cape,
        },
        new("c009", "Kesta")
        {
            Role = Role.Tanker, Home = Lands.Harbour, Build = Build.Broad, Head = HeadShape.Slender, Age = Age.Grown, Skin = Tone.Umber,
                Posture = Posture.Shouldered,
            Fringe = Fringe.Swept, BackHair = BackHair.Braid, Hair = Tone.Coal, EyeShape = EyeShape.Sharp, Eyes = Tone.Amber,
            Top = Top.Fur, Bottom = Bottom.Trousers, Sleeve = Sleeve.Fur, Main = Tone.Teal, Second = Tone.Navy, Trim = Tone.Cream,
            Weapon = Weapon.Axe, Accent = Tone.Mint, HeadWear = HeadWear.FurHat,
        },
        new("c010", "Dunmar")
        {
            Role = Role.Tanker, Home = Lands.Lighthouse, Build = Build.Broad, Man = true, Head = HeadShape.Square, Age = Age.Old, Skin = Tone.Honey,
                Posture = Posture.Lean,
            Fringe = Fringe.Slick, BackHair = BackHair.Short, Hair = Tone.Silver, HairEnds = Tone.Snow, Beard = Beard.Long, Eyes = Tone.Azure,
            Top = Top.Uniform, Bottom = Bottom.Tails, Sleeve = Sleeve.Long, Main = Tone.Night, Second = Tone.Crimson, Trim = Tone.Gold,
            Weapon = Weapon.Anchor, Accent = Tone.Sky, HeadWear = HeadWear.CaptainHat,
        },
        new("c011", "Odra")
        {
            Role = Role.Tanker, Home = Lands.Terraces, Skin = Tone.Honey, Posture = Posture.Ready,
            Fringe = Fringe.Blunt, BackHair = BackHair.Bob, Hair = Tone.Teal, HairEnds = Tone.Mint, Eyes = Tone.Coral,
            Top = Top.Coat, Bottom = Bottom.Shorts, Sleeve = Sleeve.Long, Main = Tone.Bark, Second = Tone.Cream, Trim = Tone.Gold, Legs = Tone.Coal,
            Weapon = Weapon.Rapier, Shield = true, Accent = Tone.Mint, HeadWear = HeadWear.GearBand,
        },
    ];
}
