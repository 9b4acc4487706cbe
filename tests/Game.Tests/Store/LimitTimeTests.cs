/*
 * Checks that DataMgr keeps one row per type and number, and that an update writes into the object
 * an earlier lookup returned.
 */
namespace Game.Tests;

public class LimitTimeTests
{
    static readonly DateTime Later = new(2026, 5, 6);

    [Test]
    public void UpdateLimitTimeData_changes_the_existing_row()
    {
        DataMgr.dicLimitTimeList.Clear();
        // The list was just cleared, so this lookup has to add the row itself.
        var row = DataMgr.GetLimitTime(Global.LT_SHOP, 1203);
        DataMgr.UpdateLimitTimeData(new jLimitTimeData { TYPE = Global.LT_SHOP, NUM = 1203, LimitTime = Later });
        DataMgr.UpdateLimitTimeData(new sLimitTimeData { TYPE = 9, NUM = 1, LimitTime = Later }); // nothing uses this one
        Assert.That(row.ID, Is.EqualTo(41203), "the type 4, LT_SHOP, is followed by the number");
        Assert.That(row.LimitTime, Is.EqualTo(Later));
        Assert.That(DataMgr.dicLimitTimeList, Has.Count.EqualTo(1));
    }
}
