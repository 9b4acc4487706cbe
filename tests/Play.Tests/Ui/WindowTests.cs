/*
 * Shows each popup that GameUIMgr has as a property, one at a time, and draws it to a small bitmap
 * to collect errors. The properties are found by reflection, so a new popup is covered without a
 * change here.
 */
using Engine;
using Game;
using SkiaSharp;

namespace Play.Tests.Ui;

class WindowTests : Playing
{
    [Test]
    public void Every_popup_with_a_window_of_its_own_draws()
    {
        using SKBitmap bitmap = new(360, 640);
        using SKCanvas canvas = new(bitmap);
        // Faults are gathered under the property's name and checked at the end, so one failure
        // doesn't hide the rest.
        List<string> faults = [];
        foreach (var property in typeof(GameUIMgr).GetProperties().Where(property => typeof(Popup).IsAssignableFrom(property.PropertyType)))
        {
            var popup = (Popup)property.GetValue(Screen)!;
            popup.Active = true;
            World.RunFrames(3);
            World.Draw(canvas, bitmap.Width, bitmap.Height);
            popup.Active = false;
            World.RunFrames(1);
            faults.AddRange(Errors.Select(error => $"{property.Name}: {error}"));
            newcomer.Errors.Clear();
        }
        Assert.That(string.Join('\n', faults), Is.Empty);
    }
}
