namespace Content.Baking;

/// <summary>Beginnings of the source paths that each kind of art depends on. "Paint" is the engine's drawing code.</summary>
static class ArtSources
{
    public static readonly string[]
        All = ["Paint", "Baking", "Art", "Tables/DgTypeData"], // the table names the places on the banners of dungeons
        Figures = ["Paint", "Baking", "Art/Figures"],
        Monsters = ["Paint", "Baking", "Art/Figures", "Art/Monsters"],
        Fields = ["Paint", "Baking", "Art/Fields"],
        Effects = ["Paint", "Baking", "Art/Figures", "Art/Effects"];
}
