/*
 * Tests the storage classes on real files in a temporary folder, which the base class provides
 * together with the collected log. AtomicFile comes first, because the others rely on its rule
 * that a file is written beside its target and then put in its place. Many tests open a file a
 * second time or damage it in between, since only that shows what has really reached the disk.
 * Expected log texts are fetched with TakeLog.
 */
using System.Runtime.Versioning;
using System.Text;

namespace Engine.Tests;

/// <summary>Files and what is stored in them: preferences, bundles, built-in resources.</summary>
public class FileTests : TempFolder
{
    [Test]
    public void A_full_disk_leaves_the_old_file()
    {
        if (!File.Exists("/dev/full"))
            Assert.Ignore("Only Linux has a device that is always full");
        AtomicFile.Write(PathOf("a/b/file"), "old");
        // Writing through the link fails for lack of room, though the folder itself has plenty.
        File.CreateSymbolicLink(PathOf("a/b/file.new"), "/dev/full"); // the new text is written there first
        Assert.That(() => AtomicFile.Write(PathOf("a/b/file"), "new"), Throws.TypeOf<DiskFullException>());
        Assert.That(File.ReadAllText(PathOf("a/b/file")), Is.EqualTo("old"));
        // The one entry left is the old file, so the link is gone too. That is why a later write
        // to the same path can succeed.
        Assert.That(Directory.GetFileSystemEntries(PathOf("a/b")), Has.Length.EqualTo(1), "the unfinished file is deleted");

        Preferences.Open(PathOf("prefs"));
        Preferences.SetInt("level", 3);
        File.CreateSymbolicLink(PathOf("prefs.new"), "/dev/full");
        // Unlike AtomicFile.Write, Save doesn't throw; it logs the fault and keeps the values in
        // memory. The failed attempt also removes the link, so the second Save gets through.
        Preferences.Save();
        Assert.That(TakeLog(), Does.StartWith("ERROR The preferences can't be saved").And.Contain("No room on the disk"));
        Preferences.Save();
        Preferences.Open(PathOf("prefs"));
        Assert.That(Preferences.GetInt("level"), Is.EqualTo(3), "the next save tries again");

        // TypeOf accepts only this very type, not one derived from it.
        Assert.That(() => AtomicFile.Write(PathOf("a/b"), "a folder is there"), Throws.TypeOf<IOException>(), "other faults aren't reported as a full disk");
        AtomicFile.Write(PathOf("a/b/file"), "new");
        Assert.That(File.ReadAllText(PathOf("a/b/file")), Is.EqualTo("new"));
    }

    [Test]
    public void A_link_shares_its_file_until_one_of_both_is_replaced()
    {
        if (OperatingSystem.IsWindows())
            Assert.Ignore("Files are copied there");
        AtomicFile.Write(PathOf("finished"), "old");
        AtomicFile.Write(PathOf("a/download"), "outdated");
        Assert.That(AtomicFile.TryLink(PathOf("a/download"), PathOf("finished")));
        Assert.That(AtomicFile.TryLink(PathOf("a/download"), PathOf("finished")), "also where the link exists already");
        // Writing in place changes the one file behind both names, which proves that the download
        // is a link and not a copy.
        File.WriteAllText(PathOf("finished"), "changed in place");
        Assert.That(File.ReadAllText(PathOf("a/download")), Is.EqualTo("changed in place"));
        // Write puts a new file under the name "finished", so the download keeps the file it was
        // linked to, with its last content.
        AtomicFile.Write(PathOf("finished"), "new");
        Assert.That(File.ReadAllText(PathOf("a/download")), Is.EqualTo("changed in place"));

        // A hard link can't reach across file systems. The call returns false, and the link that
        // was there stays as it is.
        Assert.That(AtomicFile.TryLink(PathOf("a/download"), "/dev/null"), Is.False, "it is on another disk");
        Assert.That(File.ReadAllText(PathOf("a/download")), Is.EqualTo("changed in place"));
        Assert.That(Directory.GetFileSystemEntries(PathOf("a")), Has.Length.EqualTo(1), "no unfinished file is left");
    }

    /// <summary>
    /// Two dots inside a name are harmless; only a path that leaves the folder is refused.
    /// "../bundles2/file" leads to a neighbour whose path also begins with that of "bundles", so
    /// comparing the beginnings of the texts isn't enough.
    /// </summary>
    [TestCase("index/char01", true)]
    [TestCase("a..b", true)]
    [TestCase("../escape", false)]
    [TestCase("a/../../escape", false)]
    [TestCase("../bundles2/file", false, TestName = "a folder whose name begins alike")]
    [TestCase("/etc/passwd", false)]
    [TestCase("", false)]
    [TestCase("a\0b", false)]
    public void Names_stay_in_their_folder(string name, bool isAllowed)
    {
        // A refused name gives null, not an exception.
        var expected = isAllowed ? PathOf("bundles/" + name) : null;
        Assert.That(AtomicFile.PathInside(PathOf("bundles"), name), Is.EqualTo(expected));
    }

    [Test]
    public void Preferences_keep_value_and_kind()
    {
        Preferences.Open(PathOf("prefs"));
        Preferences.SetInt("level", 3);
        Preferences.SetText("name", "5");
        Preferences.SetText("deleted", "x");
        Preferences.Delete("deleted");
        Preferences.Save();
        // Setting a key changes its kind at once, but only in memory. Opening the file again
        // brings back the text "5".
        Preferences.SetInt("name", 7); // isn't saved
        Preferences.Open(PathOf("prefs"));
        Assert.That(Preferences.GetInt("level"), Is.EqualTo(3));
        Assert.That(Preferences.GetText("name"), Is.EqualTo("5"));
        Assert.That(Preferences.GetInt("name", missing: -1), Is.EqualTo(-1), "a text is no number, even if it looks like one");
        Assert.That(Preferences.GetText("level"), Is.Empty);
        Assert.That(Preferences.Has("deleted"), Is.False);

        Preferences.SetInt("name", 7);
        // No Save comes before this, so the value can reach the file only through the end of the
        // program.
        World.End();
        Preferences.Open(PathOf("prefs"));
        Assert.That(Preferences.GetInt("name"), Is.EqualTo(7), "preferences are saved when the program ends");
    }

    /// <summary>
    /// An empty file, valid JSON without an object, and an object whose last brace is missing.
    /// </summary>
    [TestCase("")]
    [TestCase("null")]
    [TestCase("{\"Whole\":{\"level\":3}")]
    public void Damaged_preferences_fall_back_to_the_save_before(string text)
    {
        Preferences.Open(PathOf("prefs"));
        Preferences.SetText("key", "to the account");
        Preferences.Save();
        // The level is only in the second save, which gets damaged; the key is in both. Falling
        // back therefore gives the key but loses the level.
        Preferences.SetInt("level", 3);
        Preferences.Save(); // keeps the file of the first save beside the new one
        File.WriteAllText(PathOf("prefs"), text);
        Preferences.Open(PathOf("prefs"));
        Assert.That(TakeLog(), Does.StartWith("ERROR The preferences can't be read"));
        // The unreadable text is kept under another name, so it can still be examined after the
        // next save.
        Assert.That(File.ReadAllText(PathOf("prefs.damaged")), Is.EqualTo(text));
        Assert.That(Preferences.GetText("key"), Is.EqualTo("to the account"));
        Preferences.Open(PathOf("prefs"));
        Assert.That(Preferences.GetText("key"), Is.EqualTo("to the account"), "the values are still there if the program ends before anything changes");
        // After a fallback, saving has to work as usual and give a file that can be read again.
        Preferences.SetInt("level", 4);
        Preferences.Save();
        Preferences.Open(PathOf("prefs"));
        Assert.That(Preferences.GetInt("level"), Is.EqualTo(4));
    }

    [Test]
    [UnsupportedOSPlatform("windows")]
    public void Nobody_else_on_the_machine_can_read_the_preferences()
    {
        File.WriteAllText(PathOf("prefs"), "{\"Whole\":{},\"Text\":{}}"); // an earlier version has left it open to others
        Preferences.Open(PathOf("prefs"));
        for (var level = 1; level <= 2; level++) // the second save replaces the copy of that file
        {
            Preferences.SetInt("level", level);
            Preferences.Save();
        }
        // The pattern takes in the copy beside the file too. Each must be readable and writable
        // for its owner and nobody else.
        Assert.That(Directory.GetFiles(PathOf(""), "prefs*").Select(File.GetUnixFileMode), Is.All.EqualTo(UnixFileMode.UserRead | UnixFileMode.UserWrite));
    }

    /// <summary>
    /// Deliberately out of order, with one name in two kinds and with an item that has no data.
    /// </summary>
    static readonly BundleItem[] Items =
    [
        new("char01", "atlas", "picture"u8.ToArray()),
        new("char01", "skeleton", "bones"u8.ToArray()),
        new("Attack", "sound", Array.Empty<byte>()),
    ];

    [Test]
    public void An_open_bundle_survives_the_replacement_of_its_file()
    {
        AtomicFile.Write(PathOf("bundle"), Bundle.Pack(Items));
        var bundle = Bundle.Open(PathOf("bundle"))!;
        // The file now holds an empty bundle, yet the open one still lists and reads its three
        // items.
        AtomicFile.Write(PathOf("bundle"), Bundle.Pack([]));
        // Items come sorted by name and then kind, with the capital "A" before the small "c", not
        // in the order of Items.
        Assert.That(bundle.Items.Select(item => (item.Name, item.Kind)), Is.EqualTo(new[] { ("Attack", "sound"), ("char01", "atlas"), ("char01", "skeleton") }));
        Assert.That(Encoding.UTF8.GetString(bundle.Read("char01", "skeleton")!.Data.Span), Is.EqualTo("bones"));
        Assert.That(bundle.Read("char01", "sound"), Is.Null);
        Assert.That(Bundle.Pack(Items.Reverse()), Is.EqualTo(Bundle.Pack(Items)), "the order of the items doesn't change the file");

        bundle.Dispose();
        // After Dispose, Read returns null as for an unknown item; it doesn't throw.
        Assert.That(bundle.Read("char01", "skeleton"), Is.Null);
    }

    [Test]
    public void Broken_bundles_dont_open()
    {
        var whole = Bundle.Pack(Items);
        // Tries each length from 0 to one byte less than the whole, so a file that was cut off
        // anywhere is noticed.
        for (var length = 0; length < whole.Length; length++)
            Assert.That(() => new Bundle(whole[..length]), Throws.TypeOf<InvalidDataException>(), $"the first {length} bytes open as a bundle");
        // The length stays right, so only a check of the content can find this. Open logs the
        // fault and returns null, where the constructor throws.
        whole[^10] ^= 1; // a wrong bit
        File.WriteAllBytes(PathOf("changed"), whole);
        Assert.That(Bundle.Open(PathOf("changed")), Is.Null);
        Assert.That(TakeLog(), Is.EqualTo("ERROR The bundle changed doesn't open: It is damaged or cut"));
        Assert.That(Bundle.Open(PathOf("missing")), Is.Null);
    }

    [Test]
    public void Resources_are_found_without_extension()
    {
        AtomicFile.Write(PathOf("Test/Rows.xml"), "\uFEFF<ROOT/>");
        File.WriteAllText(PathOf("Test/Song.new"), "another program is still writing it");
        Resources.Add(Folder);
        Assert.That(Resources.Text("Test/Rows"), Is.EqualTo("<ROOT/>"));
        // Three bytes of the mark and seven of "<ROOT/>" make ten. Text removes the mark, while
        // Bytes gives the file as it is.
        Assert.That(Resources.Bytes("Test/Rows"), Has.Length.EqualTo(10), "with the three bytes of the byte order mark");
        Assert.That(() => Resources.Text("Test/Row"), Throws.TypeOf<FileNotFoundException>().With.Message.Contains("Test/Row"));
        Assert.That(Resources.Has("Test/Song"), Is.False, "a half-written file doesn't count");
    }
}
