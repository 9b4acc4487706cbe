using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Sums up a lesson in three steps, each of which leads to the next.</summary>
public sealed class TutorialPopup : Window
{
    public const int RelicsPage = 3;

    readonly Node[] pages;

    public TutorialPopup(Action close)
    {
        (Width, Height) = (640, 520);
        Key = "setting_help";
        OnClose = close;
        DimsAtOnce = true; // it opens when the lesson's own shade goes
        pages =
        [
            MakePage(1, ["menu_quest", "icon_gold", "menu_char"], "tuto_con1"),
            MakePage(2, ["menu_rebirth", "icon_rein", "icon_fire"], "tuto_con2", "tuto_con2_2"),
            MakePage(RelicsPage, ["menu_dungeon", "icon_artf", "menu_relic"], "tuto_con3"),
        ];
        foreach (var page in pages)
            Add(page);
        Add(new Button { Bottom = 30, Width = 260, Height = 78, Hue = Hue.Gold, Key = "all_ok", OnClick = close });
    }

    /// <summary>The number of the page that is shown, 1 to 3; 0 for none.</summary>
    public int ShownPage
    {
        get => Array.FindIndex(pages, page => page.Active) + 1;
        set
        {
            for (var i = 0; i < pages.Length; i++)
                pages[i].Active = i == value - 1;
            Key = value >= 1 && value <= pages.Length ? $"tuto_title{value}" : "setting_help";
        }
    }

    static Column MakePage(int number, string[] pictures, params string[] texts) => new()
    {
        Top = Head + 26,
        Gap = 12,
        Children =
        [
            new Row { Gap = 0, Children = [.. pictures.SelectMany((picture, i) => Step(picture, $"tuto_name{number}_{i + 1}", isFirst: i == 0))] },
            .. texts.Select(text => new Label { Key = text, Width = 540, Lines = 0, Align = Align.Centre, Style = TextStyle.Body }),
        ],
    };

    /// <summary>How far the middle of the pictures is below the top of their step.</summary>
    const float PictureMiddle = 62;

    static void DrawArrow(SKCanvas canvas, SKRect r)
        => canvas.At(r.MidX, r.Top + PictureMiddle, 1, () => canvas.Line(Shapes.Svg("M-6 -14 L8 0 L-6 14"), 6, Palette.Gold));

    /// <summary>A step with its picture and name, and before it an arrow from the last one.</summary>
    static IEnumerable<Node> Step(string picture, string name, bool isFirst)
    {
        if (!isFirst)
            yield return new Sprite { Width = 24, Height = 170, Art = DrawArrow };
        yield return new Panel
        {
            Width = 160,
            Height = 170,
            Children = [new Sprite { Top = PictureMiddle - 52, Width = 104, Height = 104, Picture = picture }, new Label { Bottom = 8, Key = name, Color = Palette.Gold, MaxWidth = 156 }],
        };
    }
}
