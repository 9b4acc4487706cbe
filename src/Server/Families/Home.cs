/*
 * Serves the home screen: partners, the character and background shown, skills, gifts, and reports
 * of ads and chat. A partner slot goes from locked to open for diamonds, then holds a character's
 * ID, and is open again after parting. Parting also sets SayoPlay on the character, without which
 * TakeVoiceReward refuses its reward. Partner slots and skill slots both hold an ID of 0 or more
 * when taken, so handlers test the sign to tell whether a slot is in use.
 */
using Engine;
using Game;
using static Server.Operation;

namespace Server;

/// <summary>The home screen with its partners, the player's skills, and gifts that fly by.</summary>
static class Home
{
    public static readonly Operation[] Operations =
    [
        Get(Global.URL_KanoSlot, request =>
        {
            request.Player.PayDiamonds(MasterData.Constants.PRICE_KanoSlot);
            ReplaceSlot(request, from: sKanoData.Locked, to: sKanoData.Open, Unknown);
            return PartnersReply(request);
        }),
        Post(Global.URL_KanoKano, AddPartner),
        Post(Global.URL_KanoSayo, RemovePartner),
        Post(Global.URL_IndexCharSet, SetCharacter),
        Post(Global.URL_IndexBgSet, (request, background) =>
        {
            // BackgroundOf refuses an ID that isn't in the table, before ownership is looked up.
            Require(UnlockedCosmetics.Has(request.Player, BackgroundOf(background)), InvalidRequest);
            request.Player.Play.IndexBg = background;
            request.Player.Counts[Global.COND_HomeChange]++;
            return Ok;
        }),
        Post(Global.URL_IndexBgBuy, BuyBackground),
        Post<jIdVoiceRwBody>(Global.URL_VoiceReward, TakeVoiceReward),
        Post(Global.URL_BuyPlayerSkill, BuySkill),
        Post(Global.URL_SetPlayerSkill, SetSkill),
        Post(Global.URL_ReleasePlayerSkill, ReleaseSkill),
        Post(Global.URL_Curio, TakeCurio),
        Post<jLogAdsBody>(Global.URL_AdsShow, (request, shown) =>
        {
            // An ad that was given up or failed doesn't count as watched.
            if (shown.reward is not ("SKIP" or "FAIL"))
                request.Player.Counts[Global.COND_AdsCnt]++;
            return Ok;
        }),
        Post<jIdDescBody>(Global.URL_ChatReport, (request, report) =>
        {
            // The code of the reported player. Without other characters nobody can fake lines of the log.
            var reported = new string([.. report.strDesc.Where(char.IsLetterOrDigit).Take(20)]);
            request.Store.PlayerLog.Write(Log.Message, request.User, $"Chat: {request.Player.Code} reports {reported}");
            return Ok;
        }),
    ];

    /// <summary>Changes the first partner slot that holds <paramref name="from"/>. Refuses the request if there is none.</summary>
    static void ReplaceSlot(RequestContext request, int from, int to, eErrorCode codeIfNone)
    {
        var slots = request.Player.Partners.arSlot;
        // Finds the leftmost match, or -1. With slots 12, Open, Open, Locked, adding character 30
        // gives 12, 30, Open, Locked.
        var slot = Array.IndexOf(slots, from);
        Require(slot >= 0, codeIfNone);
        slots[slot] = to;
    }

    /// <summary>
    /// For the operations that cost diamonds: the game needs the new balance along with the
    /// partners. AddPartner is free and returns the partners alone.
    /// </summary>
    static JsonKanoGoodsData PartnersReply(RequestContext request)
        => new() { kanoData = request.Player.Partners, goods = request.Player.Goods() };

    static object AddPartner(RequestContext request, int hero)
    {
        var character = request.Player.Owned(hero);
        // A character can hold only one partner slot, and needs enough stars.
        Require(character.CurStar >= KanoMgr.MinStars && !request.Player.Partners.arSlot.Contains(character.ID), Unknown);
        ReplaceSlot(request, from: sKanoData.Open, to: character.ID, InvalidRequest);
        character.KanoPlay = true;
        request.Player.Counts[Global.COND_CharKano]++;
        return request.Player.Partners;
    }

    /// <summary>Parts from a partner. Later ones move up, because the game expects the partners without gaps.</summary>
    static object RemovePartner(RequestContext request, int place)
    {
        var slots = request.Player.Partners.arSlot;
        // Open and locked slots hold no character, so they are refused before anything is paid.
        Require(place >= 0 && place < slots.Length && slots[place] >= 0, InvalidRequest);
        request.Player.PayDiamonds(MasterData.Constants.PRICE_Sayo);
        // Makes the voice reward available. It has to come before the slot is overwritten, because
        // the slot still names the character.
        request.Player.Owned(slots[place]).SayoPlay = true;
        // The sort that follows is stable, so the remaining partners keep their order: parting
        // from place 1 of 12, 7, 30, Locked first gives 12, Open, 30, Locked, and then 12, 30,
        // Open, Locked.
        slots[place] = sKanoData.Open;
        // Partners, then open places, then locked ones.
        request.Player.Partners.arSlot = [.. slots.OrderBy(slot => slot switch { >= 0 => 0, sKanoData.Open => 1, _ => 2 })];
        request.Player.Counts[Global.COND_CharSayo]++;
        return PartnersReply(request);
    }

    /// <summary>The character on the home screen if the game names none. It is a hero like all others, and earns the same trophies.</summary>
    static readonly int DefaultCharacter = MasterData.Tables.charDatas!.First(row => row.Path == IndexMgr.IndexCharBase).ID;

    static object SetCharacter(RequestContext request, int hero)
    {
        // A negative ID asks for the default character, which needn't be owned.
        Require(hero < 0 || request.Player.Owns(hero), InvalidRequest);
        var shown = hero < 0 ? DefaultCharacter : hero;
        // Counts for the default character too, but only if the player has an entry for it.
        Array.Find(request.Player.Characters, row => row.ID == shown)?.IndexSet += 1;
        request.Player.Counts[Global.COND_HomeChange]++;
        // Keeps the choice of "none" as -1 instead of the default character's ID. Other negative
        // numbers, such as -7, become -1 as well.
        request.Player.Play.IndexChar = Math.Max(-1, hero);
        return Ok;
    }

    static sIndexBgData BackgroundOf(int id)
        => Array.Find(MasterData.Tables.sysIndexBg!, row => row.ID == id) ?? throw new RefusedException(InvalidRequest);

    static object BuyBackground(RequestContext request, int id)
    {
        var background = BackgroundOf(id);
        Require(UnlockedCosmetics.IsSold(background) && !UnlockedCosmetics.Has(request.Player, background), InvalidRequest);
        // For a background that is sold, TargetCond is its price in diamonds.
        request.Player.PayDiamonds(background.TargetCond);
        request.Player.BoughtBackgrounds = [.. request.Player.BoughtBackgrounds, background.ID];
        return request.Player.Goods();
    }

    static object TakeVoiceReward(RequestContext request, jIdVoiceRwBody body)
    {
        const int diamonds = 50;
        var character = request.Player.Owned(body.dataId);
        var hasLeftAsPartner = character.SayoPlay;
        var isRewardTaken = character.SummonGet;
        // One reward for each character: parting sets the first flag, and taking the reward sets
        // the second.
        Require(hasLeftAsPartner && !isRewardTaken, InvalidRequest);
        character.SummonGet = true;
        // The diamonds go into a mail and not to the balance, so the reply carries no goods.
        Mailbox.Add(request.Player, request.Now, Global.TYPE_DIA, subType: 0, diamonds, "mailtitle_voice");
        return new jVoiceRwData { SummonGet = true };
    }

    static jPlayerSkillGet SkillOf(RequestContext request, int id)
        => Array.Find(request.Player.Skills, skill => skill.ID == id) ?? throw new RefusedException(Unknown);

    static object BuySkill(RequestContext request, int id)
    {
        var skill = SkillOf(request, id);
        // The player has an entry for a skill even before buying it. SHave is 0 until then, and 1
        // afterwards.
        Require(skill.SHave == 0, StateDiffers);
        request.Player.PayDiamonds(MasterData.Skills[skill.ID].Price);
        skill.SHave = 1;
        return request.Player.Goods();
    }

    /// <summary>
    /// Places count from 1, unlike those of partners. The reference lets callers assign the slot
    /// itself.
    /// </summary>
    static ref int Slot(jPlayerSkillSlot slots, int slot)
    {
        switch (slot)
        {
            case 1: return ref slots.Slot1;
            case 2: return ref slots.Slot2;
            case 3: return ref slots.Slot3;
            default: throw new RefusedException(InvalidRequest);
        }
    }

    static object SetSkill(RequestContext request, int id, int place)
    {
        var slots = request.Player.SkillSlots;
        // Keeps one skill from filling two slots.
        var isSet = slots.Slot1 == id || slots.Slot2 == id || slots.Slot3 == id;
        Require(SkillOf(request, id).SHave == 1 && !isSet, InvalidRequest);
        ref var slot = ref Slot(slots, place);
        // A taken slot isn't overwritten. It must be emptied first by ReleaseSkill, which costs
        // diamonds.
        Require(slot < 0, InvalidRequest);
        slot = id;
        return Ok;
    }

    static object ReleaseSkill(RequestContext request, int place)
    {
        ref var slot = ref Slot(request.Player.SkillSlots, place);
        // Refuses an empty slot before the price is paid.
        Require(slot >= 0, InvalidRequest);
        request.Player.PayDiamonds(MasterData.Constants.RPrice);
        slot = -1;
        return request.Player.Goods();
    }

    /// <param name="forAd">1 if the player has watched an advertisement for a larger gift.</param>
    static object TakeCurio(RequestContext request, int id, int forAd)
    {
        // The ID is used as a position in the table, so it must lie within its length.
        Require(id >= 0 && id < MasterData.Tables.curioDatas!.Length, Unknown);
        var curio = MasterData.Tables.curioDatas[id];
        Require(curio.RewType is not (Global.TYPE_GOLD or Global.TYPE_BOOST), Unknown); // the game gives these itself
        // The shortest wait for a gift is that for the first one of a new day.
        Require(request.Player.GiftTaken.AddSeconds(MasterData.Constants.FlyAppearFirstMin) <= request.Now, NotEnough);
        // Compares the gifts taken before this one, which is counted only at the end.
        request.CheckPlausible(request.Player.Counts[Global.COND_CurioGet] < request.Limits.Curios, "gift");
        // The wait for the next gift starts here.
        request.Player.GiftTaken = request.Now;
        if (curio.RewType == Global.TYPE_DIA)
        {
            request.Player.Day.CurioDiaCnt++;
            // The count already includes this gift, so a limit of 3 allows the third and refuses
            // the fourth.
            Require(request.Player.Day.CurioDiaCnt <= MasterData.Constants.LimitCurioDia, NotEnough);
        }
        // A gift without a larger amount has AdsRewCnt 0 and gives its normal count even after an
        // ad.
        var isLarge = forAd == 1 && curio.AdsRewCnt > 0;
        request.Give(curio.RewType, subType: 0, isLarge ? curio.AdsRewCnt : curio.RewCnt);
        request.Player.Counts[Global.COND_CurioGet]++;
        return new JsonEBoxGoodsData { equipData = request.Player.CompleteEquipData(), goods = request.Player.Goods() };
    }
}
