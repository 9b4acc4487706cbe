using Engine;

namespace Game;

/// <summary>Which of a character's bonuses count in the values shown: a tab for each mode.</summary>
public partial class GameUIMgr
{
    /// <summary>What counts in the values of a mode, and whose lists of bonuses are shown beside them.</summary>
    readonly record struct StatTab(
        string Key, bool Star = false, bool Rein = false, bool Level = false, bool Dungeon = false, bool Arena = false, bool MaxLevel = false,
        bool Relics = true, bool Abilities = true, bool Gear = true);

    static readonly StatTab[] StatTabs =
    [
        new("all_basicstat", Relics: false, Abilities: false, Gear: false),
        new("all_epistage", Star: true, Rein: true, Level: true),
        new("all_bootydg", Star: true, Rein: true, Dungeon: true),
        new("all_spdg", Star: true, Dungeon: true),
        new("all_pvp", Star: true, Rein: true, Arena: true, Relics: false, Gear: false),
        new("all_bosschal", Star: true, Rein: true, Level: true, MaxLevel: true),
    ];

    /// <summary>The tabs of all popups that show a character's values; they change together.</summary>
    readonly List<Tab> btnPopupStatTabs = [];

    /// <summary>Bonuses from relics, abilities and gear. The characters' area fills and places them.</summary>
    public readonly Column goBootyBuffStatInfo = new(), goAbilBuffStatInfo = new(), goEquipBuffStatInfo = new();

    /// <summary>Another row of tabs, for a popup with values.</summary>
    public Row MakeStatTabs()
    {
        Tab[] tabs = [.. StatTabs.Select((tab, i) => new Tab { Width = 100, Height = 56, Key = tab.Key, OnClick = () => BtnStatPopupTabPressed(i) })];
        btnPopupStatTabs.AddRange(tabs);
        return new() { Gap = 6, Children = tabs };
    }

    public void BtnStatBasicTabPressed() => BtnStatPopupTabPressed(0);
    public void BtnStatStageTabPressed() => BtnStatPopupTabPressed(1);
    public void BtnStatDgTabPressed() => BtnStatPopupTabPressed(2);
    public void BtnStatSpDgTabPressed() => BtnStatPopupTabPressed(3);
    public void BtnStatPvpTabPressed() => BtnStatPopupTabPressed(4);
    public void BtnStatBsChTabPressed() => BtnStatPopupTabPressed(5);

    public void BtnStatPopupTabPressed(int itab)
    {
        for (var i = 0; i < btnPopupStatTabs.Count; i++)
            btnPopupStatTabs[i].IsEnabled = !(btnPopupStatTabs[i].IsChosen = i % StatTabs.Length == itab);
        var tab = StatTabs[itab > 0 && itab < StatTabs.Length ? itab : 0];
        CharMgr.SSetCharStatInfo(tab.Star, tab.Rein, tab.Level, tab.Dungeon, tab.Arena, tab.MaxLevel);
        (goBootyBuffStatInfo.Active, goAbilBuffStatInfo.Active, goEquipBuffStatInfo.Active) = (tab.Relics, tab.Abilities, tab.Gear);
    }
}
