namespace Game;

/// <summary>Difficulties (floors) and rooms. A run allows only its difficulty and its next room, until the player restarts.</summary>
public partial class SpDgMgr
{
    /// <summary>The difficulty that is shown; -1 for none yet.</summary>
    int iSpDgDiff = -1;

    /// <summary>The room that was chosen; -1 for none yet.</summary>
    int iSpDgStage = -1;

    SpDgRooms roomsScreen => field ??= Screen.goPanelSpDg.Add(new SpDgRooms(Screen.ClosePanelSpDg, Screen.OpenPopupSpDgHelp, Screen.OpenPopupSpDgReset, OpenFloors, BtnPandoraPressed)
    {
        OnRoom = BtnSpDgStagePressed,
    });

    jSpDgStageData[] Rooms => DataMgr.spDgStageWList[iSpDgDiff];

    void OpenFloors() => IfOpen(() =>
    {
        Screen.goPopupSpDgDiff.Window.Show(iSpDgDiff, Math.Max(0, Own.BestDiff));
        Screen.OpenPopupSpDgDiff();
    });

    public void BtnDiffPressed(int idiff) => IfOpen(() =>
    {
        Screen.ClosePopupSpDgDiff();
        if (Own.CurDiff < 0 || Own.CurDiff == idiff)
            SetDiff(idiff, Own.BestDiff);
        else
            GameUIMgr.SShowText("spdg_diffreset");
    });

    /// <param name="imaxdiff">The hardest difficulty that is open. It is shown if <paramref name="idiff"/> is harder, or below 0.</param>
    public void SetDiff(int idiff, int imaxdiff)
    {
        var hardest = Math.Max(0, imaxdiff);
        iSpDgDiff = idiff >= 0 && idiff <= hardest ? idiff : hardest;
        SetSpDgStage();
    }

    /// <summary>Shows the rooms of the chosen difficulty, how far the run has come, and the player's chests.</summary>
    public void SetSpDgStage()
    {
        if (!SpDgUnits.IsOpen || !Screen.IsOpenSpDg())
            return;
        var leaderId = Own.arICharIndex!.FirstOrDefault(id => id >= 0, -1);
        var leader = DataMgr.CharOf(leaderId) ?? DataMgr.Deployed[0]; // the run has no party before its first fight
        roomsScreen.Show(SpDgUnits.RoomPictures, DataMgr.spDungeon.DgName, LocalizationText.GetText("all_limitymd2", DataMgr.spDungeon.EndAt), iSpDgDiff,
            [.. Rooms.Select(stage => new RoomView(stage.StageName, stage.RewConst))], Math.Max(0, Own.CurStage), leader);
        UpdateSpPandoraNum();
        PartyBoard.Preload(Own.arICharIndex!);
    }

    /// <summary>Chooses the difficulty of the run, and shows its rooms and the chests anew, after the server has answered.</summary>
    void ShowRun()
    {
        if (!SpDgUnits.IsOpen)
            return;
        var isChoosingParty = Screen.IsOpenSpDgParty(); // after a refused entry, for which the chosen difficulty stays
        SetDiff(isChoosingParty ? iSpDgDiff : Own.CurDiff, Own.BestDiff);
        if (Screen.goPopupPdr.Active)
            ShowPandora();
    }

    public void BtnSpDgStagePressed(int istage) => IfOpen(() =>
    {
        var next = Math.Max(0, Own.CurStage);
        if (istage < next)
            GameUIMgr.SShowText("spdg_stagereset");
        if (istage != next)
            return; // later rooms are locked
        iSpDgStage = istage;
        OpenParty(Rooms[istage]);
    });
}
