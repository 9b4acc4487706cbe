using Engine;
using Game;
using static Server.Operation;

namespace Server;

/// <summary>The home screen with its partners, the player's skills, and gifts that fly by.</summary>
static class Home
{
    public static readonly Operation[] Operations =
    [
        Get(Global.URL_KanoSlot, visit =>
        {
            visit.Player.PayDiamonds(Master.Constants.PRICE_KanoSlot);
            Replace(visit, sKanoData.Locked, Open, Unknown);
            return Partners(visit);
        }),
        Post(Global.URL_KanoKano, Marry),
        Post(Global.URL_KanoSayo, Part),
        Post(Global.URL_IndexCharSet, SetCharacter),
        Post(Global.URL_IndexBgSet, (visit, background) =>
        {
            Need(Possessions.Has(visit.Player, BackgroundOf(background)), Senseless);
            visit.Player.Play.IndexBg = background;
            visit.Player.Counts[Global.COND_HomeChange]++;
            return Ok;
        }),
        Post(Global.URL_IndexBgBuy, BuyBackground),
        Post<jIdVoiceRwBody>(Global.URL_VoiceReward, TakeVoiceReward),
        Post(Global.URL_BuyPlayerSkill, BuySkill),
        Post(Global.URL_SetPlayerSkill, SetSkill),
        Post(Global.URL_ReleasePlayerSkill, ReleaseSkill),
        Post(Global.URL_Curio, TakeCurio),
        Post<jLogAdsBody>(Global.URL_AdsShow, (visit, shown) =>
        {
            // A film that was given up or failed doesn't count as watched.
            if (shown.reward is not ("SKIP" or "FAIL"))
                visit.Player.Counts[Global.COND_AdsCnt]++;
            return Ok;
        }),
        Post<jIdDescBody>(Global.URL_ChatReport, (visit, report) =>
        {
            Log.Message($"Chat: {visit.Player.Code} reports {new string([.. report.strDesc.Where(char.IsLetterOrDigit).Take(20)])}");
            return Ok;
        }),
    ];

    /// <summary>An open place for a partner.</summary>
    const int Open = -1;

    static void Replace(Visit visit, int from, int to, eErrorCode otherwise)
    {
        var slots = visit.Player.Partners.arSlot;
        var slot = Array.IndexOf(slots, from);
        Need(slot >= 0, otherwise);
        slots[slot] = to;
    }

    static JsonKanoGoodsData Partners(Visit visit) => new() { kanoData = visit.Player.Partners, goods = visit.Player.Goods() };

    static object Marry(Visit visit, int hero)
    {
        var character = visit.Player.Owned(hero);
        Need(character.CurStar >= KanoMgr.Stars && !visit.Player.Partners.arSlot.Contains(character.ID), Unknown);
        Replace(visit, Open, character.ID, Senseless);
        character.KanoPlay = true;
        visit.Player.Counts[Global.COND_CharKano]++;
        return visit.Player.Partners;
    }

    /// <summary>Parts from a partner. Later ones move up, because the game expects the partners without gaps.</summary>
    static object Part(Visit visit, int place)
    {
        var slots = visit.Player.Partners.arSlot;
        Need(place >= 0 && place < slots.Length && slots[place] >= 0, Senseless);
        visit.Player.PayDiamonds(Master.Constants.PRICE_Sayo);
        visit.Player.Owned(slots[place]).SayoPlay = true;
        slots[place] = Open;
        visit.Player.Partners.arSlot = [.. slots.OrderBy(slot => slot >= 0 ? 0 : slot == Open ? 1 : 2)];
        visit.Player.Counts[Global.COND_CharSayo]++;
        return Partners(visit);
    }

    /// <summary>The character on the home screen if the game names none. It is a hero like all others, and earns the same trophies.</summary>
    static readonly int Host = Master.Tables.charDatas!.First(row => row.Path == IndexMgr.IndexCharBase).ID;

    static object SetCharacter(Visit visit, int hero)
    {
        Need(hero < 0 || visit.Player.Owns(hero), Senseless);
        Array.Find(visit.Player.Characters, row => row.ID == (hero < 0 ? Host : hero))?.IndexSet += 1;
        visit.Player.Counts[Global.COND_HomeChange]++;
        visit.Player.Play.IndexChar = Math.Max(-1, hero);
        return Ok;
    }

    static sIndexBgData BackgroundOf(int id) => Array.Find(Master.Tables.sysIndexBg!, row => row.ID == id) ?? throw new Refusal(Senseless);

    static object BuyBackground(Visit visit, int id)
    {
        var background = BackgroundOf(id);
        Need(Possessions.IsSold(background) && !Possessions.Has(visit.Player, background), Senseless);
        visit.Player.PayDiamonds(background.TargetCond);
        visit.Player.BoughtBackgrounds = [.. visit.Player.BoughtBackgrounds, background.ID];
        return visit.Player.Goods();
    }

    static object TakeVoiceReward(Visit visit, jIdVoiceRwBody body)
    {
        const int diamonds = 50;
        var character = visit.Player.Owned(body.dataId);
        Need(character is { SayoPlay: true, SummonGet: false }, Senseless);
        character.SummonGet = true;
        Mailbox.Add(visit.Player, visit.Now, Global.TYPE_DIA, 0, diamonds, "mailtitle_voice");
        return new jVoiceRwData { SummonGet = true };
    }

    static jPlayerSkillGet SkillOf(Visit visit, int id) => Array.Find(visit.Player.Skills, skill => skill.ID == id) ?? throw new Refusal(Unknown);

    static object BuySkill(Visit visit, int id)
    {
        var skill = SkillOf(visit, id);
        Need(skill.SHave == 0, Differs);
        visit.Player.PayDiamonds(Master.Tables.playerSkillDatas![skill.ID].Price);
        skill.SHave = 1;
        return visit.Player.Goods();
    }

    static ref int Slot(jPlayerSkillSlot slots, int slot)
    {
        switch (slot)
        {
            case 1: return ref slots.Slot1;
            case 2: return ref slots.Slot2;
            case 3: return ref slots.Slot3;
            default: throw new Refusal(Senseless);
        }
    }

    static object SetSkill(Visit visit, int id, int place)
    {
        var slots = visit.Player.SkillSlots;
        Need(SkillOf(visit, id).SHave == 1 && new[] { slots.Slot1, slots.Slot2, slots.Slot3 }.All(skill => skill != id), Senseless);
        ref var slot = ref Slot(slots, place);
        Need(slot < 0, Senseless);
        slot = id;
        return Ok;
    }

    static object ReleaseSkill(Visit visit, int place)
    {
        ref var slot = ref Slot(visit.Player.SkillSlots, place);
        Need(slot >= 0, Senseless);
        visit.Player.PayDiamonds(Master.Constants.RPrice);
        slot = -1;
        return visit.Player.Goods();
    }

    static object TakeCurio(Visit visit, int id, int way)
    {
        Need(id >= 0 && id < Master.Tables.curioDatas!.Length, Unknown);
        var curio = Master.Tables.curioDatas[id];
        Need(curio.RewType is not (Global.TYPE_GOLD or Global.TYPE_BOOST), Unknown); // the game gives these itself
        // In no game does the next gift appear sooner than this.
        Need(visit.Player.GiftTaken.AddSeconds(Master.Constants.FlyAppearFirstMin) <= visit.Now, TooLittle);
        visit.Believe(visit.Player.Counts[Global.COND_CurioGet] < visit.Most.Curios, "gift");
        visit.Player.GiftTaken = visit.Now;
        if (curio.RewType == Global.TYPE_DIA)
            Need(++visit.Player.Day.CurioDiaCnt <= Master.Constants.LimitCurioDia, TooLittle);
        visit.Give(curio.RewType, 0, way == 1 && curio.AdsRewCnt > 0 ? curio.AdsRewCnt : curio.RewCnt, "");
        visit.Player.Counts[Global.COND_CurioGet]++;
        return new JsonEBoxGoodsData { equipData = visit.Player.EquipData(), goods = visit.Player.Goods() };
    }
}
