using Engine;
using Game;

namespace Play.Tests;

class SkillShopTests : Playing
{
    static string Worn => $"{DataMgr.playerskillslotData!.Slot1} {DataMgr.playerskillslotData.Slot2}, {Player.GameDia}";

    [Test]
    public void A_skill_is_bought_worn_and_taken_out()
    {
        Click("goto_battle");
        Input.Tap(SkillMgr.curMgr!.Buttons.Children[1]); // an empty place
        // What is pressed, what the server is asked, and what the player wears then, with his diamonds.
        foreach (var (buttons, asked, worn) in new[]
        {
            ("300 all_cancel", "", "0 -1, 500"),
            ("300 all_usedia", "/data2/opskill/buyskill", "0 -1, 200"),
            ("all_use", "/data2/opskill/setskill", "0 1, 200"),
        })
        {
            foreach (var button in buttons.Split(' '))
                Click(button);
            Assert.That((Asked, Worn), Is.EqualTo((asked, worn)), buttons);
        }
    }
}
