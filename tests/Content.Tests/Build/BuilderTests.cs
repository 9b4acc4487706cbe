/*
 * Runs the builder in a temporary folder and checks what it makes, lists, repairs and leaves
 * alone. Recipes that count their calls show whether a bundle was really made, and the lists are
 * read back from the disk as a game would get them. The last test needs no build: it checks the
 * sources that the real recipes name.
 */
using Content.Build;
using Engine;
using Game;

namespace Content.Tests.Build;

public class BuilderTests
{
    /// <summary>
    /// New for each test. The tests share this field, so they can't run in parallel on one object.
    /// </summary>
    string folder = null!;

    [SetUp]
    public void Make() => folder = Directory.CreateTempSubdirectory().FullName;

    [TearDown]
    public void Clear() => Directory.Delete(folder, recursive: true);

    [Test]
    public void Only_changed_bundles_are_rebuilt_and_listed_as_new()
    {
        List<string> made = [];
        // The data decides whether a recipe has changed, while the content depends only on the
        // data's length. The function runs only when the bundle is made, and notes its name.
        BundleRecipe Recipe(string name, Pack pack, string data) => new(name, pack, [], () =>
        {
            made.Add(name);
            return [new("text", "text", new byte[data.Length])]; // the same content for "22" and "33"
        })
        { Data = data };

        Builder.Build(folder, [Recipe("a", Pack.AtStart, "1"), Recipe("char/b", Pack.Animations, "1")]);
        var first = Packs();
        // Forgets the first build, which makes both, so that only the work of the later ones is
        // counted.
        made.Clear();
        Builder.Build(folder, [Recipe("a", Pack.AtStart, "1"), Recipe("char/b", Pack.Animations, "22")]);
        var second = Packs();

        Assert.That(made, Is.EqualTo(new[] { "char/b" }));
        Assert.That(second.itemsAni.Single().HashVersion, Is.Not.EqualTo(first.itemsAni.Single().HashVersion));
        Assert.That(second.AssetVersion, Is.Not.EqualTo(first.AssetVersion), "only a new version makes the game offer a pack again that the player has refused");
        Assert.That(second.itemsAni.Single().Size, Is.EqualTo(new FileInfo(Path.Combine(folder, "XAssetBundles/Android/char/b")).Length));
        Assert.That(Read<ABInfoList>("assetinfo.txt").items.Single().Name, Is.EqualTo("a"));

        var (bundle, download) = (Path.Combine(folder, "XAssetBundles/Android/char/b"), Path.Combine(folder, "download"));
        // May fail where the system can't link files. The result is kept, because the last
        // assertion has to hold in both cases.
        var isLinked = AtomicFile.TryLink(download, bundle);
        Builder.Build(folder, [Recipe("a", Pack.AtStart, "1"), Recipe("char/b", Pack.Animations, "33")]);
        Assert.That(made, Is.EqualTo(new[] { "char/b", "char/b" }));
        Assert.That(Json.Write(Packs()), Is.EqualTo(Json.Write(second)), "a pack that was built again with the same content isn't downloaded again");
        // Writing in place reaches every link to the file. Had the build replaced the bundle by a
        // new file, the download would keep its old text.
        File.WriteAllText(bundle, "changed in place");
        Assert.That(File.ReadAllText(download) == "changed in place", Is.EqualTo(isLinked), "downloads stay linked to a bundle with the same content");
    }

    [Test]
    public void Parallel_builds_make_a_bundle_once()
    {
        var made = 0;
        BundleRecipe recipe = new("a", Pack.AtStart, [], () =>
        {
            // Counted atomically, since several threads could get here if the builder let them.
            Interlocked.Increment(ref made);
            return [new("text", "text", new byte[1])];
        });
        Parallel.For(0, 50, _ => Builder.Build(folder, [recipe]));
        Assert.That(made, Is.EqualTo(1));
    }

    [Test]
    public void A_folder_is_not_complete_after_a_file_was_deleted_or_built()
    {
        var file = Path.Combine(folder, "a");
        File.WriteAllText(file, "");
        CompletionMark.Write(folder, ["a"]);
        Assert.That(Builder.IsMarkedComplete(folder));
        File.Delete(file);
        Assert.That(Builder.IsMarkedComplete(folder), Is.False);

        // The file is back, so its absence can't be the reason for the second result.
        File.WriteAllText(file, "");
        Builder.Build(folder, [new("b", Pack.AtStart, [], () => [])]);
        Assert.That(Builder.IsMarkedComplete(folder), Is.False);
    }

    [Test]
    public void A_damaged_file_is_made_anew_when_it_is_downloaded()
    {
        const string Name = "BanWord.xml";
        Builder.Build(folder, FileSet.Texts);
        var words = File.ReadAllText(Path.Combine(folder, Name));
        // Keeps the text's length, so the damage shows only in the content.
        File.WriteAllText(Path.Combine(folder, Name), words.Replace('e', 'x'));
        Assert.That(Builder.Repair(folder, Name));
        Assert.That(File.ReadAllText(Path.Combine(folder, Name)), Is.EqualTo(words));
        Assert.That(Builder.Repair(folder, "XAssetBundles/Android/charicon"), Is.False, "it isn't made yet");
    }

    [Test]
    public void Every_source_that_a_bundle_names_exists()
    {
        // Serves as the mark of a missing source, which leaves the hash as it is for no sources at
        // all.
        var hashOfNothing = SourceSums.HashOf("");
        var sources = BundleRecipes.All.Concat(BundleRecipes.BuiltIn).Concat(BundleRecipes.Texts).SelectMany(file => file.Sources).Distinct();
        Assert.That(sources.Where(IsMissing), Is.Empty, "after a renaming, changes of these files would no longer make the bundle anew");

        bool IsMissing(string source) => SourceSums.HashOf([source], "") == hashOfNothing; // a path without files adds nothing to the hash
    }

    ABInfoListCon Packs() => Read<ABInfoListCon>("conassetinfo.txt");

    T Read<T>(string name) => Json.Read<T>(File.ReadAllText(Path.Combine(folder, "XAssetBundles/Android", name)));
}
