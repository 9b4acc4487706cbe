namespace Game;

/// <summary>The moments of the film of a single summon, in seconds from its beginning.</summary>
public sealed record RevealTimes
{
    /// <summary>The lamp of each star begins to burn. The player can count the stars by them.</summary>
    public required float[] Lamps { get; init; }

    /// <summary>For moments that a grade doesn't have. The film is over long before.</summary>
    public const float Never = 9999;

    /// <summary>Seconds from one lamp to the next below four stars, and between the lantern's attempts to light one more.</summary>
    public const float LampStep = 0.85f;

    /// <summary>The lantern begins to try to light one more lamp, which flickers and goes out again.</summary>
    public float FlickerBegins { get; init; } = Never;

    public float FlickerEnds { get; init; } = Never;

    /// <summary>Seconds that an attempt needs until <see cref="FlickerEnds"/>. One that would have less is left out.</summary>
    public const float ShortestAttempt = 0.3f;

    /// <summary>All lights go out.</summary>
    public float Dark { get; init; } = Never;

    /// <summary>The night takes on the colour of the grade.</summary>
    public required float GradeShown { get; init; }

    public required float Card { get; init; }

    public required float Crack { get; init; }

    public required float Burst { get; init; }

    /// <summary>Seconds for which the pieces of the card hang in the air.</summary>
    public float HangTime { get; init; }

    public required float Silhouette { get; init; }

    /// <summary>The hero gets his colours, and speaks.</summary>
    public required float ColourShown { get; init; }

    public required float NameShown { get; init; }

    /// <summary>The hero's first star lands below his name.</summary>
    public required float FirstStar { get; init; }

    /// <summary>Seconds until each further star lands.</summary>
    public required float StarStep { get; init; }

    /// <summary>The film ends, and the buttons appear.</summary>
    public required float End { get; init; }

    public IEnumerable<(float At, string Sound)> Sounds
    {
        get
        {
            var grade = Math.Clamp(Lamps.Length, 3, 5); // lower grades sound like the third
            var tensionBeginsAt = grade switch { 3 => GradeShown, 4 => FlickerEnds, _ => Dark };
            return
            [
                (0, "summon"), .. Lamps.Select((at, i) => (at, $"lamp{i + 1}")), (FlickerBegins, "flicker"),
                (tensionBeginsAt, $"build{grade}"),
                (Card, $"seal{grade}"), (Burst, $"shatter{grade}"), (Silhouette, $"arrival{grade}"),
                .. Lamps.Select((_, i) => (FirstStar + i * StarStep, $"star{i + 1}")),
            ];
        }
    }

    public static RevealTimes Of(int stars) => stars switch
    {
        4 => new()
        {
            Lamps = [0.9f, 1.5f, 2.1f, 4.2f],
            FlickerBegins = 2.7f,
            FlickerEnds = 3.3f,
            GradeShown = 4.2f,
            Card = 4.5f,
            Crack = 5.6f,
            Burst = 6.6f,
            Silhouette = 6.75f,
            ColourShown = 7.4f,
            NameShown = 7.85f,
            FirstStar = 8.05f,
            StarStep = 0.14f,
            End = 9,
        },
        >= 5 => new()
        {
            Lamps = [0.8f, 1.35f, 1.8f, 2.2f, 5],
            FlickerBegins = 2.6f,
            FlickerEnds = 2.95f,
            Dark = 2.9f,
            GradeShown = 5.35f,
            Card = 5.7f,
            Crack = 6.6f,
            Burst = 7.75f,
            HangTime = 0.95f,
            Silhouette = 8.75f,
            ColourShown = 9.4f,
            NameShown = 9.85f,
            FirstStar = 10.1f,
            StarStep = 0.17f,
            End = 11.4f,
        },
        _ => new()
        {
            Lamps = [.. Enumerable.Range(0, stars).Select(i => 1 + i * LampStep)],
            FlickerBegins = 1 + stars * LampStep,
            FlickerEnds = 4.5f,
            GradeShown = 4.9f,
            Card = 5.2f,
            Crack = 6.8f,
            Burst = 7.5f,
            Silhouette = 7.65f,
            ColourShown = 8.1f,
            NameShown = 8.3f,
            FirstStar = 8.45f,
            StarStep = 0.11f,
            End = 9,
        },
    };
}
