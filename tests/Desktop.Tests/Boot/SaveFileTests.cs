using Engine;
using Game;
using Microsoft.Data.Sqlite;

namespace Desktop.Tests;

/// <summary>The latest progress is only in the save file, as the server doesn't know it yet. It must not get lost.</summary>
public class SaveFileTests : Journey
{
    string SavePath => deviceFolder + "/save.db";

    static void PlayAndClose()
    {
        EnterAsGuest();
        PlayTo(stage: 30);
        CloseProgram();
    }

    [TestCase(DatabaseFault.Locked, "save_locked")]
    [TestCase(DatabaseFault.ReadOnly, "save_readonly")]
    [TestCase(DatabaseFault.Newer, "save_newer")]
    public void An_unusable_save_file_ends_the_program_without_loss(DatabaseFault fault, string message)
    {
        PlayAndClose();
        SqlDatabase? lockedByOther = null;
        switch (fault)
        {
            case DatabaseFault.Locked: lockedByOther = new(SavePath, alone: true); break;
            case DatabaseFault.ReadOnly: File.SetAttributes(SavePath, FileAttributes.ReadOnly); break;
            case DatabaseFault.Newer: new SqlDatabase(SavePath, Global.I_DB_VER + 1).Dispose(); break;
        }
        var settings = File.ReadAllText(deviceFolder + "/preferences.json");
        OpenProgram();
        Preferences.SetText("by", "the second window"); // must not get into the file, which the first window may be using
        UntilShown(message);
        Click("all_ok");
        Until(() => World.IsQuitting);
        CloseProgram();
        Assert.That(File.ReadAllText(deviceFolder + "/preferences.json"), Is.EqualTo(settings));

        lockedByOther?.Dispose();
        File.SetAttributes(SavePath, FileAttributes.Normal);
        if (fault == DatabaseFault.Newer) // as if the player had installed the newer program
            using (SqliteConnection newer = new($"Data Source={SavePath};Pooling=False"))
            {
                newer.Open();
                new SqliteCommand($"pragma user_version = {Global.I_DB_VER}", newer).ExecuteNonQuery();
            }
        Global.bForceQuit = false; // as in a new process
        OpenProgram();
        Click("login_start");
        UntilGame();
        Assert.That(DataMgr.playData.Stage, Is.EqualTo(30));
    }

    [Test]
    public void A_damaged_save_file_is_kept_and_the_servers_state_is_loaded()
    {
        PlayAndClose();
        const string damagedFile = "no database";
        File.WriteAllText(SavePath, damagedFile);
        OpenProgram();
        Click("all_ok");
        Click("login_start");
        UntilGame();
        Assert.That((DataMgr.playData.Stage, File.ReadAllText(deviceFolder + "/save.damaged1.db")), Is.EqualTo((1, damagedFile)));
    }

    /// <summary>The device has lost its sign-in, and another player signs in. The file must wait for its owner.</summary>
    [Test]
    public void Each_player_gets_his_own_save_file_back()
    {
        EnterWithAccount("mira");
        PlayTo(stage: 30);
        CloseProgram();
        foreach (var file in Directory.GetFiles(deviceFolder, "preferences*"))
            File.WriteAllText(file, "?");

        OpenProgram();
        EnterWithAccount("toma");
        Assert.That(DataMgr.playData.Stage, Is.EqualTo(1));
        CloseProgram();

        OpenProgram();
        OpenChoiceOfAccounts();
        EnterWithAccount("mira");
        Assert.That(DataMgr.playData.Stage, Is.EqualTo(30));
    }
}
