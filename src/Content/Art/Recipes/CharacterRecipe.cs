using Engine;
using SkiaSharp;

namespace Content.Art;

public enum Role { Tanker, Dealer, Healer }

/// <summary>Body builds: child-sized, young, grown, tall, broad, stout, bent by age.</summary>
public enum Build { Small, Slim, Grown, Tall, Broad, Stout, Bent }
public enum HeadShape { Soft, Round, Slender, Square }
public enum Age { Child, Young, Grown, Old }

public enum Fringe { Choppy, Blunt, Swept, Parted, Veil, Crest, Curls, Slick, SidePart, Bald }
public enum BackHair { Short, Bob, Long, Wavy, TwinTails, PonyTail, Buns, Braid, Spiky, Drills, Crop, TopKnot }
public enum EyeShape { Round, Sharp, Gentle, Sleepy }
/// <summary>Beards, the larger ones last: from <see cref="Goatee"/> on they surround the mouth, whose line then has another colour.</summary>
public enum Beard { None, Stubble, Moustache, Goatee, Full, Long }
public enum FaceWear { None, Glasses, EyePatch, Scar, Monocle, Freckles }

public enum Top { Plate, Bodice, Coat, Sailor, Wrap, Hood, Robe, Vest, Apron, Uniform, Fur }
public enum Bottom { Skirt, Pleats, Gown, Shorts, Trousers, Tassets, Tails }
public enum Sleeve { Bare, Puff, Long, Wide, Plate, Rolled, Fur }
/// <summary>What the character wears on the back, or what grows there.</summary>
public enum Behind { None, Cape, Wings, Bow, Scarf, FoxTail, CatTail, BatWings, MothWings, Pack }
public enum HeadWear
{
    None, CatEars, BunnyEars, FoxEars, Horns, Antlers, Halo, Crown, Ribbon, Flower, WingCirclet, GearBand, Frill, Headphones, Goggles,
    WitchHat, Beret, NurseCap, Hat, ChefHat, Helm, FurHat, CaptainHat, Tricorn, MinerLamp, StrawHat, Kerchief, HoodUp,
}

/// <summary>How a weapon is used: swung, pointed at the target, or heavy, which needs both hands.</summary>
public enum WeaponKind { Swung, Pointed, Heavy }

/// <summary>Weapons, a row for each <see cref="WeaponKind"/>, which depends on this order.</summary>
public enum Weapon
{
    Blade, GreatSword, Katana, Spear, Scythe, Hammer, Pan, Rapier, Axe, Anchor,
    Pistol, Rifle, Bow, Staff, Wand, Syringe, Lantern, Book,
    Cannon, Launcher, Mortar, Horn, Harpoon,
}

/// <summary>How a character stands in the large portrait. With Hip and Brim the free hand is on the hip, or at the brim of the hat.</summary>
public enum Posture { Ready, Hip, Wave, Shouldered, Think, Salute, Lean, Brim, Point }

/// <summary>The complete data of a character's look. Battle figure, portrait and icons are drawn from it.</summary>
public sealed record CharacterRecipe(string Id, string Name)
{
    public Role Role { get; init; }
    /// <summary>The land behind the large portrait.</summary>
    public Land Home { get; init; } = Lands.Meadow;
    public Build Build { get; init; } = Build.Slim;
    /// <summary>Gives a straighter trunk, stronger brows and plain lashes.</summary>
    public bool Man { get; init; }
    public HeadShape Head { get; init; }
    public Age Age { get; init; } = Age.Young;
    public SKColor Skin { get; init; } = Palette.Porcelain;

    public Fringe Fringe { get; init; }
    public BackHair BackHair { get; init; }
    public SKColor Hair { get; init; } = Palette.Bark;
    /// <summary>Colour at the ends of the hair; the same as <see cref="Hair"/> when not set.</summary>
    public SKColor? HairEnds { get; init; }
    /// <summary>Whether a lock stands up on the crown.</summary>
    public bool Tuft { get; init; }
    public Beard Beard { get; init; }
    public FaceWear FaceWear { get; init; }

    public EyeShape EyeShape { get; init; }
    public SKColor Eyes { get; init; } = Palette.Azure;
    public Mood UsualMood { get; init; } = Mood.Calm;

    public Top Top { get; init; }
    public Bottom Bottom { get; init; }
    public Sleeve Sleeve { get; init; }
    /// <summary>Three colours of the outfit: the largest area, the second, and the trim.</summary>
    public SKColor Main { get; init; } = Palette.Azure;
    public SKColor Second { get; init; } = Palette.Snow;
    public SKColor Trim { get; init; } = Palette.Gold;
    /// <summary>Colour of trousers or stockings. If not set, trousers have that of the outfit, and other legs are bare.</summary>
    public SKColor? Legs { get; init; }

    public Weapon Weapon { get; init; }
    public bool Shield { get; init; }
    /// <summary>The colour of glowing things: gems, magic, muzzle flashes, the background of the portrait.</summary>
    public SKColor Accent { get; init; } = Palette.Sky;
    public HeadWear HeadWear { get; init; }
    public Behind Behind { get; init; }
    public Posture Posture { get; init; }

    public WeaponKind WeaponKind => Weapon switch
    {
        < Weapon.Pistol => WeaponKind.Swung,
        < Weapon.Cannon => WeaponKind.Pointed,
        _ => WeaponKind.Heavy,
    };
}
