using Content.Tables;
using Game;

namespace Server;

/// <summary>What a season of the special dungeon offers, and how it begins.</summary>
static partial class SpecialDungeon
{
    public const int Weeks = 4;

    const int FreeResets = 1, PaidResets = 3, ResetPrice = 100;

    /// <summary>
    /// Heroes here grow with the square of the days, so the root of what they beat grows by about the same each season: by so much for who
    /// plays an hour a day.
    /// </summary>
    const float Growth = 60;

    /// <summary>No room asks for more than in the first season, unless the player has nearly beaten as much.</summary>
    const float Nearly = 1.5f;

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

    public static void Renew(Player player, DateTime now)
    {
        var number = Season.OfWeeks(Weeks, now).Number;
        if (player.ArchiveSeason == number)
            return;
        (player.ArchiveSeason, player.ArchiveBeatenBefore) = (number, player.ArchiveBeaten);
        player.Archive = new() { PandoraBox = player.Archive.PandoraBox }; // chests that nobody has opened yet stay the player's
        Freshen(player);
        player.Chests = new() { SetMax1 = CountOf(1), SetMax2 = CountOf(2), SetMax3 = CountOf(3), item1 = RowsOf(1), item2 = RowsOf(2), item3 = RowsOf(3) };
    }

    public static void NewDay(Player player) => player.Archive.CurReset = 0;

    public static void Tell(Player player, JsonState reply)
    {
        reply.SpDgData = Definition(player.ArchiveSeason);
        reply.SpDgStageDatas = new() { items = [.. Stages.Select(stage => Grown(stage, player.ArchiveBeatenBefore))] };
        reply.playSpDgData = player.Archive;
        reply.spCharDatas = new() { items = player.ArchiveCharacters };
        reply.playSpRewDatas = player.Chests;
    }

    /// <summary>
    /// A later season ends with what the player can just reach in it. With the first one's strengths he would do three floors in three days
    /// and stand before the same room as four weeks ago.
    /// </summary>
    static jSpDgStageData Grown(jSpDgStageData stage, float beaten)
    {
        var own = Copy.To<jSpDgStageData>(stage);
        if (beaten > 0)
            own.DiffConst = Math.Min(Math.Max(stage.DiffConst, Nearly * beaten), MathF.Pow(MathF.Sqrt(beaten) + Growth, 2) * MathF.Sqrt(stage.DiffConst / Stages[^1].DiffConst));
        return own;
    }

    static int CountOf(int set) => Rewards.Where(reward => reward.Set == set).Sum(reward => reward.MaxCount);

    static jPlaySpRewData[] RowsOf(int set) => [.. Rewards.Where(reward => reward.Set == set).Select(reward => new jPlaySpRewData
    {
        ItemType = reward.ItemType,
        SubType = reward.SubType,
        ItemCount = reward.ItemCount,
        CurCount = reward.MaxCount,
        MaxCount = reward.MaxCount,
    })];

    /// <summary>Everybody well again, and no run. The party is the same until the player chooses another one.</summary>
    static void Freshen(Player player)
    {
        (player.Archive.CurDiff, player.Archive.CurStage) = (-1, -1);
        player.Archive.arICharIndex ??= [.. Enumerable.Repeat(-1, PartyChar.Size)];
        player.ArchiveCleared = -1;
        player.ArchiveCharacters = [.. player.Characters.Select(character => Rested(character.ID))];
        FreshenEnemies(player.Archive);
    }
}
