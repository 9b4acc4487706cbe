using Engine;
using static Engine.Things;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Art;

/// <summary>
/// Icons of skills: a symbol on a glow, whose colour shows the kind. Red strikes, orange
/// burns, blue guards or freezes, green heals, violet curses, gold blesses.
/// </summary>
static class SkillIcons
{
    public static readonly Dictionary<string, IconArt> All = new()
    {
        // Blades and blows
        ["skill_slash"] = Skill(Stuff.Ruby, Symbol(Kind.Sword, Stuff.Silver, 86)),
        ["skill_cross"] = Skill(Stuff.Fire, Symbol(Kind.SwordCross, Stuff.Gold, 88)),
        ["skill_spear"] = Skill(Stuff.Water, Symbol(Kind.Spear, Stuff.Silver, 92)),
        ["skill_axe"] = Skill(Stuff.Copper, Symbol(Kind.AxeBattle, Stuff.Iron, 86)),
        ["skill_fencing"] = Skill(Stuff.Night, Symbol(Kind.Fencing, Stuff.Silver, 90)),
        ["skill_knife"] = Skill(Stuff.Violet, Symbol(Kind.KnifeMilitary, Stuff.Silver, 88)),
        ["skill_sickle"] = Skill(Stuff.Violet, Symbol(Kind.Sickle, Stuff.Silver, 88)),
        ["skill_saw"] = Skill(Stuff.Iron, Symbol(Kind.SawBlade, Stuff.Silver, 88)),
        ["skill_shuriken"] = Skill(Stuff.Night, Symbol(Kind.Shuriken, Stuff.Iron, 88)),
        ["skill_hammer"] = Skill(Stuff.Copper, Symbol(Kind.Hammer, Stuff.Iron, 86)),
        ["skill_fist"] = Skill(Stuff.Fire, Symbol(Kind.ArmFlex, Stuff.Bone, 86)),
        ["skill_anchor"] = Skill(Stuff.Water, Symbol(Kind.Anchor, Stuff.Iron, 88)),
        ["skill_claws"] = Skill(Stuff.Ruby, Symbol(Kind.Paw, Stuff.Bone, 86)),
        ["skill_horns"] = Skill(Stuff.Copper, Symbol(Kind.Cow, Stuff.Bone, 88)),

        // Shots
        ["skill_arrow"] = Skill(Stuff.Leaf, Symbol(Kind.BowArrow, Stuff.Gold, 86)),
        ["skill_shot"] = Skill(Stuff.Iron, Symbol(Kind.Bullet, Stuff.Gold, 84, turn: 40)),
        ["skill_volley"] = Skill(Stuff.Fire, Symbol(Kind.Ammunition, Stuff.Gold, 84)),
        ["skill_bomb"] = Skill(Stuff.Fire, Symbol(Kind.Bomb, Stuff.Night, 84), Sparkle(76, 22, 34)),
        ["skill_rocket"] = Skill(Stuff.Ruby, Symbol(Kind.RocketLaunch, Stuff.Silver, 84)),
        ["skill_target"] = Skill(Stuff.Ruby, Symbol(Kind.Crosshairs, Stuff.Ruby, 86)),
        ["skill_beam"] = Skill(Stuff.Water, Symbol(Kind.Flashlight, Stuff.Silver, 84, turn: 40), Sparkle(74, 24, 34)),
        ["skill_harpoon"] = Skill(Stuff.Water, Symbol(Kind.Hook, Stuff.Silver, 86)),
        ["skill_disc"] = Skill(Stuff.Violet, Symbol(Kind.Disc, Stuff.Ice, 86)),
        ["skill_ball"] = Skill(Stuff.Leaf, Symbol(Kind.Volleyball, Stuff.Bone, 86)),
        ["skill_dart"] = Skill(Stuff.Leaf, Symbol(Kind.Needle, Stuff.Silver, 88)),

        // Elements
        ["skill_fire"] = Skill(Stuff.Fire, Symbol(Kind.Fire, Stuff.Fire, 90)),
        ["skill_volcano"] = Skill(Stuff.Fire, Symbol(Kind.Volcano, Stuff.Copper, 90)),
        ["skill_campfire"] = Skill(Stuff.Copper, Symbol(Kind.Campfire, Stuff.Fire, 88)),
        ["skill_ice"] = Skill(Stuff.Water, Symbol(Kind.Snowflake, Stuff.Ice, 88)),
        ["skill_snow"] = Skill(Stuff.Water, Symbol(Kind.WeatherSnowyHeavy, Stuff.Ice, 90)),
        ["skill_water"] = Skill(Stuff.Water, Symbol(Kind.Water, Stuff.Water, 86), Sparkle(40, 56)),
        ["skill_wave"] = Skill(Stuff.Water, Symbol(Kind.Tsunami, Stuff.Ice, 90)),
        ["skill_geyser"] = Skill(Stuff.Water, Symbol(Kind.Fountain, Stuff.Ice, 88)),
        ["skill_wind"] = Skill(Stuff.Leaf, Symbol(Kind.WeatherTornado, Stuff.Ice, 86)),
        ["skill_gust"] = Skill(Stuff.Leaf, Symbol(Kind.WeatherWindy, Stuff.Ice, 90)),
        ["skill_storm"] = Skill(Stuff.Violet, Symbol(Kind.WeatherLightning, Stuff.Gold, 88)),
        ["skill_bolt"] = Skill(Stuff.Night, Symbol(Kind.LightningBolt, Stuff.Gold, 88)),
        ["skill_leaf"] = Skill(Stuff.Leaf, Symbol(Kind.Leaf, Stuff.Leaf, 86)),
        ["skill_sprout"] = Skill(Stuff.Leaf, Symbol(Kind.Sprout, Stuff.Leaf, 88)),
        ["skill_flower"] = Skill(Stuff.Pink, Symbol(Kind.FlowerTulip, Stuff.Pink, 88)),
        ["skill_tree"] = Skill(Stuff.Leaf, Symbol(Kind.PineTree, Stuff.Leaf, 90)),
        ["skill_rock"] = Skill(Stuff.Copper, Symbol(Kind.ImageFilterHdr, Stuff.Iron, 90)),
        ["skill_sun"] = Skill(Stuff.Gold, Symbol(Kind.WhiteBalanceSunny, Stuff.Gold, 90)),
        ["skill_moon"] = Skill(Stuff.Violet, Symbol(Kind.MoonWaningCrescent, Stuff.Bone, 84), Sparkle(70, 32)),
        ["skill_star"] = Skill(Stuff.Night, Symbol(Kind.StarShooting, Stuff.Gold, 88)),
        ["skill_nova"] = Skill(Stuff.Fire, Symbol(Kind.StarFourPoints, Stuff.Gold, 90), Sparkle(26, 26), Sparkle(74, 74)),

        // Curses and tricks
        ["skill_skull"] = Skill(Stuff.Violet, Symbol(Kind.Skull, Stuff.Bone, 82)),
        ["skill_ghost"] = Skill(Stuff.Night, Symbol(Kind.Ghost, Stuff.Bone, 86)),
        ["skill_bat"] = Skill(Stuff.Violet, Symbol(Kind.Bat, Stuff.Night, 92)),
        ["skill_spider"] = Skill(Stuff.Violet, Symbol(Kind.SpiderWeb, Stuff.Bone, 90)),
        ["skill_poison"] = Skill(Stuff.Leaf, Symbol(Kind.BottleTonicSkull, Stuff.Leaf, 86)),
        ["skill_blood"] = Skill(Stuff.Ruby, Symbol(Kind.Water, Stuff.Ruby, 86)),
        ["skill_eye"] = Skill(Stuff.Violet, Symbol(Kind.Eye, Stuff.Bone, 90)),
        ["skill_mute"] = Skill(Stuff.Iron, Symbol(Kind.VolumeOff, Stuff.Silver, 88)),
        ["skill_stun"] = Skill(Stuff.Gold, Symbol(Kind.StarCircle, Stuff.Gold, 86), Sparkle(22, 26)),
        ["skill_sleep"] = Skill(Stuff.Night, Symbol(Kind.Sleep, Stuff.Ice, 86)),
        ["skill_chain"] = Skill(Stuff.Iron, Symbol(Kind.LinkVariant, Stuff.Silver, 86)),
        ["skill_weaken"] = Skill(Stuff.Violet, Symbol(Kind.ArrowDownBold, Stuff.Violet, 86)),
        ["skill_break"] = Skill(Stuff.Ruby, Symbol(Kind.ShieldOff, Stuff.Iron, 88)),
        ["skill_slow"] = Skill(Stuff.Leaf, Symbol(Kind.Tortoise, Stuff.Leaf, 92)),
        ["skill_mask"] = Skill(Stuff.Pink, Symbol(Kind.DramaMasks, Stuff.Bone, 90)),
        ["skill_dice"] = Skill(Stuff.Ruby, Symbol(Kind.DiceMultiple, Stuff.Bone, 86)),
        ["skill_cards"] = Skill(Stuff.Violet, Symbol(Kind.CardsPlaying, Stuff.Bone, 86)),
        ["skill_present"] = Skill(Stuff.Pink, Symbol(Kind.Gift, Stuff.Pink, 84)),

        // Help
        ["skill_heal"] = Skill(Stuff.Leaf, Symbol(Kind.HandHeart, Stuff.Bone, 86)),
        ["skill_heart"] = Skill(Stuff.Pink, Symbol(Kind.Heart, Stuff.Pink, 86), Sparkle(36, 34)),
        ["skill_pulse"] = Skill(Stuff.Leaf, Symbol(Kind.HeartPulse, Stuff.Leaf, 84)),
        ["skill_potion"] = Skill(Stuff.Pink, Symbol(Kind.FlaskRoundBottom, Stuff.Pink, 86)),
        ["skill_bandage"] = Skill(Stuff.Leaf, Symbol(Kind.Bandage, Stuff.Bone, 86)),
        ["skill_meal"] = Skill(Stuff.Copper, Symbol(Kind.BowlMix, Stuff.Copper, 88)),
        ["skill_parfait"] = Skill(Stuff.Pink, Symbol(Kind.IceCream, Stuff.Bone, 88)),
        ["skill_tea"] = Skill(Stuff.Leaf, Symbol(Kind.Tea, Stuff.Leaf, 88)),
        ["skill_phoenix"] = Skill(Stuff.Gold, Symbol(Kind.Bird, Stuff.Fire, 90)),
        ["skill_song"] = Skill(Stuff.Pink, Symbol(Kind.MusicClefTreble, Stuff.Gold, 90)),
        ["skill_note"] = Skill(Stuff.Violet, Symbol(Kind.MusicNote, Stuff.Pink, 86)),
        ["skill_bugle"] = Skill(Stuff.Gold, Symbol(Kind.Bugle, Stuff.Gold, 92)),
        ["skill_bell"] = Skill(Stuff.Gold, Symbol(Kind.BellRing, Stuff.Gold, 88)),
        ["skill_wand"] = Skill(Stuff.Violet, Symbol(Kind.MagicStaff, Stuff.Gold, 88)),
        ["skill_crystal"] = Skill(Stuff.Violet, Crystal(Stuff.Violet)),
        ["skill_wing"] = Skill(Stuff.Ice, Symbol(Kind.Butterfly, Stuff.Ice, 88)),
        ["skill_feather"] = Skill(Stuff.Water, Symbol(Kind.Feather, Stuff.Ice, 88)),
        ["skill_lantern"] = Skill(Stuff.Gold, IconThings.Lantern(Stuff.Copper, Tone.Amber)),
        ["skill_run"] = Skill(Stuff.Leaf, Symbol(Kind.RunFast, Stuff.Gold, 86)),
        ["skill_time"] = Skill(Stuff.Night, Symbol(Kind.TimerSand, Stuff.Gold, 86)),
        ["skill_clock"] = Skill(Stuff.Water, Symbol(Kind.Alarm, Stuff.Silver, 88)),
        ["skill_reload"] = Skill(Stuff.Iron, Symbol(Kind.Reload, Stuff.Gold, 86)),
        ["skill_luck"] = Skill(Stuff.Leaf, Symbol(Kind.Clover, Stuff.Leaf, 88)),
        ["skill_coin"] = Skill(Stuff.Gold, Coin(Stuff.Gold, Kind.Crown)),
        ["skill_crown"] = Skill(Stuff.Gold, MenuThings.Crown),

        // Guard and strength
        ["skill_shield"] = Skill(Stuff.Water, Symbol(Kind.ShieldStar, Stuff.Silver, 86)),
        ["skill_guard"] = Skill(Stuff.Gold, Symbol(Kind.ShieldSun, Stuff.Gold, 88)),
        ["skill_mirror"] = Skill(Stuff.Violet, Symbol(Kind.MirrorRectangle, Stuff.Silver, 88)),
        ["skill_wall"] = Skill(Stuff.Copper, Symbol(Kind.ChessRook, Stuff.Iron, 84)),
        ["skill_knight"] = Skill(Stuff.Water, Symbol(Kind.ChessKnight, Stuff.Silver, 88)),
        ["skill_bubble"] = Skill(Stuff.Water, Symbol(Kind.ChartBubble, Stuff.Ice, 88)),
        ["skill_cocoon"] = Skill(Stuff.Violet, Symbol(Kind.Egg, Stuff.Violet, 86), Sparkle(42, 36)),
        ["skill_power"] = Skill(Stuff.Fire, Symbol(Kind.ArrowUpBold, Stuff.Fire, 86)),
        ["skill_guardup"] = Skill(Stuff.Water, Symbol(Kind.ShieldPlus, Stuff.Water, 88)),
        ["skill_speedup"] = Skill(Stuff.Leaf, Symbol(Kind.ChevronTripleRight, Stuff.Leaf, 88)),
        ["skill_team"] = Skill(Stuff.Gold, Symbol(Kind.AccountGroup, Stuff.Gold, 92)),
        ["skill_flag"] = Skill(Stuff.Ruby, Symbol(Kind.FlagVariant, Stuff.Ruby, 84)),
        ["skill_work"] = Skill(Stuff.Copper, Symbol(Kind.Coffee, Stuff.Copper, 88)),
        ["skill_picnic"] = Skill(Stuff.Leaf, Symbol(Kind.Basket, Stuff.Copper, 88)),
        ["skill_beach"] = Skill(Stuff.Gold, Symbol(Kind.Beach, Stuff.Ruby, 90)),
        ["skill_fish"] = Skill(Stuff.Water, Symbol(Kind.Fish, Stuff.Silver, 92)),
        ["skill_carrot"] = Skill(Stuff.Fire, Symbol(Kind.Carrot, Stuff.Fire, 90)),
        ["skill_robot"] = Skill(Stuff.Iron, Symbol(Kind.Robot, Stuff.Silver, 88)),
    };

    /// <summary>Icons of the player's lantern skills, in their order.</summary>
    public static readonly IconArt[] Operator =
    [
        Skill(Stuff.Water, LanternSkillThings.Owl),
        Skill(Stuff.Fire, LanternSkillThings.Cellar),
        Skill(Stuff.Violet, LanternSkillThings.Thunder),
        Skill(Stuff.Leaf, LanternSkillThings.Whirl),
        Skill(Stuff.Ruby, LanternSkillThings.FallingSwords),
        Skill(Stuff.Leaf, LanternSkillThings.Soup),
        Skill(Stuff.Violet, LanternSkillThings.Lute),
        Skill(Stuff.Night, LanternSkillThings.WingedBoot),
    ];

    public static readonly IconArt NoOperator = Skill(Stuff.Night);
}
