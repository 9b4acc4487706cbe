using System.Text;

namespace Engine.Tests;

/// <summary>Files and what is stored in them: preferences, bundles, built-in resources.</summary>
public class FileTests : InFolder
{
    [Test]
    public void A_full_disk_leaves_the_old_file()
    {
        if (!File.Exists("/dev/full"))
            Assert.Ignore("Only Linux has a device that is always full");
        AtomicFile.Write(In("a/b/file"), "old");
        File.CreateSymbolicLink(In("a/b/file.new"), "/dev/full");
        Assert.That(() => AtomicFile.Write(In("a/b/file"), "new"), Throws.TypeOf<DiskFullException>());
        Assert.That(File.ReadAllText(In("a/b/file")), Is.EqualTo("old"));
        Assert.That(Directory.GetFileSystemEntries(In("a/b")), Has.Length.EqualTo(1));

        Preferences.Open(In("prefs"));
        Preferences.SetInt("level", 3);
        File.CreateSymbolicLink(In("prefs.new"), "/dev/full");
        Preferences.Save();
        Assert.That(NewLog, Does.StartWith("ERROR The preferences can't be saved").And.Contain("No room on the disk"));

        Assert.That(() => AtomicFile.Write(In("a/b"), "a folder is there"), Throws.TypeOf<IOException>());
        AtomicFile.Write(In("a/b/file"), "new");
        Assert.That(File.ReadAllText(In("a/b/file")), Is.EqualTo("new"));
    }

    [Test]
    public void A_link_shares_its_file_until_one_of_both_is_replaced()
    {
        if (OperatingSystem.IsWindows())
            Assert.Ignore("Files are copied there");
        AtomicFile.Write(In("finished"), "old");
        AtomicFile.Write(In("a/download"), "outdated");
        for (var i = 0; i < 2; i++)
            Assert.That(AtomicFile.TryLink(In("a/download"), In("finished")));
        File.WriteAllText(In("finished"), "changed in place");
        Assert.That(File.ReadAllText(In("a/download")), Is.EqualTo("changed in place"));
        AtomicFile.Write(In("finished"), "new");
        Assert.That(File.ReadAllText(In("a/download")), Is.EqualTo("changed in place"));

        Assert.That(AtomicFile.TryLink(In("a/download"), "/dev/null"), Is.False, "it is on another disk");
        Assert.That(File.ReadAllText(In("a/download")), Is.EqualTo("changed in place"));
        Assert.That(Directory.GetFileSystemEntries(In("a")), Has.Length.EqualTo(1));
    }

    [TestCase("index/char01", true)]
    [TestCase("a..b", true)]
    [TestCase("../escape", false)]
    [TestCase("a/../../escape", false)]
    [TestCase("../bundles2/file", false, TestName = "a folder whose name begins alike")]
    [TestCase("/etc/passwd", false)]
    [TestCase("", false)]
    [TestCase("a\0b", false)]
    public void Names_stay_in_their_folder(string name, bool allowed)
        => Assert.That(AtomicFile.Inside(In("bundles"), name), Is.EqualTo(allowed ? In("bundles/" + name) : null));

    [Test]
    public void Preferences_keep_value_and_kind()
    {
        Preferences.Open(In("prefs"));
        Preferences.SetInt("level", 3);
        Preferences.SetText("call", "5");
        Preferences.SetText("old", "x");
        Preferences.Delete("old");
        Preferences.Save();
        Preferences.SetInt("call", 7);
        Preferences.Open(In("prefs"));
        Assert.That((Preferences.GetInt("level"), Preferences.GetText("call")), Is.EqualTo((3, "5")));
        Assert.That((Preferences.GetInt("call", -1), Preferences.GetText("level"), Preferences.Has("old")), Is.EqualTo((-1, "", false)));

        Preferences.SetInt("call", 7);
        World.End();
        Preferences.Open(In("prefs"));
        Assert.That(Preferences.GetInt("call"), Is.EqualTo(7), "preferences are saved when the program ends");
    }

    [TestCase("")]
    [TestCase("null")]
    [TestCase("{\"Whole\":{\"level\":3}")]
    public void Damaged_preferences_fall_back_to_the_save_before(string text)
    {
        Preferences.Open(In("prefs"));
        Preferences.SetText("key", "to the account");
        Preferences.Save();
        Preferences.SetInt("level", 3);
        Preferences.Save();
        File.WriteAllText(In("prefs"), text);
        Preferences.Open(In("prefs"));
        Assert.That(NewLog, Does.StartWith("ERROR The preferences can't be read"));
        Assert.That((File.ReadAllText(In("prefs.damaged")), Preferences.GetText("key")), Is.EqualTo((text, "to the account")));
        Preferences.Open(In("prefs"));
        Assert.That(Preferences.GetText("key"), Is.EqualTo("to the account"), "the values are still there if the program ends before anything changes");
        Preferences.SetInt("level", 4);
        Preferences.Save();
        Preferences.Open(In("prefs"));
        Assert.That(Preferences.GetInt("level"), Is.EqualTo(4));
    }

    static readonly BundleItem[] Items = [new("char01", "atlas", "picture"u8.ToArray()), new("char01", "skeleton", "bones"u8.ToArray()), new("Attack", "sound", Array.Empty<byte>())];

    [Test]
    public void An_open_bundle_survives_the_replacement_of_its_file()
    {
        AtomicFile.Write(In("bundle"), Bundle.Pack(Items));
        var bundle = Bundle.Open(In("bundle"))!;
        AtomicFile.Write(In("bundle"), Bundle.Pack([]));
        Assert.That(bundle.Items.Select(item => (item.Name, item.Kind)), Is.EqualTo(new[] { ("Attack", "sound"), ("char01", "atlas"), ("char01", "skeleton") }));
        Assert.That(Encoding.UTF8.GetString(bundle.Read("char01", "skeleton")!.Data.Span), Is.EqualTo("bones"));
        Assert.That(bundle.Read("char01", "sound"), Is.Null);
        Assert.That(Bundle.Pack(Items.Reverse()), Is.EqualTo(Bundle.Pack(Items)));

        bundle.Dispose();
        Assert.That(bundle.Read("char01", "skeleton"), Is.Null);
    }

    [Test]
    public void Broken_bundles_dont_open()
    {
        var whole = Bundle.Pack(Items);
        for (var length = 0; length < whole.Length; length++)
            Assert.That(() => new Bundle(whole[..length]), Throws.TypeOf<InvalidDataException>(), $"{length} bytes");
        whole[^10] ^= 1;
        File.WriteAllBytes(In("changed"), whole);
        Assert.That(Bundle.Open(In("changed")), Is.Null);
        Assert.That(NewLog, Is.EqualTo("ERROR The bundle changed doesn't open: It is damaged or cut"));
        Assert.That(Bundle.Open(In("missing")), Is.Null);
    }

    [Test]
    public void Resources_are_found_without_extension()
    {
        AtomicFile.Write(In("Test/Rows.xml"), "\uFEFF<ROOT/>");
        File.WriteAllText(In("Test/Song.new"), "another program is at it");
        Resources.Add(Folder);
        Assert.That(Resources.Text("Test/Rows"), Is.EqualTo("<ROOT/>"));
        Assert.That(Resources.Bytes("Test/Rows"), Has.Length.EqualTo(10));
        Assert.That(() => Resources.Text("Test/Row"), Throws.TypeOf<FileNotFoundException>().With.Message.Contains("Test/Row"));
        Assert.That(Resources.Has("Test/Song"), Is.False, "a half-written file doesn't count");
    }
}
