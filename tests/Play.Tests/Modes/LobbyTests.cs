using Engine;
using Game;

namespace Play.Tests.Modes;

/// <summary>The start pages of the modes, below which the campaign goes on.</summary>
class LobbyTests : Fighting
{
    [TestCase("help_spdg")]
    [TestCase("all_bsch")]
    public void The_campaign_is_quieter_below_a_start_page(string door)
    {
        var fight = Mixer.Get("efmvolume");
        Click(door);
        Assert.That(Mixer.Get("efmvolume"), Is.LessThan(fight));
        CharMgr.SBtnCharInfoLv1PpPressed(0);
        World.RunFrames(10);
        PressBack();
        Assert.That(Mixer.Get("efmvolume"), Is.LessThan(fight), "the campaign stays quiet after a look at a hero");
    }
}
