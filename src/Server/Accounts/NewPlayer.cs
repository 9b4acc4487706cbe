using System.Security.Cryptography;
using Game;

namespace Server;

static class NewPlayer
{
    /// <summary>Characters for codes and keys. No two of them look alike.</summary>
    public const string CodeLetters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

    const int FreePartnerSlots = 3;

    public static Player Make(DateTime now, ServerRandom random)
    {
        Player player = new()
        {
            Code = RandomNumberGenerator.GetString(CodeLetters, 10),
            SignIn = now,
            LastUpload = now,
            Play = new()
            {
                Stage = 1,
                StageBest = 1,
                StageRein = 1,
                OperatorLevel = 1,
                PlayerName = string.Format(Global.FORMAT_PlayerName, random.Number(100_000_000)),
                PlayerClass = MasterData.Tables.operatorDatas!.First(row => row.SubCondType == dPlayerIconData.Class).ID,
                IndexChar = -1,
                IndexBg = 1,
                BattleSlot = Global.CNT_BattleSlotBase,
                BootySlot = MasterData.Constants.BOOTY_SlotMin,
                DgJoin = MasterData.Constants.MaxDungeonEntries(bought: 0),
                PvpJoin = MasterData.Constants.PvpJoinMax,
                BootyRefreshAds = MasterData.Constants.I_BootyRefreshAdsMax,
                DgRefreshAds = MasterData.Constants.I_DgRefreshAdsMax,
                NSummons = 1,
                SSummons = 1,
                GameGold = 10,
                GameDia = 500,
                CurWorldmap = 1,
                MaxWorldmap = 1,
                HighestCharLv = 1,
                HighestCharRein = 1, // as in a new save file, though no character has a rebirth step yet
                HighestCharStar = 1,
                AttendGet = 1, // as in a new save file, though nothing reads it
                // The game would pay for the time since an earlier moment as an absence.
                LatestConnect = now,
                LatestConnectN = now,
            },
            Day = new() { ID = 1, DailyDateTime = now },
            Partners = new()
            {
                arSlot = [.. Enumerable.Repeat(sKanoData.Open, FreePartnerSlots), .. Enumerable.Repeat(sKanoData.Locked, sKanoData.SlotCount - FreePartnerSlots)],
            },
        };
        player.Complete();
        foreach (var character in player.Characters.Where(row => MasterData.FirstCharacters.Contains(row.ID)))
        {
            character.Level = 1;
            character.GetCnt = 1;
            character.BestLevel = 1;
            character.CharState = Global.CSTATE_Battle;
        }
        Relics.DrawOffers(player, random);
        return player;
    }
}
