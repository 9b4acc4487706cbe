using Engine;

namespace Game;

/// <summary>Gallery pictures of the errands, with sample data.</summary>
public abstract class ErrandShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Shot("errands", _ => { }),
        Shot("errands-groups", _ =>
        {
            var buttons = World.Root.Tree().OfType<QuestCard>().Take(3).SelectMany(card => card.Tree().OfType<Button>());
            foreach (var raise in buttons.Where(button => button.Key == "all_lvup").ToArray())
                for (var press = 0; press < 3; press++)
                    raise.Click();
        }),
        Shot("errands-new", _ => { }, 0),
        Shot("errands-film", _ => World.Root.Find<QuestPanel>()!.MoveTo(QuestMgr.PlaceOfNext(7, 30)), 7),
        Shot("errands-heroes", screen =>
        {
            var errands = QuestMgr.curMgr!;
            foreach (var index in DataMgr.iCharBattleList.Take(3))
                errands.questCharItemList[index] = new(errands, index);
            screen.Dialogs.Add(new Column { Gap = 8, Children = [.. errands.questCharItemList.Values] });
            errands.questCharItemList.Values.First().OpenMenu();
        }),
        Shot("errands-all", _ => { }, 30, level: 2_000_000_000),
    ];

    /// <param name="open">Number of unlocked errands.</param>
    static Shot Shot(string name, Action<GameUIMgr> then, int open = 5, long level = 2410) => ScreenShots.Shot("progress/" + name, 3, screen =>
    {
        foreach (var (i, quest) in DataMgr.questDataList.Index())
        {
            quest.Level = i < open ? Math.Max(level / (i + 1), 1) : i == 0 ? 1 : 0;
            quest.AutoReward = i < open - 2 || i == 0;
            (quest.CurReward, quest.CurPrice) = (DataMgr.CalcQuestReward(quest.BaseReward, quest.Level), DataMgr.CalcQuestPrice(quest.BasePrice, quest.Level));
        }
        DataMgr.iQuestAuto = Math.Max(1, open - 2);
        QuestMgr.curMgr!.ResetItems();
        screen.GoToQuest();
        World.RunFrames(19 * World.FrameRate);
        then(screen);
    });
}
