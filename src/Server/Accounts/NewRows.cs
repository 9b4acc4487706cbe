using Game;

namespace Server;

/// <summary>Creates the rows of a player: one for each row of a table, in the same order, because the game reads both side by side.</summary>
static class NewRows
{
    static readonly JsonSystemData Tables = MasterData.Tables;

    /// <summary>Adds rows that the tables have gained since the player last came, and drops those that they have lost.</summary>
    public static void Complete(this Player player)
    {
        var maps = Tables.worldmapDatas!.TakeWhile(map => map.MaxStage >= 0).Count(); // the others don't exist yet
        player.Stages = Fill(player.Stages, Enumerable.Range(1, maps), state => state.ID, id => new() { ID = id, WorldMap = id });
        player.Characters = Fill(player.Characters, Tables.charDatas!.Select(row => row.ID), state => state.ID, UnownedCharacter);
        foreach (var character in player.Characters)
            if (character.EpWin.Length < Tables.worldmapDatas!.Length)
                Array.Resize(ref character.EpWin, Tables.worldmapDatas.Length);
        player.ArchiveCharacters = Fill(player.ArchiveCharacters, Tables.charDatas!.Select(row => row.ID), state => state.ID, SpecialDungeon.HealedState);
        player.Quests = Fill(player.Quests, Tables.questDatas!.Select(row => row.ID), state => state.ID, id => new() { ID = id });
        player.Gear = Fill(player.Gear, Tables.gearDatas!.Select(row => row.ID), state => state.ID, id => new() { ID = id });
        // Types of dungeons count from 0, the IDs of these rows from 1, as in the save file.
        player.Dungeons = Fill(player.Dungeons, Tables.dgTypeDatas!.Select(row => row.ID), state => state.Type, type => new() { ID = type + 1, Type = type });
        player.Achievements = Fill(player.Achievements, Tables.achieveDatas!.Select(row => row.ID), state => state.ID, id => new() { ID = id, Level = 1 });
        foreach (var (state, achievement) in player.Achievements.Zip(Tables.achieveDatas!))
        {
            var wasLastLevelClaimed = state.IHave == Global.IHAVE_HAVE;
            if (wasLastLevelClaimed && state.Level < achievement.MaxLevel) // the table has got more levels since
            {
                state.Level++;
                state.IHave = Global.IHAVE_LOCK; // not reached yet
            }
        }
        player.StarterSteps = Fill(player.StarterSteps, Tables.sysStarterDatas!.Select(row => row.ID), state => state.ID, id => new() { ID = id });
        player.Missions = Fill(player.Missions, Tables.missionDatas!.Select(row => row.ID), state => state.ID, id => new() { ID = id });
        player.DailyQuests = Fill(player.DailyQuests, Tables.dailyQuestDatas!.Select(row => row.ID), state => state.ID, id => new() { ID = id });
        player.Goals = Fill(player.Goals, Tables.goalDatas!.Select(row => row.ID), state => state.ID, id => new() { ID = id });
        player.Skills = Fill(player.Skills, Tables.playerSkillDatas!.Select(row => row.ID), state => state.ID, id => new() { ID = id, SHave = MasterData.Skills[id].SHave });
        player.Shop = Fill(player.Shop, Tables.shopDatas!.Select(row => row.ID), state => state.ID, id => new() { ID = id });
    }

    /// <summary>A row for each ID, in this order: the known one or a new one.</summary>
    public static T[] Fill<T>(T[] rows, IEnumerable<int> ids, Func<T, int> idOf, Func<int, T> make)
    {
        var known = rows.ToDictionary(idOf);
        return [.. ids.Select(id => known.GetValueOrDefault(id) ?? make(id))];
    }

    static jCharData UnownedCharacter(int id) => new()
    {
        ID = id,
        CurStar = MasterData.Characters[id].BaseStar,
        ActvLevel = 1,
        KanoLevel = 1,
        AbilMaxLevel1 = 10,
        AbilMaxLevel2 = 10,
        AbilMaxLevel3 = 10,
        AbilMaxLevel4 = 10,
        AbilMaxLevel5 = 5,
        EquipLevel1 = -1,
        EquipLevel2 = -1,
        EquipLevel3 = -1,
        EquipLevel4 = -1,
        EquipLevel5 = -1,
    };
}
