using Engine;

namespace Game.Tests;

/// <summary>Base of tests with an empty save file and no player in memory.</summary>
public abstract class FreshSave
{
    [SetUp]
    public void Make()
    {
        World.Reset();
        Log.Sink = (_, _) => { };
        Preferences.Open(null);
        SaveFile.Folder = Directory.CreateTempSubdirectory().FullName;
        ConnectDBMgr.CreateAllTable();
        DataMgr.constData = sConstData.LocalConstData();
        DataMgr.ResetAllValuemgr();
        DataMgr.ForgetPlayer();
    }

    [TearDown]
    public void Clear()
    {
        SaveFile.Close();
        Directory.Delete(SaveFile.Folder!, true);
    }
}
