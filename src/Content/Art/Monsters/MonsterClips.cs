/*
 * Gives the pose of a monster at a moment of an act, from tables of key frames. Sample gets the
 * clip from MovementOf, chosen by gait for running, attacking and dying and by act alone for the
 * rest, then sets the light and, for flyers, adds a hover and a wing beat. The tables are shared
 * by all monsters, so a changed frame shows in each species with that gait. Negative y is up and
 * positive x is forwards.
 */
using static Content.Art.KeyFrame;

namespace Content.Art;

/// <summary>
/// Clips of the five gaits. Each J(bone, angle, x, y, wide, high) turns, moves and stretches a bone. Squash and stretch make the monsters look heavy.
/// </summary>
public static class MonsterClips
{
    /// <summary>
    /// Holds each bone name used in the frames below. Add a new bone here too, spelled alike, since
    /// the compiler can't check plain strings.
    /// </summary>
    static readonly string[] Bones = ["Root", "Body", "Face", "Crest", "Tail", "LimbNear", "LimbLead", "FootNear", "FootLead", "WingNear", "WingLead"];
    /// <summary>
    /// One instance serves all calls as the rest pose, so nothing may write to it.
    /// </summary>
    static readonly Pose Rest = new();

    /// <summary>The pose at a time of a clip, from 0 to 1. Wings beat in all clips except the death.</summary>
    public static Pose Sample(MonsterRecipe who, Act act, float t)
    {
        var pose = MovementOf(who, act).Sample(t, Rest, Bones);
        pose.Light = who.Accent;
        // A dying flyer keeps the clip's own pose, so that it can fall; the lines below would go
        // on lifting and flapping it.
        if (who.Species.Gait != Gait.Fly || act == Act.Die)
            return pose;
        // The sine is 0 at both ends of the clip, so a loop has no jump at its seam. It is 1 at t
        // = 0.125, 0 at 0.25 and -1 at 0.375, then repeats from 0.5.
        var beat = MathF.Sin(t * MathF.Tau * 2); // twice in a clip
        var (root, near, lead) = (pose["Root"], pose["LimbNear"], pose["LimbLead"]);
        // Added to the clip's own height: in the Fly run at t = 0.5 the frame has y -18 and the
        // beat is 0, which gives -27.
        pose["Root"] = root with { Y = root.Y - 9 + beat * 4 }; // hovers, and bobs with the beat
        // A flyer's wings are its Limb bones here, not WingNear and WingLead. Opposite signs
        // mirror them: with a Beat of 20 and beat at 1, near gains 20 and lead loses 20.
        pose["LimbNear"] = near with { Angle = near.Angle + beat * who.Species.Beat };
        pose["LimbLead"] = lead with { Angle = lead.Angle - beat * who.Species.Beat };
        return pose;
    }

    /// <summary>
    /// A lookup throws KeyNotFoundException for a missing key, so a new gait needs an entry in Run,
    /// Attack and Die, and a new act needs one in Shared or an arm of its own.
    /// </summary>
    public static Movement MovementOf(MonsterRecipe who, Act act) => act switch
    {
        Act.Run => Run[who.Species.Gait],
        Act.Attack => Attack[who.Species.Gait],
        Act.Die => Die[who.Species.Gait],
        _ => Shared[act],
    };

    /// <summary>
    /// Each of these loops, so its frames at 0 and 1 are the same and must be changed together, or
    /// the clip jerks when it starts over. The hop rises from a squashed body, 1.2 wide and 0.74
    /// high, to y -44 at 0.45 and lands in the same squash. Stomp is two half steps: the near foot
    /// is lifted by 17 at 0.28 and the lead foot at 0.78.
    /// </summary>
    static readonly Dictionary<Gait, Movement> Run = new()
    {
        [Gait.Hop] = new(0.62f, Loops: true, Mood.Calm,
            new(0, J("Body", 0, 0, 0, 1.2f, 0.74f), J("Crest", 8)),
            new(0.22f, J("Root", 0, 0, -20), J("Body", 8, 0, 0, 0.84f, 1.2f), J("FootNear", 26, 0, -6), J("FootLead", 30, 0, -6), J("LimbNear", 30),
                J("LimbLead", -30), J("Crest", -14)),
            new(0.45f, J("Root", 0, 0, -44), J("Body", 2, 0, 0, 0.98f, 1.02f), J("FootNear", 0, 4, -4), J("FootLead", -10, 6, -4), J("LimbNear", 44),
                J("LimbLead", -44)),
            new(0.68f, J("Root", 0, 0, -20), J("Body", -6, 0, 0, 0.9f, 1.12f), J("FootNear", -18, 6), J("FootLead", -18, 6), J("LimbNear", 10), J("LimbLead", -10)),
            new(1, J("Body", 0, 0, 0, 1.2f, 0.74f), J("Crest", 8))),
        [Gait.Fly] = new(0.8f, Loops: true, Mood.Calm,
            new(0, J("Root", 9, 0, -6), J("Tail", -10)), new(0.5f, J("Root", 13, 0, -18), J("Body", 0, 0, 0, 0.97f, 1.03f), J("Tail", 12), J("Crest", -8)),
                new(1, J("Root", 9, 0, -6), J("Tail", -10))),
        [Gait.Crawl] = new(0.5f, Loops: true, Mood.Calm,
            new(0, J("Body", -1.5f, 0, 0, 1.05f, 0.96f), J("FootNear", 0, -9), J("FootLead", 0, 9, -5), J("Tail", -12), J("LimbNear", 8), J("LimbLead", 8)),
            new(0.25f, J("Body", 0, 0, -3, 0.97f, 1.03f), J("FootNear", 0, 0, -6), J("FootLead", 0, 0)),
            new(0.5f, J("Body", 1.5f, 0, 0, 1.05f, 0.96f), J("FootNear", 0, 9), J("FootLead", 0, -9), J("Tail", 12), J("LimbNear", -8), J("LimbLead", -8)),
            new(0.75f, J("Body", 0, 0, -3, 0.97f, 1.03f), J("FootNear", 0, 0), J("FootLead", 0, 0, -6)),
            new(1, J("Body", -1.5f, 0, 0, 1.05f, 0.96f), J("FootNear", 0, -9), J("FootLead", 0, 9, -5), J("Tail", -12), J("LimbNear", 8), J("LimbLead", 8))),
        [Gait.Trot] = new(0.5f, Loops: true, Mood.Calm,
            new(0, J("Root", 5, 0, 0), J("FootNear", 26, -8, -4), J("FootLead", -28, 12), J("Face", 6), J("Tail", 20)),
            new(0.3f, J("Root", -6, 0, -16), J("Body", 0, 0, 0, 1.05f, 0.97f), J("FootNear", -26, 14, -4), J("FootLead", 22, -6, -6), J("Face", -5), J("Tail", -24)),
            new(0.6f, J("Root", -3, 0, -8), J("FootNear", -18, 12), J("FootLead", 30, -10, -4), J("Face", -2)),
            new(1, J("Root", 5, 0, 0), J("FootNear", 26, -8, -4), J("FootLead", -28, 12), J("Face", 6), J("Tail", 20))),
        [Gait.Stomp] = new(0.9f, Loops: true, Mood.Calm,
            new(0, J("Root", -4, 0, 0), J("Body", 0, 0, 0, 1.05f, 0.94f), J("FootLead", 0, 8), J("FootNear", 0, -8), J("LimbNear", -14), J("LimbLead", -14),
                J("Tail", 6)),
            new(0.28f, J("Root", -6, 0, -3), J("FootNear", -12, 4, -17), J("LimbNear", 0), J("Face", 3)),
            new(0.5f, J("Root", 4, 0, 0), J("Body", 0, 0, 0, 1.05f, 0.94f), J("FootLead", 0, -8), J("FootNear", 0, 10), J("LimbNear", 14), J("LimbLead", 14),
                J("Tail", -6)),
            new(0.78f, J("Root", 6, 0, -3), J("FootLead", -12, 4, -17), J("LimbNear", 0), J("Face", -3)),
            new(1, J("Root", -4, 0, 0), J("Body", 0, 0, 0, 1.05f, 0.94f), J("FootLead", 0, 8), J("FootNear", 0, -8), J("LimbNear", -14), J("LimbLead", -14),
                J("Tail", 6))),
    };

    /// <summary>
    /// All five start and end with an empty frame, the rest pose. In between the Root draws back
    /// and then lunges, and Hit is the time of the frame where it is furthest forwards: Hop goes to
    /// x -14 at 0.28, then to 36 at 0.46, with Hit = 0.46. Move that frame and Hit together, or the
    /// blow no longer matches the lunge.
    /// </summary>
    static readonly Dictionary<Gait, Movement> Attack = new()
    {
        [Gait.Hop] = new(0.6f, Loops: false, Mood.Fierce,
            new(0), new(0.28f, J("Root", 0, -14), J("Body", -8, 0, 0, 1.22f, 0.7f), J("LimbNear", -20), J("LimbLead", 20)),
            new(0.46f, J("Root", 14, 36, -26), J("Body", 6, 0, 0, 0.84f, 1.2f), J("LimbNear", 50), J("LimbLead", -50), J("Crest", -16)),
            new(0.64f, J("Root", 0, 28), J("Body", 4, 0, 0, 1.2f, 0.78f)),
            new(1))
        { Hit = 0.46f },
        [Gait.Fly] = new(0.6f, Loops: false, Mood.Fierce,
            new(0),
            new(0.3f, J("Root", -16, -18, -26), J("LimbNear", 30), J("LimbLead", -30), J("Tail", 20)),
            new(0.48f, J("Root", 26, 40, 4), J("Body", 0, 0, 0, 1.08f, 0.94f), J("LimbNear", -34), J("LimbLead", 34), J("Tail", -24)),
            new(0.7f, J("Root", 6, 22, -6)),
            new(1))
        { Hit = 0.48f },
        [Gait.Crawl] = new(0.5f, Loops: false, Mood.Fierce,
            new(0),
            new(0.3f, J("Root", 0, -16), J("Body", -5, 0, 0, 0.92f, 1.05f), J("LimbNear", 34), J("LimbLead", -34), J("Face", -8, -6)),
            new(0.48f, J("Root", 0, 32), J("Body", 5, 0, 0, 1.12f, 0.92f), J("LimbNear", -40), J("LimbLead", 30), J("Face", 8, 10), J("Tail", -24)),
            new(1))
        { Hit = 0.48f },
        [Gait.Trot] = new(0.6f, Loops: false, Mood.Fierce,
            new(0),
            new(0.34f, J("Root", -13, -20), J("FootLead", -30, 8, -14), J("Face", -12)),
            new(0.5f, J("Root", 7, 44, -4), J("FootNear", 24, -12), J("FootLead", -16, 12), J("Face", 20, 8, 6), J("Crest", 10)),
            new(0.68f, J("Root", 2, 34), J("Face", 8)),
            new(1))
        { Hit = 0.5f },
        [Gait.Stomp] = new(0.75f, Loops: false, Mood.Fierce,
            new(0),
            new(0.4f, J("Root", -7, -8), J("Body", -4, 0, 0, 0.95f, 1.06f), J("LimbNear", 76), J("LimbLead", -84), J("FootLead", -14, 4, -12), J("WingNear", 18),
                J("WingLead", -18)),
            new(0.54f, J("Root", 8, 16, 2), J("Body", 9, 0, 0, 1.08f, 0.9f), J("Face", 6, 4, 4), J("LimbNear", -40), J("LimbLead", 36), J("FootLead", 0, 12),
                J("Tail", -14), J("WingNear", -14), J("WingLead", 14)),
            new(0.72f, J("Root", 6, 14), J("Body", 7, 0, 0, 1.06f, 0.92f), J("LimbNear", -34), J("LimbLead", 30), J("FootLead", 0, 12)), new(1))
        { Hit = 0.54f },
    };

    /// <summary>
    /// None of these loops or returns to rest: the frame at 1 is the fallen pose. FadesFrom is a
    /// fraction of the clip like the frame times. In Fly the frames at 0.76 and 1 are the same,
    /// which holds the body still as it fades. Crawl turns the Root to -180 to lie on its back,
    /// with y near -90 because the body would otherwise hang below the ground, and rocks through
    /// -172 and -186 before it settles.
    /// </summary>
    static readonly Dictionary<Gait, Movement> Die = new()
    {
        [Gait.Hop] = new(0.8f, Loops: false, Mood.Dizzy,
            new(0),
            new(0.25f, J("Root", -16, -16, -26), J("Body", 0, 0, 0, 0.9f, 1.1f), J("LimbNear", 50), J("LimbLead", -50)),
            new(0.5f, J("Root", 0, -20), J("Body", 0, 0, 0, 1.32f, 0.46f)),
            new(0.62f, J("Root", 0, -20), J("Body", 0, 0, 0, 1.2f, 0.62f)),
            new(1, J("Root", 0, -20), J("Body", 0, 0, 0, 1.4f, 0.3f)))
        { FadesFrom = 0.6f },
        [Gait.Fly] = new(0.9f, Loops: false, Mood.Dizzy,
            new(0),
            new(0.2f, J("Root", -30, -14, -34), J("LimbNear", 40), J("LimbLead", -40)),
            new(0.55f, J("Root", -62, -34, -6), J("Body", 0, 0, 0, 0.96f, 1.04f), J("LimbNear", 70), J("LimbLead", -30)),
            new(0.66f, J("Root", -74, -40, -14), J("LimbNear", 60), J("LimbLead", -20)),
            new(0.76f, J("Root", -84, -42, -22), J("LimbNear", 66), J("LimbLead", -14)),
            new(1, J("Root", -84, -42, -22), J("LimbNear", 66), J("LimbLead", -14)))
        { FadesFrom = 0.7f },
        [Gait.Crawl] = new(0.9f, Loops: false, Mood.Dizzy,
            new(0),
            new(0.28f, J("Root", -80, -30, -78), J("FootNear", 20), J("FootLead", -20)),
            new(0.5f, J("Root", -180, -18, -90), J("FootNear", 26), J("FootLead", -20), J("Tail", 20)),
            new(0.62f, J("Root", -172, -18, -92), J("FootNear", -16), J("FootLead", 22), J("Tail", -10)),
            new(0.74f, J("Root", -186, -18, -90), J("FootNear", 18), J("FootLead", -14)),
            new(1, J("Root", -180, -18, -90)))
        { FadesFrom = 0.68f },
        [Gait.Trot] = new(0.9f, Loops: false, Mood.Dizzy,
            new(0),
            new(0.22f, J("Root", -9, -12, -8), J("Face", -14)),
            new(0.5f, J("Root", 0, -10, 26), J("FootNear", 70, -8, -24), J("FootLead", -70, 8, -24), J("Face", 16, 0, 8)),
            new(1, J("Root", 0, -10, 28), J("Body", 0, 0, 0, 1.06f, 0.9f), J("FootNear", 78, -8, -26), J("FootLead", -78, 8, -26), J("Face", 24, 2, 16)))
        { FadesFrom = 0.62f },
        [Gait.Stomp] = new(1.2f, Loops: false, Mood.Dizzy,
            new(0),
            new(0.18f, J("Root", -6, -8), J("LimbNear", 40), J("LimbLead", -44), J("Face", -10)),
            new(0.36f, J("Root", 5, 0, 2), J("LimbNear", -10), J("LimbLead", 14), J("Face", 8)),
            new(0.6f, J("Root", 0, 0, 6), J("Body", 3, 0, 0, 1.1f, 0.7f), J("Face", 16, 4, 16), J("LimbNear", 16, -14, 30), J("LimbLead", -16, 14, 30),
                J("FootNear", 0, -10), J("FootLead", 0, 10), J("Tail", 0, 0, 12), J("WingNear", -34), J("WingLead", 34)),
            new(1, J("Root", 0, 0, 8), J("Body", 4, 0, 0, 1.14f, 0.6f), J("Face", 22, 6, 22), J("LimbNear", 22, -18, 34), J("LimbLead", -22, 18, 34),
                J("FootNear", 0, -12), J("FootLead", 0, 12), J("Tail", 0, 0, 14), J("WingNear", -40), J("WingLead", 40)))
        { FadesFrom = 0.66f },
    };

    /// <summary>
    /// These serve all gaits, so they name wings and crests that a monster may lack; the keeper
    /// draws neither. Idle, Stun and Ceremony loop and have equal first and last frames, while
    /// Damage and Skill run once from rest to rest. Hit in Skill marks the landing: the Root is up
    /// at y -34 at 0.5 and down again at 0.72, where the body is squashed to 1.2 by 0.8.
    /// </summary>
    static readonly Dictionary<Act, Movement> Shared = new()
    {
        [Act.Idle] = new(1.3f, Loops: true, Mood.Calm, new(0),
            new(0.5f, J("Body", 0, 0, 0, 1.05f, 0.94f), J("LimbNear", 5), J("LimbLead", -5), J("Tail", 7), J("WingNear", 9), J("WingLead", -9)), new(1)),
        [Act.Damage] = new(0.3f, Loops: false, Mood.Hurt, new(0),
            new(0.3f, J("Root", -6, -12), J("Body", -8, 0, 0, 0.9f, 1.08f), J("LimbNear", 24), J("LimbLead", -24), J("Crest", 12)), new(1)),
        [Act.Skill] = new(0.9f, Loops: false, Mood.Fierce,
            new(0), new(0.3f, J("Body", 0, 0, 0, 1.18f, 0.78f), J("LimbNear", -20), J("LimbLead", 20)),
            new(0.5f, J("Root", 0, 0, -34), J("Body", 0, 0, 0, 0.9f, 1.18f), J("LimbNear", 60), J("LimbLead", -60), J("WingNear", 26), J("WingLead", -26)),
            new(0.72f, J("Body", 0, 0, 0, 1.2f, 0.8f), J("LimbNear", 20), J("LimbLead", -20)), new(1))
        { Hit = 0.72f },
        [Act.Stun] = new(1, Loops: true, Mood.Dizzy, new(0, J("Body", -6)), new(0.5f, J("Body", 7)), new(1, J("Body", -6))),
        [Act.Ceremony] = new(0.8f, Loops: true, Mood.Joy, new(0, J("Body", 0, 0, 0, 1.1f, 0.88f)),
            new(0.5f, J("Root", 0, 0, -22), J("Body", 0, 0, 0, 0.94f, 1.1f), J("LimbNear", 50), J("LimbLead", -50)), new(1, J("Body", 0, 0, 0, 1.1f, 0.88f))),
    };
}
