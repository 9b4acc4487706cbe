/*
 * Checks which picture stands for goods: the hero's face for a summon, and for diamonds a picture
 * chosen by their count.
 */
using Engine;

namespace Game.Tests.Ui;

public class GoodsIconTests
{
    [TestCase(0, -1, TestName = "A summon with a choice of heroes has no face")]
    [TestCase(7, 1)]
    public void A_summon_shows_the_face_of_its_hero(int subtype, int character)
    {
        // The result is a place in this list, not an ID: hero 7 is second, hence 1.
        DataMgr.LoadBaseCharData([new() { ID = 0 }, new() { ID = 7 }]);
        Assert.That(GoodsIcon.CharacterOf(Global.TYPE_CSUMMON_NEW, subtype), Is.EqualTo(character));
    }

    /// <summary>
    /// 30 and 31 lie on either side of a limit between two pictures.
    /// </summary>
    [TestCase(30, "diaad")]
    [TestCase(31, "dia0")]
    [TestCase(10_001, "dia7")]
    public void The_diamond_icon_depends_on_the_amount(int count, string picture)
    {
        SpInfoItem item = new() { HasHeaps = true };
        item.SetItem(new(Global.TYPE_DIA, 0, count));
        Assert.That(item.Find<Sprite>()!.Picture, Is.EqualTo(picture));
    }
}
