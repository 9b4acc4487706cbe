using Engine;

namespace Game;

/// <summary>Data for a cell in a grid of gear. Without gear the cell is empty and fills the last line.</summary>
/// <param name="wearer">Text key of the name of the hero who wears it. It is shown below the picture in place of a count.</param>
public sealed class GearRow(sGearData? gear, string? wearer = null, Action? press = null) : ListRow
{
    /// <summary>Number of pieces from which one of the next grade is made.</summary>
    public static int ComposeCount => DataMgr.constData.I_ComposeCount;

    public sGearData? Gear => gear;

    public string? Wearer => wearer;

    public Action? Press => press;

    public bool CanBeForged => gear != null && wearer == null && gear.CanBeComposed(ComposeCount);
}

/// <summary>A cell with a kind of gear: the number of spare pieces and the progress to the next grade, or the hero who wears it.</summary>
public sealed class GearCell : Cell<GearRow>
{
    readonly Button button = new() { Fill = 0, Hue = null };
    readonly ItemIcon icon = new() { Top = 4 };
    readonly Bar progress = new() { Bottom = 6, Height = 22 };
    readonly Label text = new() { Bottom = 4, Height = 26, Align = Align.Centre, Style = TextStyle.SmallStrong };
    readonly Badge ready = new() { Right = 0, Top = 2 };

    public GearCell(float width)
    {
        var size = width - 8;
        (Width, Height, text.Width) = (width, size + 42, width);
        (icon.Width, icon.Height, progress.Width) = (size, size, size);
        Add(button);
        foreach (var part in new Node[] { icon, progress, text, ready })
            button.Add(part);
    }

    public override void UpdateData(GearRow row)
    {
        var gear = row.Gear;
        button.IsEnabled = gear != null;
        button.OnClick = row.Press;
        icon.ShowGear(gear?.Path ?? "", gear?.BaseStar ?? 0);
        ready.Active = row.CanBeForged;
        var showsProgress = row.Wearer == null && gear is { BaseStar: < Global.COMPOSE_STAR };
        progress.Active = showsProgress;
        text.Active = gear != null && !showsProgress;
        if (showsProgress)
        {
            progress.Value = (float)gear!.Spare / GearRow.ComposeCount;
            progress.Color = row.CanBeForged ? Palette.Gain : Palette.Cyan;
            progress.Text = Numbers.Text($"{gear.Spare:#,0}/{GearRow.ComposeCount}");
        }
        else if (row.Wearer != null)
            text.Key = row.Wearer;
        else
            text.Text = Numbers.Text($"{gear?.Spare:#,0}");
    }
}
