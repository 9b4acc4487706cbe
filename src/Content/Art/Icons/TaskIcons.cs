using Engine;
using static Engine.Things;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Art;

/// <summary>Errands of the harbour town, and the rows of quests, missions and trophies.</summary>
static class TaskIcons
{
    /// <summary>Gold quests, from the first errand to the last.</summary>
    public static readonly Dictionary<string, IconArt> Quests = new()
    {
        ["quest_lamp"] = IconThings.Lantern(Stuff.Iron, Tone.Amber),
        ["quest_broom"] = Symbol(Kind.Broom, Stuff.Wood, 90),
        ["quest_letter"] = MenuThings.Letter,
        ["quest_bread"] = Symbol(Kind.Baguette, Stuff.Copper, 90),
        ["quest_cat"] = Symbol(Kind.Cat, Stuff.Copper, 88),
        ["quest_fish"] = Symbol(Kind.Fish, Stuff.Water, 92),
        ["quest_net"] = Symbol(Kind.Hook, Stuff.Silver, 88),
        ["quest_barrel"] = Symbol(Kind.Barrel, Stuff.Wood, 86),
        ["quest_rope"] = Symbol(Kind.Lasso, Stuff.Wood, 88),
        ["quest_sail"] = Symbol(Kind.SailBoat, Stuff.Bone, 90),
        ["quest_apple"] = Symbol(Kind.FoodApple, Stuff.Ruby, 86),
        ["quest_honey"] = Symbol(Kind.BeehiveOutline, Stuff.Gold, 88),
        ["quest_wood"] = Symbol(Kind.Axe, Stuff.Iron, 88),
        ["quest_ore"] = Symbol(Kind.Pickaxe, Stuff.Iron, 90),
        ["quest_anvil"] = Symbol(Kind.Anvil, Stuff.Night, 90),
        ["quest_herbs"] = Symbol(Kind.MortarPestle, Stuff.Leaf, 88),
        ["quest_mushroom"] = Symbol(Kind.Mushroom, Stuff.Leaf, 88),
        ["quest_song"] = Symbol(Kind.GuitarAcoustic, Stuff.Wood, 92),
        ["quest_map"] = MenuThings.Map,
        ["quest_clock"] = Symbol(Kind.Cog, Stuff.Copper, 90),
        ["quest_bridge"] = Symbol(Kind.Bridge, Stuff.Iron, 92),
        ["quest_kite"] = Symbol(Kind.Kite, Stuff.Pink, 90),
        ["quest_balloon"] = Symbol(Kind.Airballoon, Stuff.Ruby, 90),
        ["quest_tower"] = Symbol(Kind.Lighthouse, Stuff.Bone, 92),
        ["quest_pearl"] = Over(Glow(Tone.Blush), RelicIcons.Orb(Stuff.Pink)),
        ["quest_wreck"] = Symbol(Kind.TreasureChest, Stuff.Wood, 88),
        ["quest_whale"] = Symbol(Kind.Dolphin, Stuff.Water, 92),
        ["quest_storm"] = Symbol(Kind.WeatherLightning, Stuff.Violet, 90),
        ["quest_star"] = Over(Glow(Tone.Lemon), Symbol(Kind.StarShooting, Stuff.Gold, 90)),
        ["quest_moon"] = Over(Glow(Tone.Lilac), Symbol(Kind.MoonWaningCrescent, Stuff.Bone, 86), Sparkle(70, 30)),
    };

    /// <summary>What has to be done: for achievements, daily quests, missions and the first steps.</summary>
    public static readonly Dictionary<string, IconArt> Tasks = new()
    {
        ["task_stage"] = Symbol(Kind.FlagVariant, Stuff.Ruby, 84),
        ["task_boss"] = Symbol(Kind.Skull, Stuff.Bone, 82),
        ["task_monster"] = Symbol(Kind.Pitchfork, Stuff.Ruby, 88),
        ["task_level"] = Symbol(Kind.ArrowUpBold, Stuff.Leaf, 84),
        ["task_star"] = Symbol(Kind.Star, Stuff.Gold, 88),
        ["task_summon"] = Symbol(Kind.CardsPlaying, Stuff.Violet, 88),
        ["task_char"] = MenuThings.Party,
        ["task_rebirth"] = IconThings.Rebirth,
        ["task_quest"] = MenuThings.Scroll,
        ["task_gold"] = Goods.Gold,
        ["task_dia"] = Goods.Diamond,
        ["task_relic"] = MenuThings.Crown,
        ["task_gear"] = Goods.Boxes[0],
        ["task_dungeon"] = MenuThings.Gate,
        ["task_arena"] = MenuThings.Swords,
        ["task_skill"] = Symbol(Kind.LightningBolt, Stuff.Gold, 84),
        ["task_ad"] = Goods.AdTicket,
        ["task_login"] = Symbol(Kind.CalendarStar, Stuff.Bone, 86),
        ["task_time"] = Symbol(Kind.TimerSand, Stuff.Copper, 86),
        ["task_shop"] = MenuThings.Stall,
        ["task_boost"] = Symbol(Kind.FastForward, Stuff.Fire, 84),
        ["task_home"] = MenuThings.House,
        ["task_book"] = MenuThings.Tome,
        ["task_story"] = IconThings.Story,
        ["task_slot"] = Symbol(Kind.SlotMachine, Stuff.Pink, 90),
        ["task_chat"] = Symbol(Kind.ChatProcessing, Stuff.Water, 88),
        ["task_bond"] = Symbol(Kind.Heart, Stuff.Pink, 86),
        ["task_all"] = Symbol(Kind.Trophy, Stuff.Gold, 88),
    };
}
