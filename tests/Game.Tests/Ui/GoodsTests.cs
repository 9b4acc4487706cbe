/*
 * Runs the game's screen frame by frame and compares the stored gold with the number on the
 * counter, which may differ while gold is still on its way. AddGoldByEfc takes an amount and a
 * delay; gold that can't be animated has to be stored at once instead. The last test follows the
 * button for new boxes, which must keep its place in the row and return after the summons close.
 */
using Engine;

namespace Game.Tests.Ui;

/// <summary>The counter shows the gold of killed enemies step by step. None of it may get lost.</summary>
public class GoodsTests : ScreenFixture
{
    static BigInteger Gold => DataMgr.playData.GameGold;
    string ShownGold => Screen.Find<ResourceBar>()!.lblGold.Text;

    [Test]
    public void The_gold_counter_climbs_in_steps_and_the_gold_is_added_at_the_end()
    {
        Screen.GoToChar();
        DataMgr.playData.GameGold = 100; // the counter isn't told, so it still shows 0
        // The delay of 0.5 s lasts fifteen frames, so one frame before its end neither the gold
        // nor the counter may have moved.
        GameMgr.curMgr!.AddGoldByEfc(500, fdelay: 0.5f);
        World.RunFrames(14); // the delay ends with the fifteenth frame
        Assert.That((Gold, ShownGold), Is.EqualTo(((BigInteger)100, "0")));
        List<string> steps = [];
        for (var frame = 0; frame < 12; frame++)
        {
            World.RunFrames(1);
            steps.Add(ShownGold);
        }
        // The 500 gold is split into ten steps of 50 on top of the 100 already held: 100 + 50 =
        // 150, and so on up to 600. Repeated numbers and the first 0 are left out, so the order of
        // the steps is fixed but not the frame of each.
        Assert.That(steps.Distinct().Where(step => step != "0"), Is.EqualTo(new[] { "150", "200", "250", "300", "350", "400", "450", "500", "550", "600" }));
        Assert.That(Gold, Is.EqualTo((BigInteger)600));
    }

    [TestCase(GameUIMgr.Menu_Index, 50, 100, 150, TestName = "On the home screen gold is added at once")]
    [TestCase(GameUIMgr.Menu_Char, 9, 100, 109, TestName = "Less than ten gold is added at once")]
    public void Gold_is_added_at_once_if_the_counter_cant_climb(int menu, int first, int second, int sum)
    {
        Screen.BtnBotMenuPressed(menu);
        GameMgr.curMgr!.AddGoldByEfc(first, fdelay: 0);
        GameMgr.curMgr.AddGoldByEfc(second, fdelay: 10); // would come after ten seconds if the counter weren't hidden or busy with the first gold
        World.RunFrames(3);
        Assert.That(Gold, Is.EqualTo((BigInteger)sum));
    }

    [Test]
    public void New_boxes_are_shown_over_their_button()
    {
        Screen.GoToChar();
        DataMgr.equipData.ABox = 3;
        Screen.EfcEBoxCheck(bget: true);
        var gain = Screen.Find<LblEffect>()!;
        Assert.That((gain.Text, gain.Active), Is.EqualTo(("+3", true)));
        World.RunFrames(World.FrameRate);
        Assert.That(gain.Active, Is.False);
        var bar = Screen.Find<ResourceBar>()!;
        var button = bar.Tree().OfType<Button>().Single(button => button.Text == "x3");
        // X is the middle of each part, so they are apart only if the distance is more than half
        // of both widths together.
        Assert.That(bar.goChatBarMid.X - button.X, Is.GreaterThan((bar.goChatBarMid.Width + button.Width) / 2), "they don't overlap, though the row was laid out while the button was small");
        Screen.OpenCharBuy();
        // The check runs while the summons cover the screen and mustn't bring the button back
        // early; closing them does.
        Screen.EfcEBoxCheck(bget: false);
        Assert.That(button.Active, Is.False);
        Screen.CloseCharBuy();
        Assert.That(button.Active);
    }
}
