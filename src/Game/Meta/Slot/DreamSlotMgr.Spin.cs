using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>The requests of the slot machine: free coins of the day, and spins.</summary>
public partial class DreamSlotMgr
{
    /// <summary>The prizes that the machine shows. They are listed once more when the player closes them.</summary>
    List<GoodsGet> shownPrizes = [];

    public void GetDailyDreamCoin() => Run(SendRequest<JsonDreamSlotDailyCoin>(
        Global.URL_DreamSlotDailyDreamCoint,
        refusal: "error_noget",
        isComplete: reply => reply.goods != null,
        done: reply =>
        {
            GameMgr.SetGoods(reply.goods);
            DataMgr.playDreamSlotData!.IsDailyCoin = 1;
        }));

    /// <param name="coins">One or five; each gives a prize.</param>
    public void StartDreamSlot(int coins)
    {
        if (!waitSlot || !Page.Stage.IsReady)
            return;
        waitSlot = false;
        SetDreamSlotButtonSet();
        var path = coins == 1 ? Global.URL_DreamSlotGetReward : Global.URL_DreamSlotGetRewardFive;
        Run(SendRequest<sDreamSlotGetReward>(
            path,
            refusal: "error_invalidrequest",
            isComplete: reply => reply is { slotRewards.Length: > 0, goods: not null },
            done: TakeOver,
            failed: () => waitSlot = true));
    }

    /// <summary>Takes over what the spin has cost, announces the mail with the prizes, and shows the spin.</summary>
    void TakeOver(sDreamSlotGetReward reply)
    {
        GameMgr.SetGoods(reply.goods);
        MailMgr.SLoadMailFake();
        if (!IsRemoved)
            ShowSpin(reply.slotRewards!);
    }

    internal void ShowSpin(jsonSlotRewards[] won)
    {
        if (booth == null)
            return; // closed since the request
        // A late reply can start a second spin during the first. Then the prizes of both are listed at the end.
        if (!SlotProgressing)
            shownPrizes = [];
        shownPrizes.AddRange(won.Select(prize => new GoodsGet(prize.ItemType, prize.SubType, prize.ItemCount)));
        SlotProgressing = true;
        booth.StartSpin(Page.Stage.Time, [.. won.Select(FaceOf)]);
        PlaySound("reels");
        Run(AwaitSpin());
    }

    /// <summary>Index of the face with this prize, or else of the one most like it; 0 if none has this kind of goods.</summary>
    static int FaceOf(jsonSlotRewards won)
    {
        var sameKind = Prizes.Index().Where(face => face.Item.ItemType == won.ItemType);
        var mostAlikeFirst = sameKind.OrderByDescending(face => face.Item.SubType == won.SubType)
            .ThenByDescending(face => face.Item.ItemCount == won.ItemCount);
        return mostAlikeFirst.FirstOrDefault().Index;
    }

    IEnumerator AwaitSpin()
    {
        Page.ShowCover("all_skipdo");
        while (booth!.IsSpinning(Page.Stage.Time))
            yield return null;
        PlaySound("jackpot");
        Page.ShowCover("all_tapclose");
    }

    void PlaySound(string sound)
    {
        asSlotMachine.Track = DataMgr.GetSound(sound);
        asSlotMachine.Play();
    }

    /// <summary>The first touch ends the spin, the next one closes the prize.</summary>
    public void TouchDream()
    {
        if (booth!.IsSpinning(Page.Stage.Time))
            booth.Skip(Page.Stage.Time);
        else
            ResetDreamSlot();
    }

    void ResetDreamSlot()
    {
        booth!.Reset(Page.Stage.Time);
        Page.ShowButtons();
        waitSlot = true;
        SlotProgressing = false;
        SetDreamSlotButtonSet();
        GameUIMgr.SOpenPopupGoodsGet(shownPrizes, Global.MOVE_DREAMSLOT);
    }

    /// <param name="refusal">Key of the message when the server refuses the request.</param>
    /// <param name="failed">Called when the request has failed for whatever reason.</param>
    IEnumerator SendRequest<T>(string path, string refusal, Func<T, bool> isComplete, Action<T> done, Action? failed = null) where T : class => new Request<T>(path)
    {
        Covers = true,
        FailureTexts = FailureTexts.NoneForBadReplies,
        Fatal = [], // no error of these requests ends the game
        ErrorTexts = { [ERROR_503_INVALID_REQUEST] = refusal, [ERROR_503_INVALID_DATA] = refusal, [ERROR_503_DISCREPANT_DETAIL] = refusal },
        IsComplete = isComplete,
        Done = done,
        Ended = outcome =>
        {
            if (outcome != RequestOutcome.Done)
                failed?.Invoke();
            SSetDreamSlotButtonSet(); // through the static method, as another screen may be open by now
        },
    }.Send();
}
