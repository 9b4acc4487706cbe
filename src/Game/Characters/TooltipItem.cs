using Engine;

namespace Game;

/// <summary>A short explanation beside an icon. It disappears by itself.</summary>
public sealed class TooltipItem : Panel
{
    /// <summary>Real seconds until it disappears.</summary>
    const float ToolTipTime = 2.5f;

    readonly Label lblTip = new() { MaxWidth = 360 };
    readonly Sprite sprTip = new() { Width = 34, Height = 34, Active = false };
    readonly Row content;
    float secondsLeft;

    public TooltipItem()
    {
        Surface = Surface.Toast;
        Active = false;
        content = Add(new Row { Gap = 8, Margin = 16, Children = [sprTip, lblTip] });
    }

    protected override void Arrange() => Measure(content.Width, content.Height);

    /// <param name="strimg">An icon before the text; empty for none.</param>
    public void OpenTooltip(string strtext, string strimg = "")
    {
        lblTip.Text = strtext;
        sprTip.Picture = strimg;
        sprTip.Active = strimg != "";
        Active = true;
        secondsLeft = ToolTipTime;
    }

    public void CloseTooltip() => Active = false;

    protected override void OnFrame()
    {
        secondsLeft -= Clock.RealStep;
        if (secondsLeft <= 0)
            CloseTooltip();
    }

    /// <summary>Closes it together with its screen, or it would still be there when that opens again.</summary>
    protected override void OnHidden() => CloseTooltip();
}
