using Engine;
using Game;

namespace Play.Tests.Modes;

/// <summary>The start pages of the modes, below which the campaign goes on.</summary>
class LobbyTests : Fighting
{
    [TestCase("help_spdg")]
    [TestCase("all_bsch")]
    public void The_campaign_is_quieter_below_a_start_page(string button)
    {
        var usual = Mixer.GetVolume(EventSounds.BattleVolume);
        Click(button);
        Assert.That(Mixer.GetVolume(EventSounds.BattleVolume), Is.LessThan(usual));
        CharMgr.SBtnCharInfoLv1PpPressed(0); // opens the page of a hero
        UntilWindowStandsStill();
        PressBack();
        Assert.That(Mixer.GetVolume(EventSounds.BattleVolume), Is.LessThan(usual), "the campaign stays quiet after a look at a hero");
    }
}
