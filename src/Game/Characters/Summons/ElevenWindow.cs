using System.Collections;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The result of eleven summons: cards that the player turns one by one or all at once.</summary>
public sealed class ElevenWindow : Cover, ITouch
{
    /// <summary>Seconds between two cards when all are turned.</summary>
    const float TurnGap = 0.05f;

    /// <summary>Seconds for which a card of the highest grade fills the whole screen. The next card waits so long.</summary>
    const float BestCardTime = 2.2f;

    readonly RevealFilm film = new();
    readonly CardItem[] cards;

    /// <summary>The second of the film at which each card begins to turn; infinity until it is pressed.</summary>
    readonly float[] turnTimes = new float[ElevenReveal.CardCount];

    readonly bool[] hasSounded = new bool[ElevenReveal.CardCount];
    readonly Label hint = new() { Bottom = 30, Key = "all_skipdo", Style = TextStyle.HudSmall, Color = Palette.Soft };
    readonly Row buttons = new() { Bottom = 56, Gap = 20 };
    ElevenPictures? pictures;
    SummonedHero[] summoned = [];
    bool isSkipped;

    public ElevenWindow()
    {
        Color = Palette.Midnight;
        cards = [.. Enumerable.Range(0, ElevenReveal.CardCount).Select(i => new CardItem(i, card => BtnCardSelect(card, film.Time)))];
        foreach (var button in new[] { OK, Retry })
            buttons.Add(button);
        Children = [film, new Node { Width = Theme.Width, Height = Theme.Height, Children = cards }, hint, TurnAll, buttons];
        buttons.Attach(new TweenAlpha { From = 0, Duration = 0.2f, PlaysWhenShown = true });
        Attach(new TweenAlpha { From = 0, Duration = 0.25f, PlaysWhenShown = true });
        TurnAll.OnClick = btnAllOpen;
    }

    public Button TurnAll { get; } = new() { Bottom = 56, Width = 290, Height = 88, Hue = Hue.Gold, Key = "char_turnall" };
    public Button OK { get; } = new() { Width = 290, Height = 88, Hue = Hue.Gold, Key = "all_ok" };
    public Button Retry { get; } = new() { Width = 290, Height = 88, Hue = Hue.Violet, Key = "char_moresummon", PaysAtOnce = true };

    /// <summary>Whether all cards were seen, and the buttons are there.</summary>
    public bool IsFinished => buttons.Active;

    public void Show(SummonedHero[] summoned)
    {
        Unload();
        this.summoned = summoned;
        isSkipped = false;
        buttons.Active = false;
        TurnAll.Active = false;
        hint.Active = true;
        Array.Fill(turnTimes, float.PositiveInfinity);
        Array.Clear(hasSounded);
        for (var i = 0; i < cards.Length; i++)
        {
            cards[i].Active = false;
            cards[i].bOpened = i >= summoned.Length; // places without a card count as turned
            cards[i].HeroName = null;
        }
        Run(Play());

        IEnumerator Play()
        {
            var content = ElevenPictures.ContentOf(summoned);
            ElevenPictures? loaded = null;
            Action<SKCanvas, float>? draw = null;
            yield return new BackgroundJob(() =>
            {
                loaded = ElevenPictures.Read(content);
                if (loaded == null)
                    return;
                ElevenReveal reveal = new(loaded);
                draw = (canvas, t) => reveal.Draw(canvas, t, turnTimes);
            });
            pictures = loaded;
            film.Play(draw, ElevenReveal.Ready,
                new FilmCue(0, () => film.PlaySound("eleven"), IsSound: true), new FilmCue(ElevenReveal.Ready, ReadyToOpen11));
            if (isSkipped)
                btnSkip11();
        }
    }

    void ReadyToOpen11()
    {
        TurnAll.Active = cards.Any(card => !card.bOpened);
        hint.Active = false;
        for (var i = 0; i < summoned.Length; i++)
            cards[i].Active = true;
    }

    /// <summary>Skips the arrival of the cards.</summary>
    public void btnSkip11()
    {
        isSkipped = true;
        film.SkipToEnd();
    }

    /// <summary>Turns all cards: the plain ones first, those of the highest grade one after the other, as each fills the whole screen.</summary>
    public void btnAllOpen()
    {
        var turnsAt = film.Time;
        foreach (var card in cards.Where(card => !card.bOpened).OrderBy(card => StarsOf(card.cardindex)).ToArray())
        {
            turnsAt += TurnGap;
            BtnCardSelect(card, turnsAt);
        }
    }

    /// <param name="earliest">The second of the film at which the card turns. It turns later while one of the highest grade fills the whole screen.</param>
    void BtnCardSelect(CardItem card, float earliest)
    {
        var turnsAt = earliest;
        for (var i = 0; i < summoned.Length; i++)
            if (StarsOf(i) >= 5 && cards[i].bOpened)
                turnsAt = MathF.Max(turnsAt, turnTimes[i] + BestCardTime);
        card.bOpened = true;
        turnTimes[card.cardindex] = turnsAt;
        TurnAll.Active = cards.Any(card => !card.bOpened);
    }

    int StarsOf(int card) => summoned[card].Character.BaseStar;

    protected override void OnMotion()
    {
        if (!film.IsOver || IsFinished || summoned.Length == 0)
            return;
        var allTurnedAt = 0f;
        for (var i = 0; i < summoned.Length; i++)
        {
            allTurnedAt = MathF.Max(allTurnedAt, turnTimes[i] + ElevenReveal.TimeUntilFace(StarsOf(i)));
            var turns = film.Time >= turnTimes[i];
            if (turns && pictures == null)
                cards[i].HeroName = LocalizationText.GetText(summoned[i].Character.Name);
            if (turns && !hasSounded[i])
            {
                hasSounded[i] = true;
                film.PlaySound(StarsOf(i) switch { >= 5 => "card5", 4 => "card4", _ => "card" });
            }
        }
        buttons.Active = film.Time >= allTurnedAt + 1; // a second to look at the last card
        if (IsFinished)
            Input.MarkNewContent();
    }

    /// <summary>Skips the current step: first the arrival of the cards, then turning them one by one, then the time that rare ones take.</summary>
    public void SkipStep()
    {
        if (!film.IsOver)
            btnSkip11();
        else if (TurnAll.Active)
            btnAllOpen();
        else
            FinishTurning();
    }

    /// <summary>
    /// Shows the faces of all cards that are turning, without sounds: as if they had begun so long ago that even one of the highest grade has turned.
    /// </summary>
    void FinishTurning()
    {
        var longAgo = film.Time - BestCardTime;
        for (var i = 0; i < summoned.Length; i++)
            if (cards[i].bOpened && turnTimes[i] > longAgo)
            {
                turnTimes[i] = longAgo;
                hasSounded[i] = true;
            }
    }

    /// <summary>
    /// A press beside the cards skips what is being shown. Unlike <see cref="SkipStep"/> it turns no cards: for that the player presses them or the button.
    /// </summary>
    void ITouch.Press(bool down)
    {
        if (!down || IsFinished)
            return;
        if (film.IsOver)
            FinishTurning();
        else
            btnSkip11();
    }

    void Unload()
    {
        StopRoutines();
        film.Close();
        pictures?.Dispose();
        pictures = null;
    }

    protected override void OnHidden() => Unload();
}
