using Engine;

namespace Game;

/// <summary>A provider of accounts: a button that links the account to it, or a plate once that is done.</summary>
sealed class AccountRow : Node
{
    readonly Button link;
    readonly Panel done;

    public AccountRow(string key, Action action)
    {
        (Width, Height) = (480, 88);
        link = Add(new Button { Fill = 0, Key = key, OnClick = action });
        done = Add(new Panel
        {
            Fill = 0,
            Surface = Surface.Chosen,
            Children = [new Label { Key = key, Style = TextStyle.Heading }, new Sprite { Right = 24, Width = 40, Height = 40, Art = (canvas, box) => canvas.Tick(box.MidX, box.MidY, 34) }],
        });
    }

    public void Show(bool isLinked, bool canLink)
    {
        (link.Active, done.Active) = (!isLinked, isLinked);
        link.IsEnabled = canLink;
    }
}
