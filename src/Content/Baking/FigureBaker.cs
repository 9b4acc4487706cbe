using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>Bakes clips into a figure. Frames that look the same are packed once.</summary>
static class FigureBaker
{
    /// <param name="bounds">Bounds of all that the clips draw, relative to the feet.</param>
    /// <param name="maxPixels">Upper limit of its pixels. A figure that needs more is baked again with less detail.</param>
    public static IEnumerable<BundleItem> Bake(string name, SKRect bounds, float detail, IReadOnlyList<Movie> movies, int maxPixels = int.MaxValue)
    {
        Dictionary<string, int> frameNumbersByKey = [];
        Dictionary<string, int> frameNumbersByHash = [];
        List<Baked> frames = [];
        List<Figure.ClipRow> clips = [];
        foreach (var movie in movies)
        {
            List<Figure.PieceRow[]> steps = [];
            foreach (var t in movie.Moments)
                steps.Add([new(FindOrDrawFrame(movie, t))]);
            clips.Add(new(movie.Name, movie.Seconds, movie.Loops, [.. steps], movie.Cues));
        }

        PictureCache.Clear();
        var pixels = frames.Sum(frame => (long)frame.Pixels.Width * frame.Pixels.Height);
        if (pixels > maxPixels)
        {
            frames.ForEach(frame => frame.Pixels.Dispose());
            const float reserve = 0.96f; // sizes are rounded up to whole pixels
            return Bake(name, bounds, detail * MathF.Sqrt(maxPixels * reserve / pixels), movies, maxPixels);
        }

        // Pack takes a picture for each frame, but doesn't draw it: the frames are drawn already.
        var pictures = frames.Select((_, i) => new Picture($"{i}", bounds.Width, bounds.Height, _ => { }) { Anchor = new(-bounds.Left, -bounds.Top) });
        var (atlas, pages) = AtlasBaker.Pack([.. pictures], frames, detail);
        return AtlasBaker.Items(name, Figure.BundleKind, new Figure.Table(atlas, [.. clips]), pages);

        int FindOrDrawFrame(Movie movie, float t)
        {
            var key = movie.KeyOf?.Invoke(t);
            if (key != null && frameNumbersByKey.TryGetValue(key, out var known))
                return known;
            var frame = Baked.Draw((int)MathF.Ceiling(bounds.Width * detail), (int)MathF.Ceiling(bounds.Height * detail), canvas =>
            {
                canvas.Scale(detail);
                canvas.Translate(-bounds.Left, -bounds.Top);
                movie.Draw(canvas, t);
            });
            if (frameNumbersByHash.TryGetValue(frame.Hash, out var number))
                frame.Pixels.Dispose();
            else
            {
                number = frames.Count;
                frameNumbersByHash.Add(frame.Hash, number);
                frames.Add(frame);
            }
            if (key != null)
                frameNumbersByKey[key] = number;
            return number;
        }
    }
}
