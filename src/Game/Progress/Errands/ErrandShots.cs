using Engine;

namespace Game;

public abstract class ErrandShots : IShots
{
    /// <summary>Index of the first errand that an advertisement unlocks.</summary>
    const int UnlockedByFilm = 7;

    public static IEnumerable<Shot> All =>
    [
        Shot("errands", _ => { }),
        Shot("errands-groups", _ =>
        {
            var buttons = World.Root.Tree().OfType<QuestCard>().Take(3).SelectMany(card => card.Tree().OfType<Button>());
            foreach (var raise in buttons.Where(button => button.Key == "all_lvup").ToArray())
                for (var press = 0; press < Global.I_MultiLvCnt; press++) // until the larger steps are offered
                    raise.Click();
        }),
        Shot("errands-new", _ => { }, open: 1, level: 1),
        Shot("errands-film", _ => World.Root.Find<QuestPanel>()!.MoveTo(QuestMgr.PlaceOfNext(UnlockedByFilm, count: 30)), open: UnlockedByFilm),
        Shot("errands-heroes", screen =>
        {
            var errands = QuestMgr.curMgr!;
            foreach (var index in DataMgr.iCharBattleList.Take(3))
                errands.questCharItemList[index] = new(errands, index);
            screen.Dialogs.Add(new Column { Gap = 8, Children = [.. errands.questCharItemList.Values] });
            errands.questCharItemList.Values.First().OpenMenu();
        }),
        Shot("errands-all", _ => { }, open: 30, level: 2_000_000_000),
    ];

    /// <param name="open">Number of unlocked errands. All but the last two of them are automated, and always the first.</param>
    /// <param name="level">Level of the first errand. The others have lower ones.</param>
    static Shot Shot(string name, Action<GameUIMgr> then, int open = 5, long level = 2410) => ScreenShots.Shot("progress/" + name, before: 3, screen =>
    {
        foreach (var (i, quest) in DataMgr.questDataList.Index())
        {
            quest.Level = i < open ? Math.Max(level / (i + 1), 1) : 0;
            quest.AutoReward = i < open - 2 || i == 0;
            quest.CurReward = DataMgr.CalcQuestReward(quest.BaseReward, quest.Level);
            quest.CurPrice = DataMgr.CalcQuestPrice(quest.BasePrice, quest.Level);
        }
        DataMgr.iQuestAuto = Math.Max(1, open - 2);
        QuestMgr.curMgr!.ResetItems();
        screen.GoToQuest();
        World.RunFrames(19 * World.FrameRate); // long enough for a short errand to end and wait for the player
        then(screen);
    });
}
