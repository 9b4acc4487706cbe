using Engine;

namespace Game;

/// <summary>A hero with his values, and a small menu to send him on errands. Only the gallery shows it: the game sends no heroes any more.</summary>
public sealed class QuestCharItem : Panel
{
    readonly QuestMgr questMgr;
    readonly int iIndex;
    readonly Label level = new() { Style = TextStyle.SmallStrong, Color = Palette.Gold },
        rein = new() { Style = TextStyle.SmallStrong, Color = Palette.Magic };
    readonly Button send, recall;
    readonly Sprite inBattle = new() { Right = 180, Width = 40, Height = 40, Picture = "icon_dealer" }; // crossed swords
    readonly Sprite onErrand = new() { Right = 180, Width = 40, Height = 40, Picture = "menu_quest" };
    readonly Node menu;

    /// <param name="index">The hero's index in the table.</param>
    public QuestCharItem(QuestMgr mgr, int index)
    {
        (questMgr, iIndex) = (mgr, index);
        (Surface, Width, Height) = (Surface.Card, Theme.Width - 2 * Theme.Margin, 92);
        var hero = DataMgr.charDataList[index];
        send = MenuButton("quest_run", () => questMgr.BtnSetQuestPressedAt(iIndex));
        recall = MenuButton("all_cancel", () => questMgr.BtnSetNonePressedAt(iIndex));
        menu = new Row { Right = 10, Active = false, Children = [send, recall] };
        Children =
        [
            new Sprite { Left = 10, Width = 74, Height = 74, Atlas = DataMgr.Instance.GetAtlasCharIcon(), Picture = hero.Path },
            new Sprite { Left = 8, Width = 78, Height = 78, Picture = Global.arStr_IconBg[hero.CurStar] },
            new Sprite { Left = 4, Top = 4, Width = 28, Height = 28, Picture = Global.arStr_IconPType[hero.PType] },
            new Label { Left = 100, Top = 12, Key = hero.Name, MaxWidth = 300 }, new Row { Left = 100, Top = 46, Gap = 10, Children = [level, rein] },
            inBattle, onErrand, new Button { Fill = 0, Hue = null, OnClick = OpenMenu }, menu,
        ];
        SetStat(hero.ReinStep, hero.Level);
        SetCharState(hero.CharState);
    }

    Button MenuButton(string key, Action act) => new()
    {
        Width = 150,
        Height = 64,
        Key = key,
        OnClick = () =>
        {
            act();
            CloseMenu();
        },
    };

    public void SetStat(long ireinstep, long ilevel)
        => (rein.Text, level.Text) = (Numbers.Text($"+{ireinstep:#,0}"), Numbers.Text($"Lv.{ilevel:#,0}"));

    public void SetCharState(int icstate)
    {
        (inBattle.Active, onErrand.Active) = (icstate == Global.CSTATE_Battle, icstate == Global.CSTATE_Quest);
        (recall.Active, send.Active) = (icstate == Global.CSTATE_Quest, icstate != Global.CSTATE_Quest);
    }

    public void SetSelected(bool bselect) => Surface = bselect ? Surface.Chosen : Surface.Card;

    /// <summary>Opens this row's menu. If the menu of any row is open, only closes that one.</summary>
    public void OpenMenu()
    {
        var wasMenuOpen = questMgr.CloseOtherItemMenu(); // despite its name it also closes this row's own
        if (wasMenuOpen)
            return;
        menu.Active = true;
        questMgr.iCurCharMenu = iIndex;
    }

    public void CloseMenu()
    {
        menu.Active = false;
        questMgr.CloseItemMenu(iIndex);
    }
}
