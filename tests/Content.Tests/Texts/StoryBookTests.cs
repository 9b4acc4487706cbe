using System.Text;
using Content.Build;
using Content.Tables;
using Content.Texts;
using Engine;

namespace Content.Tests;

public class StoryBookTests : IStoryBridge
{
    /// <summary>Upper limit for the frames of a script, far above what the longest one needs.</summary>
    const int MostFrames = 1000;

    readonly List<string> ended = [];

    void IStoryBridge.OnDoCommand(StoryLine command) { }
    void IStoryBridge.OnWait(StoryLine command) => command.Waits = false;
    void IStoryBridge.OnEndScenario() => ended.Add("end");

    /// <summary>Turns each page, and lets the game's part of each tutorial end at once.</summary>
    [Test]
    public void Every_story_plays_to_its_end()
    {
        World.Reset();
        List<string> errors = [];
        Log.Sink = (kind, text) => errors.AddRange(kind == "ERROR" ? [text] : []);
        StoryWindow window = new();
        var player = World.Root.Add(new Node { Children = [window] }).Attach(new StoryPlayer { Bridge = this, Windows = [window] });
        foreach (var (name, text) in StoryBook.Scripts)
        {
            Stories.Add(name, text);
            foreach (var label in Script.Read(name, text).Keys)
            {
                ended.Clear();
                var pages = 0;
                player.Jump(label);
                for (var frame = 0; player.IsPlaying && frame < MostFrames; frame++)
                {
                    World.RunFrames(1);
                    pages += window.Text != "" ? 1 : 0;
                    player.TurnPage();
                    player.GoOn();
                }
                Assert.That(ended, Has.Count.EqualTo(1), label);
                Assert.That(pages, Is.Positive, label);
            }
        }
        Assert.That(errors, Is.Empty);
    }

    [Test]
    public void Keys_in_a_story_lead_to_the_original_names_and_lines()
    {
        var texts = GameTexts.Of(GameTexts.English);
        string InEnglish(string text) => text == "" ? "" : texts[text[1..]];
        foreach (var (written, item) in StoryBook.Scripts.Zip(StoryBook.Items))
        {
            var (own, sent) = (Script.Read(written.Name, written.Text), Script.Read(item.Name, Encoding.UTF8.GetString(item.Data.Span)));
            Assert.That(sent.Keys, Is.EqualTo(own.Keys));
            foreach (var (line, other) in own.Values.Zip(sent.Values).SelectMany(pair => pair.First.Zip(pair.Second)))
                Assert.That((other.Name, other.Name == "" ? InEnglish(other.Cell(2)) : string.Join(", ", other.Cells), InEnglish(other.Text)),
                    Is.EqualTo((line.Name, string.Join(", ", line.Cells), line.Text.Replace("\n", "\\n"))));
        }
    }

    /// <summary>A new player hasn't downloaded other heroes yet.</summary>
    [Test]
    public void Pictures_of_tutorial_speakers_are_in_the_first_download()
    {
        var present = BundleRecipes.All.Where(parcel => parcel.Pack == Pack.AtStart).Select(parcel => parcel.Name).ToHashSet();
        var names = GameTexts.Of(GameTexts.English);
        var heroes = GameTables.SystemData().charDatas!.ToDictionary(hero => names[hero.Name], hero => hero.Path);
        var lessons = StoryBook.Scripts.Single(script => script.Name.StartsWith("Lessons", StringComparison.Ordinal));
        foreach (var speaker in Script.Read(lessons.Name, lessons.Text).Values.SelectMany(lesson => lesson).Where(line => line.Name == "").Select(line => line.Cell(2)).Distinct())
            Assert.That(present, Does.Contain("info/" + heroes[speaker]), speaker);
    }
}
