using Engine;

namespace Game;

/// <summary>The world map, where the player chooses where the next run begins.</summary>
public partial class ReinMgr
{
    public static void SOpenWorldmap() => curMgr?.OpenWorldmap();

    void OpenWorldmap()
    {
        if (GameUIMgr.curMgr is not { } screen)
            return;
        screen.OpenPanelWorldMap();
        map ??= screen.goPanelWorldmap.Add(new WorldmapPanel(BtnWorldmapPressed, screen.ClosePanelWorldMap));
        map.Show();
    }

    WorldmapPanel? map;

    /// <param name="inum">Number of the world map, from 1. A run in another one than the present begins at stage 1.</param>
    void BtnWorldmapPressed(int inum)
    {
        if (inum != Player.CurWorldmap && !MustGoOn)
        {
            OfferRebirth(inum, fromStage1: true, isClosable: true);
            return;
        }
        // The game only returns to the battle, with the menu of the heroes below it. After a won world map the way on is offered there.
        GameUIMgr.curMgr?.ClosePanelWorldMap();
        GameUIMgr.curMgr?.BtnBotMenuPressed(GameUIMgr.Menu_Char);
    }

    /// <summary>Seconds without a touch before the offer opens by itself. Players press quickly when they buy levels, and could accept it by mistake.</summary>
    const float IdleBeforeOffer = 0.3f;

    float idleTime;

    /// <summary>Opens the offer of a rebirth after the last stage (<see cref="bWorldmap"/>), once the screen is free.</summary>
    void CheckWorldmapPlay()
    {
        idleTime = Input.Touch == null ? idleTime + Clock.RealStep : 0;
        if (!bWorldmap || idleTime < IdleBeforeOffer)
            return;
        if (bRein || AdvConnectMgr.SIsPlaying || CoverMgr.IsCoverOn() || !GameUIMgr.SIsAvailAutoRein())
            return;
        bWorldmap = false;
        var isFurthestReached = Player.CurWorldmap == Player.MaxWorldmap;
        if (isFurthestReached)
        {
            GameMgr.curMgr?.CheckScenario(Player.Stage + 1); // the story after the last stage has waited too
            NextWorldmapPlay(); // offers a rebirth, into the next world map if there is one
        }
        else
            CurWorldmapPlay(); // offers one in the present world map, which the player has won before
    }
}
