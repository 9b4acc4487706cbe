/*
 * Creates a card for each slot and each skill once, then only refreshes them. Show runs when the
 * page appears and again when PlayerSkillMgr has changed the player's skills.
 */
using Engine;

namespace Game;

/// <summary>The page of the storage with the operator's skills: the equipped ones, and below them all that exist.</summary>
public sealed class PlayerSkillPanel : Node
{
    readonly PlayerSkillSetbtnItem[] playerSkillSetbtnItemList;
    readonly PlayerSkillItem[] playerSkillItemList;

    public PlayerSkillPanel(PlayerSkillMgr mgr)
    {
        (Left, Right, Top, Bottom) = (0, 0, 0, 0);
        playerSkillSetbtnItemList = [.. Enumerable.Range(0, sPlayerSKillSlot.Count).Select(slot => new PlayerSkillSetbtnItem(mgr, slot))];
        // The position in the data list becomes the skill's number, so filtering or sorting here
        // would make cards buy and equip the wrong skills.
        playerSkillItemList = [.. DataMgr.playerskillDataList.Select((_, skill) => new PlayerSkillItem(mgr, skill))];
        Children =
        [
            new Row { Top = 12, Gap = 12, Children = [.. playerSkillSetbtnItemList] },
            new Scroll
            {
                Left = 0,
                Right = 0,
                Top = 12 + PlayerSkillSetbtnItem.CardHeight + 12,
                Bottom = 0,
                Children = [new Column { Gap = 10, Margin = 6, Children = [.. playerSkillItemList] }],
            },
        ];
    }

    protected override void OnShown() => Show();

    /// <summary>
    /// Refreshes all cards, because filling the last free slot also disables the equip buttons of
    /// other skills.
    /// </summary>
    public void Show()
    {
        foreach (var item in playerSkillSetbtnItemList)
            item.Show();
        foreach (var item in playerSkillItemList)
            item.Show();
    }
}
