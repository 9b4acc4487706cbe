namespace Game;

/// <summary>The saved parties: one for the boss challenge, and two presets for the arena, of which one fights.</summary>
public partial class PartyMgr
{
    readonly PartyChar[] presets = [new(), new()];
    PartyChar? partyBoss;

    /// <summary>The preset that is shown.</summary>
    int iSelectedPreset;

    /// <summary>The preset that fights in the arena. Any number but 0 stands for the second one.</summary>
    static int FightingPreset => DataMgr.pvpPlayData.PartyIndex != 0 ? 1 : 0;

    /// <summary>
    /// The party of the open mode; in the arena the shown preset. It lacks the latest changes, which are on the board, but may have earlier ones that aren't
    /// saved yet.
    /// </summary>
    PartyChar KeptParty => iMode == MODE_PVP ? presets[iSelectedPreset] : (partyBoss ??= new());

    void OpenPresets()
    {
        ReadPresets();
        SelectPreset(FightingPreset, bupdate: false);
    }

    void ReadPresets()
    {
        var arena = DataMgr.pvpPlayData;
        (presets[0], presets[1]) = (new(arena.BattleChar0), new(arena.BattleChar1));
    }

    /// <summary>Drops what wasn't saved, and gives the arena the preset that fights there.</summary>
    void ReloadPresets()
    {
        ReadPresets();
        iSelectedPreset = FightingPreset;
        PvpMgr.SSetMyMatchInfo();
    }

    /// <param name="bupdate">Whether the player has changed to another preset. His changes to the previous one are kept until the screen closes.</param>
    void SelectPreset(int ipreset, bool bupdate)
    {
        if (bupdate)
            presets[iSelectedPreset].chars = [.. arIPartyID];
        iSelectedPreset = ipreset;
        ArenaView.ShownPreset = ipreset;
        if (bupdate)
            Run(SetPartyInfo(presets[ipreset].chars));
    }

    void BtnPartySavePressed() => AskAndSave("msg_partysave", PvpMgr.SSavePreset);

    /// <summary>Asks the player, and then keeps the shown preset as it is now.</summary>
    /// <param name="send">Called with the index of the preset, which it sends to the server.</param>
    void AskAndSave(string question, Action<int> send) => Screen.OpenPopup2Button(LocalizationText.GetText(question), onYes: () =>
    {
        if (iMode != MODE_PVP)
            return; // the season has ended while the question was open, which has closed the screen
        KeptParty.chars = [.. arIPartyID];
        PvpMgr.SSetParty(arIPartyID); // the request takes it from there
        send(iSelectedPreset);
        SetPartyBattlePow();
    });

    void SetPartyBattlePow()
    {
        if (iMode != MODE_PVP)
            return;
        // The arena calculates with one party at a time. SSetMyMatchInfo gives it the preset that fights, for its own screen, so the shown party has to follow.
        PvpMgr.SSetMyMatchInfo();
        PvpMgr.SSetParty(arIPartyID);
        ArenaView.Power = PvpMgr.SCalcFriendlyBattlePow();
        ArenaView.FightingPreset = FightingPreset;
    }
}
