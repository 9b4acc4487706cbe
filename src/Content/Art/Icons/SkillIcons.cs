/*
 * Builds the skill icons once, as drawing functions, in three forms: a table looked up by text
 * key, an array looked up by position, and a single icon without a symbol. All three go through
 * Skill, whose first argument is the material of the backdrop and whose other arguments, from none
 * to three here, are the layers put on it. Layers come from stock symbols or from drawings shared
 * with other icon tables, so a change to ObjectIcons.Lantern, for one, also shows in
 * skill_lantern. The fields are initialised in the order they are written, and none of them reads
 * another.
 */
using Engine;
using static Engine.IconBuilder;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Art;

/// <summary>
/// Icons of skills: a symbol on a glow. The colour of the glow suits the symbol; it doesn't tell the kind of the skill.
/// </summary>
static class SkillIcons
{
    /// <summary>
    /// Two materials decide the look of most entries: the one given to Skill colours what lies
    /// behind, the one inside Symbol colours the figure. Thus skill_water and skill_blood share
    /// Kind.Water, and it is Water or Ruby in both places that tells them apart. The number after a
    /// symbol's material stays between 82 and 92, which keeps the figures alike in size. A repeated
    /// key raises no error: the later icon replaces the earlier one, so check a new key against the
    /// whole table. Reading an absent key through the indexer throws KeyNotFoundException, so
    /// rename a key together with its users.
    /// </summary>
    public static readonly Dictionary<string, IconArt> All = new()
    {
        // Blades and blows
        ["skill_slash"] = Skill(IconMaterial.Ruby, Symbol(Kind.Sword, IconMaterial.Silver, 86)),
        ["skill_cross"] = Skill(IconMaterial.Fire, Symbol(Kind.SwordCross, IconMaterial.Gold, 88)),
        ["skill_spear"] = Skill(IconMaterial.Water, Symbol(Kind.Spear, IconMaterial.Silver, 92)),
        ["skill_axe"] = Skill(IconMaterial.Copper, Symbol(Kind.AxeBattle, IconMaterial.Iron, 86)),
        ["skill_fencing"] = Skill(IconMaterial.Night, Symbol(Kind.Fencing, IconMaterial.Silver, 90)),
        ["skill_knife"] = Skill(IconMaterial.Violet, Symbol(Kind.KnifeMilitary, IconMaterial.Silver, 88)),
        ["skill_sickle"] = Skill(IconMaterial.Violet, Symbol(Kind.Sickle, IconMaterial.Silver, 88)),
        ["skill_saw"] = Skill(IconMaterial.Iron, Symbol(Kind.SawBlade, IconMaterial.Silver, 88)),
        ["skill_shuriken"] = Skill(IconMaterial.Night, Symbol(Kind.Shuriken, IconMaterial.Iron, 88)),
        ["skill_hammer"] = Skill(IconMaterial.Copper, Symbol(Kind.Hammer, IconMaterial.Iron, 86)),
        ["skill_fist"] = Skill(IconMaterial.Fire, Symbol(Kind.ArmFlex, IconMaterial.Bone, 86)),
        ["skill_anchor"] = Skill(IconMaterial.Water, Symbol(Kind.Anchor, IconMaterial.Iron, 88)),
        ["skill_claws"] = Skill(IconMaterial.Ruby, Symbol(Kind.Paw, IconMaterial.Bone, 86)),
        ["skill_horns"] = Skill(IconMaterial.Copper, Symbol(Kind.Cow, IconMaterial.Bone, 88)),

        // Shots
        ["skill_arrow"] = Skill(IconMaterial.Leaf, Symbol(Kind.BowArrow, IconMaterial.Gold, 86)),
        ["skill_shot"] = Skill(IconMaterial.Iron, Symbol(Kind.Bullet, IconMaterial.Gold, 84, turn: 40)),
        ["skill_volley"] = Skill(IconMaterial.Fire, Symbol(Kind.Ammunition, IconMaterial.Gold, 84)),
        ["skill_bomb"] = Skill(IconMaterial.Fire, Symbol(Kind.Bomb, IconMaterial.Night, 84), Sparkle(76, 22, 34)),
        ["skill_rocket"] = Skill(IconMaterial.Ruby, Symbol(Kind.RocketLaunch, IconMaterial.Silver, 84)),
        ["skill_target"] = Skill(IconMaterial.Ruby, Symbol(Kind.Crosshairs, IconMaterial.Ruby, 86)),
        ["skill_beam"] = Skill(IconMaterial.Water, Symbol(Kind.Flashlight, IconMaterial.Silver, 84, turn: 40), Sparkle(74, 24, 34)),
        ["skill_harpoon"] = Skill(IconMaterial.Water, Symbol(Kind.Hook, IconMaterial.Silver, 86)),
        ["skill_disc"] = Skill(IconMaterial.Violet, Symbol(Kind.Disc, IconMaterial.Ice, 86)),
        ["skill_ball"] = Skill(IconMaterial.Leaf, Symbol(Kind.Volleyball, IconMaterial.Bone, 86)),
        ["skill_dart"] = Skill(IconMaterial.Leaf, Symbol(Kind.Needle, IconMaterial.Silver, 88)),

        // Elements
        ["skill_fire"] = Skill(IconMaterial.Fire, Symbol(Kind.Fire, IconMaterial.Fire, 90)),
        ["skill_volcano"] = Skill(IconMaterial.Fire, Symbol(Kind.Volcano, IconMaterial.Copper, 90)),
        ["skill_campfire"] = Skill(IconMaterial.Copper, Symbol(Kind.Campfire, IconMaterial.Fire, 88)),
        ["skill_ice"] = Skill(IconMaterial.Water, Symbol(Kind.Snowflake, IconMaterial.Ice, 88)),
        ["skill_snow"] = Skill(IconMaterial.Water, Symbol(Kind.WeatherSnowyHeavy, IconMaterial.Ice, 90)),
        ["skill_water"] = Skill(IconMaterial.Water, Symbol(Kind.Water, IconMaterial.Water, 86), Sparkle(40, 56)),
        ["skill_wave"] = Skill(IconMaterial.Water, Symbol(Kind.Tsunami, IconMaterial.Ice, 90)),
        ["skill_geyser"] = Skill(IconMaterial.Water, Symbol(Kind.Fountain, IconMaterial.Ice, 88)),
        ["skill_wind"] = Skill(IconMaterial.Leaf, Symbol(Kind.WeatherTornado, IconMaterial.Ice, 86)),
        ["skill_gust"] = Skill(IconMaterial.Leaf, Symbol(Kind.WeatherWindy, IconMaterial.Ice, 90)),
        ["skill_storm"] = Skill(IconMaterial.Violet, Symbol(Kind.WeatherLightning, IconMaterial.Gold, 88)),
        ["skill_bolt"] = Skill(IconMaterial.Night, Symbol(Kind.LightningBolt, IconMaterial.Gold, 88)),
        ["skill_leaf"] = Skill(IconMaterial.Leaf, Symbol(Kind.Leaf, IconMaterial.Leaf, 86)),
        ["skill_sprout"] = Skill(IconMaterial.Leaf, Symbol(Kind.Sprout, IconMaterial.Leaf, 88)),
        ["skill_flower"] = Skill(IconMaterial.Pink, Symbol(Kind.FlowerTulip, IconMaterial.Pink, 88)),
        ["skill_tree"] = Skill(IconMaterial.Leaf, Symbol(Kind.PineTree, IconMaterial.Leaf, 90)),
        ["skill_rock"] = Skill(IconMaterial.Copper, Symbol(Kind.ImageFilterHdr, IconMaterial.Iron, 90)),
        ["skill_sun"] = Skill(IconMaterial.Gold, Symbol(Kind.WhiteBalanceSunny, IconMaterial.Gold, 90)),
        ["skill_moon"] = Skill(IconMaterial.Violet, Symbol(Kind.MoonWaningCrescent, IconMaterial.Bone, 84), Sparkle(70, 32)),
        ["skill_star"] = Skill(IconMaterial.Night, Symbol(Kind.StarShooting, IconMaterial.Gold, 88)),
        ["skill_nova"] = Skill(IconMaterial.Fire, Symbol(Kind.StarFourPoints, IconMaterial.Gold, 90), Sparkle(26, 26), Sparkle(74, 74)),

        // Curses and tricks
        ["skill_skull"] = Skill(IconMaterial.Violet, Symbol(Kind.Skull, IconMaterial.Bone, 82)),
        ["skill_ghost"] = Skill(IconMaterial.Night, Symbol(Kind.Ghost, IconMaterial.Bone, 86)),
        ["skill_bat"] = Skill(IconMaterial.Violet, Symbol(Kind.Bat, IconMaterial.Night, 92)),
        ["skill_spider"] = Skill(IconMaterial.Violet, Symbol(Kind.SpiderWeb, IconMaterial.Bone, 90)),
        ["skill_poison"] = Skill(IconMaterial.Leaf, Symbol(Kind.BottleTonicSkull, IconMaterial.Leaf, 86)),
        ["skill_blood"] = Skill(IconMaterial.Ruby, Symbol(Kind.Water, IconMaterial.Ruby, 86)),
        ["skill_eye"] = Skill(IconMaterial.Violet, Symbol(Kind.Eye, IconMaterial.Bone, 90)),
        ["skill_mute"] = Skill(IconMaterial.Iron, Symbol(Kind.VolumeOff, IconMaterial.Silver, 88)),
        ["skill_stun"] = Skill(IconMaterial.Gold, Symbol(Kind.StarCircle, IconMaterial.Gold, 86), Sparkle(22, 26)),
        ["skill_sleep"] = Skill(IconMaterial.Night, Symbol(Kind.Sleep, IconMaterial.Ice, 86)),
        ["skill_chain"] = Skill(IconMaterial.Iron, Symbol(Kind.LinkVariant, IconMaterial.Silver, 86)),
        ["skill_weaken"] = Skill(IconMaterial.Violet, Symbol(Kind.ArrowDownBold, IconMaterial.Violet, 86)),
        ["skill_break"] = Skill(IconMaterial.Ruby, Symbol(Kind.ShieldOff, IconMaterial.Iron, 88)),
        ["skill_slow"] = Skill(IconMaterial.Leaf, Symbol(Kind.Tortoise, IconMaterial.Leaf, 92)),
        ["skill_mask"] = Skill(IconMaterial.Pink, Symbol(Kind.DramaMasks, IconMaterial.Bone, 90)),
        ["skill_dice"] = Skill(IconMaterial.Ruby, Symbol(Kind.DiceMultiple, IconMaterial.Bone, 86)),
        ["skill_cards"] = Skill(IconMaterial.Violet, Symbol(Kind.CardsPlaying, IconMaterial.Bone, 86)),
        ["skill_present"] = Skill(IconMaterial.Pink, Symbol(Kind.Gift, IconMaterial.Pink, 84)),

        // Help
        ["skill_heal"] = Skill(IconMaterial.Leaf, Symbol(Kind.HandHeart, IconMaterial.Bone, 86)),
        ["skill_heart"] = Skill(IconMaterial.Pink, Symbol(Kind.Heart, IconMaterial.Pink, 86), Sparkle(36, 34)),
        ["skill_pulse"] = Skill(IconMaterial.Leaf, Symbol(Kind.HeartPulse, IconMaterial.Leaf, 84)),
        ["skill_potion"] = Skill(IconMaterial.Pink, Symbol(Kind.FlaskRoundBottom, IconMaterial.Pink, 86)),
        ["skill_bandage"] = Skill(IconMaterial.Leaf, Symbol(Kind.Bandage, IconMaterial.Bone, 86)),
        ["skill_meal"] = Skill(IconMaterial.Copper, Symbol(Kind.BowlMix, IconMaterial.Copper, 88)),
        ["skill_parfait"] = Skill(IconMaterial.Pink, Symbol(Kind.IceCream, IconMaterial.Bone, 88)),
        ["skill_tea"] = Skill(IconMaterial.Leaf, Symbol(Kind.Tea, IconMaterial.Leaf, 88)),
        ["skill_phoenix"] = Skill(IconMaterial.Gold, Symbol(Kind.Bird, IconMaterial.Fire, 90)),
        ["skill_song"] = Skill(IconMaterial.Pink, Symbol(Kind.MusicClefTreble, IconMaterial.Gold, 90)),
        ["skill_note"] = Skill(IconMaterial.Violet, Symbol(Kind.MusicNote, IconMaterial.Pink, 86)),
        ["skill_bugle"] = Skill(IconMaterial.Gold, Symbol(Kind.Bugle, IconMaterial.Gold, 92)),
        ["skill_bell"] = Skill(IconMaterial.Gold, Symbol(Kind.BellRing, IconMaterial.Gold, 88)),
        ["skill_wand"] = Skill(IconMaterial.Violet, Symbol(Kind.MagicStaff, IconMaterial.Gold, 88)),
        ["skill_crystal"] = Skill(IconMaterial.Violet, Crystal(IconMaterial.Violet)),
        ["skill_wing"] = Skill(IconMaterial.Ice, Symbol(Kind.Butterfly, IconMaterial.Ice, 88)),
        ["skill_feather"] = Skill(IconMaterial.Water, Symbol(Kind.Feather, IconMaterial.Ice, 88)),
        ["skill_lantern"] = Skill(IconMaterial.Gold, ObjectIcons.Lantern(IconMaterial.Copper, Palette.Amber)),
        ["skill_run"] = Skill(IconMaterial.Leaf, Symbol(Kind.RunFast, IconMaterial.Gold, 86)),
        ["skill_time"] = Skill(IconMaterial.Night, Symbol(Kind.TimerSand, IconMaterial.Gold, 86)),
        ["skill_clock"] = Skill(IconMaterial.Water, Symbol(Kind.Alarm, IconMaterial.Silver, 88)),
        ["skill_reload"] = Skill(IconMaterial.Iron, Symbol(Kind.Reload, IconMaterial.Gold, 86)),
        ["skill_luck"] = Skill(IconMaterial.Leaf, Symbol(Kind.Clover, IconMaterial.Leaf, 88)),
        ["skill_coin"] = Skill(IconMaterial.Gold, Coin(IconMaterial.Gold, Kind.Crown)),
        ["skill_crown"] = Skill(IconMaterial.Gold, MenuObjectIcons.Crown),

        // Guard and strength
        ["skill_shield"] = Skill(IconMaterial.Water, Symbol(Kind.ShieldStar, IconMaterial.Silver, 86)),
        ["skill_guard"] = Skill(IconMaterial.Gold, Symbol(Kind.ShieldSun, IconMaterial.Gold, 88)),
        ["skill_mirror"] = Skill(IconMaterial.Violet, Symbol(Kind.MirrorRectangle, IconMaterial.Silver, 88)),
        ["skill_wall"] = Skill(IconMaterial.Copper, Symbol(Kind.ChessRook, IconMaterial.Iron, 84)),
        ["skill_knight"] = Skill(IconMaterial.Water, Symbol(Kind.ChessKnight, IconMaterial.Silver, 88)),
        ["skill_bubble"] = Skill(IconMaterial.Water, Symbol(Kind.ChartBubble, IconMaterial.Ice, 88)),
        ["skill_cocoon"] = Skill(IconMaterial.Violet, Symbol(Kind.Egg, IconMaterial.Violet, 86), Sparkle(42, 36)),
        ["skill_power"] = Skill(IconMaterial.Fire, Symbol(Kind.ArrowUpBold, IconMaterial.Fire, 86)),
        ["skill_guardup"] = Skill(IconMaterial.Water, Symbol(Kind.ShieldPlus, IconMaterial.Water, 88)),
        ["skill_speedup"] = Skill(IconMaterial.Leaf, Symbol(Kind.ChevronTripleRight, IconMaterial.Leaf, 88)),
        ["skill_team"] = Skill(IconMaterial.Gold, Symbol(Kind.AccountGroup, IconMaterial.Gold, 92)),
        ["skill_flag"] = Skill(IconMaterial.Ruby, Symbol(Kind.FlagVariant, IconMaterial.Ruby, 84)),
        ["skill_work"] = Skill(IconMaterial.Copper, Symbol(Kind.Coffee, IconMaterial.Copper, 88)),
        ["skill_picnic"] = Skill(IconMaterial.Leaf, Symbol(Kind.Basket, IconMaterial.Copper, 88)),
        ["skill_beach"] = Skill(IconMaterial.Gold, Symbol(Kind.Beach, IconMaterial.Ruby, 90)),
        ["skill_fish"] = Skill(IconMaterial.Water, Symbol(Kind.Fish, IconMaterial.Silver, 92)),
        ["skill_carrot"] = Skill(IconMaterial.Fire, Symbol(Kind.Carrot, IconMaterial.Fire, 90)),
        ["skill_robot"] = Skill(IconMaterial.Iron, Symbol(Kind.Robot, IconMaterial.Silver, 88)),
    };

    /// <summary>Icons of the player's lantern skills, in their order.</summary>
    public static readonly IconArt[] LanternSkills =
    [
        Skill(IconMaterial.Water, LanternSkillIcons.Owl),
        Skill(IconMaterial.Fire, LanternSkillIcons.Cellar),
        Skill(IconMaterial.Violet, LanternSkillIcons.Thunder),
        Skill(IconMaterial.Leaf, LanternSkillIcons.Whirl),
        Skill(IconMaterial.Ruby, LanternSkillIcons.FallingSwords),
        Skill(IconMaterial.Leaf, LanternSkillIcons.Soup),
        Skill(IconMaterial.Violet, LanternSkillIcons.Lute),
        Skill(IconMaterial.Night, LanternSkillIcons.WingedBoot),
    ];

    /// <summary>
    /// Skill called with a material alone gives the backdrop with no figure on it. Night also lies
    /// behind the last entry of LanternSkills and behind skill_fencing, so the missing symbol marks
    /// this icon, not its colour. It is kept apart from LanternSkills because positions 0 to 7
    /// there stand for the eight skills: put at the front, it would push Owl from 0 to 1 and shift
    /// the others too, and a lookup by index would give the neighbour's icon. One instance can
    /// serve any number of empty slots.
    /// </summary>
    public static readonly IconArt EmptyLanternSkill = Skill(IconMaterial.Night);
}
