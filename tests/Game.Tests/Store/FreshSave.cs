using Engine;

namespace Game.Tests;

/// <summary>Base of tests with an empty save file and no player in memory.</summary>
public abstract class FreshSave
{
    [SetUp]
    public void CreateSaveFile()
    {
        World.Reset();
        Log.Sink = (_, _) => { };
        Preferences.Open(null);
        SaveFolder.Create();
        ConnectDBMgr.CreateAllTable();
        DataMgr.constData = sConstData.LocalConstData();
        DataMgr.ResetAllValuemgr();
        DataMgr.ForgetPlayer();
    }

    [TearDown]
    public void DeleteSaveFile() => SaveFolder.Delete();
}
