namespace Game;

/// <summary>Lessons that the player can take again from the list of stories, also those that he has skipped.</summary>
public partial class AdvConnectMgr
{
    /// <param name="Key">The key of its title.</param>
    /// <param name="IsOpen">Whether it can be taken from the list already. Before that it begins by itself, at its place in the game.</param>
    internal sealed record Lesson(string Icon, string Key, string Scenario, Func<bool> IsOpen);

    internal static readonly Lesson[] Again =
    [
        new("menu_quest", "tuto_title1", Errands, () => Knows(0)),
        new("menu_summon", "char_summon", Summons, () => Knows(3)),
        new("menu_rebirth", "tuto_title2", Evening, () => Knows(4) && (!IsFirstEvening || Player.Stage >= StrongNight)),
        new("menu_relic", "tuto_title3", Relics, () => Knows(6)),
    ];

    internal static void TellWhereItWaits()
        => Screen.OpenToast(LocalizationText.GetText("lesson_later", LocalizationText.GetText("all_settings"), LocalizationText.GetText("setting_story")), 4);

    internal static void STeachAgain(Lesson lesson) => curMgr?.TeachAgain(lesson.Scenario);

    /// <summary>Begins the lesson about the rebirth, as the player wants his first one.</summary>
    public static void STeachToTurnBack() => curMgr?.TeachAgain(Evening);

    void TeachAgain(string lesson)
    {
        skipped.Remove(lesson);
        Screen.CloseAllPopup();
        Teach(lesson);
    }
}
