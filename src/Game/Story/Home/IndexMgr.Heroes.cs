using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>The hero of the home screen: any that the player has, or the one who is there from the beginning.</summary>
public partial class IndexMgr
{
    /// <summary>The art of the hero who is there from the beginning.</summary>
    public const string IndexCharBase = "114283";

    /// <summary>Stands for this hero where others have an index or an <c>ID</c>: the home screen also shows him if the player doesn't own him.</summary>
    const int BaseHero = -1;

    const string IndexCharBaseName = "char_114283";

    readonly List<rIndexCharData> heroes = [];

    /// <summary>The index of the chosen card; -1 for none.</summary>
    int iSelectedCharItem = -1;

    static HomeChooser HeroChooser => Screen.goPopupIndexChar.Window;

    /// <summary>The value of the player's record for a hero: his <c>ID</c>, or <see cref="BaseHero"/>.</summary>
    static int HomeIdOf(int icharindex)
        => DataMgr.CharAt(icharindex) is { } character && character.Path != IndexCharBase ? character.ID : BaseHero;

    void OpenIndexChar()
    {
        var arePicturesMissing = Screen.CheckDataDown(Global.DOWN_ANI); // if so, the player is told
        if (arePicturesMissing)
            return;
        CreateIndexCharDatas();
        Screen.OpenPopupIndexChar();
    }

    void CreateIndexCharDatas()
    {
        iSelectedCharItem = -1;
        List<rIndexCharData> rows = [new(charIndex: BaseHero, IndexCharBaseName, IndexCharBase, sortOrder: 0, used: Player.IndexChar < 0, selected: false)];
        foreach (var (index, hero) in DataMgr.charDataList.Index())
            if (hero.Level >= 1 && hero.Path != IndexCharBase)
                rows.Add(new(index, hero.Name, hero.Path, SortOrderOf(hero), used: hero.ID == Player.IndexChar, selected: false));
        heroes.Clear();
        heroes.AddRange(rows.OrderBy(row => row.SortOrder));
        HeroChooser.Show(heroes);
    }

    /// <summary>The rarest heroes first, then by their role in battle.</summary>
    static int SortOrderOf(sCharData character) => (Global.STAR_Max - character.BaseStar) * 10000 + character.PType * 1000 + character.ID;

    /// <summary>Shows a new hero if the list is open. It is made anew whenever it opens.</summary>
    void AddIndexChar()
    {
        if (Screen.goPopupIndexChar.Active)
            CreateIndexCharDatas();
    }

    public static HomeChoice ChoiceOfHero(ListRow row)
    {
        var hero = (rIndexCharData)row;
        return new(hero.Name, DataMgr.Instance.GetCharImg(hero.Path), HiddenTop: 0.08f) { IsUsed = hero.bIndex, IsChosen = hero.bSelected, IsEnabled = !hero.bIndex };
    }

    public static void SCharSelected(int index) => curMgr?.CharSelected(index);

    void CharSelected(int index)
    {
        MarkHero(iSelectedCharItem, isSelected: false);
        MarkHero(index, isSelected: true);
        iSelectedCharItem = index;
    }

    void MarkHero(int index, bool isSelected)
    {
        if (index < 0)
            return;
        heroes[index].bSelected = isSelected;
        HeroChooser.Renew(index);
    }

    public static void SBtnIndexCharApplyPressed() => curMgr?.BtnIndexCharApplyPressed();

    void BtnIndexCharApplyPressed()
    {
        if (iSelectedCharItem < 0)
            Screen.ClosePopupIndexChar();
        else
            SetHomeHero(heroes[iSelectedCharItem].CharIndex);
    }

    public static void SIndexCharApply(int icharindex) => curMgr?.IndexCharApply(icharindex);

    /// <summary>Asks whether a hero shall be on the home screen from now on. Called from the hero's page.</summary>
    void IndexCharApply(int icharindex)
    {
        if (bLoading)
            return;
        var arePicturesMissing = Screen.CheckDataDown(Global.DOWN_ANI); // if so, the player is told
        if (arePicturesMissing)
            return;
        if (DataMgr.CharAt(icharindex) == null)
            GameUIMgr.SShowText("error_nochar");
        else if (HomeIdOf(icharindex) == Player.IndexChar)
            GameUIMgr.SShowText("error_applied");
        else
            Screen.OpenPopup2Button(LocalizationText.GetText("index_charsetmsg"),
                yes: LocalizationText.GetText("all_apply"), no: LocalizationText.GetText("all_no"), onYes: () => SetHomeHero(icharindex));
    }

    void SetHomeHero(int icharindex)
    {
        if (!bLoading && PurchaseChecks.RequireOnline())
            Run(SvPostIndexChar(icharindex));
    }

    IEnumerator SvPostIndexChar(int icharindex) => new Request<ErrorCodeMsg>(Global.URL_IndexCharSet)
    {
        Body = new jIdLvBody(HomeIdOf(icharindex)),
        Covers = true,
        Busy = on => bLoading = on,
        // A server may use either code for a hero whom the player doesn't have.
        ErrorTexts = new(FailureText.Mismatch) { [ERROR_503_INVALID_REQUEST] = "error_nochar", [ERROR_503_NOT_ENOUGH_CURRENCY] = "error_nochar" },
        IsComplete = reply => reply.code == 0,
        Done = _ =>
        {
            Player.IndexChar = HomeIdOf(icharindex);
            var heroIndex = icharindex == BaseHero ? Array.FindIndex(DataMgr.charDataList, hero => hero.Path == IndexCharBase) : icharindex;
            DataMgr.CharAt(heroIndex)?.IndexSet += 1; // counts for the trophies of this hero
            SSetIndexImage();
            if (!IsRemoved)
            {
                Screen.OpenToast(LocalizationText.GetText("msg_applied"), ftime: 2);
                Screen.ClosePopupIndexCharOnly();
            }
            CharMgr.curMgr?.ReInitCharAchBadge(heroIndex);
            AchieveStarterMgr.SAddOneProgress(Global.COND_HomeChange);
        },
    }.Send();
}
