/*
 * Maps the string keys of menu entries to the drawings that paint them. The table is filled once,
 * when the class is initialised, and holds functions, so no icon is painted at that time. Some
 * entries reuse drawings of MenuObjectIcons, ObjectIcons and RelicIcons, and the others are built
 * here from symbols, a chest or layers.
 */
using Engine;
using static Engine.IconBuilder;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Art;

/// <summary>Icons of menus, tabs and settings.</summary>
static class MenuIcons
{
    /// <summary>
    /// The indexer form of the initialiser lets a repeated key silently replace the earlier entry
    /// instead of throwing. Filling the table reads RelicIcons.All, so that table has to be ready
    /// first and must not read this one while it is being built, or it would find null here. An
    /// exception thrown by any entry makes the whole class unusable, not just that icon. Only the
    /// reference is readonly; the dictionary itself can still be changed by its users.
    /// </summary>
    public static readonly Dictionary<string, IconArt> All = new()
    {
        ["menu_quest"] = MenuObjectIcons.Scroll,
        ["menu_char"] = MenuObjectIcons.Party,
        ["menu_dungeon"] = MenuObjectIcons.Gate,
        ["menu_relic"] = MenuObjectIcons.Crown,
        ["menu_shop"] = MenuObjectIcons.Stall,
        ["menu_home"] = MenuObjectIcons.House,
        ["menu_pvp"] = MenuObjectIcons.Swords,
        ["menu_book"] = MenuObjectIcons.Tome,
        ["menu_achieve"] = Symbol(Kind.Trophy, IconMaterial.Gold, 88),
        ["menu_mail"] = MenuObjectIcons.Letter,
        ["menu_settings"] = Symbol(Kind.Cog, IconMaterial.Iron, 90),
        ["menu_pack"] = Symbol(Kind.Gift, IconMaterial.Pink, 88),
        ["menu_deal"] = Symbol(Kind.Alarm, IconMaterial.Gold, 88),
        ["menu_storage"] = Chest(IconMaterial.Wood, IconMaterial.Gold),
        ["menu_ranking"] = Symbol(Kind.Podium, IconMaterial.Gold, 88),
        ["menu_event"] = Symbol(Kind.PartyPopper, IconMaterial.Violet, 90),
        ["menu_mission"] = Symbol(Kind.FlagVariant, IconMaterial.Ruby, 84),
        ["menu_map"] = MenuObjectIcons.Map,
        ["menu_slot"] = Symbol(Kind.SlotMachine, IconMaterial.Pink, 90),
        ["menu_summon"] = Layers(Glow(Palette.C(0x8E7BFF)), Symbol(Kind.CardsPlaying, IconMaterial.Violet, 88), Sparkle(74, 24, 30)),
        ["menu_chat"] = Symbol(Kind.ChatProcessing, IconMaterial.Water, 88),
        ["menu_party"] = Symbol(Kind.AccountMultiplePlus, IconMaterial.Leaf, 92),
        ["menu_community"] = Symbol(Kind.Forum, IconMaterial.Water, 90),
        ["menu_view"] = Symbol(Kind.EyeOutline, IconMaterial.Silver, 90),
        ["menu_speed"] = Symbol(Kind.FastForward, IconMaterial.Fire, 84),
        ["menu_music"] = Symbol(Kind.MusicNote, IconMaterial.Violet, 86),
        ["menu_sound"] = Symbol(Kind.VolumeHigh, IconMaterial.Water, 88),
        ["menu_pose"] = Symbol(Kind.HumanFemaleDance, IconMaterial.Pink, 92),
        ["menu_voice"] = Symbol(Kind.Microphone, IconMaterial.Pink, 86),
        ["menu_bell"] = Symbol(Kind.Bell, IconMaterial.Gold, 88),
        ["menu_language"] = Symbol(Kind.Web, IconMaterial.Water, 88),
        ["menu_account"] = Symbol(Kind.ShieldAccount, IconMaterial.Leaf, 88),
        ["menu_key"] = RelicIcons.All["relic_key"],
        ["menu_download"] = Symbol(Kind.TrayArrowDown, IconMaterial.Leaf, 86),
        ["menu_calendar"] = Symbol(Kind.CalendarStar, IconMaterial.Bone, 86),
        ["menu_star"] = Symbol(Kind.Star, IconMaterial.Gold, 90),
        ["menu_help"] = Symbol(Kind.Lifebuoy, IconMaterial.Ruby, 86),
        ["menu_rebirth"] = ObjectIcons.Rebirth,
        ["menu_lantern"] = ObjectIcons.Lantern(IconMaterial.Iron, Palette.Gold),
        ["menu_story"] = ObjectIcons.Story,
    };
}
