using System.Collections;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Plays a story over the title while the game loads.</summary>
public sealed class MainAdvConnectMgr : Node, IStoryBridge
{
    readonly StoryPlayer player;
    readonly StoryWindow window = new() { Bottom = 190 };
    readonly LanternRow lanterns = new();

    string shownText = "";

    int shownLines;

    public MainAdvConnectMgr()
    {
        Left = Right = Top = Bottom = 0;
        Add(lanterns);
        Add(window);
        player = Attach(new StoryPlayer
        {
            Bridge = this,
            Windows = [window],
            LoadFailed = AnalyticsMgr.ReportStoryFault,
            Loaded = () => B_Download = true,
        });
    }

    protected override void OnFrame()
    {
        var middle = Vector3.Zero; // of the screen: the window takes touches anywhere, unless a dialog lies over it
        player.IsCovered = Input.ObjectAt(middle) != window;
        if (!player.IsPlaying)
        {
            shownLines = 0;
            shownText = "";
        }
        else if (window.Text != shownText)
        {
            shownLines++;
            shownText = window.Text;
        }
        lanterns.Line = shownLines;
    }

    /// <summary>True when the stories are downloaded. The game waits some time for them.</summary>
    public static bool B_Download { get; private set; }

    protected override void OnCreated()
    {
        B_Download = false;
        player.Address = Global.PRE_URL_ASSET + Global.SRL_ScenarioAsset;
    }

    public bool PlayScenario(string scenarioname, bool bforce)
    {
        if (player.IsPlaying && !bforce)
            return false;
        Log.Message("PLAY SCENARIO: " + scenarioname);
        player.IsSkipping = false;
        player.Jump(scenarioname);
        return true;
    }

    public bool IsPlaying => player.IsPlaying;

    /// <summary>Waits for the end of the story. From now on its pages also turn by themselves, in case the player doesn't press.</summary>
    public IEnumerator WaitForEnd()
    {
        player.TurnsPages = true;
        while (player.IsPlaying && B_Download) // a story whose text isn't downloaded yet doesn't count
            yield return null;
    }

    // Commands are for the game screen, which doesn't exist yet.
    void IStoryBridge.OnDoCommand(StoryLine command) { }
    void IStoryBridge.OnWait(StoryLine command) => command.Waits = false;
    void IStoryBridge.OnEndScenario() => BGMMgr.Instance.EndScenarioBGM(fadetime: 0);
}
