using Engine;
using Game;
using Play.Tests.Modes;

namespace Play.Tests.Ui;

/// <summary>Sounds of moments that have no button or picture of their own.</summary>
class EventSoundTests : Fighting
{
    /// <summary>Names of the sounds since the last call, without those of hits.</summary>
    static string NewSounds
    {
        get
        {
            var names = string.Join(' ', EventSounds.LastPlayed.Keys.Except(["critical", "weaken", "death"]).Order());
            EventSounds.LastPlayed.Clear();
            return names;
        }
    }

    [Test]
    public void A_dungeon_has_sounds_for_its_entry_and_result([Values] bool isWon)
    {
        _ = NewSounds;
        Click("all_enter");
        Click("all_enter", Screen.MenuPanels[GameUIMgr.Menu_Dg]);
        Until(() => !GameMgr.curMgr!.bStageChange);
        Assert.That(NewSounds, Is.EqualTo("door"));
        if (isWon)
            GameMgr.curMgr!.FriendlyWin();
        else
            GameMgr.curMgr!.EnemyWin();
        Until(() => Screen.goPopupDgResult.Active);
        Assert.That(NewSounds, Is.EqualTo(isWon ? "victory" : "defeat"));
    }

    /// <summary>The campaign also runs behind the home screen, for hours, so most of its sounds would annoy.</summary>
    [Test]
    public void Defeats_of_the_campaign_are_heard_only_where_seen_and_not_every_time()
    {
        _ = NewSounds;
        Lose();
        var playedAt = EventSounds.LastPlayed["defeat"];
        Lose();
        Assert.That(EventSounds.LastPlayed["defeat"], Is.EqualTo(playedAt), "the sound isn't repeated so soon");
        _ = NewSounds;
        Screen.GoToIndex();
        World.RunFrames(5);
        Lose();
        Assert.That(NewSounds, Is.Empty);

        static void Lose()
        {
            Until(() => !GameMgr.curMgr!.bStageChange);
            GameMgr.curMgr!.EnemyWin();
        }
    }

    [Test]
    public void A_press_that_is_refused_and_the_back_key_are_heard()
    {
        Screen.GoToIndex();
        _ = NewSounds;
        Click("all_pvp");
        Assert.That(NewSounds, Is.EqualTo("error"), "the arena is still closed");
        PressBack();
        Assert.That(NewSounds, Is.EqualTo("back"));
    }

    [Test]
    public void Only_battle_sounds_are_muted_on_the_home_screen()
    {
        const int Silence = -80; // decibels
        Screen.GoToIndex();
        var silent = from manager in Screen.Managers.Children
                     where manager is not (BattleMgr or GameMgr)
                     from speaker in manager.Components.OfType<SoundPlayer>()
                     where Mixer.Get(speaker.Volume) <= Silence
                     select manager.GetType().Name;
        Assert.That(silent, Is.Empty);
    }
}
