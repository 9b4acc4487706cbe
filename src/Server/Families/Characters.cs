using Game;
using static Server.Operation;

namespace Server;

/// <summary>
/// Growth of characters. The game itself counts gold and rebirth points (embers). What rebirth points buy is also taken off the server's copy, so that a player
/// whose save file is lost has either made the purchase and paid its price, or neither. All other prices are paid here.
/// </summary>
static class Characters
{
    public static readonly Operation[] Operations =
    [
        Get(Global.URL_CharSlot, BuySlot),
        Post<jLogReinBody>(Global.URL_CharReinUp, (request, report) =>
        {
            var character = request.Player.Owned(report.schId);
            var before = character.ReinStep;
            // This request reports a rebirth step and no level, although its fields are named after levels.
            var reportedStep = report.prevLevel + report.levelDelta;
            (_, character.ReinStep) = Uploads.TakeLevelAndStep(request, character, level: character.Level, step: reportedStep);
            if (character.ReinStep > before) // an upload may have reported it already
                request.Player.PayRebirthPoints(MasterData.Constants.ReinPrice(character.CurStar, before, character.ReinStep - before));
            return Ok;
        }),
        Post<jLogReinBody>(Global.URL_CharAbilUp, (request, report) =>
        {
            var ability = report.subtype;
            Require(ability is >= 0 and < Special, InvalidRequest);
            var character = request.Player.Owned(report.schId);
            ref var level = ref character.Ability(ability);
            Require(level == report.prevLevel, StateDiffers);
            Require(level < character.AbilityCap(ability), InvalidRequest);
            var price = MasterData.Constants.AbilityPrice(ability, level);
            request.CheckPlausible(request.Limits.RebirthPointsLeft >= price, "ability without embers");
            request.Player.PayRebirthPoints(price);
            level++;
            return Ok;
        }),
        Post(Global.URL_CharAbil5Up, (request, hero) =>
        {
            var character = request.Player.Owned(hero);
            Require(character.AbilLevel5 < character.AbilMaxLevel5, InvalidRequest);
            request.Player.PayDiamonds(MasterData.Constants.AbilityPrice(Special, character.AbilLevel5));
            character.AbilLevel5++;
            return request.Player.Goods();
        }),
        Post(Global.URL_CharAbilRelease, RaiseCap),
        Post(Global.URL_CharProm, StarUp),
        Post(Global.URL_CharSoulConvert, ConvertCopies),
    ];

    const int Special = sConstData.SpecialAbility;

    /// <summary>A reply with one character. Summons set the counters towards the next present; -1 leaves the game's own as they are.</summary>
    public static JsonCharGoodsData Reply(RequestContext request, jCharData character, bool isNew = false) => new()
    {
        charData = character,
        isNewChar = isNew,
        iContCount50 = -1,
        iContEventACount50 = -1,
        iContEventBCount50 = -1,
        iContEventCCount50 = -1,
        goods = request.Player.Goods(),
        ServerDateTime = request.Now,
    };

    static object BuySlot(RequestContext request)
    {
        var play = request.Player.Play;
        Require(play.BattleSlot < Global.CNT_BattleMax, Unknown);
        request.Player.PayDiamonds(MasterData.Constants.PartyPlacePrice(play.BattleSlot));
        play.BattleSlot++;
        return Reply(request, new() { ID = play.BattleSlot }); // the game reads the new number of places there
    }

    static object RaiseCap(RequestContext request, int hero, int ability)
    {
        Require(ability is >= 0 and < Special, InvalidRequest);
        var character = request.Player.Owned(hero);
        ref var cap = ref character.AbilityCap(ability);
        Require(cap < MasterData.Constants.arI_AbilMaxLevel[ability], InvalidRequest);
        var souls = MasterData.Constants.AbilityCapPrice(ability, cap);
        Require(character.SoulCount >= souls, NotEnough);
        character.SoulCount -= souls;
        cap++;
        return new jIdLvBody(character.ID, cap, character.SoulCount);
    }

    static object StarUp(RequestContext request, int hero)
    {
        var character = request.Player.Owned(hero);
        Require(character.CurStar < Global.STAR_Max, InvalidRequest);
        var copies = MasterData.Constants.StarPrice(MasterData.Characters[character.ID].BaseStar, character.CurStar);
        Require(character.CharCount >= copies, NotEnough);
        character.CharCount -= copies;
        character.CurStar++;
        request.News.Add(News.Promotion(request.Player.Play.PlayerName, character.ID, character.CurStar));
        character.PasvLevel = Math.Max(1, character.PasvLevel); // the first star opens the passive skill
        return Reply(request, character);
    }

    static object ConvertCopies(RequestContext request, int hero, int copies)
    {
        var character = request.Player.Owned(hero);
        Require(character.CurStar == Global.STAR_Max && copies >= 1, InvalidRequest);
        Require(character.CharCount >= copies, NotEnough);
        character.CharCount -= copies;
        character.SoulCount += copies * MasterData.Constants.CopyWorth(MasterData.Characters[character.ID].BaseStar);
        return new jIdLvBody(character.ID, character.CharCount, character.SoulCount);
    }

    public static ref int Ability(this jCharData character, int ability)
    {
        switch (ability)
        {
            case 0: return ref character.AbilLevel1;
            case 1: return ref character.AbilLevel2;
            case 2: return ref character.AbilLevel3;
            default: return ref character.AbilLevel4;
        }
    }

    static ref int AbilityCap(this jCharData character, int ability)
    {
        switch (ability)
        {
            case 0: return ref character.AbilMaxLevel1;
            case 1: return ref character.AbilMaxLevel2;
            case 2: return ref character.AbilMaxLevel3;
            default: return ref character.AbilMaxLevel4;
        }
    }
}
