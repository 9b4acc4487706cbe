using Engine;

namespace Content.Art;

/// <summary>The clips of a unit. Ceremony is the cheering after a victory.</summary>
public enum Act { Idle, Run, Attack, Damage, Die, Skill, Stun, Ceremony }

/// <summary>Turns of the bones at a time of a clip, from 0 to 1. Bones without a turn are at rest.</summary>
public sealed record KeyFrame(float At, params (string Bone, Turn Turn)[] Turns)
{
    /// <summary>The turn of a bone at its joint. The name is short because the tables of clips consist of these.</summary>
    public static (string Bone, Turn Turn) J(string bone, float angle, float x = 0, float y = 0, float wide = 1, float high = 1)
        => (bone, new(angle, x, y, wide, high));
}

/// <summary>A clip. Its turns are added to the stance of the figure.</summary>
public sealed record Movement(float Seconds, bool Loops, Mood Mood, params KeyFrame[] Keys)
{
    /// <summary>Time from 0 to 1 at which the hit lands or the shot is fired; 0 if the clip has neither.</summary>
    public float Hit { get; init; }
    /// <summary>Time from 0 to 1 at which the figure begins to fade out.</summary>
    public float FadesFrom { get; init; } = 1;
    /// <summary>Whether to move through the keys at constant speed. Otherwise the movement slows down at each.</summary>
    public bool Linear { get; init; }

    /// <summary>The pose at a time from 0 to 1.</summary>
    public Pose Sample(float t, Pose stance, IEnumerable<string> bones)
    {
        t = Loops ? t - MathF.Floor(t) : Math.Clamp(t, 0, 1);
        var next = Array.FindIndex(Keys, key => key.At >= t);
        if (next < 0)
            next = Keys.Length - 1;
        var (before, after) = (Keys[Math.Max(0, next - 1)], Keys[next]);
        var share = after.At > before.At ? (t - before.At) / (after.At - before.At) : 0;
        if (!Linear)
            share = Ease.Both(share);
        var alpha = t <= FadesFrom ? 1 : 1 - (t - FadesFrom) / (1 - FadesFrom);
        var pose = new Pose { Mood = Mood, Alpha = alpha };
        // The light of a hit begins a little early, so that a frame that falls just before the hit has it too.
        const float early = 0.03f, fadeTime = 0.22f;
        if (Hit > 0 && t >= Hit - early)
            pose.Strike = MathF.Max(0, 1 - (t - Hit) / fadeTime);
        foreach (var bone in bones)
        {
            var turn = Turn.Between(TurnOf(before, bone), TurnOf(after, bone), share);
            var rest = stance[bone];
            pose[bone] = new(rest.Angle + turn.Angle, rest.X + turn.X, rest.Y + turn.Y, turn.Wide, turn.High);
        }
        return pose;
    }

    static Turn TurnOf(KeyFrame key, string bone)
    {
        foreach (var (name, turn) in key.Turns)
            if (name == bone)
                return turn;
        return Turn.Rest;
    }
}
