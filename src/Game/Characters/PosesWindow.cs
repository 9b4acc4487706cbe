using Engine;

namespace Game;

/// <summary>The window that plays all movements of a hero.</summary>
public sealed class PosesWindow : Window
{
    /// <summary>As large as possible: the tallest hat ends just below the title.</summary>
    readonly CharInfoSkeleton hero = new(size: 3.7f) { Left = 24, Right = 24, Top = Head + 50, Height = 470 };
    readonly Button[] poses;

    public PosesWindow(Action close)
    {
        (Width, Height) = (640, 830);
        Key = "all_sd";
        OnClose = close;
        poses = [.. CharInfoSkeleton.Keys.Select((key, pose) => new Button { Width = 184, Height = 76, Key = key, OnClick = () => hero.ChangeCharState(pose) })];
        hero.OnChange = ShowButtons;
        Children = [hero, new Grid { Bottom = 28, Columns = 3, Gap = 14, Children = poses }];
    }

    public void Show(sCharData character) => hero.SetChar(character);

    void ShowButtons(int current)
    {
        for (var pose = 0; pose < poses.Length; pose++)
            poses[pose].IsEnabled = pose != current && hero.CharHasState(pose);
    }
}
