/*
 * Supplies the look of each damage-dealing hero as plain data, with no logic of its own. The
 * single array is built when the class is first initialised, and Characters.All then spreads it
 * between the tankers and the healers, so lookups by name or id reach these heroes through that
 * joined array. Each entry takes its home from Lands and its colours from Palette, so those
 * classes are initialised on the way. What an entry leaves out falls back to the defaults in
 * CharacterRecipe, and how its weapon is used is worked out there from the weapon alone.
 */
using Engine;

namespace Content.Art;

/// <summary>Recipes of the heroes who deal damage.</summary>
public static class Dealers
{
    /// <summary>
    /// The order here is kept in Characters.All, whose lookups use Array.Find and return the first
    /// match. An id or name used twice, here or among the tankers and healers, would therefore hide
    /// the later hero without any error. The spread copies references: both arrays hold the same
    /// recipe objects, but replacing an element here after Characters has been initialised would
    /// not reach the joined array. The field is readonly, yet its elements can still be assigned,
    /// so treat the array as fixed. The recipes themselves have init-only properties, and a variant
    /// is best made with a "with" expression.
    /// </summary>
    public static readonly CharacterRecipe[] All =
    [
        new("c012", "Mikka")
        {
            // Role has to be written in each entry, because an unset Role is the first enum value,
            // Tanker, and the compiler would not complain. The other gaps are filled the same way:
            // Mikka names no build, age or skin and so is Slim, Young and Porcelain, and her unset
            // HeadWear, Behind and Beard are None. Her Legs colour matters because she wears
            // shorts, which would otherwise leave the legs bare. Her Katana has enum value 2,
            // below Pistol at 10, so WeaponKind gives Swung; Nim's Launcher, at 19, is past Cannon
            // at 18 and gives Heavy.
            Role = Role.Dealer, Home = Lands.Terraces, UsualMood = Mood.Smile, Posture = Posture.Hip,
            Fringe = Fringe.Choppy, BackHair = BackHair.TwinTails, Hair = Palette.Rose, HairEnds = Palette.Blush, Eyes = Palette.Teal,
            Top = Top.Sailor, Bottom = Bottom.Shorts, Sleeve = Sleeve.Puff, Main = Palette.Navy, Second = Palette.Snow, Trim = Palette.Crimson, Legs = Palette.Night,
            Weapon = Weapon.Katana, Accent = Palette.Rose,
        },
        new("c013", "Noctra")
        {
            Role = Role.Dealer, Home = Lands.Lighthouse, Build = Build.Grown, Head = HeadShape.Slender, Age = Age.Grown, Posture = Posture.Think,
            Fringe = Fringe.Veil, BackHair = BackHair.Wavy, Hair = Palette.Night, HairEnds = Palette.Violet, EyeShape = EyeShape.Sleepy, Eyes = Palette.Crimson,
            Top = Top.Bodice, Bottom = Bottom.Gown, Sleeve = Sleeve.Bare, Main = Palette.Coal, Second = Palette.Wine, Trim = Palette.Silver,
            Weapon = Weapon.Scythe, Accent = Palette.Crimson, HeadWear = HeadWear.Horns, Behind = Behind.BatWings,
        },
        new("c014", "Fenna")
        {
            Role = Role.Dealer, Home = Lands.Orchard, Skin = Palette.Honey, Posture = Posture.Hip,
            Fringe = Fringe.Swept, BackHair = BackHair.PonyTail, Hair = Palette.Bark, HairEnds = Palette.Amber, EyeShape = EyeShape.Sharp, Eyes = Palette.Leaf,
            Top = Top.Vest, Bottom = Bottom.Shorts, Sleeve = Sleeve.Bare, Main = Palette.Forest, Second = Palette.Cream, Trim = Palette.Bark,
            Weapon = Weapon.Bow, Accent = Palette.Lime, HeadWear = HeadWear.Flower,
        },
        new("c015", "Jory")
        {
            Role = Role.Dealer, Home = Lands.Canyon, Man = true, UsualMood = Mood.Smile, Posture = Posture.Point,
            Fringe = Fringe.Crest, BackHair = BackHair.Crop, Hair = Palette.Sky, EyeShape = EyeShape.Sharp, Eyes = Palette.Amber,
            Top = Top.Coat, Bottom = Bottom.Trousers, Sleeve = Sleeve.Long, Main = Palette.Crimson, Second = Palette.Night, Trim = Palette.Gold,
            Weapon = Weapon.Pistol, Accent = Palette.Sky, Behind = Behind.Scarf,
        },
        new("c016", "Velda")
        {
            Role = Role.Dealer, Home = Lands.Marsh, Build = Build.Grown, Head = HeadShape.Slender, Age = Age.Grown, Posture = Posture.Ready,
            Fringe = Fringe.Parted, BackHair = BackHair.Braid, Hair = Palette.Violet, HairEnds = Palette.Orchid, Eyes = Palette.Gold,
            Top = Top.Robe, Bottom = Bottom.Gown, Sleeve = Sleeve.Wide, Main = Palette.Night, Second = Palette.Violet, Trim = Palette.Gold,
            Weapon = Weapon.Staff, Accent = Palette.Amber, HeadWear = HeadWear.WitchHat,
        },
        new("c017", "Nim")
        {
            Role = Role.Dealer, Home = Lands.Terraces, Build = Build.Small, Head = HeadShape.Round, Age = Age.Child, UsualMood = Mood.Smile, Posture = Posture.Wave,
            Fringe = Fringe.Choppy, BackHair = BackHair.Bob, Hair = Palette.Amber, HairEnds = Palette.Cream, Tuft = true, Eyes = Palette.Azure,
            Top = Top.Hood, Bottom = Bottom.Shorts, Sleeve = Sleeve.Long, Main = Palette.Amber, Second = Palette.Snow, Trim = Palette.Teal, Legs = Palette.Night,
            Weapon = Weapon.Launcher, Accent = Palette.Mint, HeadWear = HeadWear.CatEars, Behind = Behind.CatTail,
        },
        new("c018", "Hisa")
        {
            Role = Role.Dealer, Home = Lands.Marsh, Build = Build.Grown, Head = HeadShape.Slender, Age = Age.Grown,
            Fringe = Fringe.Blunt, BackHair = BackHair.Long, Hair = Palette.Coal, Eyes = Palette.Violet,
            Top = Top.Wrap, Bottom = Bottom.Gown, Sleeve = Sleeve.Wide, Main = Palette.Wine, Second = Palette.Blush, Trim = Palette.Gold,
            Weapon = Weapon.Spear, Accent = Palette.Rose, HeadWear = HeadWear.Flower,
        },
        new("c019", "Luzan")
        {
            Role = Role.Dealer, Home = Lands.Canyon, Build = Build.Tall, Man = true, Head = HeadShape.Slender, Age = Age.Grown, Skin = Palette.Peach,
                UsualMood = Mood.Smile, Posture = Posture.Brim,
            Fringe = Fringe.SidePart, BackHair = BackHair.Wavy, Hair = Palette.Gold, Beard = Beard.Goatee, Eyes = Palette.Teal,
            Top = Top.Coat, Bottom = Bottom.Tails, Sleeve = Sleeve.Long, Main = Palette.Teal, Second = Palette.Snow, Trim = Palette.Gold,
            Weapon = Weapon.Rapier, Accent = Palette.Mint, HeadWear = HeadWear.Hat,
        },
        new("c020", "Ivo")
        {
            Role = Role.Dealer, Home = Lands.Harbour, Man = true, Posture = Posture.Think,
            Fringe = Fringe.Swept, BackHair = BackHair.Spiky, Hair = Palette.Snow, HairEnds = Palette.Sky, EyeShape = EyeShape.Sleepy, Eyes = Palette.Azure,
            Top = Top.Hood, Bottom = Bottom.Trousers, Sleeve = Sleeve.Long, Main = Palette.Night, Second = Palette.Slate, Trim = Palette.Sky,
            Weapon = Weapon.Cannon, Accent = Palette.Sky, HeadWear = HeadWear.Headphones,
        },
        new("c021", "Zurie")
        {
            Role = Role.Dealer, Home = Lands.Canyon, Build = Build.Grown, Head = HeadShape.Slender, Age = Age.Grown, Skin = Palette.Cocoa, Posture = Posture.Shouldered,
            Fringe = Fringe.Choppy, BackHair = BackHair.PonyTail, Hair = Palette.Silver, HairEnds = Palette.Mint, EyeShape = EyeShape.Sharp, Eyes = Palette.Mint,
            Top = Top.Wrap, Bottom = Bottom.Trousers, Sleeve = Sleeve.Bare, Main = Palette.Teal, Second = Palette.Night, Trim = Palette.Amber,
            Weapon = Weapon.Katana, Accent = Palette.Coral, Behind = Behind.Scarf,
        },
        new("c022", "Brannok")
        {
            Role = Role.Dealer, Home = Lands.Lighthouse, Build = Build.Bent, Man = true, Head = HeadShape.Square, Age = Age.Old, Skin = Palette.Honey,
                Posture = Posture.Lean,
            Fringe = Fringe.Slick, BackHair = BackHair.Short, Hair = Palette.Snow, Beard = Beard.Full, FaceWear = FaceWear.EyePatch, EyeShape = EyeShape.Sharp,
                Eyes = Palette.Leaf,
            Top = Top.Coat, Bottom = Bottom.Tails, Sleeve = Sleeve.Long, Main = Palette.Wine, Second = Palette.Cream, Trim = Palette.Amber,
            Weapon = Weapon.Rifle, Accent = Palette.Amber, HeadWear = HeadWear.Tricorn,
        },
        new("c023", "Corvin")
        {
            Role = Role.Dealer, Home = Lands.Lighthouse, Build = Build.Tall, Man = true, Head = HeadShape.Slender, Age = Age.Grown, Posture = Posture.Think,
            Fringe = Fringe.Slick, BackHair = BackHair.Crop, Hair = Palette.Coal, FaceWear = FaceWear.Monocle, EyeShape = EyeShape.Sharp, Eyes = Palette.Orchid,
            Top = Top.Vest, Bottom = Bottom.Trousers, Sleeve = Sleeve.Long, Main = Palette.Violet, Second = Palette.Night, Trim = Palette.Silver,
            Weapon = Weapon.Pistol, Accent = Palette.Orchid, Behind = Behind.Cape,
        },
        new("c024", "Rulf")
        {
            Role = Role.Dealer, Home = Lands.Mines, Build = Build.Broad, Man = true, Head = HeadShape.Square, Age = Age.Grown, Skin = Palette.Peach,
                UsualMood = Mood.Smile, Posture = Posture.Shouldered,
            Fringe = Fringe.Choppy, BackHair = BackHair.Crop, Hair = Palette.Bark, Beard = Beard.Stubble, Eyes = Palette.Amber,
            Top = Top.Vest, Bottom = Bottom.Trousers, Sleeve = Sleeve.Rolled, Main = Palette.Bark, Second = Palette.Coral, Trim = Palette.Gold,
            Weapon = Weapon.Axe, Accent = Palette.Lemon, HeadWear = HeadWear.MinerLamp,
        },
        new("c025", "Tamsa")
        {
            Role = Role.Dealer, Home = Lands.Harbour, Skin = Palette.Umber, Posture = Posture.Salute,
            Fringe = Fringe.Curls, BackHair = BackHair.Buns, Hair = Palette.Wine, HairEnds = Palette.Coral, EyeShape = EyeShape.Sharp, Eyes = Palette.Lemon,
            Top = Top.Fur, Bottom = Bottom.Shorts, Sleeve = Sleeve.Fur, Main = Palette.Azure, Second = Palette.Navy, Trim = Palette.Lemon, Legs = Palette.Night,
            Weapon = Weapon.Harpoon, Accent = Palette.Sky, HeadWear = HeadWear.Ribbon,
        },
        new("c026", "Odeth")
        {
            Role = Role.Dealer, Home = Lands.Lighthouse, Build = Build.Grown, Head = HeadShape.Slender, Age = Age.Grown, Skin = Palette.Ash, Posture = Posture.Think,
            Fringe = Fringe.Parted, BackHair = BackHair.TopKnot, Hair = Palette.Snow, HairEnds = Palette.Lilac, EyeShape = EyeShape.Gentle, Eyes = Palette.Violet,
            Top = Top.Robe, Bottom = Bottom.Gown, Sleeve = Sleeve.Bare, Main = Palette.Violet, Second = Palette.Cream, Trim = Palette.Gold,
            Weapon = Weapon.Lantern, Accent = Palette.Amber, Behind = Behind.MothWings,
        },
        new("c027", "Piet")
        {
            Role = Role.Dealer, Home = Lands.Meadow, Build = Build.Small, Man = true, Head = HeadShape.Round, Age = Age.Child, UsualMood = Mood.Joy,
                Posture = Posture.Wave,
            Fringe = Fringe.Curls, BackHair = BackHair.Crop, Hair = Palette.Tan, FaceWear = FaceWear.Glasses, Eyes = Palette.Azure,
            Top = Top.Robe, Bottom = Bottom.Gown, Sleeve = Sleeve.Wide, Main = Palette.Azure, Second = Palette.Lemon, Trim = Palette.Gold,
            Weapon = Weapon.Wand, Accent = Palette.Lemon, HeadWear = HeadWear.WitchHat,
        },
        new("c028", "Cobb")
        {
            Role = Role.Dealer, Home = Lands.Mines, Build = Build.Small, Man = true, Head = HeadShape.Soft, Age = Age.Child, Skin = Palette.Cocoa,
                UsualMood = Mood.Smile, Posture = Posture.Salute,
            Fringe = Fringe.Crest, BackHair = BackHair.Crop, Hair = Palette.Amber, FaceWear = FaceWear.Freckles, Eyes = Palette.Teal,
            Top = Top.Apron, Bottom = Bottom.Trousers, Sleeve = Sleeve.Rolled, Main = Palette.Coal, Second = Palette.Leaf, Trim = Palette.Coral,
            Weapon = Weapon.Mortar, Accent = Palette.Coral, HeadWear = HeadWear.Goggles, Behind = Behind.Pack,
        },
    ];
}
