using Content.Art;
using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>
/// Bakes the large figures of the home screen. Whole frames of them would take too much memory, so each part is baked once, and each
/// frame stores where the puppet's bones move it. Outlines come first, then all parts, as when the puppet draws itself.
/// </summary>
static class HomeFigures
{
    /// <summary>Frames a second. A few are enough, since the game interpolates between them.</summary>
    const float FramesASecond = 10;

    /// <summary>
    /// Light from the left, where the sun stands in most lands. The air is white: the same figure stands in all lands, so it takes the colour of none.
    /// </summary>
    public static readonly FigureLight Sun = new(Edge: Palette.C(0xF2B878), Shade: Palette.C(0xCFA9CC), Air: SKColors.White, Side: -1) { EdgeWidth = 1.7f };

    /// <summary>Bounds of all that a figure draws, relative to the feet.</summary>
    static readonly SKRect Bounds = new(-220, -470, 260, 20);

    const float LineWidth = 0.95f;

    /// <summary>The lowest layer of the head, whose parts change with the mood.</summary>
    const int HeadLayer = CharacterArt.EarsLayer;

    /// <param name="scale">Units of the screen for a unit of the puppet.</param>
    /// <param name="clips">Names of <see cref="HomeClips"/>; all if none are given.</param>
    public static IEnumerable<BundleItem> Bake(string name, CharacterRecipe who, float scale, float detail, params string[] clips)
    {
        var puppet = CharacterArt.Build(who, Proportions.Portrait(who.Build), isLarge: true);
        var rest = Postures.Of(who);
        var transformsAtRest = puppet.Transforms(rest);
        var sun = Sun with { HeadAboveFeet = -puppet.Find("Skull", rest).Y };
        Dictionary<(int Group, bool IsOutline, Mood? Mood), int> pictureNumbers = [];
        List<Picture> pictures = []; // FindOrAddPicture adds them while the clips are made
        SKImage? rim = null;
        Lock rimLock = new();

        var groups = GroupsByBone(puppet.Parts).ToArray();
        List<Figure.ClipRow> rows = [];
        foreach (var (clip, movement) in HomeClips.All)
            if (clips.Length == 0 || clips.Contains(clip))
                rows.Add(MakeClip(clip, movement));
        var baked = pictures.AsParallel().AsOrdered().Select(picture => AtlasBaker.Draw(picture, detail)).ToList();
        var (atlas, pages) = AtlasBaker.Pack(pictures, baked, detail);
        return AtlasBaker.Items(name, Figure.BundleKind, new Figure.Table(atlas, [.. rows]), pages);

        Figure.ClipRow MakeClip(string name, Movement movement)
        {
            List<Figure.PieceRow[]> steps = [];
            foreach (var t in Movie.MomentsOf(movement.Seconds, movement.Loops, FramesASecond))
                steps.Add(MakeStep(HomeClips.Sample(who, movement, t)));
            return new(name, movement.Seconds, movement.Loops, [.. steps], Cues: []);
        }

        Figure.PieceRow[] MakeStep(Pose pose)
        {
            var transforms = puppet.Transforms(pose);
            List<Figure.PieceRow> pieces = [];
            foreach (var isOutline in new[] { true, false })
                for (var group = 0; group < groups.Length; group++)
                {
                    var bone = groups[group].Bone;
                    var picture = FindOrAddPicture(group, isOutline, pose.Mood);
                    pieces.Add(new(picture, ChangeOf(transformsAtRest[bone], transforms[bone])));
                }
            return [.. pieces];
        }

        // The matrix that moves a picture from where it was baked to where its bone is now, in the order of Figure.PieceRow. Null if the bone hasn't moved.
        float[]? ChangeOf(SKMatrix atRest, SKMatrix now)
        {
            atRest.TryInvert(out var toBone);
            var change = now.PreConcat(toBone); // first back into the bone at rest, then out of the bone as it is now
            if (change.IsIdentity)
                return null;
            // From units of the puppet to those of the screen: only distances change, turning and stretching stay the same.
            float[] matrix = [change.ScaleX, change.SkewX, change.TransX * scale, change.SkewY, change.ScaleY, change.TransY * scale];
            return Array.ConvertAll(matrix, value => MathF.Round(value, 4));
        }

        // All pictures have the same canvas, so they share one rim light. The first of the threads that draw them makes it.
        SKImage RimOn(SKCanvas canvas)
        {
            lock (rimLock)
                return rim ??= sun.Rim(canvas, puppet, rest, LineWidth);
        }

        // Number of the picture of a group. It is added if no other looks the same.
        int FindOrAddPicture(int group, bool isOutline, Mood mood)
        {
            var parts = groups[group].Parts;
            var showsMood = !isOutline && parts.Any(part => part.Layer >= HeadLayer);
            var key = (group, isOutline, showsMood ? mood : (Mood?)null);
            if (pictureNumbers.TryGetValue(key, out var known))
                return known;
            var posed = Postures.Of(who);
            posed.Mood = mood;
            var number = pictures.Count;
            pictures.Add(new($"{number}", Bounds.Width * scale, Bounds.Height * scale, canvas =>
            {
                canvas.Scale(scale);
                canvas.Translate(-Bounds.Left, -Bounds.Top);
                if (isOutline)
                    Puppet.DrawParts(canvas, parts, posed, transformsAtRest, isOutline: true, detailed: true, line: LineWidth);
                else
                    sun.Draw(canvas, puppet, posed, parts, RimOn(canvas), LineWidth);
            })
            { Anchor = new(-Bounds.Left * scale, -Bounds.Top * scale) });
            pictureNumbers[key] = number;
            return number;
        }
    }

    /// <summary>Groups neighbours on the same bone, which move together. A bone can have several groups, with other parts between them.</summary>
    static IEnumerable<(string Bone, Part[] Parts)> GroupsByBone(IEnumerable<Part> parts)
    {
        List<Part> group = [];
        foreach (var part in parts)
        {
            if (group.Count > 0 && group[0].Bone != part.Bone)
            {
                yield return (group[0].Bone, [.. group]);
                group.Clear();
            }
            group.Add(part);
        }
        yield return (group[0].Bone, [.. group]);
    }
}
