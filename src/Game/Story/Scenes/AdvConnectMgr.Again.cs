namespace Game;

/// <summary>Lessons that the player takes when it suits him: whoever has skipped one finds it in the list of stories.</summary>
public partial class AdvConnectMgr
{
    /// <param name="Key">Of its title.</param>
    /// <param name="IsOpen">Until then it comes by itself, in its place.</param>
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

    /// <summary>The player wants to turn back his first evening.</summary>
    public static void STeachToTurnBack() => curMgr?.TeachAgain(Evening);

    void TeachAgain(string lesson)
    {
        skipped.Remove(lesson);
        Screen.CloseAllPopup();
        Teach(lesson);
    }
}
