/*
 * Draws one relic set as a name with a count, a row of members and the set's effects. Show
 * rebuilds the members and effects from the set's parallel arrays and then sets the panel's height
 * from the number of effect lines, so the same panel can be reused for another set. Member draws a
 * single relic, dimmed and locked if it isn't owned.
 */
using Engine;

namespace Game;

/// <summary>A set of relics: which of them the player owns, and what they give in addition when he owns all.</summary>
public sealed class RelicSet : Panel
{
    /// <summary>
    /// Four members fit in a row: 4 * 136 plus three gaps of 4 make 556 of the 560.
    /// </summary>
    const float SetWidth = 560, MemberWidth = 136, MemberHeight = 160;

    readonly Label name = new() { Top = 12, Width = SetWidth - 40, Height = 32, Align = Align.Centre, Color = Palette.Gold };
    readonly Row members = new() { Top = 52, Height = MemberHeight, Gap = 4, Along = Place.Middle };
    readonly Column effects = new() { Top = 58 + MemberHeight, Gap = 0 };

    public RelicSet()
    {
        Width = SetWidth;
        Surface = Surface.Quiet;
        Children = [name, members, effects];
    }

    public void Show(sBootySetData set)
    {
        var ownedCount = 0;
        members.RemoveChildren();
        foreach (var (id, isOwned) in set.arSetItem.Zip(set.arHaveItem))
        {
            // An ID whose index lies outside the list gives null here instead of an exception.
            var relic = DataMgr.bootyDataList.ElementAtOrDefault(DataMgr.BootyIDToIndex(id));
            if (relic == null)
                continue; // an empty place of the set; it is marked as owned
            members.Add(Member(relic, isOwned));
            if (isOwned)
                ownedCount++;
        }
        // Empty places count on neither side: a set with three relics and one empty place, two of
        // them owned, passes 2 and 3.
        name.Text = LocalizationText.GetText("bootyset_name", LocalizationText.GetText(set.Name), ownedCount, members.Children.Count);
        // Looks at the raw flags, not at ownedCount. Empty places carry a true flag and so don't
        // keep a set from being complete.
        var isComplete = set.arHaveItem.All(isOwned => isOwned);
        effects.RemoveChildren();
        // A negative effect type marks an unused entry, which gets no line.
        foreach (var (effect, value) in set.arEfcType.Zip(set.arBaseEfc))
            if (effect >= 0)
                effects.Add(new Label
                {
                    Height = RelicEffects.LineHeight,
                    Text = StringMgr.GetEfcText(effect, value) ?? "",
                    Style = TextStyle.SmallStrong,
                    Color = isComplete ? Palette.Gain : Palette.Muted,
                });
        // The effects start at 58 + 160 = 218, and the constant part is 232, which leaves 14 below
        // the last line. Two effects give 232 + 52 = 284.
        Height = 72 + MemberHeight + effects.Children.Count * RelicEffects.LineHeight;
    }

    static Node Member(sBootyData relic, bool isOwned)
    {
        ItemIcon icon = new() { Top = 0, Width = 92, Height = 92, Alpha = isOwned ? 1 : 0.35f };
        icon.ShowRelic(relic.Path, relic.BaseStar);
        return new()
        {
            Width = MemberWidth,
            Height = MemberHeight,
            Children =
            [
                icon, new Sprite { Top = 26, Width = 40, Height = 40, Picture = "icon_lock", Active = !isOwned },
                new Label { Top = 98, Width = MemberWidth - 4, Height = 60, Key = relic.Name, Lines = 3, Align = Align.Centre, Style = new(16), Color = isOwned ? Palette.White : Palette.Muted },
            ],
        };
    }
}
