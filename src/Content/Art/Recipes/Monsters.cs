using Engine;

namespace Content.Art;

public static class Monsters
{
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

    public static MonsterRecipe WithId(string id) => Array.Find([.. All, .. Bosses], who => who.Id == id) ?? throw new ArgumentException(id);

    public static readonly MonsterRecipe[] All =
    [
        new("m001", Slime) { Skin = Tone.Lime, Belly = Tone.Mint, Accent = Tone.Rose, Crest = Crest.Leaf },
        new("m002", Mushroom) { Skin = Tone.Teal, Belly = Tone.Cream, Accent = Tone.Lemon, Mask = Tone.Cream },
        new("m003", Boar) { Skin = Tone.Bark, Belly = Tone.Tan, Accent = Tone.Crimson },
        new("m004", Bat) { Skin = Tone.Violet, Belly = Tone.Lilac, Accent = Tone.Rose },
        new("m005", Cactus) { Skin = Tone.Leaf, Belly = Tone.Lime, Accent = Tone.Rose, Crest = Crest.Flower },
        new("m006", Lizard) { Skin = Tone.Amber, Belly = Tone.Cream, Accent = Tone.Crimson },
        new("m007", Golem) { Skin = Tone.Bark, Belly = Tone.Coal, Accent = Tone.Amber, Crest = Crest.Spikes, Rank = Rank.Middle },
        new("m008", Penguin) { Skin = Tone.Navy, Belly = Tone.Snow, Accent = Tone.Amber },
        new("m009", Crab) { Skin = Tone.Coral, Belly = Tone.Cream, Accent = Tone.Amber },
        new("m010", Golem) { Skin = Tone.Steel, Belly = Tone.Slate, Accent = Tone.Sky, Crest = Crest.Crystals, Rank = Rank.Middle },
        new("m011", Ember) { Skin = Tone.Coal, Belly = Tone.Coral, Accent = Tone.Amber },
        new("m012", Imp) { Skin = Tone.Wine, Belly = Tone.Coral, Accent = Tone.Amber, Crest = Crest.Horns },
        new("m013", Clock) { Skin = Tone.Gold, Belly = Tone.Cream, Accent = Tone.Teal, Mask = Tone.Cream },
        new("m014", Beetle) { Skin = Tone.Teal, Belly = Tone.Night, Accent = Tone.Gold, Mask = Tone.Night },
        new("m015", Frog) { Skin = Tone.Leaf, Belly = Tone.Lemon, Accent = Tone.Rose },
        new("m016", Fish) { Skin = Tone.Silver, Belly = Tone.Sky, Accent = Tone.Orchid },
        new("m017", Biter) { Skin = Tone.Rose, Belly = Tone.Leaf, Accent = Tone.Lemon, Mask = Tone.Lemon },
        new("m018", Plum) { Skin = Tone.Orchid, Belly = Tone.Blush, Accent = Tone.Lemon, Crest = Crest.Leaf },
        new("m019", Owl) { Skin = Tone.Tan, Belly = Tone.Cream, Accent = Tone.Amber, Mask = Tone.Cream },
        new("m020", Slime) { Skin = Tone.Orchid, Belly = Tone.Blush, Accent = Tone.Lemon, Crest = Crest.Crystals, Rank = Rank.Middle },
        new("m021", Ghost) { Skin = Tone.Ash, Belly = Tone.Night, Accent = Tone.Mint },
        new("m022", Jelly) { Skin = Tone.Azure, Belly = Tone.Mint, Accent = Tone.Lemon },
        new("m023", Snail) { Skin = Tone.Lilac, Belly = Tone.Slate, Accent = Tone.Lemon },
        new("m024", Moth) { Skin = Tone.Cream, Belly = Tone.Bark, Accent = Tone.Amber },
        new("m025", Hedgehog) { Skin = Tone.Bark, Belly = Tone.Sand, Accent = Tone.Gold, Mask = Tone.Sand },
        new("m026", Radish) { Skin = Tone.Crimson, Belly = Tone.Snow, Accent = Tone.Leaf },
        new("m027", Bee) { Skin = Tone.Gold, Belly = Tone.Coal, Accent = Tone.Sky },
        new("m028", Thistle) { Skin = Tone.Leaf, Belly = Tone.Forest, Accent = Tone.Orchid },
        new("m029", Scarecrow) { Skin = Tone.Crimson, Belly = Tone.Sand, Accent = Tone.Azure, Mask = Tone.Sand, Rank = Rank.Middle },
        new("m030", Haycock) { Skin = Tone.Gold, Belly = Tone.Coal, Accent = Tone.Crimson, Mask = Tone.Coal, Rank = Rank.Middle },
        new("m031", Goose) { Skin = Tone.Snow, Belly = Tone.Azure, Accent = Tone.Amber, Rank = Rank.Middle },
        new("m032", Mole) { Skin = Tone.Slate, Belly = Tone.Blush, Accent = Tone.Amber, Rank = Rank.Middle },
        new("m033", Beetle) { Skin = Tone.Crimson, Belly = Tone.Night, Accent = Tone.Coal, Mask = Tone.Night, Rank = Rank.Middle },
        new("m034", Snail) { Skin = Tone.Sand, Belly = Tone.Wine, Accent = Tone.Amber, Rank = Rank.Middle },
    ];

    public static readonly MonsterRecipe[] Bosses =
    [
        new("b001", Dragon) { Skin = Tone.Forest, Belly = Tone.Sand, Accent = Tone.Violet, Rank = Rank.Boss },
        new("b002", Angler) { Skin = Tone.Navy, Belly = Tone.Sky, Accent = Tone.Lemon, Rank = Rank.Boss },
        new("b003", Colossus) { Skin = Tone.Amber, Belly = Tone.Bark, Accent = Tone.Mint, Rank = Rank.Boss },
        new("b004", Stag) { Skin = Tone.Tan, Belly = Tone.Cream, Accent = Tone.Rose, Rank = Rank.Boss },
        new("b005", Keeper) { Skin = Tone.Night, Belly = Tone.Slate, Accent = Tone.Lemon, Rank = Rank.LastBoss },
        new("b006", DreadKing) { Skin = Tone.Night, Belly = Tone.Wine, Accent = Tone.Orchid, Rank = Rank.LastBoss },
        new("b007", Golem) { Skin = Tone.Sand, Belly = Tone.Tan, Accent = Tone.Azure, Crest = Crest.Flower, Rank = Rank.LastBoss },
        new("b008", Dragon) { Skin = Tone.Forest, Belly = Tone.Sand, Accent = Tone.Violet, Crest = Crest.Pot, Rank = Rank.Boss },
        new("b009", Dragon) { Skin = Tone.Forest, Belly = Tone.Sand, Accent = Tone.Violet, Crest = Crest.Cloth, Rank = Rank.Boss },
        new("b010", Dragon) { Skin = Tone.Forest, Belly = Tone.Sand, Accent = Tone.Violet, Crest = Crest.Hat, Rank = Rank.Boss },
    ];
}
