using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Breaks pictures.</summary>
public static class Shards
{
    /// <summary>
    /// Pieces that together look like an object does now, each with a <see cref="Body"/>. Added to a parent that lies where the
    /// object lies, they cover it; what lies outside its rectangle is lost.
    /// </summary>
    public static Mesh[] Cut(Node card, int columns, int rows, float detail = 1)
    {
        var picture = card.Photo(detail);
        // Always the same cracks: what is only for show must not use up chance that a battle counts on.
        var dice = new Random(columns * 31 + rows);
        var corners = new Vector2[columns + 1, rows + 1];
        for (var x = 0; x <= columns; x++)
            for (var y = 0; y <= rows; y++)
                corners[x, y] = new(Jitter(x, columns) * card.Width / columns, Jitter(y, rows) * card.Height / rows);
        return [.. from y in Enumerable.Range(0, rows) from x in Enumerable.Range(0, columns) select Piece([corners[x, y], corners[x + 1, y], corners[x + 1, y + 1], corners[x, y + 1]])];

        float Jitter(int at, int last) => at == 0 || at == last ? at : at + dice.NextSingle() * 0.7f - 0.35f;

        Mesh Piece(Vector2[] outline)
        {
            var middle = (outline[0] + outline[1] + outline[2] + outline[3]) / 4;
            var piece = new Mesh
            {
                Picture = picture,
                X = middle.X - card.Width * card.Pivot.X,
                Y = middle.Y - card.Height * card.Pivot.Y,
                Components = [new Body()],
            };
            piece.Shape(Array.ConvertAll(outline, corner => corner - middle), Mesh.Fan(4), Array.ConvertAll(outline, corner => new SKPoint(corner.X * detail, (card.Height - corner.Y) * detail)));
            return piece;
        }
    }
}
