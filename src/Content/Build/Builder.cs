using System.Collections.Concurrent;
using Engine;
using Game;

namespace Content.Build;

/// <summary>
/// Builds what the content host serves from tables, texts, art and sound. Only files whose sources changed are made, on all cores. A build
/// that was cut off continues where it stopped: files are written whole, and beside each stands the version of its sources.
/// </summary>
public static class Builder
{
    /// <summary>A file to make, and the folder of the content host that it belongs to.</summary>
    readonly record struct Target(string HostFolder, BundleRecipe Recipe)
    {
        /// <summary>Path of the file on the content host.</summary>
        public string Path => HostFolder + Recipe.Name;
    }

    /// <param name="Hash">Hash of its bytes. Players download files with another hash, so a file that was redrawn without a change isn't fetched again.</param>
    readonly record struct Made(BundleRecipe Recipe, long Size, string Hash);

    const string Bundles = $"XAssetBundles/{Global.PLATFORM}/", Events = "XEvents/", Summons = "XGachas/", Resources = "Resources/";

    /// <summary>Folder with the version of each file and list, under the same path.</summary>
    const string Versions = "versions";

    const string PictureList = "imginfo.txt";

    /// <summary>Version of all lists except that of the optional packs. 0 would mean that there is no list.</summary>
    const int FixedVersion = 1;

    /// <summary>The lists of bundles with the packs that each names, in the order in which the game needs them.</summary>
    static readonly (string Name, Pack[] Packs)[]
        ListsForStart = [("assetinfo.txt", [Pack.AtStart])],
        LateLists = [("subassetinfo.txt", [Pack.SpecialDungeon]), ("conassetinfo.txt", [Pack.Content, Pack.Animations, Pack.Voices])],
        BundleLists = [.. ListsForStart, .. LateLists];

    static readonly BundleRecipe[] ServedBundles = [.. BundleRecipes.All];

    static readonly Target[]
        Texts = [.. In("", BundleRecipes.Texts)],
        ForTitle = [.. Texts, .. In(Resources, BundleRecipes.ForTitle)],
        BuiltIn = [.. In(Resources, BundleRecipes.BuiltIn)],
        Served = [.. Texts, .. In(Bundles, ServedBundles), .. In(Events, BundleRecipes.EventPictures), .. In(Summons, BundleRecipes.SummonPictures)],
        All = [.. BuiltIn, .. Served],
        ForStart = Array.FindAll(All, IsForStart);

    static Target[] FilesOf(FileSet set) => set switch
    {
        FileSet.Texts => Texts,
        FileSet.Title => ForTitle,
        FileSet.Start => ForStart,
        FileSet.BuiltIn => BuiltIn,
        FileSet.Served => Served,
        _ => All,
    };

    static bool IsForStart(Target file) => file.HostFolder switch
    {
        Bundles => file.Recipe.Pack == Pack.AtStart,
        Events or Summons => false,
        _ => true,
    };

    static IEnumerable<Target> In(string hostFolder, IEnumerable<BundleRecipe> recipes) => recipes.Select(recipe => new Target(hostFolder, recipe));

    /// <summary>Folder of the built-in resources, which <see cref="Engine.Resources"/> reads before anything is downloaded.</summary>
    public static string ResourcesIn(string folder) => Path.Combine(folder, Resources);

    public static string BundlesIn(string folder) => Path.Combine(folder, Bundles);

    /// <summary>Makes the files that are missing in the folder or older than their sources.</summary>
    /// <param name="progress">Called after each file, from any thread, with the number of files done and their total.</param>
    /// <param name="isGameRunning">Whether the game runs meanwhile. Files that it doesn't wait for are then made at the
    /// lowest priority. The threads keep it, so the program must have nothing else to do.</param>
    public static void Build(string folder, FileSet set = FileSet.All, Action<int, int>? progress = null, bool isGameRunning = false)
    {
        using var folderLock = Lock(folder);
        // The files that are needed first are made first, so some belong to two steps: the second finds them made. Only one of the two reports them as progress.
        if (set == FileSet.All)
            MakeAll(folder, FilesOf(FileSet.Title)); // alone, so that it gets all cores
        var files = FilesOf(set);
        var done = 0;
        MakeAll(folder, Array.FindAll(files, IsForStart), ReportProgress);
        if (set is not (FileSet.All or FileSet.Served))
            return; // all other sets have only files for the start
        BuildBundles(folder, ServedBundles, ListsForStart); // writes the list of the bundles that were just made
        MakePictures();
        MakeHeroesNeededSoon();
        BuildBundles(folder, ServedBundles, LateLists, LowerPriorityAndReport);
        if (set == FileSet.All)
            CompletionMark.Write(folder, files.Select(file => file.Path));

        void MakePictures()
        {
            var pictures = MakeAll(folder, Array.FindAll(files, file => file.HostFolder is Events or Summons), LowerPriorityAndReport);
            ABInfo[] pictureInfos = [.. InfosOf(pictures[Events], type: 0), .. InfosOf(pictures[Summons], type: 1)];
            WriteList(folder, PictureList, PictureFiles, new ABInfoList { AssetVersion = FixedVersion, items = pictureInfos });
        }

        void MakeHeroesNeededSoon()
        {
            // A new player can summon any hero within a minute. This needs the hero's reveal, and the next battle needs the figure.
            var summoned = ServedBundles.Where(recipe => recipe.Name.Split('/')[0] is "char" or "reveal");
            // The boards with his first gifts come minutes later, each with a hero of its own.
            var onBoards = ServedBundles.Where(recipe => BundleRecipes.OnFirstBoards.Contains(recipe.Name));
            MakeAll(folder, [.. In(Bundles, summoned.Concat(onBoards))], LowerPriority); // without progress: the late lists count these files
        }

        void ReportProgress() => progress?.Invoke(Interlocked.Increment(ref done), files.Length);

        void LowerPriorityAndReport()
        {
            LowerPriority();
            ReportProgress();
        }

        // A thread can only lower its own priority. So this is called after each file, on the thread that made it.
        void LowerPriority()
        {
            if (isGameRunning)
                LowPriority.ApplyToThread();
        }
    }

    /// <summary>Makes only these bundles and their lists, for tests.</summary>
    internal static void Build(string folder, BundleRecipe[] recipes)
    {
        using var folderLock = Lock(folder);
        BuildBundles(folder, recipes, BundleLists);
    }

    /// <summary>Writes each list as soon as its bundles are made, so that a running game can load them before the rest is done.</summary>
    static void BuildBundles(string folder, BundleRecipe[] recipes, (string Name, Pack[] Packs)[] lists, Action? afterEach = null)
    {
        foreach (var (name, packs) in lists)
        {
            var files = Array.FindAll(recipes, recipe => packs.Contains(recipe.Pack));
            var made = MakeAll(folder, [.. In(Bundles, files)], afterEach);
            WriteList(folder, Bundles + name, files, ListOf(packs, made[Bundles]));
        }
    }

    /// <summary>Whether this version of the program has made every file here. Much faster than the other checks, so ask it first.</summary>
    public static bool IsMarkedComplete(string folder) => CompletionMark.Exists(folder);

    /// <summary>Whether no file of the set is missing or older than its sources.</summary>
    public static bool IsFinished(string folder, FileSet set) => Array.TrueForAll(FilesOf(set), file => FindFinished(folder, file) != null);

    /// <summary>The finished part of the set, 0 to 1.</summary>
    public static float FinishedShare(string folder, FileSet set)
    {
        if (IsMarkedComplete(folder))
            return 1;
        var files = FilesOf(set);
        return (float)files.Count(file => FindFinished(folder, file) != null) / files.Length;
    }

    /// <summary>Finished bundles that the game can start without. A running game learns of them here, as their list is written only when all are made.</summary>
    public static ABInfo[] LateBundles(string folder) => FinishedOf(folder, ServedBundles.Where(recipe => recipe.Pack != Pack.AtStart));

    public static ABInfo[] FinishedBundles(string folder) => FinishedOf(folder, ServedBundles);

    static ABInfo[] FinishedOf(string folder, IEnumerable<BundleRecipe> recipes)
        => [.. InfosOf(In(Bundles, recipes).Select(file => FindFinished(folder, file)).OfType<Made>())];

    /// <summary>Whether the content host can answer a request for the list. It can't while the list is missing or older than this program's sources.</summary>
    /// <param name="name">Path of the list on the content host.</param>
    public static bool IsListReady(string folder, string name)
    {
        if (IsMarkedComplete(folder))
            return true;
        if (!ListVersions.Value.TryGetValue(name, out var version))
            return true; // nobody makes this list, so the host mustn't wait for it: it finds no file and answers 404
        var versionFile = Path.Combine(folder, Versions, name);
        return File.Exists(versionFile) && AtomicFile.ReadText(versionFile) == version;
    }

    /// <summary>The version of each list, by its path on the content host.</summary>
    static readonly Lazy<Dictionary<string, string>> ListVersions = new(() =>
    {
        var versions = BundleLists.ToDictionary(
            list => Bundles + list.Name,
            list => VersionOf(ServedBundles.Where(recipe => list.Packs.Contains(recipe.Pack))));
        versions[PictureList] = VersionOf(PictureFiles);
        return versions;
    });

    static IEnumerable<BundleRecipe> PictureFiles => BundleRecipes.EventPictures.Concat(BundleRecipes.SummonPictures);

    static string VersionOf(IEnumerable<BundleRecipe> files) => SourceSums.HashOf(string.Concat(files.Select(file => file.Version)));

    static void WriteList(string folder, string name, IEnumerable<BundleRecipe> files, object list)
    {
        AtomicFile.Write(Path.Combine(folder, name), Json.Write(list));
        AtomicFile.Write(Path.Combine(folder, Versions, name), VersionOf(files));
    }

    /// <summary>Makes files on all cores. Returns those of each host folder.</summary>
    /// <param name="afterEach">Called after each file, on the thread that made it.</param>
    static ILookup<string, Made> MakeAll(string folder, IReadOnlyCollection<Target> files, Action? afterEach = null)
    {
        ConcurrentBag<(string HostFolder, Made File)> made = [];
        // Without a limit the pool adds threads whenever some are slow, each with its own canvas in memory.
        ParallelOptions cores = new() { MaxDegreeOfParallelism = Environment.ProcessorCount };
        var oneByOne = Partitioner.Create(files, EnumerablePartitionerOptions.NoBuffering); // otherwise a core could take several slow files at once
        Parallel.ForEach(oneByOne, cores, file =>
        {
            made.Add((file.HostFolder, FindOrCreate(folder, file)));
            afterEach?.Invoke();
        });
        return made.ToLookup(file => file.HostFolder, file => file.File);
    }

    /// <summary>Locks the folder, and removes the mark that it is complete. A second program that starts meanwhile waits here, and then finds the files made.</summary>
    static FileStream Lock(string folder)
    {
        Directory.CreateDirectory(folder);
        var lockFile = Path.Combine(folder, "building");
        while (true)
        {
            FileStream? folderLock = null;
            try
            {
                folderLock = new(lockFile, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
                CompletionMark.Clear(folder);
                return folderLock;
            }
            catch (IOException error) when (IsTemporary(error))
            {
                // Another program has the lock. Or, on Windows, it is reading the mark, which can't be deleted meanwhile: then this program gives its
                // own lock back before it tries again.
                folderLock?.Dispose();
                Thread.Sleep(100);
            }
        }

        // Whether trying again can help. Other errors, such as a missing folder, have types of their own. And if there is no lock file, it couldn't be
        // created, as on a full disk.
        bool IsTemporary(IOException error) => error.GetType() == typeof(IOException) && File.Exists(lockFile);
    }

    static (string File, string VersionFile) PathsOf(string folder, Target file)
        => (Path.Combine(folder, file.Path), Path.Combine(folder, Versions, file.Path));

    /// <summary>The finished file, or null if it must be made.</summary>
    static Made? FindFinished(string folder, Target target)
    {
        var (file, versionFile) = PathsOf(folder, target);
        if (!File.Exists(file) || !File.Exists(versionFile))
            return null;
        var versionAndHash = AtomicFile.ReadText(versionFile).Split(' ');
        if (versionAndHash.Length != 2 || versionAndHash[0] != target.Recipe.Version)
            return null;
        return new Made(target.Recipe, new FileInfo(file).Length, Hash: versionAndHash[1]);
    }

    static Made FindOrCreate(string folder, Target target) => FindFinished(folder, target) ?? Create(folder, target);

    static Made Create(string folder, Target target)
    {
        var (file, versionFile) = PathsOf(folder, target);
        var recipe = target.Recipe;
        var bytes = recipe.IsPlain ? recipe.Make().Single().Data.ToArray() : Bundle.Pack(recipe.Make());
        PictureCache.Clear(); // otherwise every core would keep its last drawings in memory
        // An equal file stays. Downloads can be links to it: if it were replaced, they would keep the old one, and both would need disk space.
        var hasChanged = !File.Exists(file) || !File.ReadAllBytes(file).SequenceEqual(bytes);
        if (hasChanged)
            AtomicFile.Write(file, bytes);
        var hash = SourceSums.HashOf(bytes);
        AtomicFile.Write(versionFile, $"{recipe.Version} {hash}");
        return new(recipe, bytes.Length, hash);
    }

    /// <summary>
    /// Checks the hash of a file of the content host, and makes a damaged one anew. Only downloads need this: comparing all files would delay each start.
    /// </summary>
    /// <param name="path">The file's path on the content host.</param>
    /// <returns>False if the file doesn't exist, or isn't finished.</returns>
    public static bool Repair(string folder, string path)
    {
        var index = Array.FindIndex(Served, file => file.Path == path);
        if (index < 0)
            return false;
        var target = Served[index];
        var finished = FindFinished(folder, target);
        if (finished == null)
            return false;
        if (SourceSums.HashOf(File.ReadAllBytes(Path.Combine(folder, path))) == finished.Value.Hash)
            return true;
        Log.Warning($"{path} is damaged and is made anew");
        Create(folder, target);
        return true;
    }

    /// <param name="type">0 for bundles and pictures of events, 1 for pictures of summons.</param>
    static IEnumerable<ABInfo> InfosOf(IEnumerable<Made> files, int type = 0)
        => from file in files
           orderby file.Recipe.Name
           select new ABInfo { Type = type, Name = file.Recipe.Name, HashVersion = file.Hash, Size = file.Size };

    /// <summary>
    /// The record of a bundle list. The three optional packs share a list, which has an array for each of them. Every other list has only one pack.
    /// </summary>
    static object ListOf(Pack[] packs, IEnumerable<Made> made)
    {
        if (packs is [var onlyPack])
            return new ABInfoList { AssetVersion = FixedVersion, items = FilesIn(onlyPack) };
        ABInfo[] content = FilesIn(Pack.Content), animations = FilesIn(Pack.Animations), voices = FilesIn(Pack.Voices);
        // The game offers refused packs again when their list has a new version. So the version is made of the files' hashes. It is at most a million, because
        // the game saves it times 100 as an int.
        var hash = SourceSums.HashOf(string.Concat(content.Concat(animations).Concat(voices).Select(file => file.HashVersion)));
        var version = 1 + (int)(Convert.ToUInt32(hash[..8], 16) % 1_000_000);
        return new ABInfoListCon { AssetVersion = version, items = content, itemsAni = animations, itemsVoice = voices };

        ABInfo[] FilesIn(Pack pack) => [.. InfosOf(made.Where(file => file.Recipe.Pack == pack))];
    }
}
