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
        Random chance = new(7);
        long kept = 0;
        for (var kill = 0; kill < kills; kill++)
        {
            long said = 0;
            using (var game = Process.Start(new ProcessStartInfo("dotnet", [typeof(KillTests).Assembly.Location, "save", folder]) { RedirectStandardOutput = true, RedirectStandardError = true })!)
            {
                // The process prints each number after its save has returned. A number that was printed must be in the file afterwards.
                var until = Stopwatch.StartNew();
                var length = -1;
                while (length < 0 || until.ElapsedMilliseconds < length)
                {
                    said = long.Parse(game.StandardOutput.ReadLine() ?? throw new AssertionException(game.StandardError.ReadToEnd()));
                    if (length < 0)
                        (length, until) = (chance.Next(40), Stopwatch.StartNew());
                }
                game.Kill();
                game.WaitForExit();
            }
            SaveFile.Folder = folder;
            var (player, equip, daily) = (ConnectDBMgr.GetPlayData(), ConnectDBMgr.GetEquipData(), ConnectDBMgr.GetDailyData());
            Assert.That(Directory.GetFiles(folder, "*damaged*"), Is.Empty);
            SaveFile.Close();
            Assert.That(player.Stage, Is.GreaterThanOrEqualTo(said).And.GreaterThan(kept));
            Assert.That((equip.ABox, daily.StageCnt), Is.EqualTo(((int)player.Stage, (int)player.Stage)), "all parts are of the same save");
            kept = player.Stage;
        }
        Directory.Delete(folder, true);
    }

    /// <summary>The program that the test starts and kills. It saves again and again.</summary>
    static int Main(string[] args)
    {
        if (args is not ["save", var folder])
            return 2;
        Log.Sink = (_, _) => { };
        SaveFile.Folder = folder;
        ConnectDBMgr.GetDBVer(); // creates the file if there is none
        (DataMgr.playData, DataMgr.equipData, DataMgr.dailyData) = (ConnectDBMgr.GetPlayData(), ConnectDBMgr.GetEquipData(), ConnectDBMgr.GetDailyData());
        (DataMgr.stageDatas, DataMgr.kanoData, DataMgr.bLoad) = (ConnectDBMgr.GetStageDatas(), ConnectDBMgr.GetKanoData(), true);
        for (var running = Stopwatch.StartNew(); running.Elapsed.TotalSeconds < 20;) // ends by itself if the test is gone
        {
            DataMgr.playData.Stage++;
            DataMgr.equipData.ABox = DataMgr.dailyData.StageCnt = (int)DataMgr.playData.Stage;
            ConnectDBMgr.UpdateDataAndTime();
            Console.WriteLine(DataMgr.playData.Stage);
        }
        return 0;
    }
}
