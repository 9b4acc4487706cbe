using static Content.Art.KeyFrame;

namespace Content.Art;

/// <summary>
/// Clips of the large figure at home: a quiet one, and four moods as answers to a touch.
/// Each J(bone, angle, x, y, wide, high) turns, moves and stretches a bone. Elbows and knees keep their angle, since each part is baked only once.
/// </summary>
static class HomeClips
{
    public static readonly (string Name, Movement Movement)[] All =
    [
        ("idle", new(4, Loops: true, Mood.Calm,
            new(0), Breath(0.25f, 1), new(0.5f), Breath(0.75f, -1), new(1))),
        ("angry", new(1.8f, Loops: false, Mood.Fierce,
            new(0),
            new(0.12f, J("Torso", 4), J("Head", -5, 2, 3), J("ArmNear", 5), J("TailNear", 10), J("TailFar", -8), J("Back", 6)),
            new(0.2f, J("Torso", 3), J("Head", 5, 2, 3), J("TailNear", -8), J("TailFar", 8)),
            new(0.28f, J("Torso", 4), J("Head", -5, 2, 3), J("TailNear", 8), J("TailFar", -8)),
            new(0.36f, J("Torso", 3), J("Head", -1, 2, 3)),
            new(0.85f, J("Torso", 3), J("Head", 0, 2, 3)),
            new(1))),
        ("shy", new(2.4f, Loops: false, Mood.Shy,
            new(0),
            new(0.2f, J("Torso", -4), J("Head", 11, -2, 5), J("ArmNear", -5), J("ArmLead", 4), J("TailNear", -7), J("TailFar", 7), J("Back", -4)),
            new(0.5f, J("Torso", -2), J("Head", 8, -2, 5), J("ArmNear", -4), J("ArmLead", 3), J("TailNear", 5)),
            new(0.8f, J("Torso", -4), J("Head", 11, -2, 5), J("ArmNear", -5), J("ArmLead", 4), J("TailNear", -5)),
            new(1))),
        ("smile", new(1.9f, Loops: false, Mood.Joy,
            new(0),
            new(0.18f, J("Root", 0, 0, -12), J("Head", -6), J("ArmNear", 6), J("ArmLead", -3), J("TailNear", 12), J("TailFar", -12), J("Back", 8)),
            new(0.36f, J("Head", 3), J("TailNear", -8), J("TailFar", 8)),
            new(0.54f, J("Root", 0, 0, -8), J("Head", -6), J("ArmNear", 5), J("TailNear", 9), J("TailFar", -9), J("Back", 6)),
            new(0.72f, J("Head", -4)),
            new(1))),
        ("special", new(2.6f, Loops: false, Mood.Smile,
            new(0),
            new(0.12f, J("Root", 0, 0, 7), J("Torso", -3), J("Head", 4)),
            new(0.3f, J("Root", 0, 0, -34), J("Torso", 5), J("Head", -8), J("ArmLead", -12), J("ArmNear", 14), J("TailNear", 24), J("TailFar", -24), J("Back", 16)),
            new(0.48f, J("Root", 0, 0, 5), J("Head", 4), J("TailNear", -12), J("TailFar", 12)),
            new(0.62f, J("Torso", 3), J("Head", -9), J("ArmLead", -9), J("ArmNear", 9), J("TailNear", 7)),
            new(0.86f, J("Torso", 3), J("Head", -9), J("ArmLead", -9), J("ArmNear", 9)),
            new(1))),
    ];

    /// <summary>The pose at a time of a clip. In the quiet clip the eyes blink.</summary>
    public static Pose Sample(CharacterRecipe who, Movement movement, float t)
    {
        var pose = movement.Sample(t, Postures.Of(who), CharacterClips.Bones);
        var isFirstOrLast = t is 0 or >= 1; // answers begin and end with the usual expression
        if (pose.Mood == Mood.Calm || isFirstOrLast)
        {
            var blinks = movement.Loops && t is > 0.6f and < 0.64f && who.UsualMood != Mood.Joy; // in joy the eyes are closed
            pose.Mood = blinks ? Mood.Blink : who.UsualMood;
        }
        return pose;
    }

    /// <summary>The end of a breath. With each, the figure leans a little to the other side.</summary>
    static KeyFrame Breath(float at, int side) => new(at,
        J("Torso", 0.6f * side, 0, 0, 1.006f, 0.99f), J("Head", 1.2f * side, 0, 1), J("Back", 2 * side),
        J("TailNear", 3 * side), J("TailFar", -3 * side), J("ArmNear", -1.4f), J("ArmLead", 1));
}
