/*
 * Gives each test a new temporary folder and deletes it with its contents afterwards; the world is
 * reset first, because NUnit runs the base class's setup before this one.
 */
namespace Engine.Tests;

/// <summary>Base of tests with an empty folder.</summary>
public abstract class TempFolder : EmptyWorld
{
    protected string Folder { get; private set; } = "";

    [SetUp]
    public void MakeFolder() => Folder = Directory.CreateTempSubdirectory("engine").FullName;

    [TearDown]
    public void DeleteFolder() => Directory.Delete(Folder, recursive: true);

    protected string PathOf(string name) => Path.Combine(Folder, name);
}
