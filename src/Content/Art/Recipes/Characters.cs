namespace Content.Art;

/// <summary>Recipes of all heroes. Each must differ from all others in silhouette first, and in colour second.</summary>
public static class Characters
{
    public static readonly CharacterRecipe[] All = [.. Tankers.All, .. Dealers.All, .. Healers.All];

    public static CharacterRecipe Named(string name) => Array.Find(All, who => who.Name == name) ?? throw new ArgumentException($"No character is called \"{name}\"");

    public static CharacterRecipe WithId(string id) => Array.Find(All, who => who.Id == id) ?? throw new ArgumentException($"No character has the id \"{id}\"");
}
