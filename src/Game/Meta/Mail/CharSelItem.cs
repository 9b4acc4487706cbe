/*
 * Supplies the tile and the card with which a ChoiceWindow offers characters. A press on a tile
 * goes through the mark action to the window, which calls the card's Show and then reads ItemName
 * for its button. Both classes find the character in DataMgr.charDataList by ItemIndex, which is a
 * place in that table and not in the list on screen.
 */
using Engine;

namespace Game;

/// <summary>A character in the list from which the player chooses one.</summary>
public sealed class CharSelItem : ChoiceTile<rItemSelData>
{
    public const float TileHeight = 172;

    readonly Portrait portrait;
    /// <summary>
    /// Lies over the lower end of the portrait, which spans 10 to 134, while the stars span 110 to
    /// 132.
    /// </summary>
    readonly Sprite stars = new() { Top = 110, Width = 124, Height = 22 };

    public CharSelItem(Action<rSelData> mark) : this(new Portrait(), mark) { }

    /// <summary>Passes the same portrait to the base class, which places it, and to this one, which fills it.</summary>
    CharSelItem(Portrait portrait, Action<rSelData> mark) : base(portrait, TileHeight, mark)
    {
        this.portrait = portrait;
        Add(stars);
    }

    protected override void Show(rItemSelData row)
    {
        portrait.Show(row.Path, row.ItemGrade);
        Caption.Key = DataMgr.charDataList[row.ItemIndex].Name;
        // The drawing reads the grade from this row, so it has to be set anew whenever the tile
        // gets another row.
        stars.Art = (canvas, r) => canvas.Stars(r.MidX, r.MidY, row.ItemGrade, size: 19);
    }
}

/// <summary>
/// Shows one character in detail: figure, name, role, skills, and what the choice would bring to a
/// player who may own the character already.
/// </summary>
public sealed class CharSelCard : ChoiceCard
{
    readonly StandingFigure figure = new(1.35f) { Y = -82 };
    readonly Sprite background = new() { Height = 214 };
    readonly Sprite role = new() { Right = 18, Top = 16, Width = 40, Height = 40 };
    readonly Label name = new() { Left = 220, Top = 12, MaxWidth = 330, Style = TextStyle.Title },
        origin = new() { Left = 220, Top = 58, MaxWidth = 330, Style = TextStyle.SmallStrong, Color = Palette.Cyan };
    readonly Label about = new() { Left = 220, Top = 84, Width = 390, Lines = 3, Align = Align.Left, Style = TextStyle.Small, Color = Palette.Soft };
    readonly Label held = new() { Right = 18, Bottom = 24, MaxWidth = 190, Style = TextStyle.SmallStrong };
    readonly Sprite[] skills = [.. Enumerable.Range(0, 3).Select(_ => new Sprite { Width = 50, Height = 50 })];

    public CharSelCard() => Children =
    [
        new Panel { Left = 10, Top = 10, Width = 190, Height = 214, Rim = Palette.Gold, Children = [background, figure] },
        name, role, origin, about, held, new Row { Left = 220, Bottom = 12, Gap = 10, Children = skills },
    ];

    /// <summary>
    /// Holds the right name only after Show, which sets the key; ChoiceWindow keeps to that order.
    /// </summary>
    public override string ItemName => name.Text;

    public override void Show(int index)
    {
        var character = DataMgr.charDataList[index];
        figure.Show(character);
        background.Image = DataMgr.Instance.GetBgImg("bg0");
        name.Key = character.Name;
        role.Picture = Global.arStr_IconPType[character.PType];
        origin.Text = HeroWords.HomeAndVoice(character);
        about.Key = $"char_sb_{character.Path}";
        var isOwned = character.Level > 0;
        var copies = Copies.Of(character);
        // What the chosen copies are worth as souls: with 2 copies and a worth of 10 for this base
        // star, the card says +20. MailMgr must exist here.
        var souls = MailMgr.curMgr!.CopiesOfChoice * DataMgr.constData.CopyWorth(character.BaseStar);
        // Three cases in this order: a character not owned is new; one that still needs copies
        // shows its star and their count; one that needs none shows the souls instead.
        held.Text = !isOwned ? LocalizationText.GetText("all_new")
            : copies.Need > 0 ? $"★{character.CurStar}  {LocalizationText.GetText("all_charcnthave")} {copies.Text}"
            : $"★{character.CurStar}  {LocalizationText.GetText("goods_soul")} +{souls}";
        held.Color = isOwned ? Palette.Soft : Palette.Gain;
        // Pairs the three sprites with the three skills in order, so a further skill would need a
        // further sprite to appear.
        foreach (var (icon, skill) in skills.Zip([character.ActiveSkill, character.PassiveSkill, character.KanoSkill]))
        {
            icon.Atlas = DataMgr.Instance.GetAtlasSkillIcon();
            // An index outside the skill table gives an empty picture name instead of an
            // exception, which also removes the icon of the character shown before.
            icon.Picture = DataMgr.skillDataList.ElementAtOrDefault(skill)?.Path ?? "";
        }
    }
}
