using Engine;
using static Engine.IconBuilder;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Art;

/// <summary>Icons of errands, and of the rows of quests, missions and trophies.</summary>
static class TaskIcons
{
    /// <summary>Errands, from the first to the last.</summary>
    public static readonly Dictionary<string, IconArt> Quests = new()
    {
        ["errand_lamps"] = ObjectIcons.Lantern(IconMaterial.Iron, Palette.Amber),
        ["errand_cats"] = Symbol(Kind.Cat, IconMaterial.Copper, 88),
        ["errand_letter"] = MenuObjectIcons.Letter,
        ["errand_beach"] = Symbol(Kind.Magnify, IconMaterial.Silver, 88),
        ["errand_herbs"] = Symbol(Kind.Sprout, IconMaterial.Leaf, 88),
        ["errand_broom"] = Symbol(Kind.Broom, IconMaterial.Wood, 90),
        ["errand_baker"] = Symbol(Kind.Baguette, IconMaterial.Copper, 90),
        ["errand_boats"] = Symbol(Kind.SailBoat, IconMaterial.Bone, 90),
        ["errand_fence"] = Symbol(Kind.FormatPaint, IconMaterial.Ruby, 86),
        ["errand_glasses"] = Symbol(Kind.Glasses, IconMaterial.Night, 92),
        ["errand_caravan"] = Symbol(Kind.Horse, IconMaterial.Wood, 90),
        ["errand_fish"] = Symbol(Kind.Fish, IconMaterial.Water, 92),
        ["errand_clock"] = Symbol(Kind.Cog, IconMaterial.Copper, 90),
        ["errand_parrot"] = Symbol(Kind.Bird, IconMaterial.Leaf, 90),
        ["errand_well"] = Symbol(Kind.WaterWell, IconMaterial.Wood, 88),
        ["errand_soup"] = Symbol(Kind.PotSteam, IconMaterial.Iron, 90),
        ["errand_tide"] = Symbol(Kind.Kayaking, IconMaterial.Water, 92),
        ["errand_map"] = MenuObjectIcons.Map,
        ["errand_trade"] = MenuObjectIcons.Stall,
        ["errand_tent"] = Symbol(Kind.Tent, IconMaterial.Ruby, 90),
        ["errand_sail"] = ObjectIcons.Sail,
        ["errand_ruins"] = Symbol(Kind.Pillar, IconMaterial.Bone, 86),
        ["errand_choir"] = Symbol(Kind.MusicClefTreble, IconMaterial.Gold, 90),
        ["errand_fog"] = Symbol(Kind.WeatherFog, IconMaterial.Silver, 90),
        ["errand_songs"] = Symbol(Kind.BookMusic, IconMaterial.Leaf, 88),
        ["errand_pie"] = ObjectIcons.Pie,
        ["errand_books"] = Symbol(Kind.ScaleBalance, IconMaterial.Gold, 90),
        ["errand_bell"] = Symbol(Kind.Bell, IconMaterial.Copper, 86),
        ["errand_lighthouse"] = Symbol(Kind.Lighthouse, IconMaterial.Bone, 92),
        ["errand_street"] = Layers(Glow(Palette.Lemon), ObjectIcons.Lantern(IconMaterial.Gold, Palette.Gold)),
    };

    /// <summary>Icons of goals: achievements, daily quests, missions and first steps.</summary>
    public static readonly Dictionary<string, IconArt> Tasks = new()
    {
        ["task_stage"] = Symbol(Kind.FlagVariant, IconMaterial.Ruby, 84),
        ["task_boss"] = Symbol(Kind.Skull, IconMaterial.Bone, 82),
        ["task_level"] = Symbol(Kind.ArrowUpBold, IconMaterial.Leaf, 84),
        ["task_star"] = Symbol(Kind.Star, IconMaterial.Gold, 88),
        ["task_summon"] = Symbol(Kind.CardsPlaying, IconMaterial.Violet, 88),
        ["task_char"] = MenuObjectIcons.Party,
        ["task_rebirth"] = ObjectIcons.Rebirth,
        ["task_quest"] = MenuObjectIcons.Scroll,
        ["task_gold"] = GoodsIcons.Gold,
        ["task_dia"] = GoodsIcons.Diamond,
        ["task_relic"] = MenuObjectIcons.Crown,
        ["task_gear"] = GoodsIcons.Boxes[0],
        ["task_dungeon"] = MenuObjectIcons.Gate,
        ["task_arena"] = MenuObjectIcons.Swords,
        ["task_skill"] = Symbol(Kind.LightningBolt, IconMaterial.Gold, 84),
        ["task_ad"] = GoodsIcons.AdTicket,
        ["task_login"] = Symbol(Kind.CalendarStar, IconMaterial.Bone, 86),
        ["task_time"] = Symbol(Kind.TimerSand, IconMaterial.Copper, 86),
        ["task_shop"] = MenuObjectIcons.Stall,
        ["task_boost"] = Symbol(Kind.FastForward, IconMaterial.Fire, 84),
        ["task_home"] = MenuObjectIcons.House,
        ["task_book"] = MenuObjectIcons.Tome,
        ["task_story"] = ObjectIcons.Story,
        ["task_slot"] = Symbol(Kind.SlotMachine, IconMaterial.Pink, 90),
        ["task_chat"] = Symbol(Kind.ChatProcessing, IconMaterial.Water, 88),
        ["task_bond"] = Symbol(Kind.Heart, IconMaterial.Pink, 86),
        ["task_all"] = Symbol(Kind.Trophy, IconMaterial.Gold, 88),
    };
}
