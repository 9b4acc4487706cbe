using Engine;

namespace Game;

/// <summary>Asks which packs to download. Each choice includes those above it.</summary>
public sealed class PackWindow : Window
{
    /// <summary>Text keys of the choices. With "_con" at the end they say what a choice lacks.</summary>
    static readonly string[] NameKeys = ["down_necessary", "down_novoice", "down_all"];

    readonly Tab[] choices;
    readonly Label[] sizes = [.. NameKeys.Select(_ => new Label { Right = 24, Top = 0, Bottom = 0, Style = TextStyle.Strong, Color = Palette.Cyan })];
    readonly Label totalSize;
    readonly Button declineButton;

    public PackWindow()
    {
        Active = false;
        Width = 640;
        Key = "down_title";
        choices = [.. NameKeys.Select((name, i) => new Tab
        {
            Left = 0,
            Right = 0,
            Height = 96,
            OnClick = () => ChosenCount = i + 1,
            Children =
            [
                new Label { Left = 24, Width = 400, Top = 9, Height = 34, Style = TextStyle.Heading, Key = name },
                new Label { Left = 24, Width = 400, Top = 43, Height = 46, Lines = 2, Style = TextStyle.Small, Color = Palette.Soft, Key = name + "_con" },
                sizes[i],
            ],
        })];
        foreach (var part in new Node[]
        {
            new Label { Left = 40, Right = 40, Top = 98, Height = 34, Align = Align.Centre, Style = TextStyle.Body, Key = "down_msg1" },
            totalSize = new Label { Left = 40, Right = 40, Top = 138, Height = 34, Align = Align.Centre, Style = TextStyle.Heading },
            new Label { Left = 40, Right = 40, Top = 178, Height = 30, Align = Align.Centre, Style = TextStyle.Small, Color = Palette.Soft, Key = "down_msg3" },
            declineButton = new Button { Left = 40, Bottom = 36, Width = 240, Height = 76, Hue = Hue.Slate, OnClick = () => OnDecline?.Invoke() },
            new Button { Right = 40, Bottom = 36, Width = 300, Height = 76, Hue = Hue.Gold, Key = "down_ok", OnClick = () => OnAccept?.Invoke() },
        })
            Add(part);
        Add(new Column { Left = 40, Right = 40, Top = 222, Gap = 12, Children = choices });
    }

    public Action? OnAccept { get; init; }
    public Action? OnDecline { get; init; }

    public int ChosenCount
    {
        get;
        private set
        {
            field = value;
            for (var i = 0; i < choices.Length; i++)
                choices[i].IsChosen = i + 1 == value;
        }
    }

    /// <param name="offersFirstAlone">False when the first pack is installed already: its row then only shows that.</param>
    /// <param name="chosenCount">The initial choice.</param>
    public void Open(long[] missingBytes, bool offersFirstAlone, int chosenCount)
    {
        totalSize.Text = LocalizationText.GetText("down_msg2", StringMgr.TranslateSize(StringMgr.FileSize(missingBytes.Sum())));
        for (var i = 0; i < missingBytes.Length; i++)
        {
            sizes[i].Text = StringMgr.TranslateSize(StringMgr.FileSizeF1(missingBytes[..(i + 1)].Sum()));
            var isLast = i + 1 == missingBytes.Length;
            choices[i].Active = isLast || missingBytes[i + 1] > 0; // hides a choice that would download the same as the next one
        }
        Height = 360 + 108 * choices.Count(choice => choice.Active);
        choices[0].IsEnabled = offersFirstAlone;
        declineButton.Key = offersFirstAlone ? "all_quit" : "all_cancel"; // the game can go on without the packs if the first one is installed
        if (!offersFirstAlone || missingBytes[0] == 0)
            sizes[0].Key = "all_compg"; // "Done" in place of the size
        ChosenCount = chosenCount;
        Active = true;
    }
}
