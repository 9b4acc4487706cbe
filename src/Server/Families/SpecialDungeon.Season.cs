using Content.Tables;
using Game;

namespace Server;

/// <summary>The seasons of the special dungeon (the Archive): what each offers, and how it begins.</summary>
static partial class SpecialDungeon
{
    public const int Weeks = 4;

    const int FreeResets = 1, PaidResets = 3, ResetPrice = 100;

    /// <summary>
    /// For each room of a floor: the strength of enemies that a party beats there, relative to the first room. It falls, because the party keeps its wounds.
    /// </summary>
    static readonly float[] RoomFactors = [1, 0.62f, 0.56f, 0.53f, 0.51f, 0.5f, 0.5f];

    /// <summary>A season begins at this share of the strength that the player has beaten, because the best fight of a month was a lucky one.</summary>
    const float SeasonFactor = 0.85f;

    static jSpDgData Definition(int number) => new()
    {
        ID = number,
        DgName = "help_spdg",
        DgBanner = "0",
        ResetPrice = ResetPrice,
        ResetCntFree = FreeResets,
        ResetCntDia = PaidResets,
        OpenScenario = TimedModes.ArchiveOpening,
        MainBGM = "archive",
        StartAt = Season.OfWeeks(Weeks, number).Start,
        EndAt = Season.OfWeeks(Weeks, number).End,
    };

    public static void UpdateSeason(Player player, DateTime now)
    {
        var number = Season.OfWeeks(Weeks, now).Number;
        if (player.ArchiveSeason == number)
            return;
        player.ArchiveSeason = number;
        player.ArchiveBeatenBefore = player.ArchiveBeaten;
        // Chests that aren't opened yet stay the player's.
        player.Archive = new() { PandoraBox = player.Archive.PandoraBox, arICharIndex = player.Archive.arICharIndex };
        HealAllAndEndRun(player);
        player.Chests = new()
        {
            SetMax1 = ChestCountOf(1),
            SetMax2 = ChestCountOf(2),
            SetMax3 = ChestCountOf(3),
            item1 = RewardsOf(1),
            item2 = RewardsOf(2),
            item3 = RewardsOf(3),
        };
    }

    public static void NewDay(Player player) => player.Archive.CurReset = 0;

    public static void AddState(Player player, JsonState reply)
    {
        reply.SpDgData = Definition(player.ArchiveSeason);
        reply.SpDgStageDatas = new() { items = [.. Stages.Select(stage => ForPlayer(stage, player.ArchiveBeatenBefore))] };
        reply.playSpDgData = player.Archive;
        reply.spCharDatas = new() { items = player.ArchiveCharacters };
        reply.playSpRewDatas = player.Chests;
    }

    /// <summary>
    /// A room with the strength that its enemies have for this player. Each season goes on from where the last one left him; with the strengths of the first
    /// season he would win without effort. From there the rooms get harder as fast as the heroes of a player with an hour a day get stronger, so that he wins
    /// about one a day. The command "month" in bench shows it.
    /// </summary>
    static jSpDgStageData ForPlayer(jSpDgStageData room, float beaten)
    {
        var scaledRoom = RecordMapper.To<jSpDgStageData>(room);
        if (beaten <= 0)
            return scaledRoom;
        var startStrength = SeasonFactor * beaten;
        // Both formulas estimate the heroes' strength when the player reaches this room. Their numbers are fitted to the results of "month".
        // While heroes are weak, the root of their strength grows as fast in each season as in the first. That one began at 0, so the root of a room's strength
        // there is the growth up to this room.
        var rootGrowthUpToRoom = MathF.Sqrt(AsFirstRoom(room));
        var strengthIfWeak = MathF.Pow(MathF.Sqrt(startStrength) + rootGrowthUpToRoom, 2);
        // When they are strong, it is their strength to the power of this exponent that grows evenly, from one room to the next.
        const float exponent = 0.75f, growthPerRoom = 32;
        var roomNumber = room.DgDiff * RoomsPerFloor + room.DgStage + 1;
        var strengthIfStrong = MathF.Pow(MathF.Pow(startStrength, exponent) + growthPerRoom * roomNumber, 1 / exponent);
        // The first formula exceeds the second one as soon as heroes are strong, so the lower result is the right one.
        scaledRoom.DiffConst = Math.Min(strengthIfWeak, strengthIfStrong) * RoomFactors[room.DgStage];
        return scaledRoom;
    }

    /// <summary>The strength at which the first room of a floor would be as hard as this room.</summary>
    static float AsFirstRoom(jSpDgStageData room) => room.DiffConst / RoomFactors[room.DgStage];

    /// <summary>How many chests get their reward from a set. After these the next set opens.</summary>
    static int ChestCountOf(int set) => Rewards.Where(reward => reward.Set == set).Sum(reward => reward.MaxCount);

    static jPlaySpRewData[] RewardsOf(int set) => [.. Rewards.Where(reward => reward.Set == set).Select(reward => new jPlaySpRewData
    {
        ItemType = reward.ItemType,
        SubType = reward.SubType,
        ItemCount = reward.ItemCount,
        CurCount = reward.MaxCount,
        MaxCount = reward.MaxCount,
    })];

    /// <summary>Heals all characters and ends the run. The party stays the same until the player chooses another one.</summary>
    static void HealAllAndEndRun(Player player)
    {
        (player.Archive.CurDiff, player.Archive.CurStage) = (-1, -1);
        player.Archive.arICharIndex ??= [.. Enumerable.Repeat(-1, PartyChar.Size)];
        player.ArchiveCharacters = [.. player.Characters.Select(character => HealedState(character.ID))];
        ResetEnemies(player.Archive);
    }
}
