/*
 * Shows a face with the number of souls for each hero it is given; the caller chooses the heroes
 * and their order.
 */
using Engine;

namespace Game;

public sealed class SoulsPage : StoragePage
{
    readonly Grid faces;

    public SoulsPage() => faces = AddList(new Grid { Columns = 5, Gap = 10, Margin = 4 });

    public void Show(IEnumerable<sCharData> heroes)
    {
        faces.RemoveChildren();
        foreach (var hero in heroes)
        {
            HeroFace face = new(size: 94, hasText: true);
            face.Show(hero.Path, hero.CurStar, Numbers.Text($"{hero.SoulCount:#,0}"));
            faces.Add(face);
        }
        // Counts the faces made, so that the sequence is run through only once.
        Show(isEmpty: faces.Children.Count == 0);
    }
}
