using System.Text;
using Content.Build;
using Content.Tables;
using Content.Texts;
using Engine;

namespace Content.Tests;

public class StoryBookTests : IStoryBridge
{
    /// <summary>Upper limit for the frames of a script, far above what the longest one needs.</summary>
    const int MaxFrames = 1000;

    int ends;

    void IStoryBridge.OnDoCommand(StoryLine command) { }
    void IStoryBridge.OnWait(StoryLine command) => command.Waits = false;
    void IStoryBridge.OnEndScenario() => ends++;

    /// <summary>Turns each page, and lets the game's part of each tutorial end at once.</summary>
    [Test]
    public void Every_story_plays_to_its_end()
    {
        World.Reset();
        List<string> errors = [];
        Log.Sink = (kind, text) =>
        {
            if (kind == "ERROR")
                errors.Add(text);
        };
        StoryWindow window = new();
        var player = World.Root.Add(new Node { Children = [window] }).Attach(new StoryPlayer { Bridge = this, Windows = [window] });
        foreach (var (name, text) in StoryBook.Scripts)
        {
            Stories.Add(name, text);
            foreach (var label in Script.Read(name, text).Keys)
            {
                ends = 0;
                var hasText = false;
                player.Jump(label);
                for (var frame = 0; player.IsPlaying && frame < MaxFrames; frame++)
                {
                    World.RunFrames(1);
                    hasText |= window.Text != "";
                    player.TurnPage();
                    player.GoOn();
                }
                Assert.That(ends, Is.EqualTo(1), $"{label} must report its end once");
                Assert.That(hasText, $"{label} shows no text");
            }
        }
        Assert.That(errors, Is.Empty);
    }

    /// <summary>Whether the line is spoken. All others have the name of a command.</summary>
    static bool IsSpoken(StoryLine line) => line.Name == "";

    [Test]
    public void Keys_in_a_story_lead_to_the_original_names_and_lines()
    {
        var texts = GameTexts.Of(GameTexts.English);
        string InEnglish(string key) => key == "" ? "" : texts[key[1..]]; // a key in a story begins with $
        foreach (var (script, item) in StoryBook.Scripts.Zip(StoryBook.Items))
        {
            var written = Script.Read(script.Name, script.Text);
            var sent = Script.Read(item.Name, Encoding.UTF8.GetString(item.Data.Span));
            Assert.That(sent.Keys, Is.EqualTo(written.Keys));
            foreach (var (original, line) in written.Values.SelectMany(lines => lines).Zip(sent.Values.SelectMany(lines => lines)))
            {
                // A spoken line has only one cell, its speaker, who is sent as a key.
                var sentCells = IsSpoken(line) ? InEnglish(line.Speaker) : string.Join(", ", line.Cells);
                var writtenCells = string.Join(", ", original.Cells);
                var writtenText = original.Text.Replace("\n", "\\n"); // as the text sheets write a line break
                Assert.That((line.Name, sentCells, InEnglish(line.Text)), Is.EqualTo((original.Name, writtenCells, writtenText)));
            }
        }
    }

    /// <summary>A new player hasn't downloaded other heroes yet.</summary>
    [Test]
    public void Pictures_of_tutorial_speakers_are_in_the_first_download()
    {
        var firstDownload = BundleRecipes.All.Where(bundle => bundle.Pack == Pack.AtStart).Select(bundle => bundle.Name).ToHashSet();
        var names = GameTexts.Of(GameTexts.English);
        var paths = GameTables.SystemData().charDatas!.ToDictionary(hero => names[hero.Name], hero => hero.Path);
        var lessons = StoryBook.Scripts.Single(script => script.Name.StartsWith("Lessons", StringComparison.Ordinal));
        var spokenLines = Script.Read(lessons.Name, lessons.Text).Values.SelectMany(lesson => lesson).Where(IsSpoken);
        foreach (var speaker in spokenLines.Select(line => line.Speaker).Distinct())
            Assert.That(firstDownload, Does.Contain("info/" + paths[speaker]), $"the picture of {speaker}");
    }
}
