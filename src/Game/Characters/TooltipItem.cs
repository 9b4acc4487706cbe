using Engine;

namespace Game;

/// <summary>A word beside what it explains. It goes by itself.</summary>
public sealed class TooltipItem : Panel
{
    /// <summary>In seconds of the player, however fast the game runs.</summary>
    const float ToolTipTime = 2.5f;

    readonly Label lblTip = new() { Room = 360 };
    readonly Sprite sprTip = new() { Width = 34, Height = 34, Active = false };
    float left;

    public TooltipItem()
    {
        (Surface, Active) = (Surface.Toast, false);
        Add(new Row { Gap = 8, Margin = 16, Children = [sprTip, lblTip] });
    }

    /// <param name="strimg">A sign before the words.</param>
    public void OpenTooltip(string strtext, string strimg = "")
    {
        (lblTip.Text, sprTip.Picture, sprTip.Active) = (strtext, strimg, strimg != "");
        (Active, left) = (true, ToolTipTime);
    }

    public void CloseTooltip() => Active = false;

    protected override void OnFrame()
    {
        if ((left -= Clock.RealStep) <= 0)
            CloseTooltip();
    }

    /// <summary>It doesn't come back with the screen that it stood on.</summary>
    protected override void OnHidden() => CloseTooltip();
}
