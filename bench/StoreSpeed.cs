using System.Diagnostics;
using Content.Tables;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// Measures how long the data of a player far into the game takes to load, and the save every minute, which must not delay a frame.
/// </summary>
static class StoreSpeed
{
    public static void Run()
    {
        Log.Sink = (_, _) => { };
        SaveFile.Folder = Directory.CreateTempSubdirectory().FullName;
        ConnectDBMgr.GetDBVer(); // creates the tables of the new save file
        DataMgr.constData = sConstData.LocalConstData();
        MeasureLoading();
        MeasureSaving();
        SaveFile.Close();
        Directory.Delete(SaveFile.Folder!, true);
    }

    static void MeasureLoading()
    {
        List<double> times = [];
        for (var round = 0; round < 12; round++)
        {
            DataMgr.ForgetPlayer();
            DataMgr.ResetAllValuemgr();
            var (tables, player) = (GameTables.SystemData(), LatePlayer());
            times.Add(TimeOf(() =>
            {
                Finish(DataMgr.LoadSystemData(tables));
                Finish(DataMgr.LoadPlayData(player, ignoresSaveFile: false, reportIsFileNewer: _ => { }));
            }));
        }
        Print("All tables and a late player's rows", times[2..], maxMilliseconds: 150);
    }

    /// <summary>Measures each frame over which a save is spread.</summary>
    static void MeasureSaving()
    {
        var saver = World.Root.Add(new ConnectDBMgr());
        List<double> times = [];
        for (var save = 0; save < 50; save++)
        {
            DataMgr.playData.GameGold *= 3; // something has to be saved
            var steps = saver.CoSaveData();
            var hasNext = true;
            while (hasNext)
            {
                var time = TimeOf(() => { hasNext = steps.MoveNext(); });
                times.Add(time);
            }
        }
        Print("A frame of the periodic save", times[20..], maxMilliseconds: 2);
    }

    static JsonAllData LatePlayer()
    {
        var tables = GameTables.SystemData();
        return new()
        {
            playData = new() { Stage = 2900, StageBest = 2900, CurWorldmap = 8, MaxWorldmap = 8, GameGold = new(new string('9', 300)), LatestConnect = new(2026, 1, 1) },
            stageDatas = [.. Enumerable.Range(1, 8).Select(map => new jStageData { ID = map, WorldMap = map, StageBest = 300 * map })],
            charDatas = new() { items = [.. tables.charDatas!.Select(row => new jCharData { ID = row.ID, Level = 1500, BestLevel = 1500, CurStar = 5, CharCount = 9 })] },
            questDatas = new() { items = [.. tables.questDatas!.Select(row => new jQuestData { ID = row.ID, Level = 2_000_000 })] },
            bootyDatas = new() { items = [.. tables.bootyDatas!.Select(row => new jBootyData { ID = row.ID, Level = 50 })] },
            gearDatas = new() { items = [.. tables.gearDatas!.Select(row => new jGearData { ID = row.ID, IHave = 30 })] },
        };
    }

    static void Finish(System.Collections.IEnumerator steps)
    {
        while (steps.MoveNext()) { }
    }

    static double TimeOf(Action action)
    {
        var watch = Stopwatch.StartNew();
        action();
        return watch.Elapsed.TotalMilliseconds;
    }

    /// <summary>
    /// Prints the times. The slowest hundredth doesn't count: a busy system takes the processor away for some milliseconds now and then.
    /// </summary>
    /// <param name="times">Without those of the first rounds, in which code is still compiled.</param>
    static void Print(string name, List<double> times, double maxMilliseconds)
        => Console.WriteLine($"{name}: {times.Median():0.00} ms, 99 of 100 within {times.Percentile(99):0.00} ms (at most {maxMilliseconds})");
}
