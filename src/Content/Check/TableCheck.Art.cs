using Content.Baking;
using Game;

namespace Content.Check;

/// <summary>Checks that every picture named by a table is drawn.</summary>
sealed partial class TableCheck
{
    readonly Dictionary<string, HashSet<string>> sprites = [];

    void Sprite(string atlas, string place, string? name)
    {
        if (!sprites.TryGetValue(atlas, out var names))
            sprites[atlas] = names = [.. Atlases.All[atlas]().Select(picture => picture.Name)];
        Require(name != null && names.Contains(name), place, $"\"{atlas}\" has no sprite \"{name}\"; draw it in Baking/Sprites or name another");
    }

    void Art()
    {
        foreach (var row in tables.skillDatas!)
            Sprite("skillicon_atlas", $"SkillData {row.ID}", row.Path);
        foreach (var row in tables.playerSkillDatas!)
            Sprite("scene_atlas", $"PlayerSkillData {row.ID}", row.Path);
        foreach (var row in tables.questDatas!)
            Sprite("questicon_atlas", $"QuestData {row.ID}", row.Path);
        foreach (var row in tables.gearDatas!)
            Sprite("gearicon_atlas", $"GearData {row.ID}", row.Path);
        foreach (var row in tables.bootyDatas!)
            Sprite("bootyicon_atlas", $"BootyData {row.ID}", row.Path);
        foreach (var row in tables.shopDatas!)
            if (HasLargePicture(row.ShopType))
            {
                Sprite("shopimg_atlas", $"ShopData {row.ID}", row.Path);
                Sprite("shopimg_atlas", $"ShopData {row.ID}, sold out", row.Path + "g");
            }
            else
                Sprite("shopicon_atlas", $"ShopData {row.ID}", row.Path);
        foreach (var row in tables.sysCoinShopDatas!)
            Sprite("shopicon_atlas", $"CoinShopData {row.ID}", row.Path);
        foreach (var row in tables.achieveDatas!)
            Sprite("scene_atlas", $"AchieveData {row.ID}", row.Path);
        foreach (var row in tables.dailyQuestDatas!)
            Sprite("scene_atlas", $"DailyQuestData {row.ID}", row.Path);
        foreach (var row in tables.missionDatas!)
            Sprite("scene_atlas", $"MissionData {row.ID}", row.Path);
        foreach (var row in tables.sysStarterDatas!)
            Sprite("scene_atlas", $"AchieveStarterData {row.ID}", row.Path);
        foreach (var row in tables.gachaEventDatas!)
            Require(ArtFiles.SummonPictures.Any(file => file.Name == row.Banner), $"GachaEventData {row.ID}", $"there is no summon picture \"{row.Banner}\"");
        SpritesInCode();
    }

    /// <summary>Checks the sprite names in the game's code. Icons of goods (SICON_) are in the shop's atlas, all others in that of the scenes.</summary>
    void SpritesInCode()
    {
        foreach (var field in typeof(Global).GetFields().Where(field => SpriteFields.Any(field.Name.StartsWith)))
        {
            var atlas = field.Name.StartsWith("SICON_") ? "shopicon_atlas" : "scene_atlas";
            var names = field.GetValue(null) as string[] ?? [(string)field.GetValue(null)!];
            foreach (var name in names.Where(name => !name.Contains('{'))) // skips patterns for materials, whose number is filled in
                Sprite(atlas, $"Global.{field.Name}", name);
        }
    }

    /// <summary>Beginnings of the names of all fields that hold sprite names.</summary>
    static readonly string[] SpriteFields = ["SICON_", "SIMG_", "ICON_", "IMG_", "PIMG_", "arStr_Icon", "arStrEBoxIcon", "arStrEBoxImg"];

    /// <summary>Whether the products of this type have large pictures: daily, weekly and limited packs.</summary>
    static bool HasLargePicture(int shopType) => shopType is Global.SHOP_TYPE_DAY or Global.SHOP_TYPE_WEEK or Global.SHOP_TYPE_LIMIT;
}
