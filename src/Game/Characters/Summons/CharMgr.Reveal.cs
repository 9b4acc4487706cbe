using Engine;

namespace Game;

/// <summary>Shows the hero that a summon or a mail has brought, and the effect of a new star.</summary>
public partial class CharMgr
{
    readonly SoundPlayer asIllustVoice = new() { Volume = "voicespvolume" };

    /// <summary>The hero whose voice is loaded; -1 for none.</summary>
    int iNewStarChar = -1;

    /// <summary>The hero who came last; -1 for none.</summary>
    int iCharNewGet = -1;

    static RevealWindow Reveal => Screen.goPopupCharNew.Window;

    internal static RevealWindow MakeReveal() => new()
    {
        Info = { OnClick = () => curMgr?.ShowCharNewInfo() },
        OK = { OnClick = SGachaClosePressed },
        Retry = { OnClick = () => curMgr?.GachaRetryPressed() },
        Shop = { OnClick = () => GameUIMgr.curMgr?.GoToShopDia() },
        OnArrived = () => AdvConnectMgr.SOnTutoCheck(AdvConnectMgr.SummonStep),
        OnVoice = () => curMgr?.EnableCharVoice(),
    };

    void ShowCharNew(int index, bool isNew)
    {
        iCharNewGet = index;
        Screen.ClosePopupUseTicket();
        LoadVoice(index);
        Screen.OpenPopupCharNew();
        Reveal.ShowArrival(DataMgr.charDataList[index], isNew);
    }

    /// <summary>Shows the effect of a new star. The hero's values already include it.</summary>
    public void ShowStarUp(int index)
    {
        var character = DataMgr.charDataList[index];
        LoadVoice(index);
        var starsBefore = character.CurStar - 1;
        BigInteger[] before =
        [
            DataMgr.CalcCharAtk(character.BaseAtk, character.Level, character.ReinStep, character.BaseStar, starsBefore),
            DataMgr.CalcCharDef(character.BaseDef, character.Level, character.ReinStep, character.BaseStar, starsBefore),
            DataMgr.CalcCharHp(character.BaseHp, character.Level, character.ReinStep, character.BaseStar, starsBefore),
        ];
        BigInteger[] after = [character.CurAtk, character.CurDef, character.CurHp];
        List<string> afterTexts = [.. after.Select(value => value.ToStringFormat(0))];
        var opensPassiveSkill = character.CurStar == character.BaseStar + 1;
        if (opensPassiveSkill)
            afterTexts.Add(LocalizationText.GetText(DataMgr.skillDataList[character.PassiveSkill].Name));
        Screen.OpenPopupCharNew();
        Reveal.ShowStarUp(character, Array.ConvertAll(before, value => value.ToStringFormat(0)), [.. afterTexts]);
    }

    void LoadVoice(int index)
    {
        StopAndUnloadVoice();
        iNewStarChar = index;
        var path = DataMgr.charDataList[index].Path;
        DataMgr.Instance.PreloadAssetVoice(path);
        asIllustVoice.Track = DataMgr.Instance.GetVoiceGacha(path);
    }

    void EnableCharVoice() => asIllustVoice.Play();

    void StopAndUnloadVoice()
    {
        asIllustVoice.Stop();
        asIllustVoice.Track = null;
        if (iNewStarChar >= 0)
            DataMgr.Instance.UnloadAssetVoice(DataMgr.charDataList[iNewStarChar].Path);
        iNewStarChar = -1;
    }

    void UnloadAssetNewChar(bool unload) => Reveal.Unload(); // all callers pass true

    /// <summary>Jumps to the end of the film if its window is open.</summary>
    void btnskipopen()
    {
        if (Screen.goPopupCharNew.Active)
            Reveal.Skip();
    }

    /// <summary>The first press skips the rest of the film, the next one closes the window.</summary>
    void GachaClosePressed()
    {
        if (Reveal.IsFinished)
            Screen.ClosePopupCharNew();
        else
            Reveal.Skip();
    }

    /// <summary>Sets the buttons at the end. One repeats the summon, or leads to the shop if the player has too few diamonds for that.</summary>
    void SetGachaRetry(int kind)
    {
        var canPay = CostsDiamonds(kind) ? DataMgr.playData.GameDia >= PriceOf(kind, isEleven: false) : TicketsHeld(kind) > 0;
        SetPrice(Reveal.Retry, kind, isEleven: false);
        if (canPay)
            Reveal.SetButtons(Reveal.Info, Reveal.Retry, Reveal.OK);
        else if (CostsDiamonds(kind))
            Reveal.SetButtons(Reveal.Info, Reveal.Shop, Reveal.OK);
        else
            Reveal.SetButtons(Reveal.Info, Reveal.OK);
    }

    static void SetPrice(Button button, int kind, bool isEleven)
    {
        var (icon, price) = kind switch
        {
            NSummons or NSummons11 => ("icon_charn", isEleven ? 11 : 1),
            SSummons or SSummons11 => ("icon_chars", isEleven ? 11 : 1),
            _ => ("icon_dia", PriceOf(kind, isEleven)),
        };
        button.Icon.Picture = icon;
        button.Price.Text = Numbers.Text($"{price:#,0}");
    }

    /// <summary>
    /// Called each second. Releases the pictures of the reveal when the player can't return to it any more. While the hero's page is open, he can.
    /// </summary>
    void ReleaseReveal()
    {
        if (iCharNewGet < 0 || Screen.goPopupCharNew.Active || Screen.bReturnCharNew)
            return;
        Reveal.Unload();
        iCharNewGet = -1;
    }

    /// <summary>
    /// Opens the hero's page, from which the player returns to the reveal. Doesn't change the menu, as that would forget the way back to the mailbox.
    /// </summary>
    void ShowCharNewInfo()
    {
        Screen.ClosePopupCharNewNoUnload();
        Screen.ClosePopupMailOnly();
        if (Screen.bPnCharBuy)
            Screen.CloseCharBuyOnly();
        Screen.bReturnCharNew = true;
        iCurStat = StatBase;
        iInfoMode = InfoNew;
        BtnCharInfoLv1PpPressedTypeE(iCharNewGet);
    }
}
