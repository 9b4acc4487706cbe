/*
 * Checks the cover that blocks the screen during waits and scene changes. CoverMgr counts holds in
 * static state that outlives a scene, while CoverSceneMgr puts its own cover over a change of
 * scene. Each test starts in scene "one" with the count at zero and drives everything by running
 * frames, since scenes load during frames and not at the call.
 */
using Engine;

namespace Game.Tests.Core;

public class CoverTests
{
    [SetUp]
    public void Begin()
    {
        World.Reset();
        Log.Sink = (_, _) => { };
        CoverMgr.CoverReset();
        // The root of each scene is a cover named after it, so looking up the cover also tells
        // which scene is shown.
        foreach (var name in new[] { "one", "two", "DownloadScene" })
            Scenes.Register(name, () => new CoverMgr { Name = name });
        Scenes.Load("one");
        World.RunFrames(1);
    }

    [TearDown]
    public void Restore()
    {
        CoverMgr.CoverReset();
        GameUIMgr.bMoveScene = false;
    }

    /// <summary>
    /// Looked up anew at each use, because a scene change replaces the node.
    /// </summary>
    static CoverMgr Cover => Scenes.Find<CoverMgr>()!;

    [Test]
    public void Each_cover_hold_is_released_once_also_in_the_next_scene()
    {
        CoverMgr.CoverHold();
        CoverMgr.CoverHold();
        // Two holds less one release leave one, which the cover of the next scene must honour.
        CoverMgr.CoverRelease();
        Scenes.Load("two");
        World.RunFrames(1);
        Assert.That((Cover.Name, Cover.Active), Is.EqualTo(("two", true)), "one hold is left");
        CoverMgr.CoverRelease();
        // The count stops at zero. If it fell to -1, the next hold would only bring it back to 0
        // and show no cover.
        CoverMgr.CoverRelease();
        Assert.That(Cover.Active, Is.False);
        CoverMgr.CoverHold();
        Assert.That(Cover.Active, "one release too many does no harm");
    }

    [Test]
    public void A_long_wait_for_the_server_shows_a_message()
    {
        CoverMgr.CoverHold();
        // Three seconds pass under a cover without a message, because time counts only while a
        // request waits. After that, half a second is too short and one and a half seconds are
        // enough.
        World.RunFrames(30, seconds: 0.1);
        Assert.That(HasMessage, Is.False, "no message while no request waits");
        World.Root.Run(new Request<JsonTimeData>(Global.URL_Time) { Tries = 2, FailureTexts = FailureTexts.None }.Send());
        World.RunFrames(5, seconds: 0.1);
        Assert.That(HasMessage, Is.False, "no message yet, since most replies come sooner");
        World.RunFrames(10, seconds: 0.1);
        Assert.That(HasMessage);
        CoverMgr.CoverRelease();
        CoverMgr.CoverHold();
        World.RunFrames(1);
        Assert.That(HasMessage, Is.False, "the time counts anew for each wait");
    }

    static bool HasMessage => Cover.Tree().OfType<Label>().Any(label => label.IsLive);

    [TestCase(false, TestName = "The new scene removes the cover when it is ready")]
    [TestCase(true, TestName = "CoverOffManual during the change removes the cover after it")]
    public void LoadScene_changes_the_scene_behind_a_cover(bool isTurnedOffMeanwhile)
    {
        var cover = CoverSceneMgr.Instance;
        cover.LoadScene("two");
        cover.LoadScene("one");
        // CoverOff has no effect until the change is over, whereas CoverOffManual is remembered
        // and carried out at its end.
        cover.CoverOff();
        if (isTurnedOffMeanwhile)
            cover.CoverOffManual();
        Assert.That(cover.IsCoverOn(), "the cover stays while the scene changes");
        World.RunFrames(10);
        Assert.That(Scenes.Current, Is.EqualTo("two"), "the first change wins");
        Assert.That(cover.IsCoverOn(), Is.EqualTo(!isTurnedOffMeanwhile));
        cover.CoverOff();
        Assert.That(cover.IsCoverOn(), Is.False);
    }

    [Test]
    public void A_logout_during_a_scene_change_removes_the_cover()
    {
        var cover = CoverSceneMgr.Instance;
        cover.LoadScene("two");
        // One frame gets the change underway, so that the direct load below interrupts it.
        World.RunFrames(1);
        Scenes.Load("one"); // as a logout does
        World.RunFrames(10);
        Assert.That((Scenes.Current, cover.IsCoverOn()), Is.EqualTo(("one", false)));
        cover.LoadScene("two");
        World.RunFrames(10);
        // An interrupted change must not leave the manager busy, or it would ignore this request
        // like a second one.
        Assert.That(Scenes.Current, Is.EqualTo("two"), "and others can follow");
    }

    [Test]
    public void The_download_scene_opens_behind_a_cover()
    {
        GameUIMgr screen = new();
        Scenes.Root!.Add(screen);
        screen.GoToDownloadScene();
        // Cover and flag are set within the call, before any frame runs, so the player can't press
        // anything in between.
        Assert.That((CoverMgr.IsCoverOn(), GameUIMgr.bMoveScene), Is.EqualTo((true, true)));
        World.RunFrames(10);
        Assert.That((Scenes.Current, Cover.Active), Is.EqualTo(("DownloadScene", true)));
    }
}
