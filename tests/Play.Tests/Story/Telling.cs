using Content.Texts;
using Engine;
using Game;

namespace Play.Tests.Story;

/// <summary>The game with its stories and lessons.</summary>
abstract class Telling : Playing
{
    protected override GameUIMgr MakeScreen() => GameScene.Make();

    [OneTimeSetUp]
    public void ReadStories()
    {
        foreach (var (name, text) in StoryBook.Scripts)
            Stories.Add(name, text);
    }

    /// <summary>The player has taken the first lessons before.</summary>
    protected void Know(int lessons)
    {
        for (var lesson = 0; lesson < lessons; lesson++)
            Preferences.SetInt($"tuto{lesson}clear", 1);
        Open();
    }
}
