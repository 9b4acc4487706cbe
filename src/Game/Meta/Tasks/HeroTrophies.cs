/*
 * Shows one character's trophies: a card with portrait, trophy count and the button that claims
 * all, above the list. The constructor lays out the parts once, and Show fills them, again after
 * each claim or refresh. Going back to the top of the list is a separate call, which CharAchMgr
 * makes only when it opens a character.
 */
using Engine;

namespace Game;

public sealed class HeroTrophies : Window
{
    /// <summary>
    /// Sets the card's height and also where the list begins, 10 below the card.
    /// </summary>
    const float HeaderHeight = 150;

    readonly Portrait portrait = new() { Left = 20, Top = 14, Width = 104, Height = 122 };
    readonly Label caption = new() { Left = 146, Top = 30, MaxWidth = 250, Color = Palette.Soft },
        count = new() { Style = TextStyle.Title, Color = Palette.Gold };
    readonly Button takeAllButton;
    readonly TaskList list = new() { Fill = 10 };

    public HeroTrophies(Action close, Action takeAll)
    {
        (Width, Height, OnClose) = (672, 1160, close);
        Children =
        [
            new Panel
            {
                Left = 16, Right = 16, Top = Head, Height = HeaderHeight, Surface = Surface.Card,
                Children =
                [
                    portrait, caption, new Row { Left = 146, Top = 68, Gap = 10, Children = [new Sprite { Width = 48, Height = 48, Picture = "menu_achieve" }, count] },
                    takeAllButton = new() { Right = 18, Width = 220, Height = 78, Hue = Hue.Gold, Key = "all_getall", OnClick = takeAll },
                ],
            },
            new Panel { Left = 16, Right = 16, Top = Head + HeaderHeight + 10, Bottom = 20, Surface = Surface.Well, Children = [list] },
        ];
    }

    public void Show(sCharData character, IReadOnlyList<TaskView> tasks)
    {
        var name = LocalizationText.GetText(character.Name);
        Text = LocalizationText.GetText("charach_title", name);
        caption.Text = LocalizationText.GetText("charach_trophychar", name);
        count.Text = Numbers.Text($"{character.TrophyCnt:#,0}");
        portrait.Show(character.Path, character.CurStar);
        // Level 0 means that the player doesn't own the character.
        portrait.IsGrey = character.Level < 1;
        // While a page is only for viewing, CharAchMgr passes claimable trophies as locked, which
        // also disables this button.
        takeAllButton.IsEnabled = tasks.Any(task => task.IsClaimable);
        list.Show(tasks);
    }

    public void ToStart() => list.ToStart();
}
