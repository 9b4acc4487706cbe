namespace Game;

/// <summary>The popups that list stories and lessons to play again, and the one that sums up a lesson.</summary>
public partial class GameUIMgr
{
    public Popup<EpisodesWindow> goPopupEpisodeList => field ??= MakePopup(() => new EpisodesWindow(ClosePopupEpisodeList));
    public Popup<StoriesWindow> goPopupStoryList => field ??= MakePopup(() => new StoriesWindow(ClosePopupStoryList));
    public Popup<TutorialPopup> goPopupTutorial => field ??= MakePopup(() => new TutorialPopup(ClosePopupTutorial));

    public void OpenPopupEpisodeList() => Show(goPopupEpisodeList, then: ClosePopupSettings);
    public void ClosePopupEpisodeList() => Hide(goPopupEpisodeList, then: OpenPopupSettings);
    public void OpenPopupStoryList() => Show(goPopupStoryList);
    public void ClosePopupStoryList() => Hide(goPopupStoryList);

    public bool IsOpenTutoPopup() => goPopupTutorial.Active;

    /// <param name="igroup">The page, 1 to 3.</param>
    public void OpenPopupTutorial(int igroup)
    {
        RunAsBusy(() =>
        {
            goPopupTutorial.Window.ShownPage = igroup;
            goPopupTutorial.Active = true;
        });
        AttendMgr.SSetAttendSelf(); // repeats the check for today's gifts, which may have come due during the lesson
    }

    public void ClosePopupTutorial() => RunAsBusy(() =>
    {
        if (goPopupTutorial.Window.ShownPage != TutorialPopup.RelicsPage) // after that lesson the player stays with his relics
            BtnBotMenuPressed(Menu_Quest);
        Hide(goPopupTutorial);
    });
}
