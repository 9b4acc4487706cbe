/*
 * Checks how skills are bought, equipped and removed in the skill list, also when the server's
 * replies are lost. The tests start with skill 0 in the first slot and 500 diamonds. ClickAll
 * turns a string of keys into button presses, and State condenses the first two slots and the
 * diamonds into a string to compare. Panel looks up the current PlayerSkillMgr at each use, so it
 * still finds the list after the game screen has been opened anew.
 */
using Engine;
using Game;

namespace Play.Tests;

class SkillShopTests : Playing
{
    /// <summary>The list of all skills.</summary>
    static Node Panel => PlayerSkillMgr.curMgr!.Panel;

    /// <summary>The skills in the first two slots, -1 for none, and the player's diamonds.</summary>
    static string State => $"{DataMgr.playerskillslotData!.Slot1} {DataMgr.playerskillslotData.Slot2}, {Player.GameDia}";

    /// <summary>
    /// Includes disabled buttons, since only the key and being live count. The query runs again at
    /// each use.
    /// </summary>
    static IEnumerable<Button> EquipButtons => Panel.Tree().OfType<Button>().Where(button => button is { IsLive: true, Key: "char_equipset" });

    [Test]
    public void A_skill_can_be_bought_equipped_and_removed()
    {
        Click("goto_battle");
        Input.Tap(SkillMgr.curMgr!.Buttons.Children[1]); // an empty slot
        // The rows build on each other: each starts from the state that the previous one left.
        // Buying costs 300 (500 to 200) and removing 100 (200 to 100), while cancelling sends no
        // request and changes nothing.
        foreach (var (buttons, requests, stateAfter) in new[]
        {
            ("300 all_cancel", "", "0 -1, 500"),
            ("300 all_usedia", "/data2/opskill/buyskill", "0 -1, 200"),
            ("char_equipset", "/data2/opskill/setskill", "0 1, 200"),
            ("all_unequip all_cancel", "", "0 1, 200"),
            ("all_unequip all_usedia", "/data2/opskill/unsetskill", "0 -1, 100"),
        })
        {
            ClickAll(buttons);
            Assert.That((TakeRequests(), State), Is.EqualTo((requests, stateAfter)), buttons);
        }
    }

    [Test]
    public void Retrying_after_a_lost_reply_pays_once()
    {
        Screen.GoToMove(Global.MOVE_PLAYERSKILL);
        using LossyConnection connection = new(Global.URL_BuyPlayerSkill, Global.URL_SetPlayerSkill, Global.URL_ReleasePlayerSkill);
        foreach (var (buttons, stateAfter) in new[] { ("300 all_usedia", "0 -1, 200"), ("char_equipset", "0 1, 200"), ("all_unequip all_usedia", "0 -1, 100") })
        {
            // Set again for each row, so that the first attempt of every action loses its reply.
            connection.RepliesToLose = 1;
            ClickAll(buttons);
            // Shows that the reply was really lost; otherwise the second attempt wouldn't test a
            // retry.
            Assert.That(State, Is.Not.EqualTo(stateAfter), buttons);
            ClickAll(buttons);
            // A second payment would show in the diamonds: buying twice for 300 couldn't leave 200
            // of 500.
            Assert.That(State, Is.EqualTo(stateAfter), buttons);
        }
    }

    [Test]
    public void A_lost_reply_doesnt_affect_the_next_skill()
    {
        ChangePlayer(player => player.Skills[2].SHave = player.Skills[3].SHave = 1); // the player owns both
        using LossyConnection connection = new(Global.URL_SetPlayerSkill) { RepliesToLose = 1 };
        var skills = PlayerSkillMgr.curMgr!;
        foreach (var skill in new[] { 2, 3 })
        {
            skills.BtnSlotPressed(skill); // equips the skill in the first free slot
            // The next skill is pressed only after the cover is gone, so the two attempts don't
            // overlap.
            Until(() => !CoverMgr.IsCoverOn());
        }
        // Only the reply for skill 2 is lost, yet both skills must end up in their own slots: 2 in
        // the second and 3 in the third.
        Assert.That((State, DataMgr.playerskillslotData!.Slot3), Is.EqualTo(("0 2, 500", 3)));
    }

    [Test]
    public void A_late_reply_shows_the_paid_skill_on_the_current_screen()
    {
        using LossyConnection connection = new(Global.URL_BuyPlayerSkill) { LosesReplies = true };
        PlayerSkillMgr.curMgr!.BtnGetBuyPSPressed(skill: 1);
        Screen.ClosePopupUseDiaOK(); // confirms the price
        OpenGameScreen(); // as after a fight in another scene
        Screen.GoToMove(Global.MOVE_PLAYERSKILL);
        connection.LosesReplies = false;
        // The purchase must be settled before the checks, as its replies were lost until now.
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered);
        Assert.That(Player.GameDia, Is.EqualTo((BigInteger)200));
        // Skill 0 is already equipped, so the one button belongs to the bought skill 1.
        Assert.That(EquipButtons.Count(), Is.EqualTo(1), "the list shows the paid skill without another request");
    }

    /// <param name="buttons">Keys of buttons, and the price on one.</param>
    static void ClickAll(string buttons)
    {
        // For example, "300 all_usedia" presses the button with the price and then the
        // confirmation.
        foreach (var button in buttons.Split(' '))
            if (button == "all_unequip") // each slot has one, and that of the first skill is disabled
                Click(Panel.Tree().OfType<Button>().Last(unequip => unequip is { Key: "all_unequip", IsEnabled: true }));
            else
                Click(button);
    }

    /// <param name="way">Buttons that lead to the list, where "settings" opens the settings; "" for the way that other windows offer.</param>
    [TestCase("all_storage2 all_playerskill")]
    [TestCase("settings setting_item all_playerskill")]
    [TestCase("")]
    public void The_skill_list_opens_also_when_all_slots_are_full(string way)
    {
        ChangePlayer(player =>
        {
            (player.SkillSlots.Slot1, player.SkillSlots.Slot2, player.SkillSlots.Slot3) = (0, 1, 2);
            // An owned skill outside the slots is needed, because the last check expects exactly
            // one equip button.
            player.Skills[3].SHave = 1;
        });
        if (way == "")
            Screen.GoToMove(Global.MOVE_PLAYERSKILL);
        // Removing empty entries makes "" give no steps; otherwise the loop would try to click a
        // button with an empty key.
        foreach (var step in way.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (step == "settings")
                Screen.GoToSetting();
            else
                Click(step);
        Assert.That((ShownPopups, Panel.IsLive), Is.EqualTo(("goPopupStorage", true)));
        Assert.That(EquipButtons.Single().IsEnabled, Is.False, "there is no slot for a fourth");
    }
}
