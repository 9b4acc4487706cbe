/*
 * Ties the name of each atlas to a function that lists its pictures. ArtFiles goes through the
 * names to form the bundles for download, and calls a function only when the items of its bundle
 * are enumerated. The names also steer the baking, since ArtFiles derives the bundle and the
 * pixels for a unit from them.
 */
using Content.Art;

namespace Content.Baking;

/// <summary>Every atlas with its sprites. The content check reports sprites that a table names and no atlas has.</summary>
static class Atlases
{
    /// <summary>
    /// A key has to end in "_atlas" unless it starts with "worldmap", "bannerpack" or "spdungeon",
    /// because ArtFiles cuts off that many characters to name the bundle. So "gearicon_atlas" goes
    /// to "gearicon" with 2 pixels for a unit, while "bannerpack11_atlas" goes to "bannershop" with
    /// 1.25. A key written twice would silently replace the earlier entry.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Func<IEnumerable<Picture>>> All = new Dictionary<string, Func<IEnumerable<Picture>>>
    {
        ["scene_atlas"] = () => SceneSprites.All,
        ["charicon_atlas"] = () => CharacterSprites.Icons,
        ["charinfoicon_atlas"] = () => CharacterSprites.InfoIcons,
        ["charhexicon_atlas"] = () => CharacterSprites.HexIcons,
        ["charbookicon_atlas"] = () => CharacterSprites.BookIcons,
        ["enemyicon_atlas"] = () => CharacterSprites.Enemies,
        ["playericon_atlas"] = () => SceneryPictures.PlayerIcons,
        ["shopicon_atlas"] = () => GoodsSprites.Shop.Concat(GoodsSprites.Materials),
        ["shopimg_atlas"] = () => GoodsSprites.Packs,
        ["gearicon_atlas"] = () => Icons(GearIcons.All, 84),
        ["bootyicon_atlas"] = () => Icons(RelicIcons.All, 84),
        ["skillicon_atlas"] = () => Icons(SkillIcons.All, 92),
        ["questicon_atlas"] = () => Icons(TaskIcons.Quests, 84).Append(Picture.Of("questnone", MenuIcons.All["menu_quest"], 84, 84)),
        ["dgicon_atlas"] = () => SceneryPictures.DungeonIcons,
        ["bannerimg_atlas"] = () => SceneryPictures.Banners,
        ["bannershop_atlas"] = () => SceneryPictures.ShopBanners,
        ["bannerpack_atlas"] = () => SceneryPictures.SmallPackBanners,
        ["bannerpack11_atlas"] = () => SceneryPictures.PackBanner(11),
        ["bannerpack12_atlas"] = () => SceneryPictures.PackBanner(12),
        ["bannerpack13_atlas"] = () => SceneryPictures.PackBanner(13),
        ["bannerpack14_atlas"] = () => SceneryPictures.PackBanner(14),
        ["worldmap0_atlas"] = () => SceneryPictures.Maps,
        ["worldmap1_atlas"] = () => SceneryPictures.StoryIcons,
        ["worldmap2_atlas"] = () => SceneryPictures.StoryPictures,
        ["spdungeon_atlas"] = () => SceneryPictures.Archive(0),
        ["spdungeon1_atlas"] = () => SceneryPictures.Archive(1),
        // No screen shows sprites of these two, but the game can open them as all others.
        ["oskillicon_atlas"] = () => [Picture.Of("trans", _ => { }, 8, 8)],
        ["popupinfo_atlas"] = () => [Picture.Of("trans", _ => { }, 8, 8)],
    };

    /// <summary>
    /// Each key becomes the name of a sprite on a square of this size in units. With 2 pixels for a
    /// unit, 84 gives 168 pixels a side before trimming.
    /// </summary>
    static IEnumerable<Picture> Icons(IReadOnlyDictionary<string, Engine.IconArt> icons, float size)
        => icons.Select(icon => Picture.Of(icon.Key, icon.Value, size, size));
}
