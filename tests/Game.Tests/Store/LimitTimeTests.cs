namespace Game.Tests;

public class LimitTimeTests
{
    static readonly DateTime Later = new(2026, 5, 6);

    [Test]
    public void UpdateLimitTimeData_changes_the_existing_row()
    {
        DataMgr.dicLimitTimeList.Clear();
        var watched = DataMgr.GetLimitTime(Global.LT_SHOP, 1203);
        DataMgr.UpdateLimitTimeData(new jLimitTimeData { TYPE = Global.LT_SHOP, NUM = 1203, LimitTime = Later });
        DataMgr.UpdateLimitTimeData(new sLimitTimeData { TYPE = 9, NUM = 1, LimitTime = Later });
        Assert.That((watched.ID, watched.LimitTime, DataMgr.dicLimitTimeList.Count), Is.EqualTo((41203, Later, 1)));
    }
}
