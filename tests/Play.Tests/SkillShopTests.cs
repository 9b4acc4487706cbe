using Engine;
using Game;

namespace Play.Tests;

class SkillShopTests : Playing
{
    static Node Panel => PlayerSkillMgr.curMgr!.Panel;

    static string Worn => $"{DataMgr.playerskillslotData!.Slot1} {DataMgr.playerskillslotData.Slot2}, {Player.GameDia}";

    [Test]
    public void A_skill_can_be_bought_equipped_and_removed()
    {
        Click("goto_battle");
        Input.Tap(SkillMgr.curMgr!.Buttons.Children[1]); // an empty slot
        // Buttons to press, the expected requests, and the equipped skill and diamonds after them.
        foreach (var (buttons, asked, worn) in new[]
        {
            ("300 all_cancel", "", "0 -1, 500"),
            ("300 all_usedia", "/data2/opskill/buyskill", "0 -1, 200"),
            ("char_equipset", "/data2/opskill/setskill", "0 1, 200"),
            ("all_unequip all_cancel", "", "0 1, 200"),
            ("all_unequip all_usedia", "/data2/opskill/unsetskill", "0 -1, 100"),
        })
        {
            ClickAll(buttons);
            Assert.That((NewRequests, Worn), Is.EqualTo((asked, worn)), buttons);
        }
    }

    [Test]
    public void Retrying_after_a_lost_reply_pays_once()
    {
        Screen.GoToMove(Global.MOVE_PLAYERSKILL);
        using LossyLine line = new(Global.URL_BuyPlayerSkill, Global.URL_SetPlayerSkill, Global.URL_ReleasePlayerSkill);
        foreach (var (buttons, worn) in new[] { ("300 all_usedia", "0 -1, 200"), ("char_equipset", "0 1, 200"), ("all_unequip all_usedia", "0 -1, 100") })
        {
            line.RepliesToLose = 1;
            ClickAll(buttons);
            Assert.That(Worn, Is.Not.EqualTo(worn), buttons);
            ClickAll(buttons);
            Assert.That(Worn, Is.EqualTo(worn), buttons);
        }
    }

    [Test]
    public void A_lost_reply_doesnt_affect_the_next_skill()
    {
        Give(player => player.Skills[2].SHave = player.Skills[3].SHave = 1);
        using LossyLine line = new(Global.URL_BuyPlayerSkill, Global.URL_SetPlayerSkill) { RepliesToLose = 1 };
        var skills = PlayerSkillMgr.curMgr!;
        foreach (var skill in new[] { 2, 3 })
        {
            skills.BtnSlotPressed(skill);
            Until(() => !CoverMgr.IsCoverOn());
        }
        Assert.That((Worn, DataMgr.playerskillslotData!.Slot3), Is.EqualTo(("0 2, 500", 3)));

        line.RepliesToLose = 1;
        skills.BtnGetBuyPSPressed(1);
        Screen.ClosePopupUseDiaOK();
        Open(); // as after a fight in another scene
        Screen.GoToMove(Global.MOVE_PLAYERSKILL);
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered);
        Assert.That((Player.GameDia, Panel.Tree().Count(node => node is Button { IsLive: true, Key: "char_equipset" })), Is.EqualTo(((BigInteger)200, 1)), "the list shows the paid skill without another request");
    }

    static void ClickAll(string buttons)
    {
        foreach (var button in buttons.Split(' '))
            if (button == "all_unequip")
                Click(Panel.Tree().OfType<Button>().Last(place => place is { Key: "all_unequip", IsEnabled: true }));
            else
                Click(button);
    }

    [TestCase("all_storage2 all_playerskill")]
    [TestCase("setting_item all_playerskill")]
    [TestCase("")]
    public void The_skill_list_opens_also_when_all_slots_are_full(string way)
    {
        Give(player => (player.SkillSlots.Slot1, player.SkillSlots.Slot2, player.SkillSlots.Slot3, player.Skills[3].SHave) = (0, 1, 2, 1));
        if (way == "")
            Screen.GoToMove(Global.MOVE_PLAYERSKILL);
        else if (way.StartsWith("setting"))
            Screen.GoToSetting();
        foreach (var button in way.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Click(button);
        Assert.That((Opened, Panel.IsLive), Is.EqualTo(("goPopupStorage", true)));
        Assert.That(Panel.Tree().OfType<Button>().Single(button => button is { IsLive: true, Key: "char_equipset" }).IsEnabled, Is.False, "there is no room for a fourth");
    }
}
