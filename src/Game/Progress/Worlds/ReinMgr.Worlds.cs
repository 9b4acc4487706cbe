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

    /// <summary>The offer that waited for the screen, once. Until then nothing goes on.</summary>
    void CheckWorldmapPlay()
    {
        if (!bWorldmap || bRein || AdvConnectMgr.SIsPlaying || !GameUIMgr.SIsAvailAutoRein())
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
