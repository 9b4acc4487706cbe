using Game;
using static Server.Operation;

namespace Server;

/// <summary>
/// Uploads of progress. The game plays stages by itself and reports how far it has come. Only these values are taken from it; what it says about diamonds,
/// boxes or stars is a copy of the server's own data.
/// </summary>
static class Uploads
{
    public static readonly Operation[] Operations =
    [
        Post<JsonMainDailyData>(Global.URL_MainDaily, (request, progress) =>
        {
            Save(request, progress);
            return Ok;
        }),
    ];

    /// <summary>An upload that is older than the last one by more than this is a copy that arrived late, and is ignored.</summary>
    static readonly TimeSpan MaxDelay = TimeSpan.FromSeconds(60);

    static readonly JsonWorldmapData[] Worlds = [.. MasterData.Tables.worldmapDatas!.TakeWhile(world => world.MaxStage >= 0)];
    public static readonly long LastStage = Worlds.Max(world => world.MaxStage);

    /// <summary>How many stages a strong party can pass between two uploads: one a second for five minutes.</summary>
    public const int MaxUnreportedStages = 300;

    public static long ExistingStage(long reported) => Math.Clamp(reported, 1, LastStage);

    /// <summary>Notes a reported level and rebirth step if they are the character's best. Returns both, limited to what it can have reached.</summary>
    public static (int Level, int Step) TakeLevelAndStep(RequestContext request, jCharData hero, int level, int step)
    {
        level = Math.Clamp(level, 1, MasterData.Constants.ar_CharMaxLevel[^1]);
        step = Math.Clamp(step, 0, MasterData.Constants.ar_CharMaxRein[^1]);
        if (level > hero.BestLevel)
        {
            level = request.LimitToPlausible(level, Math.Max(hero.BestLevel, request.Limits.Level), "level");
            hero.BestLevel = level;
        }
        if (step > hero.BestRein)
        {
            step = request.LimitToPlausible(step, request.Limits.StepOf(hero), "kindling");
            hero.BestRein = step;
        }
        return (level, step);
    }

    public static void Save(RequestContext request, JsonMainDailyData progress)
    {
        var player = request.Player;
        Require(progress.playData != null, InvalidRequest);
        var isLate = player.Play.LatestConnect - progress.playData.LatestConnect > MaxDelay;
        var isBeforeRebirth = progress.playData.ReinCount < player.Play.ReinCount; // the game hasn't received the reply about the last rebirth
        if (player.IgnoresUploads || isLate || isBeforeRebirth)
            return;
        player.IsMoved = false;
        TakeProgress(request, progress);
        // Only uploads may change these: the game compares them with its save file, to see which state is newer.
        (player.Play.LatestConnect, player.Play.LatestConnectN) = (progress.playData.LatestConnect, progress.playData.LatestConnectN);
        player.Play.ConnectCount = progress.playData.ConnectCount;
        foreach (var quest in progress.questItems ?? [])
        {
            var known = Array.Find(player.Quests, row => row.ID == quest.ID);
            if (known == null)
                continue;
            known.Level = Math.Clamp(quest.Level, 0, MasterData.Constants.QUEST_MaxLevel);
            known.AutoReward |= quest.AutoReward;
        }
        Shops.SendLevelParts(player, request.Now);
    }

    /// <summary>Takes over what every kind of upload holds.</summary>
    public static void TakeProgress(RequestContext request, JsonProgress progress)
    {
        var player = request.Player;
        player.TimeTakenBack = player.SecondsSetBack(request.Now); // calculated from the last upload, so before its time changes
        player.LastUpload = request.Now;
        var reported = ExistingStage(Math.Max(progress.playData!.Stage, progress.playData.StageBest));
        if (reported > player.Play.StageBest)
            player.Play.StageBest = request.LimitToPlausible(reported, request.Limits.Stage, "stage");
        TakePlay(request, player.Play, progress.playData);
        var lastAdded = player.Play.OwnGoods; // the ID of the last goods that the game has added
        player.OwnGoods = [.. player.OwnGoods.Where(goods => goods.ID > lastAdded)];
        player.OwnGoodsCount = Math.Max(player.OwnGoodsCount, lastAdded); // the players' file may have been replaced by an older copy
        TakeCharacters(request, progress.charItems ?? []);
        if (progress.dailyData != null)
            TakeDay(player.Day, progress.dailyData);
        TakeStages(player, progress.stageDatas ?? []);
    }

    static void TakePlay(RequestContext request, dPlayData ours, dPlayData reported)
    {
        ours.Stage = Math.Min(ExistingStage(reported.Stage), ours.StageBest);
        ours.OperatorType = reported.OperatorType;
        ours.OperatorLevel = Math.Clamp(reported.OperatorLevel, 1, sPlayData.OperatorLevelAt(ours.StageBest));
        ours.GameGold = request.LimitToPlausible(reported.GameGold, request.Limits.Gold, "gold");
        ours.UseGold = reported.UseGold;
        ours.GameReinPoint = request.LimitToPlausible(reported.GameReinPoint, request.Limits.RebirthPointsLeft, "embers");
        ours.UseReinPoint = reported.UseReinPoint;
        ours.OwnGoods = reported.OwnGoods;
        (ours.StageCount, ours.AdsCount) = (reported.StageCount, reported.AdsCount);
        ours.CurWorldmap = Math.Clamp(reported.CurWorldmap, 1, Worlds.Length);
        ours.MaxWorldmap = Math.Clamp(reported.MaxWorldmap, 1, Worlds.Length);
        (ours.HighestCharLv, ours.HighestCharRein, ours.HighestCharStar) = (reported.HighestCharLv, reported.HighestCharRein, reported.HighestCharStar);
        (ours.HighestEquipLv, ours.HighestEBoxCnt) = (reported.HighestEquipLv, reported.HighestEBoxCnt);
        (ours.PlayTime, ours.EpisodeTime) = (reported.PlayTime, reported.EpisodeTime);
    }

    /// <summary>Moves the player to a land. He can't skip one.</summary>
    public static void MoveTo(dPlayData play, int world)
    {
        var furthest = Math.Min(play.MaxWorldmap + 1, Worlds.Length);
        play.CurWorldmap = Math.Clamp(world, 1, furthest);
        play.MaxWorldmap = Math.Max(play.MaxWorldmap, play.CurWorldmap);
    }

    static void TakeCharacters(RequestContext request, jCharData[] reported)
    {
        foreach (var character in reported.DistinctBy(row => row.ID)) // otherwise one request could check and log the same hero thousands of times
        {
            var known = Array.Find(request.Player.Characters, row => row.ID == character.ID && row.Level > 0);
            if (known == null)
                continue;
            (known.Level, known.ReinStep) = TakeLevelAndStep(request, known, character.Level, character.ReinStep);
            known.CharState = character.CharState;
        }
    }

    static void TakeDay(jDailyData ours, jDailyData reported)
    {
        (ours.StageCnt, ours.ReinCnt, ours.DgCnt, ours.DgWinCnt) = (reported.StageCnt, reported.ReinCnt, reported.DgCnt, reported.DgWinCnt);
        (ours.PvpCnt, ours.PvpWinCnt, ours.AdsCnt, ours.CharGacha) = (reported.PvpCnt, reported.PvpWinCnt, reported.AdsCnt, reported.CharGacha);
        (ours.EquipUp, ours.PlayerSkillCnt, ours.Speed2Cnt) = (reported.EquipUp, reported.PlayerSkillCnt, reported.Speed2Cnt);
        (ours.EquipOn, ours.CurioRwdCnt, ours.Col3) = (reported.EquipOn, reported.CurioRwdCnt, reported.Col3);
        (ours.Event1, ours.Event2, ours.Event3) = (reported.Event1, reported.Event2, reported.Event3);
    }

    static void TakeStages(Player player, jStageData[] reported)
    {
        foreach (var stage in reported)
        {
            var known = Array.Find(player.Stages, row => row.ID == stage.ID);
            if (known == null)
                continue;
            var highest = Math.Min(player.Play.StageBest, Worlds[known.ID - 1].MaxStage);
            var reached = Math.Min(stage.StageBest, highest);
            known.StageBest = Math.Max(known.StageBest, reached);
            known.AllClear |= stage.AllClear;
        }
    }
}
