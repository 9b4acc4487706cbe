/*
 * Runs a title picture in the game's world for as many frames as make a second, and counts the
 * characters that look different afterwards. Each is drawn alone before and after, so a moving
 * neighbour can't count for it. The atlas has to be registered before the title asks for its
 * sprites.
 */
using Content.Baking;
using Engine;
using Game;
using SkiaSharp;

namespace Content.Tests;

public class TitleArtTests
{
    [Test]
    public void Every_title_character_is_drawn_and_breathes()
    {
        Resources.Add("Atlas/title0_atlas", () => Bundle.Pack(TitleArt.Bake("title0_atlas", number: 0)));
        var title = World.Root.Add(new MainTitleMgr());
        title.TitleSpriteSetting("img_title02"); // the first picture, number 0

        title.Children.OfType<Weather>().Single().Active = false; // otherwise its movement would count as that of the characters

        var friends = title.Tree().OfType<Actor>().ToArray();
        var before = friends.Select(PictureOf).ToArray();
        for (var i = 0; i < World.FrameRate; i++)
            World.Frame();
        var moving = friends.Where((friend, i) => !PictureOf(friend).SequenceEqual(before[i]));
        Assert.That(moving.Count(), Is.EqualTo(6), "the number of characters in a title picture");
        title.Remove();

        // Hides the others while it draws, then shows all again, so that every character takes
        // part in the frames in between.
        byte[] PictureOf(Actor friend)
        {
            foreach (var each in friends)
                each.Active = each == friend;
            using SKBitmap picture = new(World.Width, World.Height);
            using SKCanvas canvas = new(picture);
            World.Draw(canvas, World.Width, World.Height);
            Array.ForEach(friends, each => each.Active = true);
            return picture.Bytes;
        }
    }
}
