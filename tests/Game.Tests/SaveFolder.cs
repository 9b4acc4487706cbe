namespace Game.Tests;

/// <summary>A folder for the save file of a test.</summary>
static class SaveFolder
{
    public static void Create() => SaveFile.Folder = Directory.CreateTempSubdirectory().FullName;

    public static void Delete()
    {
        SaveFile.Close();
        Directory.Delete(SaveFile.Folder!, recursive: true);
    }
}
