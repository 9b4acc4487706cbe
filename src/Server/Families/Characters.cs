using Game;
using static Server.Operation;

namespace Server;

/// <summary>
/// Growth of characters. The game itself counts gold and embers. What embers buy is also taken off the server's copy, so that a player whose save file is lost
/// has either the purchase and its price booked, or neither. All other prices are paid here.
/// </summary>
static class Characters
{
    public static readonly Operation[] Operations =
    [
        Get(Global.URL_CharSlot, BuySlot),
        Post<jLogReinBody>(Global.URL_CharReinUp, (visit, step) =>
        {
            var character = visit.Player.Owned(step.schId);
            var before = character.ReinStep;
            character.ReinStep = Uploads.GrowthOf(visit, character, character.Level, step.prevLevel + step.levelDelta).Step;
            if (character.ReinStep > before) // an upload may have reported it already
                visit.Player.PayEmbers(Master.Constants.ReinPrice(character.CurStar, before, character.ReinStep - before));
            return Ok;
        }),
        Post<jLogReinBody>(Global.URL_CharAbilUp, (visit, step) =>
        {
            Need(step.subtype is >= 0 and < Special, Senseless);
            var character = visit.Player.Owned(step.schId);
            ref var level = ref character.Ability(step.subtype);
            Need(level == step.prevLevel, Differs);
            Need(level < character.AbilityCap(step.subtype), Senseless);
            var price = Master.Constants.AbilityPrice(step.subtype, level);
            visit.Believe(visit.Most.EmbersLeft >= price, "ability without embers");
            visit.Player.PayEmbers(price);
            level++;
            return Ok;
        }),
        Post(Global.URL_CharAbil5Up, (visit, hero) =>
        {
            var character = visit.Player.Owned(hero);
            Need(character.AbilLevel5 < character.AbilMaxLevel5, Senseless);
            visit.Player.PayDiamonds(Master.Constants.AbilityPrice(Special, character.AbilLevel5));
            character.AbilLevel5++;
            return visit.Player.Goods();
        }),
        Post(Global.URL_CharAbilRelease, RaiseCap),
        Post(Global.URL_CharProm, StarUp),
        Post(Global.URL_CharSoulConvert, ConvertCopies),
    ];

    const int Special = sConstData.SpecialAbility;

    /// <summary>A reply with one character. Summons replace its counters by their own.</summary>
    public static JsonCharGoodsData Reply(Visit visit, jCharData character, bool isNew = false) => new()
    {
        charData = character,
        isNewChar = isNew,
        iContCount50 = -1,
        iContEventACount50 = -1,
        iContEventBCount50 = -1,
        iContEventCCount50 = -1,
        goods = visit.Player.Goods(),
        ServerDateTime = visit.Now,
    };

    static object BuySlot(Visit visit)
    {
        var play = visit.Player.Play;
        Need(play.BattleSlot < Global.CNT_BattleMax, Unknown);
        visit.Player.PayDiamonds(Master.Constants.PartyPlacePrice(play.BattleSlot));
        play.BattleSlot++;
        return Reply(visit, new() { ID = play.BattleSlot });
    }

    static object RaiseCap(Visit visit, int hero, int ability)
    {
        Need(ability is >= 0 and < Special, Senseless);
        var character = visit.Player.Owned(hero);
        ref var cap = ref character.AbilityCap(ability);
        Need(cap < Master.Constants.arI_AbilMaxLevel[ability], Senseless);
        var souls = Master.Constants.AbilityCapPrice(ability, cap);
        Need(character.SoulCount >= souls, TooLittle);
        character.SoulCount -= souls;
        cap++;
        return new jIdLvBody(character.ID, cap, character.SoulCount);
    }

    static object StarUp(Visit visit, int hero)
    {
        var character = visit.Player.Owned(hero);
        Need(character.CurStar < Global.STAR_Max, Senseless);
        var copies = Master.Constants.StarPrice(Master.Characters[character.ID].BaseStar, character.CurStar);
        Need(character.CharCount >= copies, TooLittle);
        character.CharCount -= copies;
        character.CurStar++;
        visit.News.Add(News.Promotion(visit.Player.Play.PlayerName, character.ID, character.CurStar));
        character.PasvLevel = Math.Max(1, character.PasvLevel); // the first star opens the passive skill
        return Reply(visit, character);
    }

    static object ConvertCopies(Visit visit, int hero, int copies)
    {
        var character = visit.Player.Owned(hero);
        Need(character.CurStar == Global.STAR_Max && copies >= 1, Senseless);
        Need(character.CharCount >= copies, TooLittle);
        character.CharCount -= copies;
        character.SoulCount += copies * Master.Constants.CopyWorth(Master.Characters[character.ID].BaseStar);
        return Held(character);
    }

    static jIdLvBody Held(jCharData character) => new(character.ID, character.CharCount, character.SoulCount);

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
