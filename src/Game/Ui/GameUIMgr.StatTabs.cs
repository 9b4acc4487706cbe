/*
 * Switches the values shown for a character between six ways of counting bonuses. A button's
 * handler passes its fixed number to BtnStatPopupTabPressed, which disables that button, takes the
 * row of the same number from StatTabs, hands its flags to CharMgr and shows or hides the three
 * lists of bonuses.
 */
using Engine;

namespace Game;

/// <summary>Which of a character's bonuses count in the values shown: a tab for each mode.</summary>
public partial class GameUIMgr
{
    /// <summary>What counts in the values of a mode, and whose lists of bonuses are shown beside them.</summary>
    readonly record struct StatTab(bool Star = false, bool Rein = false, bool Level = false, bool Dungeon = false, bool Arena = false, bool MaxLevel = false, bool Relics = true, bool Abilities = true, bool Gear = true);

    /// <summary>
    /// The handlers' numbers fix this order, and btnPopupStatTabs has to follow it. A row needs at
    /// least one argument: a bare new() would zero the struct and skip the defaults of true.
    /// </summary>
    static readonly StatTab[] StatTabs =
    [
        new(Relics: false, Abilities: false, Gear: false),
        new(Star: true, Rein: true, Level: true),
        new(Star: true, Rein: true, Dungeon: true),
        new(Star: true, Dungeon: true),
        new(Star: true, Rein: true, Arena: true, Relics: false, Gear: false),
        new(Star: true, Rein: true, Level: true, MaxLevel: true),
    ];

    public Button[] btnPopupStatTabs = [];

    public Node? goBootyBuffStatInfo, goAbilBuffStatInfo, goEquipBuffStatInfo;

    public void BtnStatBasicTabPressed() => BtnStatPopupTabPressed(0);
    public void BtnStatStageTabPressed() => BtnStatPopupTabPressed(1);
    public void BtnStatDgTabPressed() => BtnStatPopupTabPressed(2);
    public void BtnStatSpDgTabPressed() => BtnStatPopupTabPressed(3);
    public void BtnStatPvpTabPressed() => BtnStatPopupTabPressed(4);
    public void BtnStatBsChTabPressed() => BtnStatPopupTabPressed(5);

    public void BtnStatPopupTabPressed(int itab)
    {
        for (var i = 0; i < btnPopupStatTabs.Length; i++)
            btnPopupStatTabs[i].IsEnabled = i != itab;
        // A number outside the table falls back to row 0: -1 disables no button and shows the
        // basic values.
        var tab = StatTabs[itab > 0 && itab < StatTabs.Length ? itab : 0];
        CharMgr.SSetCharStatInfo(tab.Star, tab.Rein, tab.Level, tab.Dungeon, tab.Arena, tab.MaxLevel);
        // A list that isn't set is skipped. Row 4 hides relics and gear and leaves the abilities.
        goBootyBuffStatInfo?.Active = tab.Relics;
        goAbilBuffStatInfo?.Active = tab.Abilities;
        goEquipBuffStatInfo?.Active = tab.Gear;
    }
}
