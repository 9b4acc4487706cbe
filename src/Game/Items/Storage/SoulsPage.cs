using Engine;

namespace Game;

/// <summary>The page with the souls that the player has, by hero.</summary>
public sealed class SoulsPage : StoragePage
{
    readonly Grid faces;

    public SoulsPage() : this(new() { Columns = 5, Gap = 10, Margin = 4 }) { }
    SoulsPage(Grid faces) : base(faces) => this.faces = faces;

    public void Show(IEnumerable<sCharData> heroes)
    {
        faces.RemoveChildren();
        foreach (var hero in heroes)
        {
            HeroFace face = new(94, "", hasText: true);
            face.Show(hero.Path, hero.CurStar, Numbers.Text($"{hero.SoulCount:#,0}"));
            faces.Add(face);
        }
        Show(faces.Children.Count == 0);
    }
}
