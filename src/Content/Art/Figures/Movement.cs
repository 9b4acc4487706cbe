using Engine;

namespace Content.Art;

public enum Act { Idle, Run, Attack, Damage, Die, Skill, Stun, Ceremony }

/// <summary>Turns of the joints at a time of a clip, from 0 to 1. Joints without a turn are at rest.</summary>
public sealed record KeyFrame(float At, params (string Bone, Turn Turn)[] Turns);

/// <summary>A clip. Its turns are added to the stance for the weapon.</summary>
public sealed record Movement(float Seconds, bool Loops, Mood Mood, params KeyFrame[] Keys)
{
    /// <summary>Time from 0 to 1 at which the hit lands or the shot is fired.</summary>
    public float Hit { get; init; }
    public float FadesFrom { get; init; } = 1;
    /// <summary>Whether to move through the keys at constant speed. Otherwise the movement slows down at each.</summary>
    public bool Linear { get; init; }

    public Pose Sample(float t, Pose stance, IEnumerable<string> bones)
    {
        t = Loops ? t - MathF.Floor(t) : Math.Clamp(t, 0, 1);
        var next = Array.FindIndex(Keys, k => k.At >= t);
        if (next < 0)
            next = Keys.Length - 1;
        var (b, a) = (Keys[next], Keys[Math.Max(0, next - 1)]);
        var part = b.At > a.At ? (t - a.At) / (b.At - a.At) : 0;
        if (!Linear)
            part = Ease.Both(part);
        var pose = new Pose { Mood = Mood, Alpha = t <= FadesFrom ? 1 : 1 - (t - FadesFrom) / (1 - FadesFrom) };
        if (Hit > 0 && t >= Hit - 0.03f)
            pose.Strike = MathF.Max(0, 1 - (t - Hit) / 0.22f);
        foreach (var bone in bones)
        {
            var turn = Turn.Between(Of(a, bone), Of(b, bone), part);
            var rest = stance[bone];
            pose[bone] = new(rest.Angle + turn.Angle, rest.X + turn.X, rest.Y + turn.Y, turn.Wide, turn.High);
        }
        return pose;
    }

    static Turn Of(KeyFrame key, string bone)
    {
        foreach (var (name, turn) in key.Turns)
            if (name == bone)
                return turn;
        return Turn.Rest;
    }
}
