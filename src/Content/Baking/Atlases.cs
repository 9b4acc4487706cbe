using Content.Art;

namespace Content.Baking;

/// <summary>Every atlas with its sprites. One line makes one sprite; what a table names is found here or reported as missing.</summary>
static class Atlases
{
    public static readonly IReadOnlyDictionary<string, Func<IEnumerable<Picture>>> All = new Dictionary<string, Func<IEnumerable<Picture>>>
    {
        ["scene_atlas"] = () => SceneSprites.All,
        ["charicon_atlas"] = () => CharacterSprites.Icons,
        ["charinfoicon_atlas"] = () => CharacterSprites.InfoIcons,
        ["charhexicon_atlas"] = () => CharacterSprites.HexIcons,
        ["charbookicon_atlas"] = () => CharacterSprites.BookIcons,
        ["enemyicon_atlas"] = () => CharacterSprites.Enemies,
        ["shopicon_atlas"] = () => GoodsSprites.Shop.Concat(GoodsSprites.Materials),
        ["shopimg_atlas"] = () => GoodsSprites.Packs,
        ["gearicon_atlas"] = () => GearIcons.All.Select(icon => Picture.Of(icon.Key, icon.Value, 84, 84)),
        ["bootyicon_atlas"] = () => RelicIcons.All.Select(icon => Picture.Of(icon.Key, icon.Value, 84, 84)),
        ["skillicon_atlas"] = () => SkillIcons.All.Select(icon => Picture.Of(icon.Key, icon.Value, 92, 92)),
        ["questicon_atlas"] = () => TaskIcons.Quests.Select(icon => Picture.Of(icon.Key, icon.Value, 84, 84)),
    };
}
