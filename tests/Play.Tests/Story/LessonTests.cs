using Content.Texts;
using Desktop;
using Engine;
using Game;

namespace Play.Tests.Story;

/// <summary>Lessons, as somebody takes them who does only what they say.</summary>
class LessonTests : Playing
{
    protected override GameUIMgr MakeScreen() => GameScene.Make();

    [OneTimeSetUp]
    public void ReadStories()
    {
        foreach (var (name, text) in StoryBook.Scripts)
            Stories.Add(name, text);
    }

    /// <summary>Does all that the lesson says which now begins.</summary>
    static void Learn()
    {
        Until(() => AdvConnectMgr.SIsPlaying);
        Until(() =>
        {
            if (Guide.Follow())
                World.RunFrames(5);
            return !AdvConnectMgr.SIsPlaying;
        });
    }

    [Test]
    public void The_first_one_raises_an_errand_and_a_hero_and_hires_somebody()
    {
        Learn();
        Assert.That((DataMgr.questDataList![0].Level, DataMgr.questDataList[0].AutoReward, DataMgr.charDataList!.Max(hero => hero.Level), Opened), Is.EqualTo((1, true, 2, "goPopupTutorial")));
    }
}
