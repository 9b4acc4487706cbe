
namespace Content.Art;

public static class Characters
{
    public static readonly CharacterRecipe[] All = [.. Tankers.All, .. Dealers.All, .. Healers.All];

    public static CharacterRecipe Named(string name) => Array.Find(All, c => c.Name == name) ?? throw new ArgumentException(name);
}
