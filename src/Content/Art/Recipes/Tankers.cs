/*
 * Builds a table of eleven front-line heroes as plain data, one recipe to a row. Each recipe is
 * created from an id and a name, and its object initialiser then sets body, face, clothes, colours
 * and weapon by picking from fixed sets of named choices. The array is filled once, when the class
 * is initialised, and there is no method to call first. No row depends on another, so one can be
 * edited without touching the rest.
 */
using Engine;

namespace Content.Art;

/// <summary>Recipes of the heroes who stand in front and take the blows.</summary>
public static class Tankers
{
    /// <summary>
    /// The ids run from c001 to c011 in order, and a repeated id would still compile, so check by
    /// eye when adding a row. Each row names a different weapon, though nothing enforces that.
    /// Every row also repeats Role.Tanker, because the recipe learns its role from that property
    /// and not from the array that holds it. Readonly protects the reference to the array and not
    /// its slots, so code that sorts or replaces elements would change the table for every other
    /// reader; copy it first.
    /// </summary>
    public static readonly CharacterRecipe[] All =
    [
        new("c001", "Elsin")
        {
            // The name left of each equals sign is a property of the recipe, and the same name on
            // the right is the type that lists its choices. Properties not named keep the defaults
            // of CharacterRecipe: this row leaves out Skin, UsualMood and Posture, so a change to
            // those defaults changes this hero. Some choices go together by habit and not by any
            // check, so alter them as a set: Plate on top comes with Tassets and Plate sleeves in
            // c001, c002 and c008, and the Fur top of c009 with Fur sleeves. Shield is a separate
            // switch beside Weapon, turned on for the Blade here, the Spear of c008 and the Rapier
            // of c011.
            Role = Role.Tanker, Home = Lands.Meadow, Build = Build.Grown, Head = HeadShape.Slender, Age = Age.Grown,
            Fringe = Fringe.Parted, BackHair = BackHair.Long, Hair = Palette.Lemon, HairEnds = Palette.Amber, EyeShape = EyeShape.Sharp, Eyes = Palette.Azure,
            Top = Top.Plate, Bottom = Bottom.Tassets, Sleeve = Sleeve.Plate, Main = Palette.Silver, Second = Palette.Azure, Trim = Palette.Gold,
            Weapon = Weapon.Blade, Shield = true, Accent = Palette.Sky, HeadWear = HeadWear.WingCirclet,
        },
        new("c002", "Garrod")
        {
            Role = Role.Tanker, Home = Lands.Mines, Build = Build.Broad, Man = true, Head = HeadShape.Square, Age = Age.Grown, Skin = Palette.Honey,
                UsualMood = Mood.Fierce, Posture = Posture.Shouldered,
            Fringe = Fringe.Crest, BackHair = BackHair.Spiky, Hair = Palette.Crimson, HairEnds = Palette.Coral, Beard = Beard.Full, EyeShape = EyeShape.Sharp,
                Eyes = Palette.Amber,
            Top = Top.Plate, Bottom = Bottom.Tassets, Sleeve = Sleeve.Plate, Main = Palette.Slate, Second = Palette.Wine, Trim = Palette.Amber,
            Weapon = Weapon.GreatSword, Accent = Palette.Coral, Behind = Behind.Cape,
        },
        new("c003", "Tavi")
        {
            Role = Role.Tanker, Home = Lands.Meadow, Build = Build.Small, Head = HeadShape.Round, Age = Age.Child, UsualMood = Mood.Smile, Posture = Posture.Hip,
            Fringe = Fringe.Choppy, BackHair = BackHair.Buns, Hair = Palette.Coral, Tuft = true, FaceWear = FaceWear.Freckles, Eyes = Palette.Leaf,
            Top = Top.Hood, Bottom = Bottom.Shorts, Sleeve = Sleeve.Long, Main = Palette.Leaf, Second = Palette.Cream, Trim = Palette.Amber,
            Weapon = Weapon.Hammer, Accent = Palette.Lemon,
        },
        new("c004", "Oskan")
        {
            Role = Role.Tanker, Home = Lands.Harbour, Build = Build.Tall, Man = true, Head = HeadShape.Square, Age = Age.Grown, Skin = Palette.Peach,
                Posture = Posture.Salute,
            Fringe = Fringe.SidePart, BackHair = BackHair.Crop, Hair = Palette.Slate, Beard = Beard.Moustache, EyeShape = EyeShape.Sharp, Eyes = Palette.Teal,
            Top = Top.Uniform, Bottom = Bottom.Trousers, Sleeve = Sleeve.Long, Main = Palette.Navy, Second = Palette.Snow, Trim = Palette.Gold,
            Weapon = Weapon.Rifle, Accent = Palette.Sky, HeadWear = HeadWear.Beret,
        },
        new("c005", "Bero")
        {
            Role = Role.Tanker, Home = Lands.Mines, Build = Build.Stout, Man = true, Head = HeadShape.Round, Age = Age.Grown, Skin = Palette.Cocoa,
                UsualMood = Mood.Smile, Posture = Posture.Hip,
            Fringe = Fringe.Curls, BackHair = BackHair.Crop, Hair = Palette.Coal, HairEnds = Palette.Bark, Beard = Beard.Full, Eyes = Palette.Gold,
            Top = Top.Vest, Bottom = Bottom.Trousers, Sleeve = Sleeve.Rolled, Main = Palette.Forest, Second = Palette.Cream, Trim = Palette.Amber,
            Weapon = Weapon.Cannon, Accent = Palette.Lime, HeadWear = HeadWear.Goggles,
        },
        new("c006", "Lisola")
        {
            Role = Role.Tanker, Home = Lands.Orchard, UsualMood = Mood.Smile, Posture = Posture.Hip,
            Fringe = Fringe.Blunt, BackHair = BackHair.Drills, Hair = Palette.Orchid, HairEnds = Palette.Blush, Eyes = Palette.Violet,
            Top = Top.Bodice, Bottom = Bottom.Skirt, Sleeve = Sleeve.Puff, Main = Palette.Violet, Second = Palette.Snow, Trim = Palette.Gold,
            Weapon = Weapon.Mortar, Accent = Palette.Orchid, HeadWear = HeadWear.Crown,
        },
        new("c007", "Hulda")
        {
            Role = Role.Tanker, Home = Lands.Harbour, Build = Build.Stout, Head = HeadShape.Round, Age = Age.Grown, Skin = Palette.Peach, UsualMood = Mood.Smile,
                Posture = Posture.Hip,
            Fringe = Fringe.Swept, BackHair = BackHair.Braid, Hair = Palette.Amber, EyeShape = EyeShape.Gentle, Eyes = Palette.Forest,
            Top = Top.Apron, Bottom = Bottom.Gown, Sleeve = Sleeve.Rolled, Main = Palette.Snow, Second = Palette.Crimson, Trim = Palette.Gold,
            Weapon = Weapon.Pan, Accent = Palette.Amber, HeadWear = HeadWear.ChefHat,
        },
        new("c008", "Morvan")
        {
            Role = Role.Tanker, Home = Lands.Canyon, Build = Build.Tall, Man = true, Head = HeadShape.Square, Age = Age.Grown,
            Fringe = Fringe.Slick, BackHair = BackHair.Crop, Hair = Palette.Bark, FaceWear = FaceWear.Scar, EyeShape = EyeShape.Sharp, Eyes = Palette.Sky,
            Top = Top.Plate, Bottom = Bottom.Tassets, Sleeve = Sleeve.Plate, Main = Palette.Steel, Second = Palette.Forest, Trim = Palette.Silver,
            Weapon = Weapon.Spear, Shield = true, Accent = Palette.Crimson, HeadWear = HeadWear.Helm, Behind = Behind.Cape,
        },
        new("c009", "Kesta")
        {
            Role = Role.Tanker, Home = Lands.Harbour, Build = Build.Broad, Head = HeadShape.Slender, Age = Age.Grown, Skin = Palette.Umber,
                Posture = Posture.Shouldered,
            Fringe = Fringe.Swept, BackHair = BackHair.Braid, Hair = Palette.Coal, EyeShape = EyeShape.Sharp, Eyes = Palette.Amber,
            Top = Top.Fur, Bottom = Bottom.Trousers, Sleeve = Sleeve.Fur, Main = Palette.Teal, Second = Palette.Navy, Trim = Palette.Cream,
            Weapon = Weapon.Axe, Accent = Palette.Mint, HeadWear = HeadWear.FurHat,
        },
        new("c010", "Dunmar")
        {
            Role = Role.Tanker, Home = Lands.Lighthouse, Build = Build.Broad, Man = true, Head = HeadShape.Square, Age = Age.Old, Skin = Palette.Honey,
                Posture = Posture.Lean,
            Fringe = Fringe.Slick, BackHair = BackHair.Short, Hair = Palette.Silver, HairEnds = Palette.Snow, Beard = Beard.Long, Eyes = Palette.Azure,
            Top = Top.Uniform, Bottom = Bottom.Tails, Sleeve = Sleeve.Long, Main = Palette.Night, Second = Palette.Crimson, Trim = Palette.Gold,
            Weapon = Weapon.Anchor, Accent = Palette.Sky, HeadWear = HeadWear.CaptainHat,
        },
        new("c011", "Odra")
        {
            Role = Role.Tanker, Home = Lands.Terraces, Skin = Palette.Honey, Posture = Posture.Ready,
            Fringe = Fringe.Blunt, BackHair = BackHair.Bob, Hair = Palette.Teal, HairEnds = Palette.Mint, Eyes = Palette.Coral,
            Top = Top.Coat, Bottom = Bottom.Shorts, Sleeve = Sleeve.Long, Main = Palette.Bark, Second = Palette.Cream, Trim = Palette.Gold, Legs = Palette.Coal,
            Weapon = Weapon.Rapier, Shield = true, Accent = Palette.Mint, HeadWear = HeadWear.GearBand,
        },
    ];
}
