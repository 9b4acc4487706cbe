using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Lets stories play over a screen: what they ask of the game besides texts and sounds, the question whether to skip them, and the way back.
/// A screen adds the commands that only it can carry out.
/// </summary>
public abstract class StoryBridge : Node, IStoryBridge
{
    /// <summary>Seconds in which the sounds of a skipped story end.</summary>
    const float SoundFade = 0.2f;

    /// <summary>Lessons that can be left; the others end only with the game.</summary>
    static readonly int[] Optional = [-1, 0, 3];

    readonly StoryPlayer player;
    readonly NarrationView synopsis;
    readonly Node stage;
    readonly Button goBtnSkip;
    readonly QzPp2Button goPpSkip = new();

    /// <summary>What plays when this story is skipped.</summary>
    string? strPresetScenario;

    /// <summary>A skip is under way.</summary>
    bool bSkip;

    protected StoryBridge()
    {
        (Left, Right, Top, Bottom) = (0, 0, 0, 0);
        StoryWindow window = new() { Name = "BaseWindow" };
        player = Attach(new StoryPlayer { Bridge = this, Windows = [window], FindSound = DataMgr.GetSound, TurnsPages = true });
        synopsis = new() { OnClick = player.TurnPage };
        goBtnSkip = new() { Right = 16, Top = 24, Width = 150, Height = 62, Hue = Hue.Night, Key = "all_skipdo", OnClick = BackBtnPressed };
        Children = [stage = new Node { Fill = 0, Active = false, Children = [new Cover { Color = Tone.Abyss.Fade(0.35f) }, synopsis, window, goBtnSkip] }, goPpSkip];
        Commands = new()
        {
            ["PresetSkip"] = command =>
            {
                strPresetScenario = command.Cell(2);
                goBtnSkip.Active = Optional.Contains(command.CellInt(3, -1));
            },
            ["StopScenarioSkip"] = _ => player.IsSkipping = false,
            ["ReturnToGame"] = _ => player.End(),
            ["ResetBattleScene"] = _ => Battle.AllDamZero(false),
            ["BattleDamZeroOn"] = _ => Battle.AllDamZero(true),
            ["BattleDamZeroOff"] = _ => Battle.AllDamZero(false),
            ["BgmSoundOn"] = _ => Sounds.Music(true),
            ["BgmSoundOff"] = _ => Sounds.Music(false),
            ["BattleSoundOn"] = _ => Sounds.Battle(true),
            ["BattleSoundOff"] = _ => Sounds.Battle(false),
            ["PlayBGM"] = command => BGMMgr.Instance.PlayScenarioBGM(command.Cell(2), command.CellFloat(6)),
            ["StopBGM"] = command => BGMMgr.Instance.StopScenarioBGM(command.CellFloat(6)),
            ["EndBGM"] = command => BGMMgr.Instance.EndScenarioBGM(command.CellFloat(6)),
            ["ShowVerticalWin"] = ShowSynopsis,
            ["ShowVerticalWinVoice"] = ShowSynopsis,
            ["HideVerticalWin"] = _ => Run(ThenGoOn(synopsis.Hide())),
        };
    }

    /// <summary>What stories ask of the game, by the names in their scripts.</summary>
    protected Dictionary<string, Action<StoryLine>> Commands { get; }

    protected abstract SoundSwitches Sounds { get; }
    protected abstract BattleMgr Battle { get; }

    /// <summary>The screen below can go on.</summary>
    protected abstract void Ended();

    public bool IsPlaying => player.IsPlaying;

    protected override void OnCreated() => player.Address = Global.PRE_URL_ASSET + Global.SRL_ScenarioAsset;

    /// <returns>False when another one plays and stays.</returns>
    public bool PlayScenario(string scenarioname, bool bforce)
    {
        if (IsPlaying && !bforce)
            return false;
        Log.Message("PLAY SCENARIO: " + scenarioname);
        Sounds.Battle(false);
        (stage.Active, goBtnSkip.Active, player.IsSkipping) = (true, true, false);
        player.Set("player_name", DataMgr.playData.PlayerName);
        player.Jump(scenarioname);
        return true;
    }

    void IStoryBridge.OnDoCommand(StoryLine command)
    {
        if (Commands.TryGetValue(command.Name, out var act))
            act(command);
        else
            Log.Message("Unknown Message:" + command.Name);
    }

    /// <summary>Scripts say themselves where they stand still.</summary>
    void IStoryBridge.OnWait(StoryLine command) => command.Waits = false;

    void IStoryBridge.OnEndScenario()
    {
        Log.Message("OnEndScenario");
        stage.Active = synopsis.Active = goPpSkip.Active = false;
        Sounds.Battle(true);
        Sounds.Music(true);
        BGMMgr.Instance.EndScenarioBGM(0);
        Ended();
    }

    void ShowSynopsis(StoryLine command)
    {
        synopsis.IsUpright = Global.arStrLangName[Global.iLanguage] == "JA";
        Run(synopsis.Show(command.Text, command.Cell(2), command.CellInt(3, 1)));
    }

    IEnumerator ThenGoOn(IEnumerator steps)
    {
        yield return steps;
        player.GoOn();
    }

    /// <summary>Asks whether to skip the story, or takes the question back.</summary>
    public void BackBtnPressed()
    {
        if (bSkip)
            return;
        if (goPpSkip.IsOpen())
            goPpSkip.BtnNoPressed();
        else
            goPpSkip.Open(LocalizationText.GetText("msg_skip"), -1, LocalizationText.GetText("all_skipdo"), LocalizationText.GetText("all_cancel"), () => Run(Skip()), null);
    }

    IEnumerator Skip()
    {
        if (bSkip)
            yield break;
        bSkip = true;
        Battle.AllDamZero(false);
        Battle.MoveCamForce(0);
        player.StopSounds(SoundFade);
        if (synopsis.Active)
            yield return synopsis.Hide();
        var next = strPresetScenario;
        strPresetScenario = null;
        bSkip = false;
        if (next == null)
            player.End();
        else
            PlayScenario(next, true);
    }
}
