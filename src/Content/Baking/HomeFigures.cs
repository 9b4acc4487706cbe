using Content.Art;
using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>
/// Bakes the large figures of the home screen. Whole frames of them would take too much memory, so each part is baked once, and each
/// frame stores where the puppet's joints move it. Outlines come first, then all parts, as when the puppet draws itself.
/// </summary>
static class HomeFigures
{
    /// <summary>Frames a second. A few are enough, since the game interpolates between them.</summary>
    const float StepsASecond = 10;

    /// <summary>
    /// Light from the left, where the sun stands in most lands. The air is white: the same figure stands in all lands, so it takes the colour of none.
    /// </summary>
    public static readonly FigureLight Sun = new(Palette.C(0xF2B878), Palette.C(0xCFA9CC), SKColors.White, -1) { Width = 1.7f };

    static readonly SKRect Room = new(-220, -470, 260, 20);

    /// <param name="scale">Units of the screen for a unit of the puppet.</param>
    /// <param name="clips">Names of <see cref="HomeClips"/>; all if none are given.</param>
    public static IEnumerable<BundleItem> Bake(string name, CharacterRecipe who, float scale, float detail, params string[] clips)
    {
        var puppet = CharacterArt.Build(who, Proportions.Portrait(who.Build), isLarge: true);
        var rest = Postures.Of(who);
        var home = puppet.Transforms(rest);
        var sun = Sun with { Head = -puppet.Find("Skull", rest).Y };
        Dictionary<(int, bool, Mood?), int> known = [];
        List<Picture> pictures = [];
        SKImage? rim = null;

        var groups = Grouped(puppet.Parts).ToArray();
        var rows = HomeClips.All.Where(clip => clips.Length == 0 || clips.Contains(clip.Name))
            .Select(clip => Clip(clip.Name, clip.Movement)).ToArray();
        var baked = pictures.AsParallel().AsOrdered().Select(picture => AtlasBaker.Draw(picture, detail)).ToList();
        var (atlas, pages) = AtlasBaker.Pack(pictures, baked, detail);
        return AtlasBaker.Items(name, Figure.Kind, new Figure.Table(atlas, rows), pages);

        Figure.ClipRow Clip(string name, Movement movement) => new(name, movement.Seconds, movement.Loops,
            [.. new Movie(name, movement.Seconds, movement.Loops,
                (_, _) => { }) { FramesASecond = StepsASecond }.Moments.Select(t => Step(HomeClips.Sample(who, movement, t)))], []);

        Figure.PieceRow[] Step(Pose pose)
        {
            var now = puppet.Transforms(pose);
            return [.. from outline in new[] { true, false }
                       from i in Enumerable.Range(0, groups.Length)
                       select new Figure.PieceRow(PictureOf(i, outline, pose.Mood), Between(home[groups[i].Bone], now[groups[i].Bone]))];
        }

        // Movement of a joint since its part was baked, as a matrix in units of the screen. Null when it hasn't moved.
        float[]? Between(SKMatrix from, SKMatrix to)
        {
            from.TryInvert(out var back);
            var move = to.PreConcat(back);
            float[] place = [move.ScaleX, move.SkewX, move.TransX * scale, move.SkewY, move.ScaleY, move.TransY * scale];
            return move.IsIdentity ? null : [.. place.Select(value => MathF.Round(value, 4))];
        }

        // All pictures have the same canvas, so they share one rim light.
        SKImage RimOn(SKCanvas canvas)
        {
            lock (known)
                return rim ??= sun.Rim(canvas, puppet, rest, 0.95f);
        }

        int PictureOf(int group, bool outline, Mood mood)
        {
            Mood? shown = !outline && groups[group].Parts.Any(part => part.Layer >= 29) ? mood : null;
            if (known.TryGetValue((group, outline, shown), out var found))
                return found;
            var posed = Postures.Of(who);
            posed.Mood = mood;
            pictures.Add(new($"{pictures.Count}", Room.Width * scale, Room.Height * scale, canvas =>
            {
                canvas.Scale(scale);
                canvas.Translate(-Room.Left, -Room.Top);
                if (outline)
                    Puppet.DrawParts(canvas, groups[group].Parts, posed, home, true, detailed: true, line: 0.95f);
                else
                    sun.Draw(canvas, puppet, posed, groups[group].Parts, RimOn(canvas), 0.95f);
            })
            { Anchor = new(-Room.Left * scale, -Room.Top * scale) });
            return known[(group, outline, shown)] = pictures.Count - 1;
        }
    }

    static IEnumerable<(string Bone, Part[] Parts)> Grouped(IEnumerable<Part> parts)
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
