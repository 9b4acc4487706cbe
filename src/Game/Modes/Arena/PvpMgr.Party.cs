using Engine;

namespace Game;

/// <summary>The player's party in the arena, one of two presets, with the stats that count there. Other players fight it as it was uploaded last.</summary>
public partial class PvpMgr
{
    /// <summary>The current party with its stats.</summary>
    readonly sBattleCharInfo[] battleCharFriendly = sBattleCharInfo.CreateBaseData(PartyChar.Size);

    /// <summary>Today's upload of the party is done, or there was no party to upload. Each new day clears this, and the opponents are fetched again.</summary>
    bool bUpdatePartyDone = Preferences.GetInt(Global.PREFS_UpdatedPvpParty) == 1;

    void SetPartyUpdateState(bool bdone)
    {
        bUpdatePartyDone = bdone;
        Preferences.SetInt(Global.PREFS_UpdatedPvpParty, bdone ? 1 : 0);
        Preferences.Save();
    }

    public void BtnPvpParty()
    {
        if (IsSeasonOn)
            PartyMgr.SOpenPartySettings(PartyMgr.MODE_PVP);
        else
            ClosePvp(bmsgpopup: false);
    }

    void SetParty(int[] charids)
    {
        for (var place = 0; place < battleCharFriendly.Length; place++)
            ChangeParty(place, charids[place]);
    }

    void ChangeParty(int index, int charid)
    {
        if (index < 0 || index >= battleCharFriendly.Length)
            return;
        var fighter = battleCharFriendly[index];
        var heroIndex = DataMgr.CharIDToIndex(charid);
        var hero = heroIndex >= 0 ? DataMgr.charDataList[heroIndex] : null;
        if (hero == null || hero.Level <= 0)
        {
            fighter.SetEmpty();
            return;
        }
        fighter.ID = charid;
        fighter.ReinStep = hero.ReinStep;
        fighter.CurStar = hero.CurStar;
        fighter.PasvLevel = hero.PasvLevel;
        fighter.ActvLevel = hero.ActvLevel;
        fighter.KanoLevel = DataMgr.IsNowKanoID(charid) ? hero.KanoLevel : 0;
        fighter.CurAtk = AAtkMgr.Instance.GetCalcResult(heroIndex, bdungeon: false, bpvp: true, bstar: true, brein: true, blevel: false);
        fighter.CurDef = ADefMgr.Instance.GetCalcResult(heroIndex, bdungeon: false, bpvp: true, bstar: true, brein: true, blevel: false);
        fighter.CurHp = fighter.BattleHp = AHpMgr.Instance.GetCalcResult(heroIndex, bdungeon: false, bpvp: true, bstar: true, brein: true, blevel: false);
        fighter.AvdRate = ARateMgr.Instance.GetTotalPercent(heroIndex, bpvp: true);
        fighter.CrtRate = CRateMgr.Instance.GetTotalPercent(heroIndex, bpvp: true);
        fighter.CrtPow = CPowMgr.Instance.GetTotalPercent(heroIndex, bpvp: true);
        fighter.DamDec = DDecMgr.Instance.GetTotalPercent(heroIndex, faddper: 0, bpvp: true);
        fighter.Range = ARangeMgr.Instance.GetTotalPercent(heroIndex, bpvp: true);
        fighter.DefIgn = DIgnMgr.Instance.GetTotalPercent(heroIndex, faddper: 0, bpvp: true);
        fighter.Spd = ATimeMgr.Instance.GetTotalPercent(heroIndex, bpvp: true);
        fighter.Mov = AMovMgr.Instance.GetTotalPercent(heroIndex, bpvp: true);
        fighter.Deal = 0;
    }

    int CalcFriendlyBattlePow() => BattlePower.Of(battleCharFriendly, DataMgr.constData.BattlePowConstPvp);

    /// <summary>Whether a hero stands in the current party. An empty one has no power.</summary>
    bool HasParty => CalcFriendlyBattlePow() > 0;

    static int[] Preset(int ipreset) => ipreset == 0 ? Own.BattleChar0 : Own.BattleChar1;

    /// <summary>Shows the party that fights, and its power. Also fetches the opponents, if their list is open and out of date.</summary>
    void SetMyMatchInfo()
    {
        SetParty(Preset(Own.PartyIndex));
        ShowOwn();
        var isChoosingParty = PartyMgr.SGetMode() == PartyMgr.MODE_PVP; // the opponents are fetched after that, as they suit the party
        if (Screen.IsOpenPvpMatch() && !isChoosingParty)
            LoadOpponentsIfOutdated();
    }

    void SavePreset(int ipreset)
    {
        var upload = SaveAsPreset(Global.URL_PvpPresetSave, ipreset, done: () => Screen.OpenToast(LocalizationText.GetText("msg_saved"), ftime: 2));
        Run(upload.Send());
    }

    /// <summary>
    /// Makes a preset the one that fights, with the party as it is on the screen now. <see cref="PartyMgr.SelectPreset"/>, on the other hand, only shows a
    /// preset.
    /// </summary>
    void SelectPreset(int ipreset)
    {
        Own.PartyIndex = ipreset;
        var upload = SaveAsPreset(Global.URL_PvpPresetSelect, ipreset,
            done: () => Screen.OpenPopup1Button(LocalizationText.GetText("msg_presetselected", ipreset + 1)));
        Run(upload.Send());
    }

    /// <summary>Saves the current party as a preset: here at once, and on the server when the caller sends the returned request.</summary>
    ModeRequest<ErrorCodeMsg> SaveAsPreset(string path, int ipreset, Action? done = null)
    {
        int[] ids = [.. battleCharFriendly.Select(fighter => fighter.ID)];
        ids.CopyTo(Preset(ipreset), 0); // into the player's state
        var power = CalcFriendlyBattlePow();
        if (ipreset == Own.PartyIndex)
            Own.Point = power;
        return new(path) { Body = BodyOf(ipreset, power), IsComplete = reply => reply.code == 0, Done = _ => done?.Invoke() };
    }

    internal JsonPvpSave BodyOf(int ipreset, int power)
    {
        JsonPvpSave party = new();
        party.SetPlayerInfo(ipreset, Player.OperatorLevel, Player.IndexChar, power, [.. battleCharFriendly.Select(jBattleCharInfo.Of)]);
        return party;
    }
}
