using Engine;
using Game;

namespace Play.Tests.Story;

/// <summary>The stories of the special dungeon: one when it is entered first, and one after the last room of each floor.</summary>
class ArchiveStoryTests : Telling
{
    static jPlaySpDgData Run => DataMgr.spDgPlayData!;

    static bool IsStoryPlaying() => World.Root.Tree().OfType<StoryStage>().Any(stage => stage.Player.IsPlaying);

    /// <param name="isFullScreen">Whether the fight has a scene of its own.</param>
    [Test]
    public void A_floor_ends_with_a_story_and_opens_the_next([Values] bool isFullScreen)
    {
        SpGameUIMgr.Register();
        FinishTutorials(AllTutorials);
        ChangePlayer(player =>
        {
            player.Archive.arICharIndex = PartyOfOwned(player);
            (player.Archive.CurDiff, player.Archive.CurStage, player.Archive.CurEnemyCnt) = (0, 6, 99); // before the last boss of the first floor
        });
        Screen.GoToDungeon();
        var volumeOfFight = Mixer.GetVolume(EventSounds.BattleVolume);
        Click("help_spdg");
        SkipStory();
        World.RunFrames(World.FrameRate);
        Assert.That(Mixer.GetVolume(EventSounds.BattleVolume), Is.LessThan(volumeOfFight), "the campaign isn't heard there, also after the story");
        Click("archiveroom6");
        Click(isFullScreen ? "spdg_dive" : "all_enter");
        Until(() => isFullScreen
            ? SpBattleMgr.curMgr is { bStageChange: false }
            : GameMgr.curMgr is { Mode: BattleMode.SpDungeon, bStageChange: false });
        World.Root.Find<BattleMgr>()!.AllDamZero(true); // no unit dies, so that the test decides the end
        World.RunFrames(5 * World.FrameRate); // the server refuses results that come too fast
        if (isFullScreen)
            SpBattleMgr.curMgr!.FriendlyWin();
        else
            GameMgr.curMgr!.FriendlyWin();
        Until(() => Run.BestDiff == 1 && !CoverMgr.IsCoverOn());
        Assert.That(IsStoryPlaying());
        Until(() => !IsStoryPlaying()); // the story ends without a touch, too
        Until(() => ShowsText("all_tapclose"));
        PressBack();
        UntilArchiveIsShown();
        Assert.That((Run.CurDiff, Run.CurStage, Run.PandoraBox), Is.EqualTo((-1, -1, 3)), "the run is over and has brought three sealed chests");
        Assert.That(Texts, Does.Contain(LocalizationText.GetText("all_normal")), "the list shows the floor that has just opened");
        Assert.That(GameMgr.curMgr!.Mode, Is.EqualTo(BattleMode.Stage));
    }
}
