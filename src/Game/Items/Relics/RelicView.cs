using Engine;

namespace Game;

/// <summary>A relic as lists and windows show it.</summary>
/// <param name="Effects">What each effect gives now, and at the next level. The latter is empty if there is none.</param>
/// <param name="Price">Price of the next level, or of the relic itself. Empty at the highest level.</param>
public sealed record RelicView(string Path, int Stars, string Name, int Level, (string Now, string Next)[] Effects, string Price, bool CanPay)
{
    /// <summary>A relic at the level that the player has. One that he doesn't own is shown as it is when it is found.</summary>
    /// <param name="asFound">Also shows an owned relic as it is when it is found.</param>
    public static RelicView Of(sBootyData relic, bool asFound = false)
    {
        // Level 0 is a relic that isn't owned. It is shown at level 1, with the price of the relic itself and without a next level.
        var level = asFound ? 0 : relic.Level;
        var isMax = level >= DataMgr.constData.I_BootyMaxLevel;
        var price = DataMgr.CalcBootyPrice(relic.BaseStar, level);
        var shownLevel = Math.Max(1, level);
        var hasNext = level >= 1 && !isMax;
        var effects = relic.arEfcType.TakeWhile(effect => effect >= 0)
            .Select(effect => (TextOf(effect, shownLevel), hasNext ? NextTextOf(effect) : ""));
        return new(relic.Path, relic.BaseStar, relic.Name, shownLevel, [.. effects],
            Price: isMax ? "" : price.ToStringFormat(0), CanPay: DataMgr.playData.GameArtfPoint >= price);

        float ValueOf(int effect, int atLevel) => DataMgr.CalcBootyCurEfc(effect, relic.BaseStar, relic.Proper, atLevel);
        string TextOf(int effect, int atLevel) => StringMgr.GetEfcText(effect, ValueOf(effect, atLevel)) ?? "";

        string NextTextOf(int effect)
        {
            var lines = StringMgr.GetAbilText(effect, ValueOf(effect, level), ValueOf(effect, level + 1), bmaxlevel: false)!.Split(StringMgr.BREAKLINE);
            return lines[^1]; // the first line is the effect now
        }
    }
}

public sealed class RelicEffects : Column
{
    public const float LineHeight = 26;

    readonly float textWidth;

    public RelicEffects(float textWidth)
    {
        this.textWidth = textWidth;
        Gap = 0;
        Across = Place.Start;
    }

    public void Show((string Now, string Next)[] effects)
    {
        RemoveChildren();
        foreach (var (now, next) in effects)
        {
            var hasNext = next != "";
            var line = Add(new Row { Height = LineHeight, Gap = 10 });
            line.Add(new Label { Text = now, Style = TextStyle.Small, Color = Palette.Soft, MaxWidth = hasNext ? textWidth * 0.66f : textWidth });
            if (hasNext)
                line.Add(new Label { Text = next, Style = TextStyle.Small, Color = Palette.Gain, MaxWidth = textWidth * 0.32f });
        }
    }
}
