/*
 * Gives tests a temporary save folder; Delete closes the save file before it removes the folder.
 */
namespace Game.Tests;

static class SaveFolder
{
    public static void Create() => SaveFile.Folder = Directory.CreateTempSubdirectory().FullName;

    public static void Delete()
    {
        SaveFile.Close();
        Directory.Delete(SaveFile.Folder!, recursive: true);
    }
}
