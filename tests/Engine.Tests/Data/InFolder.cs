namespace Engine.Tests;

/// <summary>Each test has an empty folder of its own.</summary>
public abstract class InFolder : Fresh
{
    protected string Folder { get; private set; } = "";

    [SetUp]
    public void MakeFolder() => Folder = Directory.CreateTempSubdirectory("engine").FullName;

    [TearDown]
    public void DeleteFolder() => Directory.Delete(Folder, recursive: true);

    protected string In(string name) => Path.Combine(Folder, name);
}
