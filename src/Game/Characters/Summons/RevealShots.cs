using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Pictures of the reveals for the gallery: the important moments of each film, side by side.</summary>
public abstract class RevealShots : IShots
{
    /// <summary>Height of a frame, a third of the usual screen, and the gap between two frames.</summary>
    const int FrameHeight = 427, Gap = 4;

    static int FrameWidth => FrameHeight * World.Width / World.Height;

    /// <param name="Seconds">Until nothing new happens.</param>
    /// <param name="Open">Reads the pictures, and returns the method that draws a moment.</param>
    public sealed record Film(string Name, float Seconds, Func<Action<SKCanvas, float>> Open, params float[] Times);

    /// <summary>All films. The names of those of a single hero end with the number of his stars.</summary>
    public static IEnumerable<Film> Films =>
    [
        new("single-1", 10, () => Single("110000"), 0.9f, 1.12f, 2, 2.3f, 3.69f, 5.42f, 7.4f, 7.6f, 7.95f, 8.25f, 8.6f, 9.6f),
        new("single-3", 10, () => Single("110015"), 0.55f, 1.12f, 2.78f, 3.69f, 5.42f, 6.3f, 7.4f, 7.6f, 7.95f, 8.25f, 8.6f, 9.6f),
        new("single-4", 10, () => Single("110022"), 0.55f, 2.16f, 2.813f, 3.95f, 4.27f, 4.95f, 6.35f, 6.72f, 7.1f, 7.55f, 8.2f, 9.6f),
        new("single-5", 12.5f, () => Single("110005"), 2.68f, 3.08f, 3.62f, 4.63f, 5.1f, 5.6f, 7.45f, 8.25f, 9.15f, 9.56f, 10.75f, 11.9f),
        new("eleven", 10, Eleven, 0.5f, 1.3f, 1.75f, 3.2f, 3.83f, 4.1f, 5.1f, 5.75f, 6.1f, 7.62f, 7.75f, 9.6f),
        new("star-up", 4.5f, () => new StarUpReveal(Read("110022", 5), 5).Draw, 0.25f, 0.75f, 1.2f, 1.75f, 2.2f, 2.37f, 2.5f, 2.95f, 4),
    ];

    public static IEnumerable<Shot> All
        => Films.Select(film => new Shot("reveals/" + film.Name, () => new FilmStrip(film.Open(), film.Times), film.Times.Length * (FrameWidth + Gap), FrameHeight));

    static Action<SKCanvas, float> Single(string path)
    {
        var stars = Find(path).BaseStar;
        return new SingleReveal(Read(path, stars), stars).Draw;
    }

    /// <summary>The cards turn as if a player pressed a common one, then one of the highest grade, then all others.</summary>
    static Action<SKCanvas, float> Eleven()
    {
        float[] turnsAt = [7.4f, 7.45f, 3.65f, 7.55f, 7.5f, 4.5f, 7.55f, 7.6f, 7.6f, 7.7f, 7.65f];
        LoadTables();
        var content = ElevenPictures.ContentOf([.. SummonShots.Eleven]);
        ElevenReveal reveal = new(ElevenPictures.Read(content)!);
        return (canvas, t) => reveal.Draw(canvas, t, turnsAt);
    }

    static RevealPictures Read(string path, int stars) => RevealPictures.Read(RevealPictures.ContentOf(Find(path)), stars)!;

    static sCharData Find(string path)
    {
        LoadTables();
        return DataMgr.charDataList.First(row => row.Path == path);
    }

    static void LoadTables()
    {
        DataMgr.SetDBMgr(new());
        DataMgr.LoadDBData();
    }

    sealed class FilmStrip(Action<SKCanvas, float> draw, params float[] times) : Node
    {
        protected override void Draw(SKCanvas canvas, float alpha)
        {
            for (var i = 0; i < times.Length; i++)
            {
                canvas.Save();
                canvas.Translate(-times.Length * (FrameWidth + Gap) / 2f + i * (FrameWidth + Gap), -FrameHeight / 2f);
                canvas.Scale(FrameWidth / Rects.Screen.Width);
                canvas.Translate(-Rects.Screen.Left, -Rects.Screen.Top);
                canvas.ClipRect(Rects.Screen);
                draw(canvas, times[i]);
                canvas.Restore();
            }
        }
    }
}
