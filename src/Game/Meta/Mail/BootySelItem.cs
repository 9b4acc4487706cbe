using Engine;

namespace Game;

/// <summary>A relic in the list from which the player chooses one.</summary>
public sealed class BootySelItem : ChoiceTile<rBootySelData>
{
    public const float TileHeight = 194;

    readonly ItemIcon icon;

    public BootySelItem(Action<rSelData> mark) : this(new ItemIcon(), mark) { }

    /// <summary>Passes the same picture to the base class, which places it, and to this one, which fills it.</summary>
    BootySelItem(ItemIcon icon, Action<rSelData> mark) : base(icon, TileHeight, mark) => this.icon = icon;

    protected override void Show(rBootySelData row)
    {
        icon.ShowRelic(row.Path, row.ItemGrade);
        Caption.Key = DataMgr.bootyDataList[row.ItemIndex].Name;
    }
}

/// <summary>The details of the marked relic: picture, name and effects at level 1.</summary>
public sealed class BootySelCard : ChoiceCard
{
    readonly ItemIcon icon = new() { Left = 18, Top = 22, Width = 180, Height = 180 };
    readonly Label
        name = new() { Left = 220, Top = 20, MaxWidth = 390, Style = TextStyle.Title },
        owned = new() { Left = 220, Bottom = 20, Key = "mail_owned", Style = TextStyle.SmallStrong, Color = Palette.Gold };
    readonly RelicEffects effects = new(390) { Left = 220, Top = 74 };

    public BootySelCard() => Children = [icon, name, effects, owned];

    public override string ItemName => name.Text;

    public override void Show(int index)
    {
        var relic = DataMgr.bootyDataList[index];
        icon.ShowRelic(relic.Path, relic.BaseStar);
        (name.Key, owned.Active) = (relic.Name, relic.Level >= 1);
        effects.Show(RelicView.Of(relic, asFound: true).Effects);
    }
}
