/*
 * Builds one card of the skill list from its row in DataMgr.playerskillDataList and leaves
 * whatever depends on ownership or slots to Show. The buttons only pass the skill's index to
 * PlayerSkillMgr; once the server has agreed, the manager changes the shared data and refreshes
 * the whole panel, which calls Show here.
 */
using Engine;

namespace Game;

/// <summary>An entry in the list of the operator's skills, with a button that buys the skill and later equips it.</summary>
sealed class PlayerSkillItem : Panel
{
    const float RowWidth = 540, RowHeight = 138;

    /// <summary>
    /// Index into playerskillDataList, as the slots store it. It isn't the row's ID, which goes to
    /// the server.
    /// </summary>
    readonly int skill;
    readonly Label lblEfc = new() { Left = 104, Top = 42, Width = 284, Height = 90, Lines = 4, Style = new(16, Bold: false), Color = Palette.Soft };
    readonly Button btnBuy, btnSetSlot;

    /// <summary>Says that the skill is equipped.</summary>
    readonly Label lblGetSlot = new() { Key = "char_equipsetting", Right = 14, Width = 126, Align = Align.Centre, Style = TextStyle.SmallStrong, Color = Palette.Cyan };

    public PlayerSkillItem(PlayerSkillMgr mgr, int skill)
    {
        this.skill = skill;
        var row = DataMgr.playerskillDataList[skill];
        (Width, Height) = (RowWidth, RowHeight);
        btnBuy = MakeButton(Hue.Gold, () => mgr.BtnGetBuyPSPressed(skill));
        btnBuy.Icon.Picture = "icon_dia";
        btnBuy.Text = $"{row.Price}";
        btnSetSlot = MakeButton(Hue.Blue, () => mgr.BtnSlotPressed(skill));
        btnSetSlot.Key = "char_equipset";
        Children =
        [
            new Sprite { Picture = row.Path, Left = 12, Width = 80, Height = 80 },
            new Label { Key = row.Name, Left = 104, Top = 9, Width = 284, Height = 28 },
            lblEfc, btnBuy, btnSetSlot, lblGetSlot,
        ];
    }

    static Button MakeButton(Hue hue, Action click)
        => new() { Hue = hue, Right = 12, Width = 130, Height = 64, Sound = DataMgr.GetSound("skill"), OnClick = click };

    /// <summary>
    /// Must run after each change of ownership or slots, since nothing here watches the data. An
    /// owned skill in Slot2, for example, shows the label and neither button.
    /// </summary>
    public void Show()
    {
        var row = DataMgr.playerskillDataList[skill];
        var slots = DataMgr.playerskillslotData!;
        var isEquipped = slots.Slot1 == skill || slots.Slot2 == skill || slots.Slot3 == skill;
        lblEfc.Text = LocalizationText.GetText(row.Con, row.BaseValueF, row.BaseTime, row.ReuseTime);
        btnBuy.Active = row.SHave == 0;
        btnSetSlot.Active = row.SHave > 0 && !isEquipped;
        lblGetSlot.Active = isEquipped;
        // With slots 4, -1, 2 FreeSlot is 1 and the button works; with all three filled it is -1,
        // and the button stays visible but disabled.
        btnSetSlot.IsEnabled = PlayerSkillMgr.FreeSlot >= 0;
        Surface = isEquipped ? Surface.Chosen : Surface.Card;
    }
}
