using Engine;

namespace Game;

/// <summary>
/// Adds heroes from summons and mails to the player's state, and shows them. Those from summons are also added if the screen has closed before the reply comes.
/// </summary>
public partial class CharMgr
{
    void Receive(int kind, JsonCharGoodsData reply)
    {
        LogDiamonds(kind, isEleven: false);
        var isNew = IsNew(reply.charData!);
        var index = AddSummonedHero(reply.charData!, isNew);
        GameMgr.SetGoods(reply.goods);
        if (CostsDiamonds(kind))
            AchieveStarterMgr.SAddOneProgress(Global.COND_CharGachaDia);
        TakeGiftCounts(reply.iContCount50, reply.iContEventACount50, reply.iContEventBCount50, reply.iContEventCCount50);
        DailyQuestMgr.SReInitItem(Global.COND_CharGacha);
        if (IsRemoved)
            return;
        ShowGifts();
        if (index >= 0)
            ShowCharNew(index, isNew);
        SetGachaRetry(kind);
    }

    void Receive(int kind, JsonCharsGoodsData reply)
    {
        LogDiamonds(kind, isEleven: true);
        List<SummonedHero> summoned = [];
        foreach (var item in reply.charDatas!)
        {
            var row = item.charData;
            if (row == null)
                continue;
            var isNew = IsNew(row);
            var index = AddSummonedHero(row, isNew);
            if (DataMgr.CharAt(index) is { } character)
                summoned.Add(new(character, isNew ? null : Copies.Of(character)));
        }
        GameMgr.SetGoods(reply.goods);
        if (kind == DiaSummons) // eleven summons in an event don't count, unlike a single one
            AchieveStarterMgr.SAddOneProgress(Global.COND_CharGachaDia);
        TakeGiftCounts(reply.iContCount50, reply.iContEventACount50, reply.iContEventBCount50, reply.iContEventCCount50);
        DailyQuestMgr.SReInitItem(Global.COND_CharGacha);
        if (IsRemoved)
            return;
        ShowGifts();
        if (kind == DiaSummons || (kind == EventSummons && summoned.Any(hero => hero.Character.BaseStar == HighestGrade)))
            Screen.bOpenRate = true; // the player is asked for a review after these
        ShowEleven([.. summoned.Take(ElevenReveal.CardCount)], kind); // the window has no room for more
    }

    /// <summary>Adds a hero from a mail, and shows him. The server has added him already.</summary>
    /// <param name="bdupchar">False only for a single copy of a new hero.</param>
    /// <param name="icharcnt">Number of copies that the player has now.</param>
    /// <param name="bKanoNewChar">True only for four copies of a new hero. It isn't about partners, despite its name.</param>
    public void PostCharGet(bool bdupchar, int icharindex, int icharcnt, bool bKanoNewChar)
    {
        var character = DataMgr.charDataList[icharindex];
        var isNew = !bdupchar || bKanoNewChar;
        character.CharCount = icharcnt;
        if (isNew)
        {
            // A new hero from a mail begins with these, whatever the reply says.
            character.BestLevel = 1;
            character.IndexSet = 0;
            character.DgWin = 0;
        }
        AddHero(icharindex, isNew, "Got");
        ShowCharNew(icharindex, isNew);
    }

    /// <summary>
    /// Whether the game doesn't have the hero yet. The server's own mark can't be used: after a lost reply the server knows the hero before the game does,
    /// and when it repeats the reply about the first copy, the hero may have grown here already.
    /// </summary>
    internal static bool IsNew(jCharData row) => DataMgr.CharOf(row.ID) is { Level: < 1 };

    /// <returns>Index of the hero; -1 if this version of the game doesn't know him.</returns>
    int AddSummonedHero(jCharData row, bool isNew)
    {
        var index = DataMgr.CharIDToIndex(row.ID);
        if (index < 0)
        {
            Log.Warning($"No character {row.ID}");
            return -1;
        }
        TakeState(row, isNew);
        DataMgr.dailyData.CharGacha++;
        AddHero(index, isNew, "Gacha");
        return index;
    }

    /// <summary>Takes over what the server has stored of a hero. This version of the game must know him.</summary>
    public static void TakeState(jCharData row, bool isNew)
    {
        var character = DataMgr.CharOf(row.ID)!;
        if (isNew)
        {
            character.ReinStep = row.ReinStep;
            character.CurStar = row.CurStar;
            character.BestLevel = (int)row.Level; // the present level of a new hero is also his best
            character.PasvLevel = row.PasvLevel;
            character.ActvLevel = row.ActvLevel;
            character.KanoLevel = row.KanoLevel;
            character.IndexSet = row.IndexSet;
            character.DgWin = row.DgWin;
            character.arAbilLevel = [row.AbilLevel1, row.AbilLevel2, row.AbilLevel3, row.AbilLevel4, row.AbilLevel5];
            character.arAbilMaxLevel = [row.AbilMaxLevel1, row.AbilMaxLevel2, row.AbilMaxLevel3, row.AbilMaxLevel4, row.AbilMaxLevel5];
            character.arEquipLevel = [row.EquipLevel1, row.EquipLevel2, row.EquipLevel3, row.EquipLevel4, row.EquipLevel5];
        }
        character.CharCount = row.CharCount;
        character.SoulCount = row.SoulCount;
        character.GetCnt = row.GetCnt;
    }

    void AddHero(int index, bool isNew, string source)
    {
        var character = DataMgr.charDataList[index];
        Log.Message($"{(isNew ? "New" : "Dup")} Character {source}: {character.Name}");
        if (isNew)
        {
            character.Level = 1; // which means that the player has him
            character.UpdateLv = true;
            character.CharState = Global.CSTATE_NONE;
            UpdateGrownHero(character);
            DataMgr.iCharHaveList.Add(index);
            character.IndexAtState = DataMgr.iCharNoneList.Count;
            DataMgr.iCharNoneList.Add(index);
            ConnectDBMgr.UpdateCharDataLevel(character.ID, character.Level, character.BestLevel, character.CharCount);
            iNewList.Add(index);
            TellOfNewChar(index);
        }
        else
            ConnectDBMgr.UpdateCharDataCount(character.ID, character.CharCount);
        AnalyticsMgr.EventCharGet(character.ID, character.Path, character.CharCount);
        SetReInitCharWait();
        if (IsRemoved)
            return;
        ReInitBattleItemProm(index);
        ReInitPickItemInfo(character);
    }

    /// <summary>Takes over how many summons count towards the next gifts. Counts that the server hasn't changed are below 0.</summary>
    static void TakeGiftCounts(int general, int eventA, int eventB, int eventC)
    {
        Take(ref DataMgr.iCount50, general);
        Take(ref DataMgr.iCount50EventA, eventA);
        Take(ref DataMgr.iCount50EventB, eventB);
        Take(ref DataMgr.iCount50EventC, eventC);

        static void Take(ref float held, int sent)
        {
            if (sent < 0)
                return;
            var before = held;
            var hasStartedAgain = sent < before; // as after the last gift
            var hasReachedGift = DataMgr.gachfiftyDataList?.Any(gift => gift.ID > before && gift.ID <= sent) == true; // the ID of a gift is the number of summons that it takes
            if (hasStartedAgain || hasReachedGift)
                MailMgr.SLoadMailFake(); // shows that there is mail: the gift
            held = sent;
        }
    }

    static void LogDiamonds(int kind, bool isEleven)
    {
        if (!CostsDiamonds(kind))
            return;
        var name = kind == EventSummons ? "CharEventGacha" : "CharGacha";
        AnalyticsMgr.EventUseDia(isEleven ? name + "11" : name, PriceOf(kind, isEleven));
    }
}
