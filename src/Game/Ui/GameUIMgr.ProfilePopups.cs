/*
 * Runs the profile and the popups that branch off it, built on first use by their properties. A
 * branch hides the profile or opens beside it, and closing the branch usually shows the profile
 * again. Two flags hold the way back: bReturnOpInfo decides whether the choices for the home
 * screen end at the profile, and bBefKanoSet whether the present partner ends at the choice of
 * partners. OpenPopupOpInfo sets the first and clears the second, so a path through it starts
 * afresh. Methods ending in Only hide a popup without leading back.
 */
namespace Game;

/// <summary>The player's profile and what is reached from it: icon, name, home screen, partners, rebirth.</summary>
public partial class GameUIMgr
{
    public Popup<ProfilePopup> goPopupOpInfo => field ??= Place(() => new ProfilePopup(this));
    public Popup goPopupOpInfoSub => field ??= Frame("op_buffinfo", ClosePopupOpInfoSub);
    public Popup goPopupOpHelp => field ??= Place(() => new HelpPage("help_playertitle", ClosePopupOpHelp,
        ("all_oplv", "help_playerlevel"), ("incname_prime", "help_playerprime"), ("incname_cube", "help_playercube"), ("incname_qgold", "help_playerquest"),
        ("incname_reinstage", "help_playerrstage"), ("incname_stage2", "help_playerskip")));
    public Popup goPopupPlayerIcon => field ??= Frame("opicon_title", ClosePopupPlayerIcon);
    public Popup goPopupNewIcon => field ??= Frame("opicon_newtitle", ClosePopupNewIcon, 420);
    public Popup goPopupTrophy => field ??= Frame("goods_trophy", ClosePopupTrophy);
    public Popup goPopupIndexChar => field ??= Frame("index_charchange", ClosePopupIndexChar);
    public Popup goPopupIndexBg => field ??= Frame("index_bgchange", ClosePopupIndexBg);
    public Popup goPopupIndexBgBuy => field ??= Frame("index_bg", ClosePopupIndexBgBuy, 900);
    public Popup goPopupIndexBgBuyed => field ??= Frame("index_bg", ClosePopupIndexBgBuyed, 900);
    public Popup goPopupKanoSet => field ??= Frame("kano_cur", ClosePopupKanoSet);
    public Popup goPopupKanoCur => field ??= Frame("kano_cur_title", ClosePopupKanoCur);
    /// <summary>
    /// Gets no close action, unlike its neighbours: ClosePopupKanoSayoWait asks the scene to stop,
    /// and ClosePopupKanoSayo hides the popup.
    /// </summary>
    public Popup goPopupKanoSayo => field ??= Frame(null, null);
    public Popup goPopupKanoEnd => field ??= Frame(null, ClosePopupKanoEnd);
    public Popup goPopupKanoHelp => field ??= Place(() => new HelpPage("help_kanotitle", ClosePopupKanoHelp, "help_kano1", "help_kano2", "help_kano3", "help_kano4"));
    public Popup<RebirthResult> goPopupReturnResult => field ??= Place(() => new RebirthResult(ClosePopupReturnResult));

    /// <summary>The open popup was reached from the profile.</summary>
    bool bReturnOpInfo;
    /// <summary>The present partner was reached from the choice of partners.</summary>
    public bool bBefKanoSet;
    /// <summary>
    /// Raised by SetOpenPopupNewIcon and lowered by ClosePopupReturnResult, unless the screen is
    /// busy and that call does nothing.
    /// </summary>
    public bool bOpenNewIcon;

    /// <summary>The player's name, lantern level or another value on his page has changed.</summary>
    public void RenewPlayer()
    {
        foreach (var mark in Screens.Tree().OfType<PlayerMark>())
            mark.Renew();
        // Runs even while the profile is closed, and builds it if it was never opened, as reading
        // the property creates the popup.
        goPopupOpInfo.Window.Renew();
    }

    public void SetReturnOpInfo(bool breturn) => bReturnOpInfo = breturn;

    public void OpenPopupOpInfo() => Framed(() =>
    {
        (bReturnOpInfo, bBefKanoSet) = (true, false);
        goPopupOpInfo.Active = true;
        ReinMgr.SReInitOpInfo();
        KanoMgr.SCheckKano();
    });

    /// <summary>
    /// The flag falls before CheckAutoRein, so the profile no longer counts as the place to return
    /// to when that runs.
    /// </summary>
    public void ClosePopupOpInfo() => Hide(goPopupOpInfo, then: () =>
    {
        bReturnOpInfo = false;
        CheckAutoRein();
    });

    /// <summary>
    /// Keeps bReturnOpInfo and skips CheckAutoRein, because the player only steps aside to another
    /// popup and ReturnToOpInfo still needs the flag.
    /// </summary>
    public void ClosePopupOpInfoOnly() => Hide(goPopupOpInfo);

    public void OpenPopupOpInfoSub() => Show(goPopupOpInfoSub, then: () =>
    {
        ReinMgr.SBtnTabDetailBootyPressed();
        ReinMgr.SReInitOpInfoSub();
    });

    /// <summary>
    /// Goes through OpenPopupOpInfo although opening the details didn't hide the profile, so
    /// SReInitOpInfo and SCheckKano run again.
    /// </summary>
    public void ClosePopupOpInfoSub() => Hide(goPopupOpInfoSub, then: OpenPopupOpInfo);
    public void OpenPopupOpHelp() => Show(goPopupOpHelp);
    public void ClosePopupOpHelp() => Hide(goPopupOpHelp);

    public void OpenPopupPlayerIcon() => Swap(goPopupOpInfo, goPopupPlayerIcon);
    /// <summary>
    /// Brings the profile back by Swap alone, without the calls to ReinMgr and KanoMgr that
    /// OpenPopupOpInfo makes.
    /// </summary>
    public void ClosePopupPlayerIcon() => Swap(goPopupPlayerIcon, goPopupOpInfo);

    public void SetOpenPopupNewIcon() => bOpenNewIcon = true;
    public void ClosePopupNewIcon() => HideThenRein(goPopupNewIcon);

    public bool IsOpenPopupTrophy() => goPopupTrophy.Active;

    public void OpenPopupTrophy() => Framed(() =>
    {
        Swap(goPopupOpInfo, goPopupTrophy);
        CharAchMgr.SOpenPopupTrophy();
    });

    public void ClosePopupTrophy() => Swap(goPopupTrophy, goPopupOpInfo);

    public void OpenPopupIndexChar() => Show(goPopupIndexChar, then: ClosePopupOpInfoOnly);
    public void ClosePopupIndexChar() => Hide(goPopupIndexChar, then: ReturnToOpInfo);
    /// <summary>
    /// Lowers the flag, so a later ReturnToOpInfo does nothing until it is set again.
    /// </summary>
    public void ClosePopupIndexCharOnly() => Hide(goPopupIndexChar, then: () => bReturnOpInfo = false);
    public void OpenPopupIndexBg() => Show(goPopupIndexBg, then: ClosePopupOpInfoOnly);
    public void ClosePopupIndexBg() => Hide(goPopupIndexBg, then: ReturnToOpInfo);
    public void ClosePopupIndexBgOnly() => Hide(goPopupIndexBg);

    /// <summary>
    /// If the profile was opened first, the flag is true and closing the choice reopens it. With
    /// the flag false, closing just hides the choice.
    /// </summary>
    void ReturnToOpInfo()
    {
        if (bReturnOpInfo)
            OpenPopupOpInfo();
    }

    public void OpenPopupIndexBgBuy() => Show(goPopupIndexBgBuy);
    public void ClosePopupIndexBgBuy() => Hide(goPopupIndexBgBuy);
    public void OpenPopupIndexBgBuyed() => Show(goPopupIndexBgBuyed);
    public void ClosePopupIndexBgBuyed() => Hide(goPopupIndexBgBuyed);

    public void OpenPopupKanoSet()
    {
        bBefKanoSet = true;
        Swap(goPopupOpInfo, goPopupKanoSet);
    }

    public void ClosePopupKanoSet() => Hide(goPopupKanoSet, then: OpenPopupOpInfo);

    public void OpenPopupKanoCur() => Framed(() =>
    {
        // The present partner can follow the profile or the choice of partners, so both are put
        // away. bBefKanoSet stays untouched and tells ClosePopupKanoCur which one it was.
        goPopupKanoSet.Active = false;
        Swap(goPopupOpInfo, goPopupKanoCur);
    });

    /// <summary>
    /// Going from the profile to the choice of partners and on to the present partner leaves
    /// bBefKanoSet true: closing shows the choice, and closing that opens the profile, which lowers
    /// the flag. Straight from the profile it is false, and closing shows the profile.
    /// </summary>
    public void ClosePopupKanoCur() => Framed(() =>
    {
        KanoMgr.SCloseKanoCur();
        goPopupKanoCur.Active = false;
        if (bBefKanoSet)
            OpenPopupKanoSet();
        else
            OpenPopupOpInfo();
    });

    /// <summary>A partner comes or leaves.</summary>
    public bool IsOpenKano() => goPopupKanoSayo.Active || goPopupKanoEnd.Active;

    public void OpenPopupKanoSayo() => Framed(() =>
    {
        goPopupOpInfo.Active = goPopupKanoSet.Active = false;
        // Has to be checked before the popup is hidden; afterwards Active would be false and
        // KanoMgr would not be told to close.
        if (goPopupKanoCur.Active)
            KanoMgr.SCloseKanoCur();
        goPopupKanoCur.Active = false;
        goPopupKanoSayo.Active = true;
        SettingsMgr.SBattleSoundOff();
    });

    /// <summary>The scene ends at its next step, and then closes the popup.</summary>
    public void ClosePopupKanoSayoWait() => Framed(KanoMgr.SStopKanoSayo);
    public void ClosePopupKanoSayo() => goPopupKanoSayo.Active = false;

    public void OpenPopupKanoEnd() => Framed(() =>
    {
        BGMMgr.Instance.StopBGM(0.5f, true);
        goPopupKanoEnd.Active = true;
    });

    public void ClosePopupKanoEnd()
    {
        // While KanoMgr is still showing, the request is dropped, not kept for later, so closing
        // has to be asked for again.
        if (KanoMgr.SbShowing)
            return;
        Hide(goPopupKanoEnd, then: () =>
        {
            // The menu changes only if another one is current, but the music starts in both cases,
            // since OpenPopupKanoEnd stopped it.
            if (iCurMenu != Menu_Index)
                BtnBotMenuPressed(Menu_Index);
            BGMMgr.Instance.PlayIndexBGM(0, true);
        });
    }

    public void OpenPopupKanoHelp() => Show(goPopupKanoHelp);
    public void ClosePopupKanoHelp() => Hide(goPopupKanoHelp);

    public void OpenPopupReturnResult() => goPopupReturnResult.Active = true;

    public void ClosePopupReturnResult()
    {
        if (!IsBusy)
            goPopupReturnResult.Active = bOpenNewIcon = false;
    }
}
