using Game;
using Server;

namespace Players;

/// <summary>A player of the last land, with all heroes and much to spend.</summary>
static class Veteran
{
    const int HeroLevel = 1000, Things = 50;

    public static void Make(Player player)
    {
        player.SignIn = player.SignIn.AddYears(-1);
        var play = player.Play;
        var lands = player.Stages.Length;
        foreach (var (number, land) in player.Stages.Index())
            (land.AllClear, land.StageBest) = (number < lands - 1, number < lands - 1 ? Master.Tables.worldmapDatas![number].MaxStage : 1);
        play.StageBest = play.Stage = Master.Tables.worldmapDatas![lands - 2].MaxStage + 1;
        (play.CurWorldmap, play.MaxWorldmap, play.ReinCount, play.OperatorLevel) = (lands, lands, 50, 50);
        (play.GameDia, play.GameArtfPoint, play.GameGold, play.GameReinPoint) = (1_000_000, 1_000_000, BigInteger.WithZeros(1, 60), BigInteger.WithZeros(1, 20));
        (play.NSummons, play.SSummons, play.DreamCoin, play.ChallengeCoin, play.ArenaCoin, play.PvpJoin) = (Things, Things, Things, 10_000, 10_000, Things);
        (play.DgJoin, player.EventDungeon.DgJoin, player.BossRun.BossJoin) = (Things, Things, Things);
        player.Archive.arICharIndex = [.. player.Characters.Take(PartyChar.Size).Select(hero => hero.ID)];
        foreach (var gear in player.Gear)
            gear.IHave = Things;
        player.Boxes.Boxes = [.. player.Boxes.Boxes.Select(_ => Things)];
        foreach (var (number, hero) in player.Characters.Index())
            (hero.Level, hero.BestLevel, hero.CurStar, hero.GetCnt, hero.SoulCount) = (HeroLevel, HeroLevel, Math.Max(hero.CurStar, 3), 1, Things);
    }
}
