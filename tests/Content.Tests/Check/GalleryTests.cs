using Content.Tables;
using Engine;
using Game;

namespace Content.Tests;

public class GalleryTests
{
    /// <summary>Shows the pictures without art and without drawing them. The films of summons are left out, as they need art.</summary>
    [Test]
    public void Every_picture_of_the_gallery_can_be_shown()
    {
        BuiltIn.Install();
        Gallery.Add(typeof(WidgetShots).Assembly);
        Gallery.Add(typeof(GameUIMgr).Assembly);
        var picture = "";
        List<string> errors = [];
        Log.Sink = (kind, text) =>
        {
            if (kind == "ERROR")
                errors.Add($"{picture}: {text}");
        };
        foreach (var shot in Gallery.Find("").Where(shot => !shot.Name.StartsWith("reveals/", StringComparison.Ordinal)))
        {
            picture = shot.Name;
            World.Guard(() => Gallery.Show(shot)); // logs an exception like all other errors
        }
        World.Reset();
        Assert.That(errors, Is.Empty);
    }
}
