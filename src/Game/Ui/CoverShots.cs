using Engine;

namespace Game;

public abstract class CoverShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        new("covers/touch", () => new Finger()),
        new("covers/signature", () =>
        {
            CoverSceneMgr.Instance.SetKano(true); // shows the pen
            CoverSceneMgr.Instance.ResetDraw(benable: true);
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
        /// <summary>The frame in which the finger lands, when the cover has appeared.</summary>
        const int LandingFrame = 4;

        int frame;

        protected override void OnFrame()
        {
            _ = CoverSceneMgr.Instance; // creates the cover that draws the finger's trail
            frame++;
            if (frame < LandingFrame)
                return;
            var distance = 40f * (frame - LandingFrame);
            Input.Pointer(distance - 160, 110 * MathF.Sin(distance / 70), frame == LandingFrame ? Phase.Began : Phase.Moved);
        }
    }
}
