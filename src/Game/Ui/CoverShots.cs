using Engine;

namespace Game;

/// <summary>The covers that lie over all screens.</summary>
public abstract class CoverShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        new("covers/touch", () => new Finger()),
        new("covers/signature", () =>
        {
            CoverSceneMgr.Instance.SetKano(true);
            CoverSceneMgr.Instance.ResetDraw(true);
            return new Finger();
        }),
        new("covers/rebirth", () =>
        {
            CoverRein cover = new();
            cover.SetMainText(LocalizationText.GetText("return_now"));
            cover.SetSubText(LocalizationText.GetText("return_now1"));
            cover.Active = true; // fully visible, as in the middle of a rebirth
            return cover;
        }),
    ];

    /// <summary>A finger that lands after a moment and moves over the screen in a wave.</summary>
    sealed class Finger : Node
    {
        float way = -160;

        protected override void OnFrame()
        {
            _ = CoverSceneMgr.Instance;
            way += 40;
            if (way >= 0)
                Input.Pointer(way - 160, 110 * MathF.Sin(way / 70), way > 0 ? Phase.Moved : Phase.Began);
        }
    }
}
