/*
 * Gives each derived test a new empty folder and deletes it with its content afterwards; NUnit
 * runs the derived class's own teardown first, so files can be closed there.
 */
namespace Engine.Tests;

/// <summary>Base of tests with an empty folder.</summary>
public abstract class InFolder : Fresh
{
    protected string Folder { get; private set; } = "";

    [SetUp]
    public void MakeFolder() => Folder = Directory.CreateTempSubdirectory("engine").FullName;

    [TearDown]
    public void DeleteFolder() => Directory.Delete(Folder, recursive: true);

    protected string In(string name) => Path.Combine(Folder, name);
}
