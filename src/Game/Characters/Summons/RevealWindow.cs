using System.Collections;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The window that shows how a hero comes or gains a star. A press anywhere jumps to the end, where the buttons are.</summary>
public sealed class RevealWindow : Cover, ITouch
{
    readonly RevealFilm film = new();
    readonly ArrivalPage arrival = new();
    readonly StarUpPage rise = new();
    readonly Label hint = new() { Bottom = 30, Key = "all_skipdo", Style = TextStyle.HudSmall, Color = Palette.Soft };
    readonly Row buttons = new() { Bottom = 56, Gap = 12 };
    RevealPictures? pictures;
    bool isSkipped, hasSpoken;

    public RevealWindow()
    {
        Color = Palette.Midnight;
        foreach (var button in new[] { Info, Retry, Shop, OK })
            buttons.Add(button);
        buttons.Attach(new TweenAlpha { From = 0, Duration = 0.2f, WhenShown = true });
        Children = [film, arrival, rise, hint, buttons];
        Attach(new TweenAlpha { From = 0, Duration = 0.25f, WhenShown = true });
    }

    public Button Info { get; } = new() { Height = 88, Hue = Hue.Slate, Key = "char_closer" };
    public Button OK { get; } = new() { Name = Marks.Welcome, Height = 88, Hue = Hue.Gold, Key = "all_ok" };

    /// <summary>Repeats the summon, and shows its price.</summary>
    public Button Retry { get; } = new() { Height = 88, Hue = Hue.Violet, Key = "char_moresummon", NeedsRest = true };

    /// <summary>Takes the place of <see cref="Retry"/> if the player can't pay for it.</summary>
    public Button Shop { get; } = new() { Height = 88, Hue = Hue.Mint, Key = "all_goshop", Price = { Key = "msg_nodia" } };

    /// <summary>Whether all was shown, and the buttons are there.</summary>
    public bool IsOpen => buttons.Active;

    /// <summary>Called at the moment when the hero speaks.</summary>
    public Action? OnVoice { get; set; }

    /// <summary>Called when the film of a summoned hero has ended, new or not.</summary>
    public Action? OnArrived { get; set; }

    /// <summary>Shows how a hero comes: reads the pictures, then plays the film.</summary>
    public void ShowArrival(sCharData character, bool isNew)
    {
        var (stars, at) = (character.BaseStar, RevealTimes.Of(character.BaseStar));
        Begin(character, stars, pictures => new SingleReveal(pictures, stars).Draw, at.End,
        [
            .. at.Sounds.Select(sound => new FilmCue(sound.At, () => film.Sound(sound.Sound), true)),
            new(at.Colour, Speak),
            new(at.Name + 0.3f, () => arrival.Active = true),
            new(at.End, () => OnArrived?.Invoke()),
        ], () =>
        {
            arrival.Show(character, isNew);
            Show(Info, OK);
        });
    }

    /// <param name="before">
    /// Attack, defence and health before the star. <paramref name="after"/> also has the name of the skill that the star opens, if it does.
    /// </param>
    public void ShowStarUp(sCharData character, string[] before, string[] after)
    {
        const float step = StarUpReveal.ValueStep;
        var name = LocalizationText.GetText(character.Name);
        Begin(character, character.CurStar, pictures => new StarUpReveal(pictures, character.CurStar).Draw, StarUpReveal.End,
        [
            new(0, () => film.Sound("starup"), true),
            new(0.3f, Speak),
            new(StarUpReveal.Land, () => rise.Land(LocalizationText.GetText("all_named", name, LocalizationText.GetText("char_starup", character.CurStar)))),
            .. after.Select((value, i) => new FilmCue(StarUpReveal.Values + i * step, () => rise.Raise(i, value))),
        ], () =>
        {
            rise.Show(name, before, after.Length > before.Length);
            rise.Active = true;
            Show(OK);
        });
    }

    void Begin(sCharData character, int stars, Func<RevealPictures, Action<SKCanvas, float>> direct, float end, FilmCue[] cues, Action prepare)
    {
        Unload();
        (buttons.Active, arrival.Active, rise.Active, hint.Active, isSkipped, hasSpoken) = (false, false, false, true, false, false);
        prepare();
        Run(Play());

        IEnumerator Play()
        {
            var read = RevealPictures.Reader(character, stars);
            RevealPictures? found = null;
            Action<SKCanvas, float>? draw = null;
            yield return new BackgroundJob(() => draw = (found = read()) == null ? null : direct(found));
            pictures = found;
            arrival.IsNamed = draw == null;
            film.Play(draw, end, [.. cues.Append(new(end, Open)).OrderBy(cue => cue.At)]);
            if (isSkipped)
                Skip();
        }
    }

    /// <summary>Jumps to the end, also if the film hasn't begun yet.</summary>
    public void Skip()
    {
        isSkipped = true;
        film.Jump();
    }

    void Open()
    {
        Speak();
        (buttons.Active, hint.Active) = (true, false);
        Input.MarkNewContent();
    }

    void Speak()
    {
        if (!hasSpoken)
            OnVoice?.Invoke();
        hasSpoken = true;
    }

    /// <summary>Sets the buttons at the end, from left to right. At most one of <see cref="Retry"/> and <see cref="Shop"/> may be among them.</summary>
    public void Show(params Button[] shown)
    {
        foreach (var button in new[] { Info, Retry, Shop, OK })
            (button.Active, button.Width) = (shown.Contains(button), shown.Length > 2 ? 220 : 290);
    }

    /// <summary>Releases the pictures.</summary>
    public void Unload()
    {
        StopRoutines();
        film.Close();
        pictures?.Dispose();
        pictures = null;
    }

    void ITouch.Press(bool down)
    {
        if (down && !IsOpen)
            Skip();
    }

    protected override void OnRemoved() => Unload();
}
