using Engine;
using Game;
using Server;

namespace Players;

/// <summary>What a player has, as the game and the server tell it.</summary>
static class Holdings
{
    /// <summary>Each thing by its name.</summary>
    static Dictionary<string, string> Here => new()
    {
        ["goods"] = Json.WriteBrief(Copy.To<jGoodsData>(DataMgr.playData)),
        ["boxes"] = Line(DataMgr.equipData.Boxes),
        ["gear"] = Of(DataMgr.gearDataList!, gear => $"{gear.ID}:{gear.IHave}-{gear.EquipCount}"),
        ["heroes"] = Of(DataMgr.charDataList!.Where(hero => hero.Level > 0), hero => $"{hero.ID}:{hero.CurStar}"),
        ["dress"] = Of(DataMgr.charDataList!, hero => $"{hero.ID}:{Line(hero.arEquipLevel)}"),
        ["relics"] = Of(DataMgr.iHaveBootyList, id => $"{id}:{DataMgr.bootyDataList![DataMgr.BootyIDToIndex(id)].Level}"),
        ["slots"] = $"{DataMgr.playData.BattleSlot} {DataMgr.playData.BootySlot} {DataMgr.playData.ReinCount}",
    };

    static Dictionary<string, string> There(Player player) => new()
    {
        ["goods"] = Json.WriteBrief(player.Goods()),
        ["boxes"] = Line(player.Boxes.Boxes),
        ["gear"] = Of(player.Gear, gear => $"{gear.ID}:{gear.IHave}-{gear.EquipCount}"),
        ["heroes"] = Of(player.Characters.Where(hero => hero.Level > 0), hero => $"{hero.ID}:{hero.CurStar}"),
        ["dress"] = Of(player.Characters, hero => $"{hero.ID}:{Line([hero.EquipLevel1, hero.EquipLevel2, hero.EquipLevel3, hero.EquipLevel4, hero.EquipLevel5])}"),
        ["relics"] = Of(player.Relics, relic => $"{relic.ID}:{relic.Level}"),
        ["slots"] = $"{player.Play.BattleSlot} {player.Play.BootySlot} {player.Play.ReinCount}",
    };

    public static IEnumerable<string> Differences(Player player)
        => from thing in Here.Zip(There(player), (here, there) => (Name: here.Key, Here: here.Value, There: there.Value))
           where thing.Here != thing.There
           select $"{thing.Name} here differ from the server's: {Compare(thing.Here, thing.There)}";

    /// <summary>
    /// What the game counts by itself, and what it cost: gold and embers spent, levels, kindling, errands. A restart may take the player back a
    /// second, but to a moment that there was.
    /// </summary>
    public static string Paid => $"stage:{DataMgr.playData.Stage} gold:{DataMgr.playData.UseGold} embers:{DataMgr.playData.UseReinPoint} "
        + string.Join(' ', DataMgr.charDataList!.Select(hero => $"hero{hero.ID}:{hero.Level}-{hero.ReinStep}").Concat(DataMgr.questDataList!.Select(errand => $"errand{errand.ID}:{errand.Level}")));

    public static BigInteger GoldEver => DataMgr.playData.GameGold + DataMgr.playData.UseGold;

    /// <summary>How the two differ.</summary>
    public static string Compare(string here, string there) => $"{Only(here, there)} against {Only(there, here)}";

    static string Only(string of, string other) => string.Join(' ', of.Split(' ', ',').Except(other.Split(' ', ',')));

    static string Line(IEnumerable<int> numbers) => string.Join('-', numbers);

    static string Of<T>(IEnumerable<T> things, Func<T, string> line) => string.Join(' ', things.Select(line).Order(StringComparer.Ordinal));
}
