using System.Diagnostics;
using Engine;

namespace Game.Tests.Db;

/// <summary>The process is killed while the game saves.</summary>
public class KillTests
{
    [TestCase(20)]
    [TestCase(400, Explicit = true)]
    public void A_killed_save_leaves_the_state_before_or_after_it(int kills)
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        Random random = new(7);
        long stageBefore = 0;
        for (var kill = 0; kill < kills; kill++)
        {
            var lastSaved = SaveUntilKilled(folder, milliseconds: random.Next(40));
            SaveFile.Folder = folder;
            var (player, equip, daily) = (ConnectDBMgr.GetPlayData(), ConnectDBMgr.GetEquipData(), ConnectDBMgr.GetDailyData());
            Assert.That(Directory.GetFiles(folder, "*damaged*"), Is.Empty);
            SaveFile.Close();
            Assert.That(player.Stage, Is.GreaterThanOrEqualTo(lastSaved).And.GreaterThan(stageBefore));
            Assert.That((equip.ABox, daily.StageCnt), Is.EqualTo(((int)player.Stage, (int)player.Stage)), "all parts are of the same save");
            stageBefore = player.Stage;
        }
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Starts the program below and kills it some time after its first save. It prints the stage after each save, and the last one is returned:
    /// that stage must be in the file.
    /// </summary>
    static long SaveUntilKilled(string folder, int milliseconds)
    {
        ProcessStartInfo start = new("dotnet", [typeof(KillTests).Assembly.Location, "save", folder])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        using var program = Process.Start(start)!;
        var stage = ReadStage();
        var watch = Stopwatch.StartNew();
        while (watch.ElapsedMilliseconds < milliseconds)
            stage = ReadStage();
        program.Kill();
        program.WaitForExit();
        return stage;

        long ReadStage() => long.Parse(program.StandardOutput.ReadLine() ?? throw new AssertionException(program.StandardError.ReadToEnd()));
    }

    /// <summary>The program that the test starts and kills. It saves again and again.</summary>
    static int Main(string[] args)
    {
        if (args is not ["save", var folder])
            return 2;
        Log.Sink = (_, _) => { };
        SaveFile.Folder = folder;
        ConnectDBMgr.GetDBVer(); // creates the file if there is none
        DataMgr.playData = ConnectDBMgr.GetPlayData();
        DataMgr.equipData = ConnectDBMgr.GetEquipData();
        DataMgr.dailyData = ConnectDBMgr.GetDailyData();
        DataMgr.stageDatas = ConnectDBMgr.GetStageDatas();
        DataMgr.kanoData = ConnectDBMgr.GetKanoData();
        DataMgr.bLoad = true; // otherwise nothing is saved
        var watch = Stopwatch.StartNew();
        while (watch.Elapsed.TotalSeconds < 20) // ends by itself if the test is gone
        {
            DataMgr.playData.Stage++;
            DataMgr.equipData.ABox = DataMgr.dailyData.StageCnt = (int)DataMgr.playData.Stage;
            ConnectDBMgr.UpdateDataAndTime();
            Console.WriteLine(DataMgr.playData.Stage);
        }
        return 0;
    }
}
