namespace Game;

/// <summary>What each mode keeps: one party for the Long Night, two for the arena, of which one fights.</summary>
public partial class PartyMgr
{
    readonly PartyChar[] presets = [new(), new()];
    PartyChar? partyBoss;

    /// <summary>The preset on view.</summary>
    int iSelectedPreset;

    /// <summary>The preset that fights in the arena.</summary>
    static int ChosenPreset => DataMgr.pvpPlayData.PartyIndex != 0 ? 1 : 0;

    PartyChar Kept => iMode == MODE_PVP ? presets[iSelectedPreset] : partyBoss ??= new();

    void OpenPresets()
    {
        ReadPresets();
        SelectPreset(ChosenPreset, false);
    }

    void ReadPresets()
    {
        var arena = DataMgr.pvpPlayData;
        (presets[0], presets[1]) = (new(arena.BattleChar0), new(arena.BattleChar1));
    }

    /// <summary>The arena goes on with the party that was chosen there.</summary>
    void ForgetPresets()
    {
        ReadPresets();
        iSelectedPreset = ChosenPreset;
        PvpMgr.SSetParty(presets[iSelectedPreset].chars);
        PvpMgr.SSetMyMatchInfo();
    }

    /// <param name="bupdate">The other preset is on view, and keeps what was changed there until the screen closes.</param>
    void SelectPreset(int ipreset, bool bupdate)
    {
        if (bupdate)
            Kept.chars = [.. arIPartyID];
        ArenaView.Preset = iSelectedPreset = ipreset;
        if (bupdate)
            Run(SetPartyInfo(Kept.chars));
    }

    void BtnPartySavePressed() => Ask("msg_partysave", PvpMgr.SSavePreset);

    /// <param name="keep">Sends the preset that is on view.</param>
    void Ask(string question, Action<int> keep) => Screen.OpenPopup2Button(LocalizationText.GetText(question), onYes: () =>
    {
        if (iMode != MODE_PVP)
            return; // the season has ended under the question, and the screen with it
        Kept.chars = [.. arIPartyID];
        PvpMgr.SSetParty(arIPartyID);
        keep(iSelectedPreset);
        SetPartyBattlePow();
    });

    /// <summary>The match tells of the party that was chosen; here counts the one on view.</summary>
    void SetPartyBattlePow()
    {
        if (iMode != MODE_PVP)
            return;
        PvpMgr.SSetMyMatchInfo();
        PvpMgr.SSetParty(arIPartyID);
        (ArenaView.Power, ArenaView.Fighting) = (PvpMgr.SCalcFriendlyBattlePow(), ChosenPreset);
    }
}
