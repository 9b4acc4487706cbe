using System.Collections;

namespace Game;

/// <summary>Lessons that the player can take again from the list of stories, also those that he has skipped.</summary>
public partial class AdvConnectMgr
{
    /// <param name="Key">The key of its title.</param>
    /// <param name="IsOpen">Whether it can be taken from the list already. Before that it begins by itself, at its place in the game.</param>
    internal sealed record RepeatableLesson(string Icon, string Key, Lesson Lesson, Func<bool> IsOpen);

    internal static readonly RepeatableLesson[] RepeatableLessons =
    [
        new("menu_quest", "tuto_title1", Lesson.Errands, () => Knows(Lesson.Intro)), // it follows the introduction, which the player has had or skipped
        new("menu_summon", "char_summon", Lesson.Summons, () => Knows(Lesson.Summons)),
        new("menu_rebirth", "tuto_title2", Lesson.Rebirth, () => Knows(Lesson.Rebirth) && CanBeReborn), // this lesson ends with a rebirth
        new("menu_relic", "tuto_title3", Lesson.Relics, () => Knows(Lesson.Relics)),
    ];

    /// <summary>Whether the player has had a rebirth, or has reached the stage of the first one.</summary>
    static bool CanBeReborn => !IsBeforeFirstRebirth || Player.Stage >= RebirthLessonStage;

    internal static void ShowWhereLessonsAre()
        => Screen.OpenToast(LocalizationText.GetText("lesson_later", LocalizationText.GetText("all_settings"), LocalizationText.GetText("setting_story")), ftime: 4);

    /// <summary>Waits until no popup is open, as the message would cover it.</summary>
    static IEnumerator ShowWhereLessonsAreAfterPopups()
    {
        do
            yield return null; // the page that sums up the skipped lesson opens later in this frame
        while (Screen.IsPopupOpen);
        yield return null; // a message in the same frame as a press sounds as if the press was refused
        ShowWhereLessonsAre();
    }

    internal static void STeachAgain(Lesson lesson) => curMgr?.TeachAgain(lesson);

    /// <summary>Begins the lesson about the rebirth, as the player wants his first one.</summary>
    public static void STeachRebirth() => curMgr?.TeachAgain(Lesson.Rebirth);

    void TeachAgain(Lesson lesson)
    {
        skippedLessons.Remove(Script(lesson));
        Screen.CloseAllPopup();
        Teach(Script(lesson));
    }
}
