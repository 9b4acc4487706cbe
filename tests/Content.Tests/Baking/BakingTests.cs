/*
 * Bakes atlases, figures and single pictures in memory, reads them back as the game does, and
 * checks pixels, boxes, cues and bytes. Other tests compare the tables of the game with the art:
 * places for sale, icons of goods and the positions of heads. Low values of detail keep the
 * drawing of many characters quick. The helpers return plain bitmaps or numbers, so the limits in
 * the assertions are in pixels, colour steps of 255 or units of the art.
 */
using Content.Art;
using Content.Baking;
using Content.Reveals;
using Engine;
using Game;
using SkiaSharp;

namespace Content.Tests;

public class BakingTests
{
    /// <summary>
    /// The margin of the given inset stays transparent, so the picture is larger than what is drawn
    /// in it.
    /// </summary>
    static Picture Square(string name, float size, float inset, SKColor color) => new(name, size, size, canvas =>
        canvas.Fill(new SKRect(inset, inset, size - inset, size - inset), color));

    /// <summary>
    /// Looks at one pixel only, so the caller has to draw around the point (50, 50).
    /// </summary>
    static SKColor ColorInMiddle(Action<SKCanvas> draw)
    {
        using SKBitmap bitmap = new(100, 100);
        using SKCanvas canvas = new(bitmap);
        draw(canvas);
        return bitmap.GetPixel(50, 50);
    }

    [Test]
    public void A_baked_atlas_keeps_size_and_colour_of_its_pictures()
    {
        SKColor[] colors = [SKColors.Red, SKColors.Lime, SKColors.Blue];
        // Sizes run from 40 to 129, margins from 0 to 6, and the three colours take turns. Number
        // 10, for instance, is 50 wide with a margin of 3, in lime. Neighbours differ in colour,
        // so a mix-up of places in the atlas shows.
        Picture[] pictures = [.. Enumerable.Range(0, 90).Select(i => Square($"{i}", size: 40 + i, inset: i % 7, colors[i % 3]))];
        using Bundle bundle = new(Bundle.Pack(AtlasBaker.Bake("test_atlas", pictures, detail: 2)));
        using var atlas = Atlas.Read(bundle, "test_atlas")!;
        foreach (var (i, picture) in pictures.Index())
        {
            var image = atlas[picture.Name]!;
            // The size includes the transparent margin, and stays that of the recipe although the
            // atlas is baked at detail 2.
            Assert.That(image.Size, Is.EqualTo(new SKSize(picture.Width, picture.Height)));
            Assert.That(ColorInMiddle(canvas => canvas.Draw(image, 50, 50)), Is.EqualTo(colors[i % 3]), picture.Name);
        }
    }

    /// <summary>Another weather isn't enough: the list and the offer don't show it.</summary>
    [Test]
    public void Places_for_sale_have_a_picture_of_their_own()
    {
        var pictures = sIndexBgData.LocalDatas().GroupBy(place =>
        {
            // Clearing the weather in the key puts places that differ in nothing else into one
            // group.
            var field = AssetRecipes.Backgrounds[place.Path];
            return field with { Land = field.Land with { Weather = default } };
        });
        // Places that are not for sale may share a picture among themselves. A group counts as
        // soon as one of its places can be bought.
        var shared = pictures.Where(places => places.Count() > 1 && places.Any(place => place.CondType == sIndexBgData.ByPurchase));
        Assert.That(shared.Select(places => string.Join(", ", places.Select(place => place.Path))), Is.Empty);
    }

    /// <summary>A player can own all of these goods at once, so no two may look the same.</summary>
    [Test]
    public void Icons_of_goods_differ_at_small_size()
    {
        string[] goods =
        [
            "icon_gold", "icon_dia", "icon_rein", "icon_artf", "icon_challengecoin", "icon_dreamcoin", "icon_arena", "icon_pvp", "icon_event", "icon_evtoken",
            "icon_charn", "icon_chars",
        ];
        // A name that no sprite has is missing here, and the lookup below throws.
        var icons = SceneSprites.All.Where(picture => goods.Contains(picture.Name)).ToDictionary(picture => picture.Name, DrawSmall);
        // With k below i each pair is compared once: 66 pairs for 12 goods.
        for (var i = 0; i < goods.Length; i++)
            for (var k = 0; k < i; k++)
                Assert.That(Difference(icons[goods[i]], icons[goods[k]]), Is.GreaterThan(30), $"{goods[i]} looks like {goods[k]}");

        // Adds up the differences of red, green and blue, from 0 to 765, and averages them over
        // the pixels. The limit of 30 is thus about 10 steps per channel. Alpha isn't compared.
        static double Difference(SKColor[] one, SKColor[] other) => one.Zip(other).Average(pair
            => Math.Abs(pair.First.Red - pair.Second.Red) + Math.Abs(pair.First.Green - pair.Second.Green) + Math.Abs(pair.First.Blue - pair.Second.Blue));

        static SKColor[] DrawSmall(Picture picture)
        {
            using SKBitmap bitmap = new(20, 20);
            using SKCanvas canvas = new(bitmap);
            // Both axes are scaled on their own, so any picture fills the 20 by 20 pixels, even if
            // that distorts it.
            canvas.Scale(20 / picture.Width, 20 / picture.Height);
            picture.Draw(canvas);
            return bitmap.Pixels;
        }
    }

    [Test]
    public void Nothing_overlaps_on_a_page()
    {
        // Varied sizes without chance, so a failure can be repeated: widths from 20 to 419,
        // heights from 10 to 309. Number 20 gets 20 + 740 % 400 = 360 by 10 + 1060 % 300 = 170.
        SKSizeI[] sizes = [.. Enumerable.Range(1, 300).Select(i => new SKSizeI(20 + i * 37 % 400, 10 + i * 53 % 300))];
        var (places, pages) = PagePacker.Pack(sizes);
        var boxes = places.Select((place, i) => (place.Page, Box: SKRectI.Create(place.X, place.Y, sizes[i].Width, sizes[i].Height))).ToArray();
        Assert.That(pages, Has.All.Matches<SKSizeI>(page => page.Width <= 2048 && page.Height <= 1024));
        foreach (var (i, (page, box)) in boxes.Index())
        {
            Assert.That(box.Right <= pages[page].Width && box.Bottom <= pages[page].Height, $"picture {i} crosses the edge of its page");
            // Earlier boxes were already compared with this one. Boxes that only touch don't
            // intersect.
            Assert.That(boxes.Skip(i + 1).Any(other => other.Page == page && other.Box.IntersectsWith(box)), Is.False, $"picture {i} overlaps a later one");
        }
    }

    [TestCase(1)]
    [TestCase(3)]
    public void An_attack_hits_as_often_as_the_table_says(int strikes)
    {
        using Bundle bundle = new(Bundle.Pack(UnitBaker.Bake("x", Characters.All[0], detail: 0.3f, hits: strikes)));
        using var figure = Figure.Read(bundle, "x")!;
        // Each act needs a clip of its name, and there may be no others; their order doesn't
        // matter.
        Assert.That(figure.Clips.Select(clip => clip.Name), Is.EquivalentTo(Enum.GetNames<Act>()));
        var cues = figure["Attack"]!.Cues;
        // One cue for each strike: three strikes must give exactly three cues, and no cue of
        // another name.
        Assert.That(cues.Select(cue => cue.Name), Is.EqualTo(Enumerable.Repeat("AttackFire", strikes)));
        Assert.That(cues.All(cue => cue.At < figure["Attack"]!.Seconds));
        Assert.That(figure["Run"]!.Loops && !figure["Die"]!.Loops);
    }

    /// <summary>When a hero gets a star, the whole picture can be seen. Cut edges would be straight lines in the air.</summary>
    [Test]
    public void Summoned_heroes_fit_into_their_pictures()
    {
        foreach (var who in Characters.All)
        {
            // Untrimmed, because the edges of the full canvas are what is checked. A trimmed
            // picture would end where the figure does.
            using var hero = AtlasBaker.Draw(HeroArt.Standing(who, RevealLight.Low), detail: 0.1f, trim: false).Pixels;
            Assert.That(AlphaAtEdges(hero), Is.LessThan(30), who.Name);
        }
    }

    /// <summary>Cut light would end in straight lines over the window of the chests.</summary>
    [Test]
    public void The_light_of_the_reward_box_fits_into_its_picture()
    {
        // The drawing may begin left of or above zero. Moving it by the negated corner puts that
        // corner at pixel (0, 0), so the bitmap's edges are those of the bounds.
        var bounds = RewardBoxArt.Bounds;
        foreach (var t in Movie.MomentsOf(seconds: 4, loops: false, framesASecond: 5))
        {
            using var frame = Baked.Draw((int)bounds.Width, (int)bounds.Height, canvas =>
            {
                canvas.Translate(-bounds.Left, -bounds.Top);
                RewardBoxArt.Draw(canvas, t);
            }, trim: false).Pixels;
            Assert.That(AlphaAtEdges(frame), Is.LessThan(30), $"at {t}");
        }
    }

    /// <summary>The highest alpha at the upper edge and at both sides.</summary>
    static byte AlphaAtEdges(SKBitmap picture)
    {
        // The lower edge is left out. Corners are read twice, which doesn't change a maximum.
        var top = Enumerable.Range(0, picture.Width).Select(x => picture.GetPixel(x, 0));
        var sides = Enumerable.Range(0, picture.Height).SelectMany(y => new[] { picture.GetPixel(0, y), picture.GetPixel(picture.Width - 1, y) });
        return top.Concat(sides).Max(pixel => pixel.Alpha);
    }

    /// <summary>The builder compares files to see what has changed, and draws on all cores at once.</summary>
    [Test]
    public void The_same_recipe_gives_the_same_bytes_on_every_thread()
    {
        var files = new byte[12][]; // an atlas at each even place, a figure at each odd one
        // Both kinds are drawn at the same time, so state that drawings share by mistake would
        // show as differing bytes.
        Parallel.For(0, files.Length, i => files[i] = Bundle.Pack(i % 2 == 0
            ? AtlasBaker.Bake("x", [.. CharacterSprites.Enemies.Take(6)], detail: 1)
            : HomeFigures.Bake("x", Characters.All[5], scale: 0.6f, detail: 1, "idle")));
        // File 7 is compared with file 1, file 8 with file 0. The first two are compared with
        // themselves.
        foreach (var (i, file) in files.Index())
            Assert.That(file, Is.EqualTo(files[i % 2]), $"file {i} differs from the first of its kind");
    }

    /// <summary>A large figure is put together from parts that are lit one by one. At rest it must look like the whole puppet in the same light.</summary>
    [Test]
    public void Baked_parts_look_like_the_whole_figure()
    {
        const float scale = 0.5f;
        var who = Characters.Named("Velda");
        using Bundle bundle = new(Bundle.Pack(HomeFigures.Bake("x", who, scale, detail: 1, "idle")));
        using var figure = Figure.Read(bundle, "x")!;
        // Time 0 of the clip is the rest position, which the posture below has to match.
        using var parts = Draw(canvas => figure["idle"]!.Draw(canvas, 0));
        using var whole = Draw(canvas =>
        {
            // The baked figure already contains this scale; the puppet is built at full size.
            canvas.Scale(scale);
            const float LineWidth = 0.95f; // that of HomeFigures
            HomeFigures.Sun.Draw(canvas, CharacterArt.Build(who, Proportions.Portrait(who.Build), isLarge: true), Postures.Of(who), LineWidth);
        });
        const int VisibleDifference = 24; // of 255
        var differingPixels = parts.Pixels.Zip(whole.Pixels).Count(pair => Math.Abs(pair.First.Green - pair.Second.Green) > VisibleDifference);
        // The limit depends on the drawn pixels, not on the 67,600 of the canvas, whose empty part
        // would hide errors. Of 20,000 drawn pixels fewer than 400 may differ.
        var drawnPixels = parts.Pixels.Count(pixel => pixel.Alpha > 0);
        Assert.That(differingPixels, Is.LessThan(drawnPixels / 50), "more than 2 % of the figure look different");

        static SKBitmap Draw(Action<SKCanvas> draw)
        {
            SKBitmap bitmap = new(260, 260);
            using SKCanvas canvas = new(bitmap);
            // Both drawings get the same origin, so their pixels can be compared one by one. The
            // caller disposes of the bitmap.
            canvas.Translate(120, 250);
            draw(canvas);
            return bitmap;
        }
    }

    [Test]
    public void Heads_are_drawn_where_LargeHero_expects_them()
    {
        const float scale = 2.6f; // that of the large figures in ArtFiles
        foreach (var (path, id) in AssetRecipes.Characters)
        {
            var who = Characters.WithId(id);
            // Found in the units of the puppet, and therefore multiplied by the scale before it is
            // compared.
            var skull = CharacterArt.Build(who, Proportions.Portrait(who.Build), isLarge: true).Find("Skull", Postures.Of(who));
            var distance = SKPoint.Distance(new(skull.X * scale, skull.Y * scale), Game.LargeHero.HeadOf(path));
            // A tolerance of 25 after scaling, which is nearly 10 units of the puppet.
            Assert.That(distance, Is.LessThanOrEqualTo(25), who.Name);
        }
    }
}
