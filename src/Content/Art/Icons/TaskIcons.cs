using Engine;
using static Engine.Things;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Art;

/// <summary>Icons of errands, and of the rows of quests, missions and trophies.</summary>
static class TaskIcons
{
    /// <summary>Errands, from the first to the last.</summary>
    public static readonly Dictionary<string, IconArt> Quests = new()
    {
        ["errand_lamps"] = IconThings.Lantern(Stuff.Iron, Tone.Amber),
        ["errand_cats"] = Symbol(Kind.Cat, Stuff.Copper, 88),
        ["errand_letter"] = MenuThings.Letter,
        ["errand_beach"] = Symbol(Kind.Magnify, Stuff.Silver, 88),
        ["errand_herbs"] = Symbol(Kind.Sprout, Stuff.Leaf, 88),
        ["errand_broom"] = Symbol(Kind.Broom, Stuff.Wood, 90),
        ["errand_baker"] = Symbol(Kind.Baguette, Stuff.Copper, 90),
        ["errand_boats"] = Symbol(Kind.SailBoat, Stuff.Bone, 90),
        ["errand_fence"] = Symbol(Kind.FormatPaint, Stuff.Ruby, 86),
        ["errand_glasses"] = Symbol(Kind.Glasses, Stuff.Night, 92),
        ["errand_caravan"] = Symbol(Kind.Horse, Stuff.Wood, 90),
        ["errand_fish"] = Symbol(Kind.Fish, Stuff.Water, 92),
        ["errand_clock"] = Symbol(Kind.Cog, Stuff.Copper, 90),
        ["errand_parrot"] = Symbol(Kind.Bird, Stuff.Leaf, 90),
        ["errand_well"] = Symbol(Kind.WaterWell, Stuff.Wood, 88),
        ["errand_soup"] = Symbol(Kind.PotSteam, Stuff.Iron, 90),
        ["errand_tide"] = Symbol(Kind.Kayaking, Stuff.Water, 92),
        ["errand_map"] = MenuThings.Map,
        ["errand_trade"] = MenuThings.Stall,
        ["errand_tent"] = Symbol(Kind.Tent, Stuff.Ruby, 90),
        ["errand_sail"] = IconThings.Sail,
        ["errand_ruins"] = Symbol(Kind.Pillar, Stuff.Bone, 86),
        ["errand_choir"] = Symbol(Kind.MusicClefTreble, Stuff.Gold, 90),
        ["errand_fog"] = Symbol(Kind.WeatherFog, Stuff.Silver, 90),
        ["errand_songs"] = Symbol(Kind.BookMusic, Stuff.Leaf, 88),
        ["errand_pie"] = IconThings.Pie,
        ["errand_books"] = Symbol(Kind.ScaleBalance, Stuff.Gold, 90),
        ["errand_bell"] = Symbol(Kind.Bell, Stuff.Copper, 86),
        ["errand_lighthouse"] = Symbol(Kind.Lighthouse, Stuff.Bone, 92),
        ["errand_street"] = Over(Glow(Tone.Lemon), IconThings.Lantern(Stuff.Gold, Tone.Gold)),
    };

    /// <summary>Icons of goals: achievements, daily quests, missions and first steps.</summary>
    public static readonly Dictionary<string, IconArt> Tasks = new()
    {
        ["task_stage"] = Symbol(Kind.FlagVariant, Stuff.Ruby, 84),
        ["task_boss"] = Symbol(Kind.Skull, Stuff.Bone, 82),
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
