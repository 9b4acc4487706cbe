using Engine;

namespace Game;

/// <summary>The road from lantern to lantern: where the next evening may begin.</summary>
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

    /// <param name="inum">Counted from 1. Another land begins at its first stage.</param>
    void BtnWorldmapPressed(int inum)
    {
        if (inum != Player.CurWorldmap)
        {
            Offer(inum, fromOne: true, isClosable: true);
            return;
        }
        GameUIMgr.curMgr?.ClosePanelWorldMap();
        GameUIMgr.curMgr?.BtnBotMenuPressed(GameUIMgr.Menu_Char);
    }

    /// <summary>Seconds without a touch: levels are bought one after the other, and the next press would turn the evening back.</summary>
    const float Calm = 0.3f;

    float calm;

    /// <summary>The offer that waits for the screen, once. Until then nothing goes on.</summary>
    void CheckWorldmapPlay()
    {
        calm = Input.Touch == null ? calm + Clock.RealStep : 0;
        if (!bWorldmap || calm < Calm || bRein || AdvConnectMgr.SIsPlaying || CoverMgr.IsCoverOn() || !GameUIMgr.SIsAvailAutoRein())
            return;
        bWorldmap = false;
        if (Player.CurWorldmap == Player.MaxWorldmap)
        {
            GameMgr.curMgr?.CheckScenario(Player.Stage + 1); // the land's last story has waited too
            NextWorldmapPlay();
        }
        else
            CurWorldmapPlay();
    }
}
