using Engine;
using static Engine.Things;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Art;

/// <summary>Icons of menus, tabs and settings.</summary>
static class MenuIcons
{
    public static readonly Dictionary<string, IconArt> All = new()
    {
        ["menu_quest"] = MenuThings.Scroll,
        ["menu_char"] = MenuThings.Party,
        ["menu_dungeon"] = MenuThings.Gate,
        ["menu_relic"] = MenuThings.Crown,
        ["menu_shop"] = MenuThings.Stall,
        ["menu_home"] = MenuThings.House,
        ["menu_pvp"] = MenuThings.Swords,
        ["menu_book"] = MenuThings.Tome,
        ["menu_achieve"] = Symbol(Kind.Trophy, Stuff.Gold, 88),
        ["menu_mail"] = MenuThings.Letter,
        ["menu_settings"] = Symbol(Kind.Cog, Stuff.Iron, 90),
        ["menu_pack"] = Symbol(Kind.Gift, Stuff.Pink, 88),
        ["menu_deal"] = Symbol(Kind.Alarm, Stuff.Gold, 88),
        ["menu_storage"] = Chest(Stuff.Wood, Stuff.Gold),
        ["menu_ranking"] = Symbol(Kind.Podium, Stuff.Gold, 88),
        ["menu_event"] = Symbol(Kind.PartyPopper, Stuff.Violet, 90),
        ["menu_mission"] = Symbol(Kind.FlagVariant, Stuff.Ruby, 84),
        ["menu_map"] = MenuThings.Map,
        ["menu_slot"] = Symbol(Kind.SlotMachine, Stuff.Pink, 90),
        ["menu_summon"] = Over(Glow(Tone.C(0x8E7BFF)), Symbol(Kind.CardsPlaying, Stuff.Violet, 88), Sparkle(74, 24, 30)),
        ["menu_chat"] = Symbol(Kind.ChatProcessing, Stuff.Water, 88),
        ["menu_party"] = Symbol(Kind.AccountMultiplePlus, Stuff.Leaf, 92),
        ["menu_community"] = Symbol(Kind.Forum, Stuff.Water, 90),
        ["menu_view"] = Symbol(Kind.EyeOutline, Stuff.Silver, 90),
        ["menu_speed"] = Symbol(Kind.FastForward, Stuff.Fire, 84),
        ["menu_music"] = Symbol(Kind.MusicNote, Stuff.Violet, 86),
        ["menu_sound"] = Symbol(Kind.VolumeHigh, Stuff.Water, 88),
        ["menu_pose"] = Symbol(Kind.HumanFemaleDance, Stuff.Pink, 92),
        ["menu_voice"] = Symbol(Kind.Microphone, Stuff.Pink, 86),
        ["menu_bell"] = Symbol(Kind.Bell, Stuff.Gold, 88),
        ["menu_language"] = Symbol(Kind.Web, Stuff.Water, 88),
        ["menu_account"] = Symbol(Kind.ShieldAccount, Stuff.Leaf, 88),
        ["menu_key"] = RelicIcons.All["relic_key"],
        ["menu_download"] = Symbol(Kind.TrayArrowDown, Stuff.Leaf, 86),
        ["menu_calendar"] = Symbol(Kind.CalendarStar, Stuff.Bone, 86),
        ["menu_star"] = Symbol(Kind.Star, Stuff.Gold, 90),
        ["menu_help"] = Symbol(Kind.Lifebuoy, Stuff.Ruby, 86),
        ["menu_rebirth"] = IconThings.Rebirth,
        ["menu_lantern"] = IconThings.Lantern(Stuff.Iron, Tone.Gold),
        ["menu_story"] = IconThings.Story,
    };
}
