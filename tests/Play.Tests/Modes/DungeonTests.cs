using Engine;
using Game;

namespace Play.Tests.Modes;

class DungeonTests : Playing
{
    [SetUp]
    public void OpenDungeons()
    {
        Preferences.SetInt(Global.PREFS_Tutorial5, 1);
        Screen.CheckBotMenu();
        Click("all_dungeon");
    }

    /// <summary>Only what heroes have learned counts in dungeons.</summary>
    static void Teach()
    {
        foreach (var index in DataMgr.iCharBattleList!)
            (DataMgr.charDataList![index].ReinStep, DataMgr.charDataList[index].CurStar) = (60, 6);
    }

    /// <summary>A press jumps to the end of the moment, the next one closes it.</summary>
    void CloseResult()
    {
        for (var press = 0; press < 2; press++)
        {
            Assert.That(Opened, Is.EqualTo("goPopupDgResult"));
            Input.Tap(Screen.goPopupDgResult);
            World.RunFrames(10);
        }
        Assert.That(Opened, Is.Empty);
    }

    [Test]
    public void A_clear_pays_once_and_opens_the_next_difficulty()
    {
        Teach();
        Click("all_enter");
        Click("all_enter", Screen.MenuPanels[GameUIMgr.Menu_Dg]);
        Assert.That((Asked, Player.DgJoin, Screen.IsOpenDgPlay()), Is.EqualTo(("/data/dungeon/join", 4, true)));
        Until(() => Opened.Contains("goPopupDgResult"));
        Assert.That(Asked, Does.EndWith("/data/dungeon/clear"));
        World.RunFrames(5);
        Assert.That((Player.DgWinCount, DataMgr.charDataList![DataMgr.iCharBattleList![0]].DgWin), Is.EqualTo((1, 1)));
        Assert.That((Player.GameArtfPoint.ToString(), DataMgr.GetHaveEBox()), Is.EqualTo(("40", 1)));
        var clear = DataMgr.dgClearList[DungeonMgr.curMgr!.GetEnableDg()];
        Assert.That((clear.DgDiff, ConnectDBMgr.GetDgClearData()[clear.Type].UpdatedAt > DateTime.MinValue), Is.EqualTo((0, true)));
        CloseResult();
        Assert.That(Screen.IsOpenDgDiff());
    }

    [Test]
    public void Who_is_refused_hears_it_and_stands_before_the_dungeon_again()
    {
        Click("all_enter");
        OnServer(player => player.Play.DgJoin = 0);
        Click("all_enter", Screen.MenuPanels[GameUIMgr.Menu_Dg]);
        Until(() => !GameMgr.SIsSpJoining);
        Assert.That((Asked, string.Join(' ', Said)), Is.EqualTo(("/data/dungeon/join 7", LocalizationText.GetText("msg_nojoin"))));
        Assert.That((Screen.IsOpenDgPlay(), Screen.IsOpenDgDiff(), Screen.Battle.Active, GameMgr.curMgr!.Mode), Is.EqualTo((false, true, false, BattleMode.Stage)));
    }
}
