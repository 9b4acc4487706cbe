/*
 * The click handler is made once and reads channelIndex only when pressed, so it passes on the
 * channel of the latest UpdateData, which also sets name and colour.
 */
using Engine;

namespace Game;

/// <summary>A button that changes to a channel.</summary>
public sealed class ChatChannelItem : Cell<rChatChannelData>
{
    readonly Button button;
    int channelIndex;

    public ChatChannelItem(Action<int> choose)
    {
        (Width, Height) = (202, 72);
        button = Add(new Button { Fill = 0, OnClick = () => choose(channelIndex) });
    }

    public override void UpdateData(rChatChannelData row)
        => (channelIndex, button.Text, button.Hue) = (row.Channel, row.ChannelName, row.IsChosen ? Hue.Blue : Hue.Night);
}
