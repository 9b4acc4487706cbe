/*
 * Compares the picture names in the tables and in the game's constants with the pictures that the
 * atlases and art files hold. CheckArt goes through the tables, chooses an atlas for each, and
 * ends with CheckSpritesInCode, which finds the constants by reflection. Both hand their names to
 * RequireSprite, which looks them up in a set kept for each atlas. The tables must be loaded
 * before CheckArt runs, as it reads them without a test for null.
 */
using Content.Baking;
using Game;

namespace Content.Check;

/// <summary>Checks that every picture named by a table is drawn.</summary>
sealed partial class TableCheck
{
    /// <summary>
    /// Picture names by atlas. A set is made when its atlas is first asked for and then serves
    /// later lookups, also those from the other checks of this class.
    /// </summary>
    readonly Dictionary<string, HashSet<string>> sprites = [];

    void RequireSprite(string atlas, string place, string? name)
    {
        if (!sprites.TryGetValue(atlas, out var names))
        {
            names = [.. Atlases.All[atlas]().Select(picture => picture.Name)];
            sprites[atlas] = names;
        }
        // A null name fails just like an unknown one.
        Require(name != null && names.Contains(name), place, $"\"{atlas}\" has no sprite \"{name}\"; draw it in Baking/Sprites or name another");
    }

    void CheckArt()
    {
        foreach (var row in tables.skillDatas!)
            RequireSprite("skillicon_atlas", $"SkillData {row.ID}", row.Path);
        foreach (var row in tables.playerSkillDatas!)
            RequireSprite("scene_atlas", $"PlayerSkillData {row.ID}", row.Path);
        foreach (var row in tables.questDatas!)
            RequireSprite("questicon_atlas", $"QuestData {row.ID}", row.Path);
        foreach (var row in tables.gearDatas!)
            RequireSprite("gearicon_atlas", $"GearData {row.ID}", row.Path);
        foreach (var row in tables.bootyDatas!)
            RequireSprite("bootyicon_atlas", $"BootyData {row.ID}", row.Path);
        foreach (var row in tables.shopDatas!)
            if (HasLargePicture(row.ShopType))
            {
                RequireSprite("shopimg_atlas", $"ShopData {row.ID}", row.Path);
                // A row with the Path "x" needs both "x" and "xg" in the atlas.
                RequireSprite("shopimg_atlas", $"ShopData {row.ID}, sold out", row.Path + "g");
            }
            else
                RequireSprite("shopicon_atlas", $"ShopData {row.ID}", row.Path);
        foreach (var row in tables.sysCoinShopDatas!)
            RequireSprite("shopicon_atlas", $"CoinShopData {row.ID}", row.Path);
        foreach (var row in tables.achieveDatas!)
            RequireSprite("scene_atlas", $"AchieveData {row.ID}", row.Path);
        foreach (var row in tables.dailyQuestDatas!)
            RequireSprite("scene_atlas", $"DailyQuestData {row.ID}", row.Path);
        foreach (var row in tables.missionDatas!)
            RequireSprite("scene_atlas", $"MissionData {row.ID}", row.Path);
        foreach (var row in tables.sysStarterDatas!)
            RequireSprite("scene_atlas", $"AchieveStarterData {row.ID}", row.Path);
        foreach (var row in tables.gachaEventDatas!)
            Require(ArtFiles.SummonPictures.Any(file => file.Name == row.Banner), $"GachaEventData {row.ID}", $"there is no summon picture \"{row.Banner}\"");
        CheckSpritesInCode();
    }

    /// <summary>Checks the sprite names in the game's code. Icons of goods (SICON_) are in the shop's atlas, all others in that of the scenes.</summary>
    void CheckSpritesInCode()
    {
        // GetFields returns public fields only. Those chosen here must be static or constant,
        // because GetValue(null) has no object to read from.
        foreach (var field in typeof(Global).GetFields().Where(field => SpriteFields.Any(field.Name.StartsWith)))
        {
            var atlas = field.Name.StartsWith("SICON_") ? "shopicon_atlas" : "scene_atlas";
            var value = field.GetValue(null)!; // one name or several
            // A field that is not an array must hold a single string; for any other type the cast
            // throws.
            var names = value as string[] ?? [(string)value];
            foreach (var name in names.Where(name => !name.Contains('{'))) // skips patterns for materials, whose number is filled in
                RequireSprite(atlas, $"Global.{field.Name}", name);
        }
    }

    /// <summary>Beginnings of the names of all fields that hold sprite names.</summary>
    static readonly string[] SpriteFields = ["SICON_", "SIMG_", "ICON_", "IMG_", "PIMG_", "arStr_Icon", "arStrEBoxIcon", "arStrEBoxImg"];

    /// <summary>
    /// Decides which of the two shop atlases must hold a row's picture, and whether a second one
    /// for the sold-out state is needed.
    /// </summary>
    static bool HasLargePicture(int shopType) => shopType is Global.SHOP_TYPE_DAY or Global.SHOP_TYPE_WEEK or Global.SHOP_TYPE_LIMIT;
}
