using Engine;
using Game;

namespace Play.Tests.Story;

/// <summary>The stories of the special dungeon: one when it is entered first, and one after the last room of each floor.</summary>
class ArchiveStoryTests : Telling
{
    static jPlaySpDgData Run => DataMgr.spDgPlayData!;

    static bool IsTold() => World.Root.Tree().OfType<StoryStage>().Any(stage => stage.Player.IsPlaying);

    static void Skip()
    {
        Click("all_skipdo");
        Click("all_skipdo");
        World.RunFrames(World.FrameRate);
    }

    [Test]
    public void A_floor_ends_with_a_story_and_opens_the_next([Values("all_enter", "spdg_dive")] string way)
    {
        SpGameUIMgr.Register();
        FinishTutorials(7);
        Give(player => (player.Archive.arICharIndex, player.Archive.CurDiff, player.Archive.CurStage, player.Archive.CurEnemyCnt)
            = (new PartyChar([.. player.Characters.Where(hero => hero.Level > 0).Select(hero => hero.ID)]).chars, 0, 6, 99));
        Screen.GoToDungeon();
        var fight = Mixer.Get("efmvolume");
        Click("help_spdg");
        Skip();
        Assert.That(Mixer.Get("efmvolume"), Is.LessThan(fight), "the campaign isn't heard there, also after the story");
        Click("archiveroom6");
        Click(way);
        var isApart = way == "spdg_dive";
        Until(() => isApart ? SpBattleMgr.curMgr is { bStageChange: false } : GameMgr.curMgr is { Mode: BattleMode.SpDungeon, bStageChange: false });
        World.Root.Find<BattleMgr>()!.AllDamZero(true);
        World.RunFrames(5 * World.FrameRate); // the server refuses results that come too fast
        if (isApart)
            SpBattleMgr.curMgr!.FriendlyWin();
        else
            GameMgr.curMgr!.FriendlyWin();
        Until(() => Run.BestDiff == 1 && !CoverMgr.IsCoverOn());
        Assert.That(IsTold());
        Until(() => !IsTold()); // the story ends without a touch, too
        Until(() => Texts.Contains(LocalizationText.GetText("all_tapclose")));
        PressBack();
        Until(() => GameUIMgr.curMgr is { } screen && screen.IsOpenSpDg() && !CoverSceneMgr.Instance.IsCoverOn() && !CoverMgr.IsCoverOn());
        Assert.That((Run.CurDiff, Run.CurStage, Run.PandoraBox), Is.EqualTo((-1, -1, 3)));
        Assert.That(Texts, Does.Contain(LocalizationText.GetText("all_normal")), "the list shows the floor that has just opened");
        Assert.That(GameMgr.curMgr!.Mode, Is.EqualTo(BattleMode.Stage));
    }
}
