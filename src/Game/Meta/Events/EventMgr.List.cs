using System.Collections;
using Engine;

namespace Game;

/// <summary>The list of events, which is requested anew each time it opens, and the marks of events that the player hasn't opened.</summary>
public partial class EventMgr
{
    /// <summary>True while the list is requested.</summary>
    bool bInitializing;

    /// <summary>True when picture files on this device have changed since they were read.</summary>
    bool bReInitImg;

    EventPanel? panel;

    static readonly Wait PollInterval = new WaitForRealSeconds(1);

    static string SeenKey(jEventData eventData) => string.Format(Global.PREFS_EventFormat, eventData.ID);

    static bool IsNew(jEventData eventData) => Preferences.GetInt(SeenKey(eventData)) == 0;

    protected override void OnStarted()
    {
        panel = Screen.goPanelEvent.Add(new EventPanel(Screen.ClosePanelEvent, OpenNotice));
        ShowEvents(reloadPictures: false);
        CheckNotice();
    }

    /// <summary>Reads changed pictures again: the home screen at once, the list when it opens.</summary>
    void ReInitImg()
    {
        bReInitImg = true;
        ShowBanner(reloadPictures: true);
    }

    void RefreshItems()
    {
        if (bInitializing)
            return;
        bInitializing = true;
        Run(SvGetRefreshEvent());
    }

    IEnumerator SvGetRefreshEvent()
    {
        DataPassManager.Instance.RenewCharShopImg(); // reloads what is out of date, such as pictures of events
        while (DataPassManager.Instance.IsRenewing())
            yield return PollInterval;
        yield return new Request<JsonEventData>(Global.URL_EventRefresh)
        {
            Covers = true,
            IsQueued = false, // it only reads
            Busy = on => bInitializing = on,
            FailureTexts = FailureTexts.None,
            IsComplete = reply => reply.items != null,
            Done = reply => ReInitItems(reply.items!),
        }.Send();
    }

    /// <summary>Takes over the events, and redraws the list if they or their pictures have changed.</summary>
    void ReInitItems(jEventData[] events)
    {
        var change = DataMgr.ReloadEventData(events);
        if (IsRemoved)
            return;
        var hasOtherEvents = change == DataMgr.OtherRows;
        if (hasOtherEvents || bReInitImg)
        {
            ShowEvents(reloadPictures: true);
            bReInitImg = false;
        }
    }

    /// <summary>Shows the events in the list and on the home screen.</summary>
    /// <param name="reloadPictures">True to read the pictures again, as their files may have changed.</param>
    internal void ShowEvents(bool reloadPictures)
    {
        panel!.Show(DataMgr.eventDatas.Index().OrderBy(row => row.Item.SortOrder).Select(row => MakeItem(row.Item, row.Index, reloadPictures)));
        ShowBanner(reloadPictures);
        SetIndexBadge();
    }

    EventItem MakeItem(jEventData eventData, int index, bool reloadPictures)
    {
        var store = DataMgr.Instance;
        if (reloadPictures)
            store.RemoveEventImgLocalize(eventData.LargePath); // the event's page reads it again when it opens
        var picture = store.GetEventImgLocalize(eventData.Path, reloadPictures);
        return new(eventData, picture, DataMgr.CharOf(eventData.ArticleId), IsNew(eventData), () => OpenEvent(index));
    }

    static void ShowBanner(bool reloadPictures)
        => Screen.goIndexBanner.Show(Array.ConvertAll(
            DataMgr.eventDatas, eventData => (eventData.EventName, DataMgr.Instance.GetEventImgLocalize(eventData.SmallPath, reloadPictures))));

    static void SetIndexBadge() => Screen.MarkHome("menu_event", Array.Exists(DataMgr.eventDatas, IsNew));
}
