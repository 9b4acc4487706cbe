/*
 * Builds the window for one event, with either the event's picture or a character in its frame.
 * The constructor lays out the parts and wires the two actions it is given, and Show fills them
 * for an event. The height of the frame depends on what it holds, so Show also sets the places of
 * the texts and the height of the window.
 */
using Engine;
using SkiaSharp;

namespace Game;

public sealed class EventPage : Window
{
    const float ContentWidth = 656, PictureHeight = 446, HeroHeight = 700;

    readonly Label eventName = new() { MaxWidth = 560, Style = TextStyle.Display },
        until = new() { MaxWidth = 560, Style = TextStyle.Hud, Color = Palette.Gold };
    readonly Label heroName = new() { Left = 28, Bottom = 58, MaxWidth = 560, Style = TextStyle.Heading },
        origin = new() { Left = 28, Bottom = 24, MaxWidth = 560, Style = TextStyle.HudSmall, Color = Palette.Soft };
    readonly Sprite picture = new() { Top = 0, Width = ContentWidth };
    readonly Panel banner;
    readonly HeroPicture heroPicture = new(HeroHeight);
    readonly Panel frame;
    readonly Button goButton = new() { Bottom = 30, Width = 400, Height = 84, Hue = Hue.Gold };

    public EventPage(Action close, Action go)
    {
        (Width, Key, OnClose) = (688, "all_event", close);
        goButton.OnClick = go;
        // At this width the whole picture is 656 * 472 / 688, about 450 high, while the frame
        // shows 446 of it. The positions are therefore worked out on the whole picture, not on the
        // clipped part.
        var wholePicture = SKRect.Create(ContentWidth, ContentWidth * 472 / 688); // the file has 688 x 472 pixels
        banner = new() { Fill = 0, Clips = true, IsCached = true, Breathing = HeadPositions.BreathingOf(wholePicture, HeadPositions.Host), Children = [picture] };
        frame = new() { Top = Head, Width = ContentWidth, Surface = Surface.Well, Rim = Palette.Edge, Children = [banner, heroPicture, new BottomGradient(190), heroName, origin] };
        Children = [frame, eventName, until, goButton];
    }

    public void Show(jEventData eventData, string buttonText, Image? picture, sCharData? character)
    {
        eventName.Text = LocalizationText.GetText(eventData.EventName);
        until.Text = EventItem.UntilOf(eventData);
        goButton.Text = buttonText;
        this.picture.Image = picture;
        (banner.Active, heroPicture.Active) = (character == null, character != null);
        // The page can be shown again for another event, so both branches set the texts and the
        // height.
        if (character == null)
        {
            heroName.Text = origin.Text = "";
            frame.Height = PictureHeight;
        }
        else
        {
            heroName.Text = $"★{character.BaseStar} {LocalizationText.GetText(character.Name)}";
            origin.Text = HeroWords.HomeAndVoice(character);
            heroPicture.Show(character);
            frame.Height = HeroHeight;
        }
        (eventName.Top, until.Top) = (Head + frame.Height + 22, Head + frame.Height + 90);
        // Of the 270 below the frame the button takes the last 114 (84 high, 30 from the bottom),
        // which leaves 156 for name and date.
        Height = Head + frame.Height + 270;
    }

    protected override void OnHidden() => heroPicture.ReleasePictures();
}
