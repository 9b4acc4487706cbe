using Engine;

namespace Game;

/// <summary>A hero's figure that can show the movements of a battle. A press plays one of them at random.</summary>
public sealed class CharInfoSkeleton : Button
{
    /// <summary>A movement, and how long it is shown.</summary>
    /// <param name="Key">Text key of its name.</param>
    /// <param name="Pause">Seconds for which the figure stays as it is after the clip.</param>
    /// <param name="Seconds">For clips that repeat without end: the seconds until the movement is stopped. Otherwise 0.</param>
    readonly record struct Pose(string Key, string Clip, float Pause = 0, int PlayCount = 1, float Seconds = 0);

    static readonly Pose[] Poses =
    [
        new("ani_move", "Run", Seconds: 2), new("ani_attack", "Attack", Pause: 0.2f), new("ani_ceremony", "Ceremony", Pause: 0.4f),
        new("ani_damage", "Damage", PlayCount: 2), new("ani_stun", "Stun", Seconds: 2), new("ani_die", "Die", Pause: 0.5f),
    ];

    /// <summary>Indexes of the <see cref="Poses"/> of which a press on the hero plays one: he runs, is hit, or is stunned.</summary>
    static readonly int[] PressPoses = [0, 3, 4];

    /// <summary>Half the height of a figure of size 1. Its feet are this far below the middle of the button, so that its body is in the middle.</summary>
    const float HalfHeight = 52;

    readonly StandingFigure hero;

    /// <param name="size">1 for a figure as large as in a battle.</param>
    public CharInfoSkeleton(float size)
    {
        Hue = null;
        OnClick = CharPressed;
        Add(hero = new(size) { Y = -size * HalfHeight, OnLoaded = () => OnChange?.Invoke(Current) });
    }

    public static IEnumerable<string> Keys => Poses.Select(pose => pose.Key);

    /// <summary>The movement that is shown, -1 for none. Another one can only begin after its end.</summary>
    public int Current { get; private set; } = -1;

    /// <summary>
    /// Called with <see cref="Current"/> when a movement begins or ends, and when the figure is loaded, as only then its movements are known.
    /// </summary>
    public Action<int>? OnChange { get; set; }

    public void SetChar(sCharData character)
    {
        hero.Show(character);
        ReturnIdle();
    }

    /// <summary>Whether the hero's figure has this movement.</summary>
    public bool CharHasState(int pose) => hero.LengthOf(Poses[pose].Clip) > 0;

    public void ChangeCharState(int pose)
    {
        if (Current >= 0 || !CharHasState(pose))
            return;
        var shown = Poses[pose];
        Current = pose;
        hero.Play(shown.Clip);
        var seconds = shown.Seconds > 0 ? shown.Seconds : hero.LengthOf(shown.Clip) * shown.PlayCount + shown.Pause;
        LaterInRealTime(ReturnIdle, seconds); // the figure keeps its speed in a faster game
        OnChange?.Invoke(pose);
    }

    void ReturnIdle()
    {
        CancelLater(ReturnIdle);
        Current = -1;
        hero.Play("Idle");
        OnChange?.Invoke(-1);
    }

    void CharPressed() => ChangeCharState(PressPoses[GameRandom.Range(0, PressPoses.Length)]);

    protected override void Arrange() { } // the figure has a place of its own
}
