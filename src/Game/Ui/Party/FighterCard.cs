/*
 * Shows one character as a card and passes a touch on to an action. The constructor builds the
 * fixed parts, such as portrait and name, and Renew fills in what can change: level, steps, stats
 * and stars. The card keeps the character it was given and reads it again at each Renew, so an
 * owner can keep the card and renew it when the values may have changed.
 */
using Engine;

namespace Game;

/// <summary>One of the party in a list: portrait, stars, level and stats.</summary>
public sealed class FighterCard : Panel, ITouch
{
    readonly sCharData member;
    readonly Label level = new() { Style = TextStyle.SmallStrong, Color = Tone.Gold }, rein = new() { Style = TextStyle.SmallStrong, Color = Tone.Magic };
    readonly Label atk = Stat(), def = Stat(), hp = Stat();
    readonly Sprite stars;

    public FighterCard(sCharData member)
    {
        this.member = member;
        (Surface, Width, Height) = (Surface.Card, 688, 98);
        // Reads the number of stars when it is drawn, not when the card is built, so Renew only
        // has to ask for a new drawing.
        stars = new() { Width = 160, Height = 22, Art = (canvas, box) => canvas.Stars(box.Left, box.MidY, member.CurStar, 0, 19, Align.Left) };
        Children =
        [
            new Sprite { Left = 10, Width = 80, Height = 80, Atlas = DataMgr.Instance.GetAtlasCharIcon(), Picture = member.Path },
            new Sprite { Left = 8, Width = 84, Height = 84, Picture = Global.arStr_IconBg[Math.Clamp(member.BaseStar, 0, Global.arStr_IconBg.Length - 1)] },
            new Sprite { Left = 4, Top = 4, Width = 28, Height = 28, Picture = Global.arStr_IconPType.ElementAtOrDefault(member.PType) ?? "" },
            new Row { Left = 106, Top = 10, Height = 26, Children = [new Label { Key = member.Name, Room = 200 }, stars] },
            new Row { Left = 106, Top = 38, Height = 24, Gap = 10, Children = [level, rein] },
            new Row
            {
                Left = 106, Bottom = 10, Height = 24, Gap = 6,
                Children = [Mark("icon_atk"), atk, Mark("icon_def"), def, Mark("icon_hp"), hp],
            },
        ];
        // Comes last, as it redraws the stars, which have to exist by then.
        Renew();
    }

    public Action? OnClick { get; init; }

    public void Click() => OnClick?.Invoke();

    /// <summary>
    /// A step of 0 leaves its label empty instead of giving +0.
    /// </summary>
    public void Renew()
    {
        (level.Text, rein.Text) = ($"Lv.{member.Level:#,0}", member.ReinStep > 0 ? $"+{member.ReinStep}" : "");
        (atk.Text, def.Text, hp.Text) = (member.CurAtk.ToStringFormat(0), member.CurDef.ToStringFormat(0), member.CurHp.ToStringFormat(0));
        stars.RedrawArt();
    }

    static Label Stat() => new() { Width = 84, Align = Align.Left, Style = TextStyle.Small, Color = Tone.Soft };
    static Sprite Mark(string picture) => new() { Width = 22, Height = 22, Picture = picture };
}
