using Content.Art;

namespace Content;

/// <summary>Maps the asset paths that tables and saves name to the recipes that draw them. Paths must stay; recipes may be renamed.</summary>
public static class AssetRecipes
{
    /// <summary>Recipe of each character, by asset path.</summary>
    public static readonly IReadOnlyDictionary<string, string> Characters = new Dictionary<string, string>
    {
        ["110000"] = "c003", // Tavi
        ["114283"] = "c016", // Velda
        ["110002"] = "c032", // Hanne
        ["110003"] = "c034", // Kitsa
        ["110004"] = "c014", // Fenna
        ["110005"] = "c029", // Mirelle
        ["110006"] = "c015", // Jory
        ["110007"] = "c030", // Posy
        ["110008"] = "c001", // Elsin
        ["110009"] = "c002", // Garrod
        ["110010"] = "c004", // Oskan
        ["110011"] = "c005", // Bero
        ["110012"] = "c006", // Lisola
        ["110013"] = "c007", // Hulda
        ["110014"] = "c008", // Morvan
        ["110015"] = "c009", // Kesta
        ["110016"] = "c010", // Dunmar
        ["110017"] = "c011", // Odra
        ["110018"] = "c017", // Nim
        ["110019"] = "c018", // Hisa
        ["110020"] = "c019", // Luzan
        ["110021"] = "c020", // Ivo
        ["110022"] = "c021", // Zurie
        ["110023"] = "c022", // Brannok
        ["110024"] = "c023", // Corvin
        ["110025"] = "c024", // Rulf
        ["110026"] = "c025", // Tamsa
        ["110027"] = "c026", // Odeth
        ["110028"] = "c027", // Piet
        ["110029"] = "c028", // Cobb
        ["110030"] = "c031", // Lumi
        ["110031"] = "c033", // Selka
        ["110032"] = "c035", // Kirie
        ["110034"] = "c036", // Willum
        ["110036"] = "c013", // Noctra
        ["110039"] = "c037", // Oona
        ["110040"] = "c038", // Faro
        ["110052"] = "c012", // Mikka
        ["110065"] = "c039", // Betta
        ["110078"] = "c040", // Emmer
    };

    /// <summary>
    /// Recipe of each monster (m) and boss (b), by asset path. These paths begin with 19, by which <see cref="Game.DataMgr.IsCharacterAnim"/> tells monsters
    /// from characters. Monsters always fight in their small form (char/). Some bosses also have a large one (charlarge/, made by
    /// <see cref="Bosses.LargeBoss"/>) for the moments before and after their fight.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, string> Monsters
        = Numbered(190000, "m", Art.Monsters.All.Length).Concat(Numbered(191000, "b", Art.Monsters.Bosses.Length)).ToDictionary();

    /// <summary>Paths and recipes that count upwards together: 190001 is m001.</summary>
    static IEnumerable<KeyValuePair<string, string>> Numbered(int firstPath, string letter, int count)
        => Enumerable.Range(1, count).Select(number => KeyValuePair.Create($"{firstPath + number}", $"{letter}{number:000}"));

    /// <summary>The fields of battles. Some share a land and differ in hour or weather. The names are fixed, and many don't describe the land.</summary>
    public static readonly IReadOnlyDictionary<string, Field> Battlefields = new Dictionary<string, Field>
    {
        ["glow_desert"] = new(Lands.Meadow, Hour.Day),
        ["volcanic"] = new(Lands.Meadow, Hour.Dusk),
        ["forest"] = new(Lands.Meadow, Hour.Night),
        ["grassland"] = new(Lands.Canyon, Hour.Day),
        ["school"] = new(Lands.Canyon, Hour.Dusk),
        ["school2"] = new(Lands.Canyon, Hour.Night),
        ["gorge"] = new(Lands.Gorge, Hour.Day),
        ["gorge_night"] = new(Lands.Gorge with { Weather = Weather.Fireflies }, Hour.Night),
        ["cliff_town"] = new(Lands.CliffTown, Hour.Day),
        ["cliff_town_dusk"] = new(Lands.CliffTown with { Weather = Weather.Fireflies }, Hour.Dusk),
        ["snow_field"] = new(Lands.Harbour, Hour.Day),
        ["cyber"] = new(Lands.Harbour, Hour.Dusk),
        ["cyber2"] = new(Lands.Harbour, Hour.Night),
        ["fjord"] = new(Lands.Fjord with { Weather = Weather.Mist }, Hour.Day),
        ["fjord_night"] = new(Lands.Fjord, Hour.Night),
        ["shipyard"] = new(Lands.Shipyard, Hour.Day),
        ["shipyard_dusk"] = new(Lands.Shipyard, Hour.Dusk),
        ["dungeon"] = new(Lands.Mines, Hour.Day),
        ["underground_dungeon2"] = new(Lands.GoldVein, Hour.Day),
        ["hellroad"] = new(Lands.DeepMines, Hour.Day),
        ["grotto"] = new(Lands.Grotto, Hour.Day),
        ["pithead"] = new(Lands.Pithead, Hour.Day),
        ["pithead_dusk"] = new(Lands.Pithead, Hour.Dusk),
        ["forge"] = new(Lands.Forge, Hour.Day),
        ["east"] = new(Lands.Terraces, Hour.Day),
        ["east2"] = new(Lands.Terraces, Hour.Dusk),
        ["citynight"] = new(Lands.Terraces, Hour.Night),
        ["station"] = new(Lands.Station, Hour.Day),
        ["station_dusk"] = new(Lands.Station, Hour.Dusk),
        ["observatory"] = new(Lands.Observatory, Hour.Night),
        ["clock_street"] = new(Lands.ClockStreet, Hour.Day),
        ["purple_forest"] = new(Lands.Marsh, Hour.Day),
        ["purple_forest_2"] = new(Lands.Marsh, Hour.Dusk),
        ["bamboo"] = new(Lands.Marsh, Hour.Night),
        ["stilts"] = new(Lands.Stilts, Hour.Dusk),
        ["stilts_mist"] = new(Lands.Stilts with { Weather = Weather.Mist }, Hour.Day),
        ["lotus"] = new(Lands.Lotus, Hour.Day),
        ["lotus_night"] = new(Lands.Lotus with { Weather = Weather.Fireflies }, Hour.Night),
        ["cherryblossoms_day"] = new(Lands.Orchard, Hour.Day),
        ["halfanniversary"] = new(Lands.Orchard, Hour.Dusk),
        ["cherryblossoms_night"] = new(Lands.Orchard, Hour.Night),
        ["pier"] = new(Lands.Pier, Hour.Day),
        ["pier_night"] = new(Lands.Pier, Hour.Night),
        ["kites"] = new(Lands.Kites, Hour.Day),
        ["kites_dusk"] = new(Lands.Kites, Hour.Dusk),
        ["temple"] = new(Lands.Lighthouse, Hour.Day),
        ["darkworld_temple"] = new(Lands.Lighthouse, Hour.Dusk),
        ["darkworld"] = new(Lands.Lighthouse, Hour.Night),
        ["wrecks"] = new(Lands.Wrecks, Hour.Day),
        ["wrecks_night"] = new(Lands.Wrecks, Hour.Night),
        ["keepers"] = new(Lands.Keepers, Hour.Day),
        ["keepers_night"] = new(Lands.Keepers with { Weather = Weather.Mist }, Hour.Night),
        ["waterfall"] = new(Lands.Grove, Hour.Day),
        ["temple2"] = new(Lands.Archive, Hour.Day),
        ["temple3"] = new(Lands.Archive, Hour.Night),
        ["pvp00"] = new(Lands.Bridge, Hour.Dusk),
        ["hayfield"] = new(Lands.Hayfield, Hour.Dusk),
        ["hayfield_rain"] = new(Lands.Hayfield with { Weather = Weather.Rain }, Hour.Day),
        ["wood"] = new(Lands.Wood, Hour.Night),
        ["wood_mist"] = new(Lands.Wood with { Weather = Weather.Mist }, Hour.Day),
        ["brook"] = new(Lands.Mill, Hour.Day),
        ["courtyard"] = new(Lands.Courtyard, Hour.Dusk),
        ["courtyard_night"] = new(Lands.Courtyard, Hour.Night),
    };

    /// <summary>All fields that the home screen can show: those of battles, and some where nobody fights.</summary>
    public static readonly IReadOnlyDictionary<string, Field> Backgrounds = new Dictionary<string, Field>(Battlefields)
    {
        ["bg0"] = new(Lands.Town, Hour.Dusk),
        ["yard"] = new(Lands.Mill, Hour.Day),
        ["waterfall"] = new(Lands.Grove with { Weather = Weather.Mist }, Hour.Day),
        ["waterfall_dawn"] = new(Lands.Grove, Hour.Day),
        ["waterfall_sunset"] = new(Lands.Grove, Hour.Dusk),
        ["waterfall_night"] = new(Lands.Grove with { Weather = Weather.Fireflies }, Hour.Night),
        ["vacationspot_day"] = new(Lands.Fair, Hour.Day),
        ["vacationspot_sunset"] = new(Lands.Fair, Hour.Dusk),
        ["vacationspot_night"] = new(Lands.Fair with { Weather = Weather.Fireflies }, Hour.Night),
        ["img_pvpbg"] = new(Lands.Bridge, Hour.Night),
        ["bg_kano"] = new(Lands.PromiseHill, Hour.Dusk),
        ["bg_sayo"] = new(Lands.FarewellCoast, Hour.Dusk),
    };
}
