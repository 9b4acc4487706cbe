using Game;
using static Server.Operation;

namespace Server;

static class Trophies
{
    static readonly dCharAchData[] All = MasterData.Tables.charAchDatas.items!;

    public static readonly Operation[] Operations =
    [
        Get(Global.URL_CharAchRefreshAll, AllTrophies) with { HasEncryptedErrors = true },
        Post(Global.URL_CharAchBestLvRein, (request, hero, step, level) =>
        {
            Uploads.TakeLevelAndStep(request, request.Player.Owned(hero), level, step);
            return Ok;
        }),
        Post(Global.URL_CharAchRefresh, (request, hero) =>
        {
            var character = FindCharacter(request, hero);
            return new JsonCharAchRefreshData { charAchDatas = TrophiesOf(request.Player, character), charData = RecordOf(character) };
        }),
        Post(Global.URL_CharAchGet, (request, id, hero) =>
        {
            var character = FindCharacter(request, hero);
            var trophy = Array.Find(All, trophy => trophy.ID == id && Suits(trophy, character)) ?? throw new RefusedException(Unknown);
            var state = StateOf(request.Player, character, trophy);
            Require(state != Global.IHAVE_LOCK, StateDiffers);
            // A trophy that was claimed before pays nothing, but isn't refused: the game claims it again if the reply got lost.
            dCharAchData[] unpaid = state == Global.IHAVE_GET ? [trophy] : [];
            return Claim(request, character, unpaid);
        }),
        Post(Global.URL_CharAchGetAll, (request, hero) =>
        {
            var character = FindCharacter(request, hero);
            var suitable = All.Where(trophy => Suits(trophy, character));
            return Claim(request, character, [.. suitable.Where(trophy => StateOf(request.Player, character, trophy) == Global.IHAVE_GET)]);
        }),
    ];

    static JsonCharAchPlayData AllTrophies(RequestContext request)
        => new() { items = [.. request.Player.Characters.Select(character => TrophiesOf(request.Player, character))] };

    static jCharData FindCharacter(RequestContext request, int id)
        => Array.Find(request.Player.Characters, row => row.ID == id) ?? throw new RefusedException(Unknown);

    static bool Suits(dCharAchData trophy, jCharData character) => trophy.IsFor(MasterData.Characters[character.ID].BaseStar);

    static dCharAchPlayData TrophiesOf(Player player, jCharData character) => new()
    {
        ID = character.ID,
        achDatas = [.. All.Where(trophy => Suits(trophy, character)).Select(trophy => new dCharAchsStruct { AchId = trophy.ID, iHave = StateOf(player, character, trophy) })],
    };

    static int StateOf(Player player, jCharData character, dCharAchData trophy)
    {
        if (Array.Exists(player.Trophies, claimed => claimed.Character == character.ID && claimed.Trophy == trophy.ID))
            return Global.IHAVE_HAVE;
        return character.Level > 0 && IsReached(trophy, character) ? Global.IHAVE_GET : Global.IHAVE_LOCK;
    }

    static bool IsReached(dCharAchData trophy, jCharData character)
    {
        var target = trophy.CondValue;
        return trophy.CondType switch
        {
            Global.COND_CharLevel => character.BestLevel >= target,
            Global.COND_CharRein => character.BestRein >= target,
            Global.COND_CharStar => character.CurStar >= target,
            Global.COND_CharKano => character.KanoPlay,
            Global.COND_HomeChange => character.IndexSet >= target,
            Global.COND_CharGet => character.GetCnt >= target,
            Global.COND_CharSayo or Global.COND_CharVoice => character.SayoPlay, // the farewell opens the last of the character's voices
            Global.COND_DungeonClear => character.DgWin >= target,
            Global.COND_EpClear => character.EpWin.ElementAtOrDefault(target - 1) >= 1,
            Global.COND_AbilAtk => character.AbilLevel1 >= target,
            Global.COND_AbilDef => character.AbilLevel2 >= target,
            Global.COND_AbilHp => character.AbilLevel3 >= target,
            Global.COND_AbilPrime => character.AbilLevel4 >= target,
            Global.COND_AbilSpecial => character.AbilLevel5 >= target,
            _ => false,
        };
    }

    static JsonCharAchGoodsData Claim(RequestContext request, jCharData character, dCharAchData[] trophies)
    {
        var player = request.Player;
        foreach (var trophy in trophies)
        {
            var (count, diamonds) = MasterData.Constants.TrophyWorth(trophy, MasterData.Characters[character.ID].BaseStar);
            character.TrophyCnt += count;
            player.Play.GameTrophy += count;
            request.Give(Global.TYPE_DIA, subType: 0, diamonds);
        }
        player.Trophies = [.. player.Trophies, .. trophies.Select(trophy => new TrophyClaimed { Character = character.ID, Trophy = trophy.ID })];
        return new()
        {
            charAchDatas = TrophiesOf(player, character),
            charData = RecordOf(character),
            GameTrophy = player.Play.GameTrophy,
            equipData = player.CompleteEquipData(),
            goods = player.Goods(),
        };
    }

    static dCharData RecordOf(jCharData character) => new()
    {
        ID = character.ID,
        Level = character.Level,
        GetCnt = character.GetCnt,
        BestLevel = character.BestLevel,
        BestRein = character.BestRein,
        IndexSet = character.IndexSet,
        DgWin = character.DgWin,
        EpWin = character.EpWin,
        TrophyCnt = character.TrophyCnt,
    };
}
