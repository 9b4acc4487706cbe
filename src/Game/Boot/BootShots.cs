using Engine;

namespace Game;

/// <summary>The scenes around the game, to look at.</summary>
public static class BootShots
{
    public static IEnumerable<Shot> All =>
    [
        new("boot/tips", () =>
        {
            DataMgr.LoadXmlCharData();
            TipsPanel tips = new();
            tips.SetTips(0);
            return tips;
        }),
    ];
}
