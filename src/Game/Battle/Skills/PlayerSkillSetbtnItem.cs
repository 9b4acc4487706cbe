/*
 * Shows what one slot holds and what emptying it costs. A click goes to PlayerSkillMgr, which asks
 * and sends the request; Show then reads the slot again.
 */
using Engine;

namespace Game;

/// <summary>A slot with the operator's equipped skill, and the button that removes it.</summary>
sealed class PlayerSkillSetbtnItem : Panel
{
    /// <summary>
    /// PlayerSkillPanel starts its list below this height: 12 + 184 + 12 = 208.
    /// </summary>
    public const float CardHeight = 184;

    readonly int slot;
    readonly Sprite sprPlayerSkillbtnIcon = new() { Top = 12, Width = 84, Height = 84 };
    readonly Button btnrelease;

    public PlayerSkillSetbtnItem(PlayerSkillMgr mgr, int slot)
    {
        this.slot = slot;
        Width = 172;
        Height = CardHeight;
        Surface = Surface.Quiet;
        // The click passes the slot, not a skill, so the manager looks up what the slot holds at
        // that moment.
        btnrelease = new()
        {
            Key = "all_unequip",
            Hue = Hue.Blue,
            Bottom = 8,
            Width = 152,
            Height = 70,
            Icon = { Picture = "icon_dia" },
            Sound = DataMgr.GetSound("skill"),
            OnClick = () => mgr.BtnRLPressed(slot),
        };
        Children = [sprPlayerSkillbtnIcon, btnrelease];
    }

    public void Show()
    {
        var skill = DataMgr.playerskillslotData![slot];
        sprPlayerSkillbtnIcon.Picture = SkillButton.PictureOf(skill);
        var isInUse = skill >= 0;
        btnrelease.IsEnabled = isInUse;
        btnrelease.Icon.Active = isInUse;
        // The price depends on the skill, so it is only calculated for a filled slot; an empty one
        // holds a negative number.
        btnrelease.Price.Text = isInUse ? $"{DataMgr.CalcPlayerSkillReleasePrice(skill)}" : "";
    }
}
