using Game;
using Server;

namespace Players;

/// <summary>Turns a new player into one who has played for a year: all heroes, but no more of anything than can be earned.</summary>
static class Veteran
{
    /// <summary>The amount of each kind of goods.</summary>
    const int GoodsCount = 50;

    /// <summary>The lands that exist. The table ends with a row without stages.</summary>
    static readonly JsonWorldmapData[] Lands = [.. MasterData.Tables.worldmapDatas!.TakeWhile(land => land.MaxStage >= 0)];

    public static readonly long FirstStageOfLastLand = Lands[^2].MaxStage + 1;

    /// <param name="best">The best stage reached. The current stage is set to four fifths of it.</param>
    public static void Make(Player player, long best)
    {
        player.SignIn = player.SignIn.AddYears(-1);
        var play = player.Play;
        var stage = best * 8 / 10;
        foreach (var (progress, land) in player.Stages.Zip(Lands))
            (progress.AllClear, progress.StageBest) = (land.MaxStage < best, Math.Min(land.MaxStage, best));
        (play.StageBest, play.Stage) = (best, stage);
        (play.CurWorldmap, play.MaxWorldmap) = (LandOf(stage), LandOf(best));
        (play.ReinCount, play.OperatorLevel) = (50, sPlayData.OperatorLevelAt(best));
        play.GameDia = play.GameArtfPoint = 1_000_000;
        play.GameGold = BigInteger.WithZeros(1, 18 + (int)(best / 500));
        play.GameReinPoint = BigInteger.WithZeros(1, (int)(best / 67)); // less than a rebirth at the best stage brings
        play.NSummons = play.SSummons = play.DreamCoin = GoodsCount;
        play.PvpJoin = player.EventDungeon.DgJoin = player.BossRun.BossJoin = GoodsCount;
        play.DgJoin = 3; // so few, because new entries come with time only below an upper limit
        play.ChallengeCoin = play.ArenaCoin = play.PayEventGoods = player.EventDungeon.MatCount = 10_000;
        player.Archive.PandoraBox = 7;
        player.Archive.arICharIndex = [.. player.Characters.Take(PartyChar.Size).Select(hero => hero.ID)];
        foreach (var gear in player.Gear)
            gear.IHave = GoodsCount;
        player.Boxes.Boxes = [.. player.Boxes.Boxes.Select(_ => GoodsCount)];
        foreach (var (index, hero) in player.Characters.Index())
        {
            hero.Level = hero.BestLevel = 300 + (int)(best / 25);
            hero.ReinStep = hero.BestRein = (int)(best * 9 / 10);
            hero.AbilLevel1 = index % 3 * hero.AbilMaxLevel1 / 2; // none, half or all of its levels
            hero.CurStar = 3 + index % 4;
            hero.GetCnt = 1;
            hero.CharCount = GoodsCount;
            hero.SoulCount = 1000;
            hero.KanoPlay = hero.SayoPlay = true;
        }
        foreach (var (errand, row) in player.Quests.Zip(MasterData.Tables.questDatas!))
        {
            var affordable = Math.Sqrt(Errands.ToDouble(play.GameGold / row.BasePrice)); // the price of all levels grows with their square
            errand.Level = Math.Min((long)affordable, MasterData.Constants.QUEST_MaxLevel);
            errand.AutoReward = true;
        }
    }

    static int LandOf(long stage) => 1 + Array.FindIndex(Lands, land => land.MaxStage >= stage);
}
