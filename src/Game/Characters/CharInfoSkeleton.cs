using Engine;

namespace Game;

/// <summary>A hero's figure that can show the movements of a battle. A press plays one of them at random.</summary>
public sealed class CharInfoSkeleton : Button
{
    /// <summary>A movement and how long it is shown: as long as its clip and <c>Extra</c> seconds more, or <c>Fixed</c> seconds if the clip repeats.</summary>
    /// <param name="Times">Number of times that a short clip is played.</param>
    readonly record struct Pose(string Key, string Clip, float Extra = 0, float Times = 1, float Fixed = 0);

    static readonly Pose[] Poses =
    [
        new("ani_move", "Run", Fixed: 2), new("ani_attack", "Attack", Extra: 0.2f), new("ani_ceremony", "Ceremony", Extra: 0.4f),
        new("ani_damage", "Damage", Times: 2), new("ani_stun", "Stun", Fixed: 2), new("ani_die", "Die", Extra: 0.5f),
    ];

    /// <summary>Movements of which a press plays one.</summary>
    static readonly int[] PressPoses = [0, 3, 4];

    readonly StandingFigure hero;

    /// <param name="size">1 is the size of a battle.</param>
    public CharInfoSkeleton(float size)
    {
        (Hue, OnClick) = (null, CharPressed);
        Add(hero = new(size) { Y = -size * 52, OnLoaded = () => OnChange?.Invoke(Current) });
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
        var (_, clip, extra, times, time) = Poses[pose];
        Current = pose;
        hero.Play(clip);
        // Real seconds, as the figure keeps its speed in a faster game.
        Later(ReturnIdle, Clock.Scale * (time > 0 ? time : Math.Max(0.05f, hero.LengthOf(clip) * times + extra)));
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

    protected override void Arrange() { }
}
