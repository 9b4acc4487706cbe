using Engine;

namespace Game;

/// <summary>The effects of a new star: values before and after it, which appear one after the other.</summary>
public sealed class StarUpPage : Node
{
    const float RowStep = 56;

    readonly Label title = new() { Top = 856, Style = new(32, Bold: true, Outline: 7), MaxWidth = 660 };
    readonly Gain[] gains = [new("all_atk"), new("all_def"), new("all_hp"), new("all_passive")];

    public StarUpPage()
    {
        (Width, Height) = (Theme.Width, Theme.Height); // like the film behind it
        for (var i = 0; i < gains.Length; i++)
            gains[i].Top = 908 + i * RowStep;
        Children = [title, .. gains];
    }

    /// <param name="before">Attack, defence and health.</param>
    /// <param name="hasSkill">Whether the star opens the passive skill, as the first additional one does.</param>
    public void Show(string name, string[] before, bool hasSkill)
    {
        title.Text = name;
        title.Color = Palette.White;
        for (var i = 0; i < gains.Length; i++)
            gains[i].Show(i < before.Length ? before[i] : "");
        gains[3].Active = hasSkill;
    }

    public void ShowTitle(string text)
    {
        title.Text = text;
        title.Color = Palette.Gold;
    }

    public void ShowNewValue(int row, string after) => gains[row].ShowNewValue(after);

    sealed class Gain : Panel
    {
        readonly Label before = new() { Right = 190, Style = TextStyle.Strong, MaxWidth = 150 };
        readonly Label after = new() { Right = 22, Style = TextStyle.Heading, Color = Palette.Gain, MaxWidth = 330 };
        readonly Sprite arrow = new() { Right = 146, Width = 30, Height = 30, Art = (canvas, r) => canvas.Sign(r.MidX, r.MidY, "M-9 -8 L0 0 L-9 8 M3 -8 L12 0 L3 8", 4) };

        public Gain(string key)
        {
            (Width, Height) = (560, 50);
            Cut = 12;
            after.Attach(new TweenScale { From = new(1.5f, 1.5f), Duration = 0.2f, Curve = Ease.Out, PlaysWhenShown = true });
            Children = [new Label { Left = 24, Key = key, Color = Palette.Soft, MaxWidth = 160 }, before, arrow, after];
        }

        public void Show(string value)
        {
            before.Text = value;
            Surface = Surface.Quiet;
            arrow.Active = after.Active = false;
        }

        public void ShowNewValue(string value)
        {
            after.Text = value;
            Surface = Surface.Prize;
            arrow.Active = before.Text != ""; // a new skill had no value before
            after.Active = true;
        }
    }
}
