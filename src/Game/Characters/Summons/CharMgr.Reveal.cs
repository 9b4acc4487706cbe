using Engine;

namespace Game;

/// <summary>Shows whom a summon or a present brought, and what a new star did.</summary>
public partial class CharMgr
{
    readonly Speaker asIllustVoice = new() { Volume = "voicespvolume" };

    /// <summary>Whose voice is lent, -1 for nobody's; and who came last.</summary>
    int iNewStarChar = -1, iCharNewGet = -1;

    static RevealWindow Reveal => Screen.goPopupCharNew.Window;

    internal static RevealWindow MakeReveal() => new()
    {
        Info = { OnClick = () => curMgr?.ShowCharNewInfo() },
        OK = { OnClick = SGachaClosePressed },
        Retry = { OnClick = () => curMgr?.GachaRetryPressed() },
        Shop = { OnClick = () => GameUIMgr.curMgr?.GoToShopDia() },
        OnArrived = () => AdvConnectMgr.SOnTutoCheck(115),
        OnVoice = () => curMgr?.EnableCharVoice(),
    };

    /// <param name="isNew">The player didn't have this hero before.</param>
    void ShowCharNew(int index, bool isNew)
    {
        iCharNewGet = index;
        Screen.ClosePopupUseTicket();
        TakeVoice(index);
        Screen.OpenPopupCharNew();
        Reveal.Arrive(DataMgr.charDataList![index], isNew);
    }

    /// <summary>After the star was booked: the hero's values are already those of the new one.</summary>
    public void ShowStarUp(int index)
    {
        var who = DataMgr.charDataList![index];
        TakeVoice(index);
        BigInteger[] before =
        [
            DataMgr.CalcCharAtk(who.BaseAtk, who.Level, who.ReinStep, who.BaseStar, who.CurStar - 1),
            DataMgr.CalcCharDef(who.BaseDef, who.Level, who.ReinStep, who.BaseStar, who.CurStar - 1),
            DataMgr.CalcCharHp(who.BaseHp, who.Level, who.ReinStep, who.BaseStar, who.CurStar - 1),
        ];
        BigInteger[] after = [who.CurAtk, who.CurDef, who.CurHp];
        // The first star also opens the passive skill.
        string[] skill = who.CurStar == who.BaseStar + 1 ? [LocalizationText.GetText(DataMgr.skillDataList![who.PassiveSkill].Name)] : [];
        Screen.OpenPopupCharNew();
        Reveal.Rise(who, Array.ConvertAll(before, value => value.ToStringFormat(0)), [.. after.Select(value => value.ToStringFormat(0)), .. skill]);
    }

    void TakeVoice(int index)
    {
        StopAndUnloadVoice();
        iNewStarChar = index;
        var path = DataMgr.charDataList![index].Path;
        DataMgr.Instance.PreloadAssetVoice(path);
        asIllustVoice.Track = DataMgr.Instance.GetVoiceGacha(path);
    }

    /// <summary>The moment in which the hero speaks.</summary>
    void EnableCharVoice() => asIllustVoice.Play();

    void StopAndUnloadVoice()
    {
        asIllustVoice.Stop();
        asIllustVoice.Track = null;
        if (iNewStarChar >= 0)
            DataMgr.Instance.UnloadAssetVoice(DataMgr.charDataList![iNewStarChar].Path);
        iNewStarChar = -1;
    }

    void UnloadAssetNewChar(bool unload) => Reveal.Unload();

    void btnskipopen()
    {
        if (Screen.goPopupCharNew.Active)
            Reveal.Skip();
    }

    /// <summary>The first press skips what is still to come, the next one closes.</summary>
    void GachaClosePressed()
    {
        if (Reveal.IsOpen)
            Screen.ClosePopupCharNew();
        else
            Reveal.Skip();
    }

    /// <summary>The same once more, if it can be paid, or the way to more diamonds.</summary>
    void SetGachaRetry(int kind)
    {
        var isDia = kind is DiaSummons or EventSummons;
        var canPay = isDia ? DataMgr.playData.GameDia >= PriceOf(kind, false) : (kind == NSummons ? DataMgr.playData.NSummons : DataMgr.playData.SSummons) > 0;
        SetPrice(Reveal.Retry, kind, false);
        Reveal.Show([Reveal.Info, .. canPay ? [Reveal.Retry] : isDia ? [Reveal.Shop] : Array.Empty<Button>(), Reveal.OK]);
    }

    static void SetPrice(Button button, int kind, bool isEleven)
    {
        var (icon, price) = kind switch
        {
            NSummons or NSummons11 => ("icon_charn", isEleven ? 11 : 1),
            SSummons or SSummons11 => ("icon_chars", isEleven ? 11 : 1),
            _ => ("icon_dia", PriceOf(kind, isEleven)),
        };
        (button.Icon.Picture, button.Price.Text) = (icon, Numbers.Text($"{price:#,0}"));
    }

    /// <summary>The pictures stay while the hero's page is open, from which one comes back. Not everybody does.</summary>
    void ForgetReveal()
    {
        if (iCharNewGet < 0 || Screen.goPopupCharNew.Active || Screen.bReturnCharNew)
            return;
        Reveal.Unload();
        iCharNewGet = -1;
    }

    /// <summary>The hero's page, from which one comes back here. The menu stays: a change would forget the way back to the mailbox.</summary>
    void ShowCharNewInfo()
    {
        Screen.ClosePopupCharNewNoUnload();
        Screen.ClosePopupMailOnly();
        if (Screen.bPnCharBuy)
            Screen.CloseCharBuyOnly();
        Screen.bReturnCharNew = true;
        (iCurStat, iInfoMode) = (StatBase, InfoNew);
        BtnCharInfoLv1PpPressedTypeE(iCharNewGet);
    }
}
