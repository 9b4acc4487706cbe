using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>Bakes clips into a figure. Frames that look the same are packed once.</summary>
static class FigureBaker
{
    /// <param name="room">Bounds of all that the clips draw, relative to the feet.</param>
    /// <param name="most">Upper limit of its pixels. A figure that needs more is baked again with less detail.</param>
    public static IEnumerable<BundleItem> Bake(string name, SKRect room, float detail, IReadOnlyList<Movie> movies, int most = int.MaxValue)
    {
        Dictionary<string, int> known = [];
        List<Baked> frames = [];
        List<Figure.ClipRow> clips = [];
        foreach (var movie in movies)
            clips.Add(new(movie.Name, movie.Seconds, movie.Loops, [.. movie.Moments.Select(t => new[] { new Figure.PieceRow(Frame(movie, t)) })], movie.Cues));

        PictureCache.Clear();
        var used = frames.Sum(frame => (long)frame.Pixels.Width * frame.Pixels.Height);
        if (used > most)
        {
            frames.ForEach(frame => frame.Pixels.Dispose());
            return Bake(name, room, detail * MathF.Sqrt(most * 0.96f / used), movies, most);
        }

        var whole = new Picture("", room.Width, room.Height, _ => { }) { Anchor = new(-room.Left, -room.Top) };
        var (atlas, pages) = AtlasBaker.Pack([.. frames.Select((_, i) => whole with { Name = $"{i}" })], frames, detail);
        return AtlasBaker.Items(name, Figure.Kind, new Figure.Table(atlas, [.. clips]), pages);

        int Frame(Movie movie, float t)
        {
            var key = movie.KeyOf?.Invoke(t);
            if (key != null && known.TryGetValue(key, out var same))
                return same;
            var frame = Baked.Draw((int)MathF.Ceiling(room.Width * detail), (int)MathF.Ceiling(room.Height * detail), canvas =>
            {
                canvas.Scale(detail);
                canvas.Translate(-room.Left, -room.Top);
                movie.Draw(canvas, t);
            });
            if (known.TryAdd(frame.Sum, frames.Count))
                frames.Add(frame);
            else
                frame.Pixels.Dispose();
            var number = known[frame.Sum];
            if (key != null)
                known[key] = number;
            return number;
        }
    }
}
