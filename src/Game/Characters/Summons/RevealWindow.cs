using System.Collections;
using Engine;

namespace Game;

/// <summary>The window that shows how a hero comes or gains a star. A press anywhere jumps to the end, where the buttons are.</summary>
public sealed class RevealWindow : Cover, ITouch
{
    readonly RevealFilm film = new();
    readonly ArrivalPage arrival = new();
    readonly StarUpPage starUp = new();
    readonly Label hint = new() { Bottom = 30, Key = "all_skipdo", Style = TextStyle.HudSmall, Color = Palette.Soft };
    readonly Row buttons = new() { Bottom = 56, Gap = 12 };
    readonly TweenAlpha fadeIn;
    RevealPictures? pictures;
    bool isSkipped;

    public RevealWindow()
    {
        Color = Palette.Midnight;
        foreach (var button in new[] { Info, Retry, Shop, OK })
            buttons.Add(button);
        buttons.Attach(new TweenAlpha { From = 0, Duration = 0.2f, PlaysWhenShown = true });
        Children = [film, arrival, starUp, hint, buttons];
        fadeIn = Attach(new TweenAlpha { From = 0, Duration = 0.25f });
    }

    public Button Info { get; } = new() { Height = 88, Hue = Hue.Slate, Key = "char_closer" };
    public Button OK { get; } = new() { Name = LessonButtons.CloseSummonedHero, Height = 88, Hue = Hue.Gold, Key = "all_ok" };

    public Button Retry { get; } = new() { Height = 88, Hue = Hue.Violet, Key = "char_moresummon", PaysAtOnce = true };

    /// <summary>Takes the place of <see cref="Retry"/> if the player can't pay for it.</summary>
    public Button Shop { get; } = new() { Height = 88, Hue = Hue.Mint, Key = "all_goshop", Price = { Key = "msg_nodia" } };

    /// <summary>Whether all was shown, and the buttons are there.</summary>
    public bool IsFinished => buttons.Active;

    public Action? OnVoice { get; set; }

    /// <summary>Called when the film of a summoned hero has ended, new or not.</summary>
    public Action? OnArrived { get; set; }

    public void ShowArrival(sCharData character, bool isNew)
    {
        var stars = character.BaseStar;
        var times = RevealTimes.Of(stars);
        FilmCue[] cues =
        [
            .. times.Sounds.Select(sound => new FilmCue(sound.At, () => film.PlaySound(sound.Sound), IsSound: true)),
            new(times.ColourShown, () => OnVoice?.Invoke()),
            new(times.NameShown + 0.3f, () => arrival.Active = true),
            new(times.End, () => OnArrived?.Invoke()),
        ];
        Reset();
        arrival.Show(character, isNew);
        SetButtons(Info, OK);
        Run(Play(character, stars, pictures => new SingleReveal(pictures, stars), times.End, cues));
    }

    /// <param name="before">
    /// Attack, defence and health before the star. <paramref name="after"/> also has the name of the skill that the star opens, if it does.
    /// </param>
    public void ShowStarUp(sCharData character, string[] before, string[] after)
    {
        const float step = StarUpReveal.ValueStep;
        var name = LocalizationText.GetText(character.Name);
        var title = LocalizationText.GetText("all_named", name, LocalizationText.GetText("char_starup", character.CurStar));
        FilmCue[] cues =
        [
            new(0, () => film.PlaySound("starup"), IsSound: true),
            new(0.3f, () => OnVoice?.Invoke()),
            new(StarUpReveal.Land, () => starUp.ShowTitle(title)),
            .. after.Select((value, i) => new FilmCue(StarUpReveal.Values + i * step, () => starUp.ShowNewValue(i, value))),
        ];
        Reset();
        starUp.Show(name, before, hasSkill: after.Length > before.Length);
        starUp.Active = true;
        SetButtons(OK);
        Run(Play(character, character.CurStar, pictures => new StarUpReveal(pictures, character.CurStar), StarUpReveal.End, cues));
    }

    void Reset()
    {
        Unload();
        buttons.Active = arrival.Active = starUp.Active = false;
        hint.Active = true;
        isSkipped = false;
    }

    /// <summary>Reads the pictures, then plays the film.</summary>
    /// <param name="makeReveal">Called on another thread, as that also takes longer than a frame.</param>
    IEnumerator Play(sCharData character, int stars, Func<RevealPictures, IReveal> makeReveal, float end, FilmCue[] cues)
    {
        var content = RevealPictures.ContentOf(character);
        RevealPictures? loaded = null;
        IReveal? reveal = null;
        yield return new BackgroundJob(() =>
        {
            loaded = RevealPictures.Read(content, stars);
            reveal = loaded == null ? null : makeReveal(loaded);
        });
        pictures = loaded;
        arrival.IsNamed = reveal == null;
        var cuesInOrder = cues.Append(new(end, ShowButtons)).OrderBy(cue => cue.At);
        film.Play(reveal == null ? null : reveal.Draw, end, [.. cuesInOrder]);
        if (isSkipped)
            Skip();
    }

    /// <summary>Jumps to the end, also if the film hasn't begun yet.</summary>
    public void Skip()
    {
        isSkipped = true;
        film.SkipToEnd();
    }

    void ShowButtons()
    {
        buttons.Active = true;
        hint.Active = false;
        Input.MarkNewContent();
    }

    /// <summary>
    /// Chooses which buttons are shown at the end. Their order is fixed. At most one of <see cref="Retry"/> and <see cref="Shop"/> may be among them, as only
    /// three buttons fit.
    /// </summary>
    public void SetButtons(params Button[] shown)
    {
        var width = shown.Length > 2 ? 220 : 290;
        foreach (var button in new[] { Info, Retry, Shop, OK })
        {
            button.Active = shown.Contains(button);
            button.Width = width;
        }
    }

    public void Unload()
    {
        StopRoutines();
        film.Close();
        pictures?.Dispose();
        pictures = null;
    }

    void ITouch.Press(bool down)
    {
        if (down && !IsFinished)
            Skip();
    }

    protected override void OnShown()
    {
        if (!film.IsOver) // otherwise the player returns from the hero's page, which fades out over the window
            fadeIn.Replay();
    }

    protected override void OnRemoved() => Unload();
}
