/*
 * Checks which event sounds were played by reading EventSounds.LastPlayed, a static record by
 * sound name that each test clears before the moment it examines. Battles are ended directly
 * through GameMgr, so that victory or defeat is certain. The last test reads no record but
 * compares the volumes of the managers' speakers on the home screen.
 */
using Engine;
using Game;
using Play.Tests.Modes;

namespace Play.Tests.Ui;

/// <summary>Sounds of moments that have no button or picture of their own.</summary>
class EventSoundTests : Fighting
{
    /// <summary>Returns the names of the sounds since the last call, without those of hits.</summary>
    static string TakeSounds()
    {
        // A sound played several times appears once, and sorting makes the text independent of the
        // order of playing.
        var names = string.Join(' ', EventSounds.LastPlayed.Keys.Except(["critical", "weaken", "death"]).Order());
        EventSounds.LastPlayed.Clear();
        return names;
    }

    static void ForgetSounds() => EventSounds.LastPlayed.Clear();

    [Test]
    public void A_dungeon_has_sounds_for_its_entry_and_result([Values] bool isWon)
    {
        ForgetSounds();
        // The dungeon, then its difficulty.
        Click("all_enter");
        Click("all_enter");
        UntilBattleIsReady();
        Assert.That(TakeSounds(), Is.EqualTo("door"));
        if (isWon)
            GameMgr.curMgr!.FriendlyWin();
        else
            GameMgr.curMgr!.EnemyWin();
        Until(() => Screen.goPopupDgResult.Active);
        Assert.That(TakeSounds(), Is.EqualTo(isWon ? "victory" : "defeat"));
    }

    /// <summary>The campaign also runs behind the home screen, for hours, so most of its sounds would annoy.</summary>
    [Test]
    public void Defeats_of_the_campaign_are_heard_only_where_seen_and_not_every_time()
    {
        ForgetSounds();
        Lose();
        // The record keeps the last time of each sound, so an unchanged value after the second
        // defeat proves that it wasn't played again.
        var playedAt = EventSounds.LastPlayed["defeat"];
        Lose();
        Assert.That(EventSounds.LastPlayed["defeat"], Is.EqualTo(playedAt), "the sound isn't repeated so soon");
        // With the record emptied, an entry found at the end can only come from what happens after
        // this.
        ForgetSounds();
        Screen.GoToIndex();
        World.RunFrames(5);
        Lose();
        Assert.That(TakeSounds(), Is.Empty);

        static void Lose()
        {
            // A defeat needs a running battle, and after an earlier one the next has to be ready
            // first.
            UntilBattleIsReady();
            GameMgr.curMgr!.EnemyWin();
        }
    }

    [Test]
    public void A_press_that_is_refused_and_the_back_key_are_heard()
    {
        Screen.GoToIndex();
        ForgetSounds();
        Click("all_pvp");
        Assert.That(TakeSounds(), Is.EqualTo("error"), "the arena is still closed");
        PressBack();
        Assert.That(TakeSounds(), Is.EqualTo("back"));
    }

    [Test]
    public void Only_battle_sounds_are_muted_on_the_home_screen()
    {
        const int Silence = -80; // decibels
        Screen.GoToIndex();
        // Collects the managers with a speaker at or below the silent level, leaving out the two
        // of the battle. A failure thus names the culprits.
        var silent = from manager in Screen.Managers.Children
                     where manager is not (BattleMgr or GameMgr)
                     from speaker in manager.Components.OfType<SoundPlayer>()
                     where Mixer.GetVolume(speaker.Volume) <= Silence
                     select manager.GetType().Name;
        Assert.That(silent, Is.Empty);
    }
}
