using Engine;

namespace Game;

/// <summary>The popup of a ceremony: its picture, the words of the partner, and the pen for the player. The picture goes on behind the last words.</summary>
public sealed class CeremonyWindow : Cover
{
    /// <summary>Seconds in which the prompt for the pen fades in or out.</summary>
    public const float FadeSeconds = 0.3f;

    readonly MomentPlayer picture;
    readonly Label name = new() { Left = 34, Top = 22, MaxWidth = 560, Style = TextStyle.Heading, Color = Palette.Gold };
    readonly Label text = new() { Left = 34, Right = 34, Top = 62, Height = 100, Lines = 3, Align = Align.Left, Style = TextStyle.Body with { Size = 25 } };
    readonly Node message;

    readonly Node vowPrompt, farewellPrompt;
    readonly Button skip;
    readonly SoundPlayer flameSound = new();

    /// <summary>The sheet with its own pen, on which the player signs a farewell. A vow is written with the pen of <see cref="CoverSceneMgr"/>.</summary>
    readonly DraggablePen sheet = new(600, 230);
    Ceremony? ceremony;

    /// <summary>The vow that the player is writing; null otherwise.</summary>
    Vow? currentVow;

    /// <param name="close">Runs when the last words were read.</param>
    public CeremonyWindow(Action skip, Action close)
    {
        Color = Palette.Midnight;
        picture = new(close);
        message = new Panel { Bottom = 80, Width = 640, Height = 180, Surface = Surface.Window, Children = [name, text] };
        vowPrompt = WithFade(new() { Y = -90, Width = 640, Height = 60, Children = [PromptText("kano_pen")] });
        farewellPrompt = WithFade(new()
        {
            Bottom = 60,
            Width = 640,
            Height = 340,
            Children = [PromptText("sayo_pen"), new Panel { Bottom = 0, Width = 640, Height = 270, Surface = Surface.Window, Children = [sheet] }],
        });
        this.skip = new() { Right = 20, Top = 24, Width = 150, Height = 64, Hue = Hue.Night, Key = "all_skipdo", OnClick = skip };
        Children = [picture, message, vowPrompt, farewellPrompt, this.skip];
        Attach(flameSound);
    }

    static Label PromptText(string key)
        => new() { Top = 0, Key = key, MaxWidth = 640, Style = TextStyle.Title with { Outline = 8 }, Color = Palette.Cream };

    static Node WithFade(Node node)
    {
        node.Attach(new TweenAlpha { From = 0, To = 1, Duration = FadeSeconds });
        return node;
    }

    /// <summary>Whether the picture is painted and has begun to move.</summary>
    public bool IsReady => picture.Time > 0;

    public bool ShowsSkip { set => skip.Active = value; }
    public bool Speaks { set => message.Active = value; }

    public void Begin(Ceremony ceremony, string name, string text)
    {
        this.ceremony = ceremony;
        this.name.Text = name;
        this.text.Text = text;
        HideTexts();
        ShowsSkip = true;
        Add(picture, index: 0).Play(ceremony); // behind all else
    }

    /// <summary>Offers the pen.</summary>
    public void Offer()
    {
        ceremony!.Offer(picture.Time);
        currentVow = ceremony as Vow;
        sheet.ResetDrag();
        DrawPen.Pen_Colour = Palette.Cream; // as the flame that Vow draws behind the line of the pen
        var prompt = ceremony is Vow ? vowPrompt : farewellPrompt;
        prompt.Active = true;
        prompt.Get<TweenAlpha>()!.Replay();
    }

    /// <summary>To be called when the player has lifted the pen.</summary>
    public void Sign()
    {
        ceremony!.Sign(picture.Time);
        currentVow = null;
        vowPrompt.Get<TweenAlpha>()!.PlayBack();
        farewellPrompt.Get<TweenAlpha>()!.PlayBack();
        flameSound.Track = ceremony is Vow ? DataMgr.GetSound("vow") : null;
        flameSound.Play();
    }

    /// <summary>Hides all texts. Returns the picture, which goes on behind the last words.</summary>
    public Node Finish()
    {
        HideTexts();
        ShowsSkip = false;
        ceremony!.Finish(picture.Time);
        currentVow = null;
        return picture;
    }

    void HideTexts() => Speaks = vowPrompt.Active = farewellPrompt.Active = false;

    protected override void OnFrame()
    {
        if (CoverSceneMgr.Instance.PenPosition is { } nib)
            currentVow?.Write(nib);
    }
}
