/*
 * Describes the landscapes that scenes are set in, as data plus references to the functions that
 * paint them. A Land joins day colours, a kind of weather and three drawing delegates, each of
 * which is handed a FieldBrush when called; a Field adds the hour to such a land. Lands builds the
 * shared instances once, some of them as altered copies of others, and lists those of the campaign
 * in order. Character recipes refer to the same instances for the land behind a portrait. Because
 * copies and the campaign list read fields set earlier, the order of declarations in Lands
 * matters.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>
/// The hour belongs to a Field and not to a Land, so one land serves for all three hours without
/// being copied. A Land stores colours for Day only, which means that Dusk and Night have no
/// colours of their own here and whatever draws them has to start from the day colours. Day comes
/// first and is therefore the value of an Hour that was never set.
/// </summary>
public enum Hour { Day, Dusk, Night }

/// <summary>What floats or falls in the air of a land.</summary>
public enum Weather { Fireflies, Dust, Snow, Embers, Steam, Mist, Petals, Rain }

/// <summary>
/// Earth must stay first: lands that don't name a surface, such as Meadow or Canyon, get the enum's
/// zero value, and putting another member in front would change all of them without an error. Snow
/// here is what lies on the path and is independent of Weather.Snow, which is what falls. Harbour,
/// Fjord and Shipyard set both, each explicitly, since neither follows from the other.
/// </summary>
public enum PathSurface { Earth, Slabs, Planks, Snow }

/// <summary>A land: its colours by day, its weather, and the functions that draw what is far away, behind the path and in front of the path.</summary>
public sealed record Land(string Name, Weather Weather, Action<FieldBrush> DrawFar, Action<FieldBrush> DrawBehindPath, Action<FieldBrush> DrawInFrontOfPath)
{
    /// <summary>
    /// The five colours are init properties and not required ones, so a land without them still
    /// compiles. A colour left out would be the default SKColor, which is fully transparent black,
    /// so a new land should set all five or be copied from one that does. Caves set this one too,
    /// although they have no sky: there it is a dark tone, such as 0x3A2A4A in the mines.
    /// </summary>
    public SKColor Sky { get; init; }
    /// <summary>
    /// May be changed by itself to give a copied land another mood: FarewellCoast keeps the other
    /// four colours of Wrecks and only turns this one from 0xFFF0D6 to 0xF2DCF6.
    /// </summary>
    public SKColor Haze { get; init; }
    /// <summary>
    /// Set separately from Ground, since the two need not be close: Gorge has 0xDC8A78 here and
    /// 0xDDA284 for the ground, while Fjord has 0x6FAFB8 against a much paler 0xBFE4E2.
    /// </summary>
    public SKColor Hills { get; init; }
    /// <summary>
    /// Different lands may share a value, as Town and Fair do with 0xC9B0A8, so a colour can't be
    /// used to tell which land is meant.
    /// </summary>
    public SKColor Ground { get; init; }
    /// <summary>
    /// Usually lighter than Ground, so that the path stands out: Meadow has 0xEBDDB0 on 0x93CC7C.
    /// Pier is the exception, with planks of 0xF4DFBC on a paler 0xE6EFFC. Check this contrast when
    /// either colour changes.
    /// </summary>
    public SKColor Path { get; init; }
    /// <summary>
    /// Earth when not set. A copy made with "with" takes the surface of its source, so GoldVein has
    /// the Earth of Mines, and giving Orchard another surface would also change PromiseHill. The
    /// colour does not follow from the surface and has to be chosen in Path.
    /// </summary>
    public PathSurface PathSurface { get; init; }
    /// <summary>Whether it lies under rock or water, without sun and stars.</summary>
    public bool IsCave { get; init; }
}

/// <summary>
/// As a record it is compared by value: two fields made separately from Lands.Meadow and Hour.Dusk
/// are equal. The comparison goes on into Land, which is a record too, and covers its name,
/// weather, delegates and colours. Mines and GoldVein therefore give different fields although both
/// lands are called "Ember Mines", because their colours differ.
/// </summary>
public sealed record Field(Land Land, Hour Hour);

/// <summary>
/// Static fields are initialised from top to bottom, all of them when the class is first
/// initialised. A land used as the source of a "with" copy must therefore stand above the copy:
/// Mines before GoldVein and DeepMines, Orchard before PromiseHill, Wrecks before FarewellCoast.
/// Moved below, the source would still be null and the whole class would fail to initialise.
/// Campaign has to stay below its eight lands for the same reason, but there the mistake would be
/// quiet, leaving null elements in the array. Building the lands only stores the drawing methods as
/// delegates and draws nothing.
/// </summary>
public static class Lands
{
    /// <summary>
    /// One declaration holds all the lands, so entries are separated by commas and only the last
    /// ends with a semicolon. A copy keeps everything it doesn't name: PromiseHill replaces the
    /// name, the weather and two drawing functions, but has the colours of Orchard and its
    /// DrawInFrontOfPath, so edits to Orchard show there as well. GoldVein and DeepMines change
    /// only colours and keep the name "Ember Mines", hence Name is no unique key. Functions can be
    /// shared without a copy too: Fair passes TownArt.DrawFar, so a change to the town's distant
    /// view also alters the fair.
    /// </summary>
    public static readonly Land
        Meadow = new("Dusk Meadow", Weather.Fireflies, MeadowArt.DrawFar, MeadowArt.DrawBehindPath, MeadowArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x8CCDF5), Haze = Palette.C(0xFFF0D4),
            Hills = Palette.C(0xA6D6B4), Ground = Palette.C(0x93CC7C), Path = Palette.C(0xEBDDB0)
        },
        Hayfield = new("Hay Field", Weather.Dust, HayfieldArt.DrawFar, HayfieldArt.DrawBehindPath, HayfieldArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x86CDEE), Haze = Palette.C(0xFFEFC6),
            Hills = Palette.C(0xD8D692), Ground = Palette.C(0xE3C769), Path = Palette.C(0xF3E3B8)
        },
        Wood = new("Lantern Wood", Weather.Fireflies, WoodArt.DrawFar, WoodArt.DrawBehindPath, WoodArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x9AD6DC), Haze = Palette.C(0xE6F4D8),
            Hills = Palette.C(0x86C0A0), Ground = Palette.C(0x74B488), Path = Palette.C(0xDCD8B4)
        },
        Mill = new("Mill Brook", Weather.Petals, MillArt.DrawFar, MillArt.DrawBehindPath, MillArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x7CC4F6), Haze = Palette.C(0xF6F6DE),
            Hills = Palette.C(0x9CD4B0), Ground = Palette.C(0x9AD07A), Path = Palette.C(0xEADFC0)
        },
        Courtyard = new("Castle Courtyard", Weather.Fireflies, CourtyardArt.DrawFar, CourtyardArt.DrawBehindPath, CourtyardArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x8CCDF5), Haze = Palette.C(0xFBEFE2),
            Hills = Palette.C(0xC4BCD6), Ground = Palette.C(0xA9BE9A), Path = Palette.C(0xE4DCD4), PathSurface = PathSurface.Slabs
        },
        Canyon = new("Echo Canyon", Weather.Dust, CanyonArt.DrawFar, CanyonArt.DrawBehindPath, CanyonArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x9CD3EA), Haze = Palette.C(0xFFE9C0),
            Hills = Palette.C(0xEBAE8C), Ground = Palette.C(0xE6B37C), Path = Palette.C(0xF7DFB2)
        },
        Gorge = new("Turquoise Gorge", Weather.Mist, GorgeArt.DrawFar, GorgeArt.DrawBehindPath, GorgeArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x8FD6E8), Haze = Palette.C(0xEDF6EA),
            Hills = Palette.C(0xDC8A78), Ground = Palette.C(0xDDA284), Path = Palette.C(0xF6E0C6)
        },
        CliffTown = new("Cliff Town", Weather.Dust, CliffTownArt.DrawFar, CliffTownArt.DrawBehindPath, CliffTownArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x86CCE6), Haze = Palette.C(0xFFEEDA),
            Hills = Palette.C(0xD8A0AC), Ground = Palette.C(0xDDB49E), Path = Palette.C(0xF8E8D2), PathSurface = PathSurface.Slabs
        },
        Harbour = new("Frost Harbour", Weather.Snow, HarbourArt.DrawFar, HarbourArt.DrawBehindPath, HarbourArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x9CC4EE), Haze = Palette.C(0xF2F7FF),
            Hills = Palette.C(0xB4CDEC), Ground = Palette.C(0xD5E6F7), Path = Palette.C(0xF1F7FF), PathSurface = PathSurface.Snow
        },
        Fjord = new("Frozen Fjord", Weather.Snow, FjordArt.DrawFar, FjordArt.DrawBehindPath, FjordArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x9FD8E8), Haze = Palette.C(0xEAFBF4),
            Hills = Palette.C(0x6FAFB8), Ground = Palette.C(0xBFE4E2), Path = Palette.C(0xEFFAF8), PathSurface = PathSurface.Snow
        },
        Shipyard = new("Winter Shipyard", Weather.Snow, ShipyardArt.DrawFar, ShipyardArt.DrawBehindPath, ShipyardArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x9EBCF0), Haze = Palette.C(0xFFECDC),
            Hills = Palette.C(0xC9BEDA), Ground = Palette.C(0xDAD0E2), Path = Palette.C(0xF7F0EE), PathSurface = PathSurface.Snow
        },
        Mines = new("Ember Mines", Weather.Embers, MinesArt.DrawFar, MinesArt.DrawBehindPath, MinesArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x3A2A4A), Haze = Palette.C(0xB4583E),
            Hills = Palette.C(0x6E4552), Ground = Palette.C(0x7C5560), Path = Palette.C(0xB98E84), IsCave = true
        },
        // The mines have no sky that would tell the hour, so other levels of them differ in the colour of the rock.
        GoldVein = Mines with { Sky = Palette.C(0x4C3040), Haze = Palette.C(0xD89A58), Hills = Palette.C(0x97694E), Ground = Palette.C(0xA57C5C), Path = Palette.C(0xDDBE94) },
        DeepMines = Mines with { Sky = Palette.C(0x201C44), Haze = Palette.C(0x7C5AA8), Hills = Palette.C(0x584A84), Ground = Palette.C(0x6C5C94), Path = Palette.C(0xBAA6D0) },
        Grotto = new("Crystal Grotto", Weather.Fireflies, GrottoArt.DrawFar, GrottoArt.DrawBehindPath, GrottoArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x262459), Haze = Palette.C(0x6E86D8),
            Hills = Palette.C(0x5C5FAE), Ground = Palette.C(0x6C70B8), Path = Palette.C(0xBFC4EA), IsCave = true
        },
        Forge = new("Lantern Forge", Weather.Embers, ForgeArt.DrawFar, ForgeArt.DrawBehindPath, ForgeArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x204A60), Haze = Palette.C(0x9CC0C2),
            Hills = Palette.C(0x6C8C9C), Ground = Palette.C(0x668C98), Path = Palette.C(0xD4D8CE), PathSurface = PathSurface.Slabs, IsCave = true
        },
        Pithead = new("Heather Pit", Weather.Dust, PitheadArt.DrawFar, PitheadArt.DrawBehindPath, PitheadArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x8FC3EA), Haze = Palette.C(0xFBE8EE),
            Hills = Palette.C(0xB8A6CC), Ground = Palette.C(0xB48CBC), Path = Palette.C(0xEBDDDA)
        },
        Terraces = new("Clockwork Terraces", Weather.Steam, TerracesArt.DrawFar, TerracesArt.DrawBehindPath, TerracesArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x90D2E0), Haze = Palette.C(0xFFF0D0),
            Hills = Palette.C(0xB8C8A8), Ground = Palette.C(0xCC9E7C), Path = Palette.C(0xF4E2C4), PathSurface = PathSurface.Slabs
        },
        Station = new("Terrace Station", Weather.Steam, StationArt.DrawFar, StationArt.DrawBehindPath, StationArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x8FD0E0), Haze = Palette.C(0xFFEBD6),
            Hills = Palette.C(0xBCC8C0), Ground = Palette.C(0xCE8C7C), Path = Palette.C(0xF4E0D0), PathSurface = PathSurface.Slabs
        },
        ClockStreet = new("Clockmakers' Street", Weather.Petals, ClockStreetArt.DrawFar, ClockStreetArt.DrawBehindPath, ClockStreetArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x92CCF0), Haze = Palette.C(0xFFEFDE),
            Hills = Palette.C(0xD0BFC8), Ground = Palette.C(0xB8A4B4), Path = Palette.C(0xF2E4D6), PathSurface = PathSurface.Slabs
        },
        Observatory = new("Star Terrace", Weather.Fireflies, ObservatoryArt.DrawFar, ObservatoryArt.DrawBehindPath, ObservatoryArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x84C2F2), Haze = Palette.C(0xF6F2E2),
            Hills = Palette.C(0x9CCCCC), Ground = Palette.C(0x7FBFBC), Path = Palette.C(0xE6EBDC), PathSurface = PathSurface.Slabs
        },
        Marsh = new("Mirror Marsh", Weather.Mist, MarshArt.DrawFar, MarshArt.DrawBehindPath, MarshArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0xA8D4DC), Haze = Palette.C(0xF0F4E0),
            Hills = Palette.C(0x9CC4B8), Ground = Palette.C(0x86B594), Path = Palette.C(0xD8DCB4)
        },
        Stilts = new("Stilt Village", Weather.Fireflies, StiltsArt.DrawFar, StiltsArt.DrawBehindPath, StiltsArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x86D2DA), Haze = Palette.C(0xFFEFD2),
            Hills = Palette.C(0xA8CFC0), Ground = Palette.C(0x7FBFA0), Path = Palette.C(0xF0DCB0), PathSurface = PathSurface.Planks
        },
        Lotus = new("Lotus Pond", Weather.Petals, LotusArt.DrawFar, LotusArt.DrawBehindPath, LotusArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0xAEB8F2), Haze = Palette.C(0xFFE6F0),
            Hills = Palette.C(0x9CCFC4), Ground = Palette.C(0x72B8A0), Path = Palette.C(0xE6E4D2)
        },
        Orchard = new("Sky Orchard", Weather.Petals, OrchardArt.DrawFar, OrchardArt.DrawBehindPath, OrchardArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x7FBDF2), Haze = Palette.C(0xFFE6EE),
            Hills = Palette.C(0xC2DCEC), Ground = Palette.C(0xA9D68C), Path = Palette.C(0xF4E6CC)
        },
        Pier = new("Cloud Pier", Weather.Fireflies, PierArt.DrawFar, PierArt.DrawBehindPath, PierArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x5FB0F0), Haze = Palette.C(0xEAF6FF),
            Hills = Palette.C(0xBFD6F2), Ground = Palette.C(0xE6EFFC), Path = Palette.C(0xF4DFBC), PathSurface = PathSurface.Planks
        },
        Kites = new("Kite Garden", Weather.Petals, KitesArt.DrawFar, KitesArt.DrawBehindPath, KitesArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x7FD6DC), Haze = Palette.C(0xFFF6D6),
            Hills = Palette.C(0xD2C4EA), Ground = Palette.C(0xB7A0DE), Path = Palette.C(0xF6EADC)
        },
        Lighthouse = new("Dark Lighthouse", Weather.Rain, LighthouseArt.DrawFar, LighthouseArt.DrawBehindPath, LighthouseArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x6C84C0), Haze = Palette.C(0xF2DCD6),
            Hills = Palette.C(0x8496C2), Ground = Palette.C(0x8696B4), Path = Palette.C(0xD8D4D8), PathSurface = PathSurface.Slabs
        },
        Wrecks = new("Beach of Wrecks", Weather.Mist, WrecksArt.DrawFar, WrecksArt.DrawBehindPath, WrecksArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x82B8C8), Haze = Palette.C(0xFFF0D6),
            Hills = Palette.C(0x9CB8BC), Ground = Palette.C(0xDCC29A), Path = Palette.C(0xF3E6C8)
        },
        Keepers = new("Keepers' Village", Weather.Rain, KeepersArt.DrawFar, KeepersArt.DrawBehindPath, KeepersArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x7A70AE), Haze = Palette.C(0xE0C8D8),
            Hills = Palette.C(0x8C84B0), Ground = Palette.C(0x748E84), Path = Palette.C(0xC8C2C8)
        },
        Town = new("Lantern Town", Weather.Petals, TownArt.DrawFar, TownArt.DrawBehindPath, TownArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x8FC4F0), Haze = Palette.C(0xFFE8D2), Hills = Palette.C(0xC9B8D8), Ground = Palette.C(0xC9B0A8), Path = Palette.C(0xF0DCC4), PathSurface = PathSurface.Slabs,
        },
        Fair = new("Harbour Fair", Weather.Petals, TownArt.DrawFar, FairArt.DrawBehindPath, FairArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x7CC8F2), Haze = Palette.C(0xFFF0D8), Hills = Palette.C(0xC4D4E4), Ground = Palette.C(0xC9B0A8), Path = Palette.C(0xF4DFBC), PathSurface = PathSurface.Planks,
        },
        PromiseHill = Orchard with
        {
            Name = "Promise Hill",
            Weather = Weather.Fireflies,
            DrawFar = PromiseHillArt.DrawFar,
            DrawBehindPath = PromiseHillArt.DrawBehindPath,
        },
        FarewellCoast = Wrecks with
        {
            Name = "Farewell Coast",
            Haze = Palette.C(0xF2DCF6),
            DrawFar = FarewellCoastArt.DrawFar,
            DrawBehindPath = FarewellCoastArt.DrawBehindPath,
            DrawInFrontOfPath = FarewellCoastArt.DrawInFrontOfPath,
        },
        Bridge = new("Old Bridge", Weather.Fireflies, BridgeArt.DrawFar, BridgeArt.DrawBehindPath, BridgeArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x93C7EE), Haze = Palette.C(0xFDEFD8), Hills = Palette.C(0xB9BEDC), Ground = Palette.C(0xB7B2C8), Path = Palette.C(0xE6DED8), PathSurface = PathSurface.Slabs,
        },
        Archive = new("Drowned Archive", Weather.Mist, ArchiveArt.DrawFar, ArchiveArt.DrawBehindPath, ArchiveArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x1E5C86), Haze = Palette.C(0x6CC6C8), Hills = Palette.C(0x4F93A8), Ground = Palette.C(0x5F9AA0), Path = Palette.C(0xA9D2C4), PathSurface = PathSurface.Slabs, IsCave = true,
        },
        Grove = new("Tea Grove", Weather.Petals, GroveArt.DrawFar, GroveArt.DrawBehindPath, GroveArt.DrawInFrontOfPath)
        {
            Sky = Palette.C(0x98D0E8), Haze = Palette.C(0xF2F6DC), Hills = Palette.C(0xA9D0B4), Ground = Palette.C(0x94C08A), Path = Palette.C(0xE9E2C0),
        };

    /// <summary>The lands of the campaign, in their order.</summary>
    public static readonly Land[] Campaign = [Meadow, Canyon, Harbour, Mines, Terraces, Marsh, Orchard, Lighthouse];
}
