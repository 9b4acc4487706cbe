using Engine;

namespace Game;

/// <summary>The card of a hero, with a bar of the health that is left.</summary>
public class DgCharItem : HeroCard
{
    readonly Bar prgHp = new() { Left = 8, Right = 8, Bottom = 8, Height = 14 };
    readonly Label goRetire = new() { Key = "all_dead", Style = new(26, Bold: true, Outline: 6), Color = Palette.Alarm.Lighter(0.2f), Width = CardWidth - 10 };

    /// <param name="spaceBelowText">Room below the stars; the health lies at its lower edge.</param>
    public DgCharItem(float height, float spaceBelowText = 18) : base(height, spaceBelowText)
    {
        Extras.Add(prgHp);
        Extras.Add(goRetire).Y = spaceBelowText - 8; // near the middle of the portrait
    }

    public void SetInfo(sCharData character, float health = 1, bool isInParty = false)
    {
        Show(character, isInParty, isGrey: health <= 0);
        SetHp(health);
    }

    /// <param name="fhp">Share of health that is left, 0 to 1. At 0 the hero is shown as defeated.</param>
    public void SetHp(float fhp)
    {
        prgHp.Value = fhp;
        prgHp.Color = fhp switch
        {
            > 0.5f => Palette.Gain,
            > 0.25f => Palette.Amber,
            _ => Palette.Alarm,
        };
        goRetire.Active = IsGrey = fhp <= 0;
    }

    /// <summary>Shows a hero from a roster. Only that of the special dungeon has these cards, so the row is always one of its records.</summary>
    public override void Show(PartyRow row) => SetInfo(DataMgr.charDataList[row.CharIndex], ((rSpCharData)row).fHp, row.bBattle);
}
