using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>
/// Builds the puppet of a monster. All species share their bone names, so clips fit all of them. Parts are added with a layer: those below 10 lie
/// behind the body, those from 20 on lie on the face or before the body.
/// </summary>
public sealed class MonsterKit
{
    public Puppet Puppet { get; } = new();
    public MonsterRecipe Who { get; }

    MonsterKit(MonsterRecipe who)
    {
        Who = who;
        Puppet.Add(new Bone("Root", null, 0, 0));
        Puppet.Add(new Bone("Body", "Root", 0, 0));
    }

    public static Puppet Build(MonsterRecipe who)
    {
        var kit = new MonsterKit(who);
        who.Species.Draw(kit);
        kit.Puppet.Add("Crest", 26, (cel, _) => MonsterFace.DrawCrest(cel, who));
        return kit.Puppet;
    }

    /// <summary>The names that all drawings of monsters use.</summary>
    public void Deconstruct(out Puppet puppet, out MonsterRecipe who, out SKColor skin, out SKColor belly, out SKColor accent) =>
        (puppet, who, skin, belly, accent) = (Puppet, Who, Who.Skin, Who.Belly, Who.Accent);

    /// <summary>
    /// Adds the bones. Limbs and feet come in pairs, <c>Near</c> on the left of the picture and <c>Lead</c> on the right. Arms, wings and fins
    /// are limbs.
    /// </summary>
    public void AddBones(SKPoint face, SKPoint limb = default, SKPoint foot = default, SKPoint crest = default, SKPoint tail = default)
    {
        Puppet.Add(new Bone("Face", "Body", face.X, face.Y));
        Puppet.Add(new Bone("Crest", "Body", crest.X, crest.Y));
        Puppet.Add(new Bone("Tail", "Body", tail.X, tail.Y));
        Puppet.Add(new Bone("LimbNear", "Body", -limb.X, limb.Y));
        Puppet.Add(new Bone("LimbLead", "Body", limb.X, limb.Y));
        Puppet.Add(new Bone("FootNear", "Root", -foot.X, foot.Y));
        Puppet.Add(new Bone("FootLead", "Root", foot.X, foot.Y));
    }

    /// <summary>Adds the body, in the middle of all layers.</summary>
    public void AddBody(Action<CelPainter> draw) => Puppet.Add("Body", 10, (cel, _) => draw(cel));

    /// <param name="draw">Draws one of the two. Its number is the side: -1 for <c>Near</c>, 1 for <c>Lead</c>.</param>
    public void AddPair(string bone, int nearLayer, int leadLayer, Action<CelPainter, int> draw)
    {
        Puppet.Add(bone + "Near", nearLayer, (cel, _) => draw(cel, -1));
        Puppet.Add(bone + "Lead", leadLayer, (cel, _) => draw(cel, 1));
    }

    /// <summary>Adds plain shoes.</summary>
    public void AddFeet(SKColor color, float size = 1) => AddPair("Foot", nearLayer: 6, leadLayer: 5,
        (cel, _) => cel.Shape(Shapes.Svg("M-13 -12 C-14 -20 10 -20 14 -12 Q22 -8 20 0 H-13 Q-18 -4 -13 -12 Z").Moved(0, 0, size), color));

    /// <summary>Adds eyes and mouth. See <see cref="MonsterFace.Draw"/>.</summary>
    public void AddFace(float size, float halfGap, Maw maw, bool angry = true) => Puppet.Add("Face", 20,
        (cel, pose) => MonsterFace.Draw(cel, Who, pose.Mood, size, halfGap, maw, angry));
}
