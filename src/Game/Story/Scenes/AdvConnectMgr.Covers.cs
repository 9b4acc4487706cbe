namespace Game;

/// <summary>Covers or frames a part of the screen, while the player may use the rest.</summary>
public partial class AdvConnectMgr
{
    /// <summary>The parts that can be covered, by the numbers in the scripts.</summary>
    const int COV_MENU = 1, COV_GACHA = 2, COV_WORLD = 3;

    void SetInGameCover(int kind)
    {
        stage.goCover.Active = false;
        stage.goSubCover.Active = true;
        var mark = kind switch
        {
            COV_MENU => LessonButtons.MenuBar,
            COV_GACHA => LessonButtons.Summons,
            COV_WORLD => LessonButtons.Map,
            _ => "",
        };
        stage.goSubCover.LieOver(LessonButtons.Find(Screen, mark) ?? Screen); // without a mark the whole screen is covered
    }

    /// <summary>Gives the whole screen back to the scene, which doesn't wait for a step any more.</summary>
    void ResetInGameCover()
    {
        iSubInput = None;
        stage.goSubCover.Active = false;
        ShowStory(on: true);
    }

    /// <summary>Draws a frame around a part of the screen. The coordinates begin at its centre, and y grows upwards.</summary>
    void SetInGameRect(float left, float top, float right, float bottom)
    {
        var frame = stage.sprSubRect;
        (frame.Width, frame.Height) = (right - left, top - bottom);
        frame.Position = new((left + right) / 2, (top + bottom) / 2, 0);
        frame.Active = true;
    }

    void ResetInGameRect() => stage.sprSubRect.Active = false;
}
