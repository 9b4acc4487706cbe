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
    /// <summary>A file that was made.</summary>
    /// <param name="Sum">Hash of its bytes. Players download files with another hash, so a file that was redrawn without a change isn't fetched again.</param>
    readonly record struct Made(BundleRecipe Parcel, long Size, string Sum);

    const string Bundles = "XAssetBundles/Android/", Events = "XEvents/", Summons = "XGachas/", Resources = "Resources/",
        Versions = "versions";

    const string Pictures = "imginfo.txt";

    /// <summary>The lists of bundles with the packs that each names, in the order in which the game needs them.</summary>
    static readonly (string Name, Pack[] Packs)[] Lists =
        [("assetinfo.txt", [Pack.AtStart]), ("subassetinfo.txt", [Pack.SpecialDungeon]), ("conassetinfo.txt", [Pack.Content, Pack.Animations, Pack.Voices])];

    /// <summary>All bundles that the content host serves.</summary>
    static readonly BundleRecipe[] Served = [.. BundleRecipes.All];

    /// <summary>Folder of the built-in resources, which <see cref="Engine.Resources"/> reads before anything is downloaded.</summary>
    public static string ResourcesIn(string folder) => Path.Combine(folder, Resources);

    /// <summary>Makes the files that are missing in the folder or older than their sources.</summary>
    /// <param name="progress">Called after each file, from any thread, with the number of files done and their total.</param>
    /// <param name="isBeside">Whether the game runs meanwhile. Files that it doesn't wait for are then made at the
    /// lowest priority. The threads keep it, so the program must have nothing else to do.</param>
    public static void Build(string folder, FileSet set = FileSet.All, Action<int, int>? progress = null, bool isBeside = false)
    {
        using var turn = Turn(folder);
        if (set == FileSet.All)
            MakeAll(folder, FilesOf(FileSet.Title)); // before all else, so that it gets all cores
        var files = FilesOf(set);
        var done = 0;
        void Count() => progress?.Invoke(Interlocked.Increment(ref done), files.Length);
        void CountBeside()
        {
            if (isBeside)
                LowPriority.ApplyToThread();
            Count();
        }
        MakeAll(folder, Array.FindAll(files, IsForStart), Count);
        if (set is not (FileSet.All or FileSet.Served))
            return;
        BuildBundles(folder, Served, Lists[..1]);
        var pictures = MakeAll(folder, Array.FindAll(files, file => file.Place is Events or Summons), CountBeside);
        WriteList(folder, Pictures, PictureFiles, new ABInfoList { AssetVersion = 1, items = [.. InfosOf(pictures[Events], 0), .. InfosOf(pictures[Summons], 1)] });
        // A new player can summon any hero within a minute: figures of battles come first, then the reveals of summoned heroes.
        MakeAll(folder, [.. At(Bundles, Served.Where(parcel => parcel.Name.Split('/')[0] is "char" or "reveal"))], isBeside ? LowPriority.ApplyToThread : null);
        BuildBundles(folder, Served, Lists[1..], CountBeside);
        if (set == FileSet.All)
            CompletionMark.Write(folder, files.Select(file => file.Place + file.Parcel.Name));
    }

    /// <summary>Whether this version of the program has made every file here. Much faster than the other checks, so ask it first.</summary>
    public static bool IsWhole(string folder) => CompletionMark.Exists(folder);

    /// <summary>Writes each list as soon as its bundles are made, so that a running game can load them before the rest is done.</summary>
    static void BuildBundles(string folder, BundleRecipe[] parcels, (string Name, Pack[] Packs)[] lists, Action? progress = null)
    {
        foreach (var (name, packs) in lists)
        {
            var files = Array.FindAll(parcels, parcel => packs.Contains(parcel.Pack));
            WriteList(folder, Bundles + name, files, ListOf(packs, MakeAll(folder, [.. At(Bundles, files)], progress)[Bundles]));
        }
    }

    /// <summary>Whether the list is there and matches this program's sources. Always true for lists that this program doesn't make.</summary>
    /// <param name="name">Its path on the content host.</param>
    public static bool HasList(string folder, string name)
        => IsWhole(folder) || !Sums.Value.TryGetValue(name, out var sum)
            || Path.Combine(folder, Versions, name) is var mark && File.Exists(mark) && AtomicFile.ReadText(mark) == sum;

    static readonly Lazy<Dictionary<string, string>> Sums = new(() => new(
        from list in Lists
        select KeyValuePair.Create(Bundles + list.Name, SumOf(Served.Where(parcel => list.Packs.Contains(parcel.Pack)))))
    {
        [Pictures] = SumOf(PictureFiles),
    });

    static IEnumerable<BundleRecipe> PictureFiles => BundleRecipes.EventPictures.Concat(BundleRecipes.SummonPictures);

    static string SumOf(IEnumerable<BundleRecipe> files) => SourceSums.Of([], string.Concat(files.Select(file => file.Version)));

    static void WriteList(string folder, string name, IEnumerable<BundleRecipe> files, object list)
    {
        AtomicFile.Write(Path.Combine(folder, name), Json.Write(list));
        AtomicFile.Write(Path.Combine(folder, Versions, name), SumOf(files));
    }

    /// <summary>Whether no file of the set is missing or older than its sources.</summary>
    public static bool IsMade(string folder, FileSet set)
        => Array.TrueForAll(FilesOf(set), file => Find(folder, file.Place, file.Parcel) != null);

    /// <summary>The finished part of the set, 0 to 1.</summary>
    public static float PartOf(string folder, FileSet set)
        => IsWhole(folder) ? 1 : (float)FilesOf(set).Count(file => Find(folder, file.Place, file.Parcel) != null) / FilesOf(set).Length;

    /// <summary>Finished bundles that the game can start without. A running game learns of them here, as their list is written only when all are made.</summary>
    public static ABInfo[] LateBundles(string folder) => FinishedOf(folder, Served.Where(parcel => parcel.Pack != Pack.AtStart));

    /// <summary>All finished bundles.</summary>
    public static ABInfo[] FinishedBundles(string folder) => FinishedOf(folder, Served);

    static ABInfo[] FinishedOf(string folder, IEnumerable<BundleRecipe> parcels)
        => [.. InfosOf(parcels.Select(parcel => Find(folder, Bundles, parcel)).OfType<Made>())];

    static readonly (string Place, BundleRecipe Parcel)[]
        Texts = [.. At("", BundleRecipes.Texts)],
        ForTitle = [.. Texts, .. At(Resources, BundleRecipes.ForTitle)],
        BuiltIn = [.. At(Resources, BundleRecipes.BuiltIn)],
        ForHost = [.. Texts, .. At(Bundles, Served), .. At(Events, BundleRecipes.EventPictures), .. At(Summons, BundleRecipes.SummonPictures)],
        All = [.. BuiltIn, .. ForHost],
        ForStart = Array.FindAll(All, IsForStart);

    static (string Place, BundleRecipe Parcel)[] FilesOf(FileSet set) => set switch
    {
        FileSet.Texts => Texts,
        FileSet.Title => ForTitle,
        FileSet.Start => ForStart,
        FileSet.BuiltIn => BuiltIn,
        FileSet.Served => ForHost,
        _ => All,
    };

    static bool IsForStart((string Place, BundleRecipe Parcel) file) => file.Place switch
    {
        Bundles => file.Parcel.Pack == Pack.AtStart,
        Events or Summons => false,
        _ => true,
    };

    internal static void Build(string folder, BundleRecipe[] parcels)
    {
        using var turn = Turn(folder);
        BuildBundles(folder, parcels, Lists);
    }

    static IEnumerable<(string Place, BundleRecipe Parcel)> At(string place, IEnumerable<BundleRecipe> parcels)
        => parcels.Select(parcel => (place, parcel));

    static ILookup<string, Made> MakeAll(string folder, IReadOnlyCollection<(string Place, BundleRecipe Parcel)> files, Action? progress = null)
    {
        ConcurrentBag<(string Place, Made File)> made = [];
        // Without a limit the pool adds threads whenever some are slow, each with its own canvas in memory.
        ParallelOptions cores = new() { MaxDegreeOfParallelism = Environment.ProcessorCount };
        Parallel.ForEach(Partitioner.Create(files, EnumerablePartitionerOptions.NoBuffering), cores, file =>
        {
            made.Add((file.Place, Make(folder, file.Place, file.Parcel)));
            progress?.Invoke();
        });
        return made.ToLookup(one => one.Place, one => one.File);
    }

    /// <summary>Locks the folder. A second program that starts meanwhile waits here, and then finds the files made.</summary>
    static FileStream Turn(string folder)
    {
        Directory.CreateDirectory(folder);
        while (true)
        {
            FileStream? turn = null;
            try
            {
                turn = new(Path.Combine(folder, "building"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
                CompletionMark.Clear(folder);
                return turn;
            }
            catch (IOException error) when (error.GetType() == typeof(IOException) && File.Exists(Path.Combine(folder, "building")))
            {
                turn?.Dispose(); // on Windows the mark can't be deleted while another program reads it
                Thread.Sleep(100);
            }
        }
    }

    static (string File, string Mark) PathsOf(string folder, string place, BundleRecipe parcel)
        => (Path.Combine(folder, place + parcel.Name), Path.Combine(folder, Versions, place + parcel.Name));

    /// <summary>The finished file, or null if it must be made.</summary>
    static Made? Find(string folder, string place, BundleRecipe parcel)
    {
        var (file, mark) = PathsOf(folder, place, parcel);
        return File.Exists(file) && File.Exists(mark) && AtomicFile.ReadText(mark).Split(' ') is [var version, var sum] && version == parcel.Version
            ? new(parcel, new FileInfo(file).Length, sum) : null;
    }

    /// <summary>
    /// Checks the sum of a file of the content host, and makes a damaged one anew. Only downloads need this: comparing all files would delay each start.
    /// </summary>
    /// <param name="path">The file's path on the content host.</param>
    /// <returns>False if the file doesn't exist, or isn't finished.</returns>
    public static bool Repair(string folder, string path)
    {
        var (place, parcel) = Array.Find(ForHost, file => file.Place + file.Parcel.Name == path);
        if (parcel == null || Find(folder, place, parcel) is not { } made)
            return false;
        if (SourceSums.Of(File.ReadAllBytes(Path.Combine(folder, path))) == made.Sum)
            return true;
        Log.Warning($"{path} is damaged and is made anew");
        Create(folder, place, parcel);
        return true;
    }

    static Made Make(string folder, string place, BundleRecipe parcel) => Find(folder, place, parcel) ?? Create(folder, place, parcel);

    static Made Create(string folder, string place, BundleRecipe parcel)
    {
        var (file, mark) = PathsOf(folder, place, parcel);
        var bytes = parcel.IsPlain ? parcel.Make().Single().Data.ToArray() : Bundle.Pack(parcel.Make());
        PictureCache.Clear(); // otherwise every core would keep its last drawings in memory
        var isUnchanged = File.Exists(file) && File.ReadAllBytes(file).SequenceEqual(bytes);
        if (!isUnchanged) // otherwise a download that is linked to the file would keep the old one, and both would need disk space
            AtomicFile.Write(file, bytes);
        var sum = SourceSums.Of(bytes);
        AtomicFile.Write(mark, $"{parcel.Version} {sum}");
        return new(parcel, bytes.Length, sum);
    }

    static IEnumerable<ABInfo> InfosOf(IEnumerable<Made> done, int type = 0)
        => from one in done
           orderby one.Parcel.Name
           select new ABInfo { Type = type, Name = one.Parcel.Name, HashVersion = one.Sum, Size = one.Size };

    static object ListOf(Pack[] packs, IEnumerable<Made> made)
    {
        var packed = made.ToLookup(one => one.Parcel.Pack);
        ABInfo[] Of(Pack pack) => [.. InfosOf(packed[pack])];
        if (packs is [var single])
            return new ABInfoList { AssetVersion = 1, items = Of(single) };
        // The game offers refused packs again when AssetVersion changes.
        var all = string.Concat(packs.SelectMany(Of).Select(info => info.HashVersion));
        return new ABInfoListCon
        {
            AssetVersion = 1 + (int)(Convert.ToUInt32(SourceSums.Of([], all)[..8], 16) % 1_000_000),
            items = Of(packs[0]),
            itemsAni = Of(packs[1]),
            itemsVoice = Of(packs[2]),
        };
    }
}
