/*
 * Holds the monster catalogue and finds an entry in it by id. Private species values pair a gait
 * with a drawing method, and the recipes in the two public arrays reuse them with their own
 * colours, crest and rank, so one drawing serves many monsters. WithId searches the ordinary
 * monsters first and the bosses after them. Static fields are initialised in the order they are
 * written, so the species must stay above both arrays; placed below, they would still be null when
 * the recipes are built.
 */
using Engine;

namespace Content.Art;

/// <summary>
/// A new monster that reuses a drawing needs just one more row with an unused id. A new kind of
/// body also needs a species below, with a drawing method that takes a MonsterKit. The species
/// fields are private, so other code reaches a species through the Species property of a recipe.
/// </summary>
public static class Monsters
{
    /// <summary>
    /// Each species stores its drawing method as a delegate, so nothing is drawn while these fields
    /// are set up. The last number is Beat, given just to species with Gait.Fly and ranging from 3
    /// for Keeper to 26 for Bat; the others keep the default of 0. A new flyer that omits it
    /// compiles but gets a beat of 0. Recipes share these instances: Golem serves m007 and b007
    /// alike, so a change to its gait or drawing reaches both. From Dragon onward, the species are
    /// used by Bosses alone.
    /// </summary>
    static readonly Species
        Slime = new("Slime", Gait.Hop, Hoppers.Slime), Mushroom = new("Mushroom", Gait.Hop, Hoppers.Mushroom), Cactus = new("Cactus", Gait.Hop, Hoppers.Cactus),
            Biter = new("Biter", Gait.Hop, Hoppers.Biter),
        Frog = new("Frog", Gait.Hop, Hoppers.Frog), Ember = new("Ember", Gait.Hop, Hoppers.Ember), Plum = new("Plum", Gait.Hop, Hoppers.Plum),
            Radish = new("Radish", Gait.Hop, Hoppers.Radish), Thistle = new("Thistle", Gait.Hop, Hoppers.Thistle), Haycock = new("Haycock", Gait.Hop, Hoppers.Haycock),
        Bat = new("Bat", Gait.Fly, Flyers.Bat, 26), Ghost = new("Ghost", Gait.Fly, Flyers.Ghost, 4), Jelly = new("Jelly", Gait.Fly, Flyers.Jelly, 8),
            Owl = new("Owl", Gait.Fly, Flyers.Owl, 24), Moth = new("Moth", Gait.Fly, Flyers.Moth, 16), Fish = new("Fish", Gait.Fly, Flyers.Fish, 12),
            Bee = new("Bee", Gait.Fly, Flyers.Bee, 22),
        Crab = new("Crab", Gait.Crawl, Crawlers.Crab), Beetle = new("Beetle", Gait.Crawl, Crawlers.Beetle), Snail = new("Snail", Gait.Crawl, Crawlers.Snail),
            Lizard = new("Lizard", Gait.Crawl, Crawlers.Lizard),
        Boar = new("Boar", Gait.Trot, Crawlers.Boar), Hedgehog = new("Hedgehog", Gait.Trot, Crawlers.Hedgehog),
        Golem = new("Golem", Gait.Stomp, Stompers.Golem), Imp = new("Imp", Gait.Stomp, Stompers.Imp), Clock = new("Clock", Gait.Stomp, Stompers.Clock),
            Penguin = new("Penguin", Gait.Stomp, Stompers.Penguin), Scarecrow = new("Scarecrow", Gait.Stomp, Stompers.Scarecrow),
            Goose = new("Goose", Gait.Stomp, Stompers.Goose), Mole = new("Mole", Gait.Stomp, Stompers.Mole),
        Dragon = new("Dragon", Gait.Stomp, DragonArt.Draw), DreadKing = new("DreadKing", Gait.Stomp, DreadKingArt.Draw), Stag = new("Stag", Gait.Trot, StagArt.Draw),
        Colossus = new("Colossus", Gait.Stomp, ColossusArt.Draw), Angler = new("Angler", Gait.Fly, AnglerArt.Draw, 8),
            Keeper = new("Keeper", Gait.Fly, KeeperArt.Draw, 3);

    /// <summary>
    /// Joins both arrays into a new one on each call and walks it from the start, so keep the
    /// result instead of calling this in a tight loop. The first match wins, which means an id
    /// repeated in Bosses would be hidden by the one in All. The comparison is exact and
    /// case-sensitive: "b007" passes over all 55 ordinary monsters before it is found, while "B007"
    /// matches nothing. An unknown or null id ends in an ArgumentException, so callers never
    /// receive null.
    /// </summary>
    public static MonsterRecipe WithId(string id) => Array.Find([.. All, .. Bosses], who => who.Id == id) ?? throw new ArgumentException(id);

    /// <summary>
    /// Rows here are Rank.Normal unless they say Rank.Middle, giving a Scale of 1 or 1.4. An
    /// omitted Mask stays null, meaning the skin colour is used round the eyes; where it is set, it
    /// repeats the Belly colour, except on m017, which repeats its Accent. From m035 on, the skins
    /// cycle through Coral, Mint and Sand over a Cream belly and an Amber accent, and each Sand row
    /// is Middle. Some of these rows therefore differ in nothing but their id, such as the golems
    /// m037 and m040, so tell them apart by id and not by look.
    /// </summary>
    public static readonly MonsterRecipe[] All =
    [
        new("m001", Slime) { Skin = Palette.Lime, Belly = Palette.Mint, Accent = Palette.Rose, Crest = Crest.Leaf },
        new("m002", Mushroom) { Skin = Palette.Teal, Belly = Palette.Cream, Accent = Palette.Lemon, Mask = Palette.Cream },
        new("m003", Boar) { Skin = Palette.Bark, Belly = Palette.Tan, Accent = Palette.Crimson },
        new("m004", Bat) { Skin = Palette.Violet, Belly = Palette.Lilac, Accent = Palette.Rose },
        new("m005", Cactus) { Skin = Palette.Leaf, Belly = Palette.Lime, Accent = Palette.Rose, Crest = Crest.Flower },
        new("m006", Lizard) { Skin = Palette.Amber, Belly = Palette.Cream, Accent = Palette.Crimson },
        new("m007", Golem) { Skin = Palette.Bark, Belly = Palette.Coal, Accent = Palette.Amber, Crest = Crest.Spikes, Rank = Rank.Middle },
        new("m008", Penguin) { Skin = Palette.Navy, Belly = Palette.Snow, Accent = Palette.Amber },
        new("m009", Crab) { Skin = Palette.Coral, Belly = Palette.Cream, Accent = Palette.Amber },
        new("m010", Golem) { Skin = Palette.Steel, Belly = Palette.Slate, Accent = Palette.Sky, Crest = Crest.Crystals, Rank = Rank.Middle },
        new("m011", Ember) { Skin = Palette.Coal, Belly = Palette.Coral, Accent = Palette.Amber },
        new("m012", Imp) { Skin = Palette.Wine, Belly = Palette.Coral, Accent = Palette.Amber, Crest = Crest.Horns },
        new("m013", Clock) { Skin = Palette.Gold, Belly = Palette.Cream, Accent = Palette.Teal, Mask = Palette.Cream },
        new("m014", Beetle) { Skin = Palette.Teal, Belly = Palette.Night, Accent = Palette.Gold, Mask = Palette.Night },
        new("m015", Frog) { Skin = Palette.Leaf, Belly = Palette.Lemon, Accent = Palette.Rose },
        new("m016", Fish) { Skin = Palette.Silver, Belly = Palette.Sky, Accent = Palette.Orchid },
        new("m017", Biter) { Skin = Palette.Rose, Belly = Palette.Leaf, Accent = Palette.Lemon, Mask = Palette.Lemon },
        new("m018", Plum) { Skin = Palette.Orchid, Belly = Palette.Blush, Accent = Palette.Lemon, Crest = Crest.Leaf },
        new("m019", Owl) { Skin = Palette.Tan, Belly = Palette.Cream, Accent = Palette.Amber, Mask = Palette.Cream },
        new("m020", Slime) { Skin = Palette.Orchid, Belly = Palette.Blush, Accent = Palette.Lemon, Crest = Crest.Crystals, Rank = Rank.Middle },
        new("m021", Ghost) { Skin = Palette.Ash, Belly = Palette.Night, Accent = Palette.Mint },
        new("m022", Jelly) { Skin = Palette.Azure, Belly = Palette.Mint, Accent = Palette.Lemon },
        new("m023", Snail) { Skin = Palette.Lilac, Belly = Palette.Slate, Accent = Palette.Lemon },
        new("m024", Moth) { Skin = Palette.Cream, Belly = Palette.Bark, Accent = Palette.Amber },
        new("m025", Hedgehog) { Skin = Palette.Bark, Belly = Palette.Sand, Accent = Palette.Gold, Mask = Palette.Sand },
        new("m026", Radish) { Skin = Palette.Crimson, Belly = Palette.Snow, Accent = Palette.Leaf },
        new("m027", Bee) { Skin = Palette.Gold, Belly = Palette.Coal, Accent = Palette.Sky },
        new("m028", Thistle) { Skin = Palette.Leaf, Belly = Palette.Forest, Accent = Palette.Orchid },
        new("m029", Scarecrow) { Skin = Palette.Crimson, Belly = Palette.Sand, Accent = Palette.Azure, Mask = Palette.Sand, Rank = Rank.Middle },
        new("m030", Haycock) { Skin = Palette.Gold, Belly = Palette.Coal, Accent = Palette.Crimson, Mask = Palette.Coal, Rank = Rank.Middle },
        new("m031", Goose) { Skin = Palette.Snow, Belly = Palette.Azure, Accent = Palette.Amber, Rank = Rank.Middle },
        new("m032", Mole) { Skin = Palette.Slate, Belly = Palette.Blush, Accent = Palette.Amber, Rank = Rank.Middle },
        new("m033", Beetle) { Skin = Palette.Crimson, Belly = Palette.Night, Accent = Palette.Coal, Mask = Palette.Night, Rank = Rank.Middle },
        new("m034", Snail) { Skin = Palette.Sand, Belly = Palette.Wine, Accent = Palette.Amber, Rank = Rank.Middle },
        new("m035", Lizard) { Skin = Palette.Coral, Belly = Palette.Cream, Accent = Palette.Amber },
        new("m036", Beetle) { Skin = Palette.Mint, Belly = Palette.Cream, Accent = Palette.Amber },
        new("m037", Golem) { Skin = Palette.Sand, Belly = Palette.Cream, Accent = Palette.Amber, Rank = Rank.Middle },
        new("m038", Penguin) { Skin = Palette.Coral, Belly = Palette.Cream, Accent = Palette.Amber },
        new("m039", Jelly) { Skin = Palette.Mint, Belly = Palette.Cream, Accent = Palette.Amber },
        new("m040", Golem) { Skin = Palette.Sand, Belly = Palette.Cream, Accent = Palette.Amber, Rank = Rank.Middle },
        new("m041", Ember) { Skin = Palette.Coral, Belly = Palette.Cream, Accent = Palette.Amber },
        new("m042", Imp) { Skin = Palette.Mint, Belly = Palette.Cream, Accent = Palette.Amber },
        new("m043", Golem) { Skin = Palette.Sand, Belly = Palette.Cream, Accent = Palette.Amber, Rank = Rank.Middle },
        new("m044", Clock) { Skin = Palette.Coral, Belly = Palette.Cream, Accent = Palette.Amber },
        new("m045", Moth) { Skin = Palette.Mint, Belly = Palette.Cream, Accent = Palette.Amber },
        new("m046", Golem) { Skin = Palette.Sand, Belly = Palette.Cream, Accent = Palette.Amber, Rank = Rank.Middle },
        new("m047", Frog) { Skin = Palette.Coral, Belly = Palette.Cream, Accent = Palette.Amber },
        new("m048", Fish) { Skin = Palette.Mint, Belly = Palette.Cream, Accent = Palette.Amber },
        new("m049", Slime) { Skin = Palette.Sand, Belly = Palette.Cream, Accent = Palette.Amber, Rank = Rank.Middle },
        new("m050", Biter) { Skin = Palette.Coral, Belly = Palette.Cream, Accent = Palette.Amber },
        new("m051", Owl) { Skin = Palette.Mint, Belly = Palette.Cream, Accent = Palette.Amber },
        new("m052", Slime) { Skin = Palette.Sand, Belly = Palette.Cream, Accent = Palette.Amber, Rank = Rank.Middle },
        new("m053", Snail) { Skin = Palette.Coral, Belly = Palette.Cream, Accent = Palette.Amber },
        new("m054", Jelly) { Skin = Palette.Mint, Belly = Palette.Cream, Accent = Palette.Amber },
        new("m055", Golem) { Skin = Palette.Sand, Belly = Palette.Cream, Accent = Palette.Amber, Rank = Rank.Middle },
    ];

    /// <summary>
    /// Each row must state its rank, since an omitted one would fall back to Normal and shrink the
    /// boss to a Scale of 1. Boss gives 2.2 and LastBoss 2.8, so the golem b007 stands twice as
    /// large as the Middle golem m007 at 1.4. The dragons b001, b008, b009 and b010 share species,
    /// colours and rank and differ only in their crest, which is None for b001 because it is left
    /// out. A change of the dragon's colours has to be made in all four rows to keep them alike.
    /// </summary>
    public static readonly MonsterRecipe[] Bosses =
    [
        new("b001", Dragon) { Skin = Palette.Forest, Belly = Palette.Sand, Accent = Palette.Violet, Rank = Rank.Boss },
        new("b002", Angler) { Skin = Palette.Navy, Belly = Palette.Sky, Accent = Palette.Lemon, Rank = Rank.Boss },
        new("b003", Colossus) { Skin = Palette.Amber, Belly = Palette.Bark, Accent = Palette.Mint, Rank = Rank.Boss },
        new("b004", Stag) { Skin = Palette.Tan, Belly = Palette.Cream, Accent = Palette.Rose, Rank = Rank.Boss },
        new("b005", Keeper) { Skin = Palette.Night, Belly = Palette.Slate, Accent = Palette.Lemon, Rank = Rank.LastBoss },
        new("b006", DreadKing) { Skin = Palette.Night, Belly = Palette.Wine, Accent = Palette.Orchid, Rank = Rank.LastBoss },
        new("b007", Golem) { Skin = Palette.Sand, Belly = Palette.Tan, Accent = Palette.Azure, Crest = Crest.Flower, Rank = Rank.LastBoss },
        new("b008", Dragon) { Skin = Palette.Forest, Belly = Palette.Sand, Accent = Palette.Violet, Crest = Crest.Pot, Rank = Rank.Boss },
        new("b009", Dragon) { Skin = Palette.Forest, Belly = Palette.Sand, Accent = Palette.Violet, Crest = Crest.Cloth, Rank = Rank.Boss },
        new("b010", Dragon) { Skin = Palette.Forest, Belly = Palette.Sand, Accent = Palette.Violet, Crest = Crest.Hat, Rank = Rank.Boss },
    ];
}
