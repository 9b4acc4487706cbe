/*
 * Plays a purchase through the managers of the battle screen and compares the slots and diamonds
 * after each step. A press only starts an exchange with the server, so Until runs frames until the
 * awaited state is there.
 */
using Engine;
using Game;

namespace Desktop.Tests.Stage;

/// <summary>The operator's skills before the real server.</summary>
class SkillShopTests : NewPlayer
{
    [Test]
    public void A_new_player_buys_a_skill_wears_it_and_takes_the_first_one_out()
    {
        BattleMgr field = new();
        PlayerSkillMgr skills = new(field);
        GameUIMgr screen = new() { Managers = { new GameMgr(field) { Active = false }, skills } };
        World.Root.Add(screen);
        World.RunFrames(10);
        Assert.That(State, Is.EqualTo("0 -1 -1, 500"));

        // Buying costs 300 (500 to 200) and leaves the slots alone, wearing is free, and taking
        // out costs 100 (200 to 100).
        skills.BtnGetBuyPSPressed(1);
        screen.ClosePopupUseDiaOK();
        Until("0 -1 -1, 200");
        skills.BtnSlotPressed(1);
        Until("0 1 -1, 200");
        skills.BtnRLPressed(0);
        screen.ClosePopupUseDiaOK();
        Until("-1 1 -1, 100");
    }

    static string State => DataMgr.playerskillslotData is { } slots ? $"{slots.Slot1} {slots.Slot2} {slots.Slot3}, {DataMgr.playData.GameDia}" : "";

    void Until(string state)
    {
        // The cover must be gone as well, or the next press could come while the screen is still
        // blocked.
        for (var end = Environment.TickCount64 + 20000; State != state || CoverMgr.IsCoverOn(); World.RunFrames(1))
        {
            Assert.That(Environment.TickCount64, Is.LessThan(end), $"{State} {string.Join(' ', Said)}");
            Thread.Sleep(1);
        }
    }
}
