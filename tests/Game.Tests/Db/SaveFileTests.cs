namespace Game.Tests.Db;

public class SaveFileTests : FreshSave
{
    [Test]
    public void A_new_player_has_a_file_of_the_present_form_and_keeps_what_is_saved()
    {
        Assert.That(ConnectDBMgr.GetDBVer(), Is.EqualTo(Global.I_DB_VER));
        var player = ConnectDBMgr.GetPlayData();
        Assert.That((player.GameDia.ToString(), player.Stage), Is.EqualTo(("500", 1L)));
        player.GameGold = new BigInteger("123456789012345678901234567890");
        ConnectDBMgr.UpdatePlayData(player, false);
        player.GameGold = 0;
        Assert.That(ConnectDBMgr.GetPlayData().GameGold.ToString(), Is.EqualTo("123456789012345678901234567890"), "the worker wrote the value of that moment");
    }

    [Test]
    public void An_old_file_is_led_to_the_present_form_step_by_step()
    {
        var db = SaveFile.Db;
        ConnectDBMgr.DropAllTable();
        db.Run("CREATE TABLE DatabaseInfo (ID integer primary key, DBVer integer)");
        db.Run("INSERT INTO DatabaseInfo VALUES (1, 1)");
        db.Run("CREATE TABLE PlayData (ID integer primary key, Stage bigint, PlayerName varchar(140))");
        db.Run("INSERT INTO PlayData VALUES (1, 4000, 'old hand')");
        db.Run("CREATE TABLE EquipData (ID integer primary key)");
        db.Run("CREATE TABLE DailyData (ID integer primary key)");
        db.Run("CREATE TABLE CharData (ID integer primary key, Level integer, ReinStep integer, EquipLevel1 integer, EquipLevel2 integer, EquipLevel3 integer, EquipLevel4 integer)");
        db.Run("CREATE TABLE ShopData (ID integer primary key, BuyCount integer)");
        db.Run("INSERT INTO ShopData VALUES (27, 1), (28, 2), (29, 3)");

        for (var step = ConnectDBMgr.GetDBVer() + 1; step <= Global.I_DB_VER; step++)
            ConnectDBMgr.UpdateDB(step);

        Assert.That(ConnectDBMgr.GetDBVer(), Is.EqualTo(Global.I_DB_VER));
        Assert.That((ConnectDBMgr.GetPlayData().PlayerName, ConnectDBMgr.GetPlayData().Stage), Is.EqualTo(("old hand", 3000L)));
        Assert.That(ConnectDBMgr.GetShopData().OrderBy(row => row.ID).Select(row => (row.ID, row.BuyCount)), Is.EqualTo(new[] { (27, 1), (28, 0), (29, 2), (30, 3) }));
        ConnectDBMgr.InsertCharData([new() { ID = 5, EquipLevel5 = 3 }]);
        Assert.That(ConnectDBMgr.GetCharData().Single().EquipLevel5, Is.EqualTo(3));
    }

    [Test]
    public void A_damaged_file_is_kept_aside_and_the_player_can_go_on()
    {
        SaveFile.Close();
        File.WriteAllText(Path.Combine(SaveFile.Folder, "save.db"), "this is no database, though it is long enough to look like one to somebody who doesn't read it");
        ConnectDBMgr.CreateAllTable();
        Assert.That(ConnectDBMgr.GetPlayData().Stage, Is.EqualTo(1));
        Assert.That(SaveFile.Trouble, Is.Not.Empty);
        Assert.That(File.ReadAllText(Path.Combine(SaveFile.Folder, "save.damaged1.db")), Does.StartWith("this is no database"));
    }

    [Test]
    public void Before_a_player_is_loaded_nothing_is_written_over_the_file()
    {
        DataMgr.ForgetPlayer();
        DataMgr.playData = new() { Stage = 77 };
        ConnectDBMgr.UpdateDataAndTime();
        Assert.That(ConnectDBMgr.GetPlayData().Stage, Is.EqualTo(1));
    }
}
