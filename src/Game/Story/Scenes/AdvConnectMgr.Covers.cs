namespace Game;

/// <summary>Parts of the screen that a scene covers or frames while the player may use the rest.</summary>
public partial class AdvConnectMgr
{
    const int COV_MENU = 1, COV_GACHA = 2, COV_WORLD = 3;

    void SetInGameCover(int kind)
    {
        (stage.goCover.Active, stage.goSubCover.Active) = (false, true);
        var part = kind switch { COV_MENU => Marks.MenuBar, COV_GACHA => Marks.Summons, COV_WORLD => Marks.Map, _ => "" };
        stage.goSubCover.LieOver(Marks.Find(Screen, part) ?? Screen);
    }

    /// <summary>The scene has the whole screen again.</summary>
    void ResetInGameCover()
    {
        iSubInput = None;
        stage.goSubCover.Active = false;
        ShowStory(true);
    }

    /// <summary>From the middle of the screen, y upwards.</summary>
    void SetInGameRect(float left, float top, float right, float bottom)
    {
        var frame = stage.sprSubRect;
        (frame.Width, frame.Height, frame.Position, frame.Active) = (right - left, top - bottom, new((left + right) / 2, (top + bottom) / 2, 0), true);
    }

    void ResetInGameRect() => stage.sprSubRect.Active = false;
}
