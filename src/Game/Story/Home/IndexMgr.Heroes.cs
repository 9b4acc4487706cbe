using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>Who waits at home: anybody whom the player owns, or the host of the house.</summary>
public partial class IndexMgr
{
    /// <summary>Waits there when nobody was chosen; the player's record tells no <c>ID</c> then.</summary>
    public const string IndexCharBase = "114283";

    const string IndexCharBaseName = "char_114283";

    readonly List<rIndexCharData> heroes = [];

    /// <summary>Places in the chooser; -1 for none.</summary>
    int iSelectedCharItem = -1;

    static HomeChooser HeroChooser => Screen.goPopupIndexChar.Window;

    static int HomeIdOf(int icharindex) => DataMgr.CharAt(icharindex) is { } who && who.Path != IndexCharBase ? who.ID : -1;

    void OpenIndexChar()
    {
        if (Screen.CheckDataDown(Global.DOWN_ANI))
            return;
        CreateIndexCharDatas();
        Screen.OpenPopupIndexChar();
    }

    void CreateIndexCharDatas()
    {
        iSelectedCharItem = -1;
        heroes.Clear();
        heroes.AddRange(DataMgr.charDataList!.Index().Where(hero => hero.Item.Level >= 1 && hero.Item.Path != IndexCharBase)
            .Select(hero => new rIndexCharData(hero.Index, hero.Item.Name, hero.Item.Path, SortOrderOf(hero.Item), hero.Item.ID == Player.IndexChar, false))
            .Prepend(new(-1, IndexCharBaseName, IndexCharBase, 0, Player.IndexChar < 0, false))
            .OrderBy(row => row.SortOrder));
        HeroChooser.Show(heroes);
    }

    /// <summary>The rarest first, then by their place in a battle.</summary>
    static int SortOrderOf(sCharData who) => (6 - who.BaseStar) * 10000 + who.PType * 1000 + who.ID;

    void AddIndexChar(int icharindex)
    {
        if (Screen.goPopupIndexChar.Active)
            CreateIndexCharDatas();
    }

    public static HomeChoice LookOfHero(ListRow row)
    {
        var hero = (rIndexCharData)row;
        return new(hero.Name, DataMgr.Instance.GetCharImg(hero.Path), 0.08f) { IsUsed = hero.bIndex, IsChosen = hero.bSelected, IsEnabled = !hero.bIndex };
    }

    public static void SCharSelected(int index) => curMgr?.CharSelected(index);

    void CharSelected(int index)
    {
        foreach (var place in new[] { iSelectedCharItem, iSelectedCharItem = index })
            if (place >= 0)
            {
                heroes[place].bSelected = place == index;
                HeroChooser.Renew(place);
            }
    }

    public static void SBtnIndexCharApplyPressed() => curMgr?.BtnIndexCharApplyPressed();

    void BtnIndexCharApplyPressed()
    {
        if (iSelectedCharItem < 0)
            Screen.ClosePopupIndexChar();
        else
            Store(heroes[iSelectedCharItem].CharIndex);
    }

    public static void SIndexCharApply(int icharindex) => curMgr?.IndexCharApply(icharindex);

    /// <summary>From a hero's page: asks whether that one is to wait at home from now on.</summary>
    void IndexCharApply(int icharindex)
    {
        if (bLoading || Screen.CheckDataDown(Global.DOWN_ANI))
            return;
        if (DataMgr.CharAt(icharindex) == null)
            Screen.OpenPopup1Button(LocalizationText.GetText("error_nochar"));
        else if (HomeIdOf(icharindex) == Player.IndexChar)
            Screen.OpenPopup1Button(LocalizationText.GetText("error_applied"));
        else
            Screen.OpenPopup2Button(LocalizationText.GetText("index_charsetmsg"), yes: LocalizationText.GetText("all_apply"), no: LocalizationText.GetText("all_no"),
                onYes: () => Store(icharindex));
    }

    void Store(int icharindex)
    {
        if (!bLoading && Purse.IsOnline())
            Run(SvPostIndexChar(icharindex));
    }

    IEnumerator SvPostIndexChar(int icharindex) => new Request<ErrorCodeMsg>(Global.URL_IndexCharSet)
    {
        Body = new jIdLvBody(HomeIdOf(icharindex)),
        Covers = true,
        Busy = on => bLoading = on,
        Says = new(RequestWord.Mismatch) { [ERROR_503_INVALID_REQUEST] = "error_nochar", [ERROR_503_NOT_ENOUGH_CURRENCY] = "error_nochar" },
        IsComplete = reply => reply.code == 0,
        Done = _ =>
        {
            Player.IndexChar = HomeIdOf(icharindex);
            var who = Array.FindIndex(DataMgr.charDataList!, hero => hero.Path == (DataMgr.CharAt(icharindex)?.Path ?? IndexCharBase));
            DataMgr.CharAt(who)?.IndexSet += 1;
            SetIndexImage();
            Screen.OpenToast(LocalizationText.GetText("msg_applied"), 2);
            Screen.ClosePopupIndexCharOnly();
            CharMgr.curMgr?.ReInitCharAchBadge(who);
            AchieveStarterMgr.SAddOneProgress(Global.COND_HomeChange);
        },
    }.Send();
}
