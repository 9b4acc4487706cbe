using System.Collections.Concurrent;
using Engine;
using Game;

namespace Content.Build;

/// <summary>
/// Turns tables, texts, art and sound into what the content host serves. Only what changed is made, on all cores. A build
/// that is cut off goes on where it stood, since each bundle is written whole and a mark tells of which sources it is.
/// </summary>
public static class Builder
{
    /// <summary>A file that is made.</summary>
    /// <param name="Sum">Of its bytes. Players fetch what has another one: much that is drawn anew comes out as it was.</param>
    readonly record struct Made(Parcel Parcel, long Size, string Sum);

    const string Bundles = "XAssetBundles/Android/", Events = "XEvents/", Summons = "XGachas/", Resources = "Resources/", Versions = "versions";

    const string Pictures = "imginfo.txt";

    /// <summary>Lists of bundles, and the packs that each names, in the order in which the game wants them.</summary>
    static readonly (string Name, Pack[] Packs)[] Lists =
        [("assetinfo.txt", [Pack.AtStart]), ("subassetinfo.txt", [Pack.SpecialDungeon]), ("conassetinfo.txt", [Pack.Content, Pack.Animations, Pack.Voices])];

    /// <summary>Where <see cref="Engine.Resources"/> finds what the program needs before it downloads anything.</summary>
    public static string ResourcesIn(string folder) => Path.Combine(folder, Resources);

    /// <summary>Makes what is missing in the folder.</summary>
    /// <param name="resources">What lies in the program itself.</param>
    /// <param name="served">What the content host serves.</param>
    /// <param name="progress">Told after each file how many are done, and of how many; from any thread.</param>
    /// <param name="isBeside">The game runs meanwhile: what it doesn't wait for gives way to it. The program must have nothing else to do.</param>
    public static void Build(string folder, bool resources = true, bool served = true, Action<int, int>? progress = null, bool isBeside = false)
    {
        using var turn = Turn(folder);
        if (resources && served)
            MakeAll(folder, ForTitle); // with all cores to itself
        Parcel[] bundles = [.. Parcels.All];
        var files = Files(resources, served);
        var done = 0;
        void Count() => progress?.Invoke(Interlocked.Increment(ref done), files.Count);
        void CountBeside()
        {
            if (isBeside)
                Courtesy.GiveWay();
            Count();
        }
        MakeAll(folder, served && resources ? ForStart : files.FindAll(file => file.Place is not (Bundles or Events or Summons)), Count);
        if (!served)
            return;
        BuildBundles(folder, bundles, Lists[..1]);
        var pictures = MakeAll(folder, files.FindAll(file => file.Place is Events or Summons), CountBeside);
        WriteList(folder, Pictures, PictureFiles, new ABInfoList { AssetVersion = 1, items = [.. InfosOf(pictures[Events], 0), .. InfosOf(pictures[Summons], 1)] });
        BuildBundles(folder, bundles, Lists[1..], CountBeside);
        if (resources)
            Whole.Mark(folder, files.Select(file => file.Place + file.Parcel.Name));
    }

    /// <summary>This program, or one like it, has made everything here. Quicker than all other questions, and asked before them.</summary>
    public static bool IsWhole(string folder) => Whole.Is(folder);

    /// <summary>Each list is there as soon as its files are: who plays meanwhile needn't wait for the rest.</summary>
    static void BuildBundles(string folder, Parcel[] parcels, (string Name, Pack[] Packs)[] lists, Action? progress = null)
    {
        foreach (var (name, packs) in lists)
        {
            var files = Array.FindAll(parcels, parcel => packs.Contains(parcel.Pack));
            WriteList(folder, Bundles + name, files, ListOf(packs, MakeAll(folder, [.. At(Bundles, files)], progress)[Bundles]));
        }
    }

    /// <summary>Whether a list names what this program makes. One that isn't ours always does.</summary>
    /// <param name="name">Its path on the content host.</param>
    public static bool HasList(string folder, string name)
        => IsWhole(folder) || !Sums.Value.TryGetValue(name, out var sum) || Path.Combine(folder, Versions, name) is var mark && File.Exists(mark) && File.ReadAllText(mark) == sum;

    static readonly Lazy<Dictionary<string, string>> Sums = new(() => new(
        from list in Lists
        select KeyValuePair.Create(Bundles + list.Name, SumOf(Parcels.All.Where(parcel => list.Packs.Contains(parcel.Pack)))))
    {
        [Pictures] = SumOf(PictureFiles),
    });

    static IEnumerable<Parcel> PictureFiles => Parcels.EventPictures.Concat(Parcels.SummonPictures);

    static string SumOf(IEnumerable<Parcel> files) => SourceSums.Of([], string.Concat(files.Select(file => file.Version)));

    static void WriteList(string folder, string name, IEnumerable<Parcel> files, object list)
    {
        SafeFile.Write(Path.Combine(folder, name), Json.Write(list));
        SafeFile.Write(Path.Combine(folder, Versions, name), SumOf(files));
    }

    /// <summary>Nothing is missing or older than its sources.</summary>
    /// <inheritdoc cref="Build(string, bool, bool, Action{int, int}?, bool)"/>
    public static bool IsMade(string folder, bool resources = true, bool served = true)
        => Files(resources, served).TrueForAll(file => Find(folder, file.Place, file.Parcel) != null);

    /// <summary>How much of what the title needs is there, 0 to 1. It is made first, so a game can begin long before the rest is done.</summary>
    public static float TitlePart(string folder) => IsWhole(folder) ? 1 : (float)ForTitle.Count(file => Find(folder, file.Place, file.Parcel) != null) / ForTitle.Length;

    /// <summary>How much of what no server sends is there, 0 to 1.</summary>
    public static float OwnPart(string folder)
    {
        var files = Files(resources: true, served: false);
        return IsWhole(folder) ? 1 : (float)files.Count(file => Find(folder, file.Place, file.Parcel) != null) / files.Count;
    }

    /// <summary>How much of what the game needs to open is there, 0 to 1.</summary>
    public static float StartPart(string folder) => (float)ForStart.Count(file => Find(folder, file.Place, file.Parcel) != null) / ForStart.Length;

    static readonly (string Place, Parcel Parcel)[] ForStart = [.. At("", Parcels.Texts), .. At(Resources, Parcels.BuiltIn), .. At(Bundles, Parcels.All.Where(parcel => parcel.Pack == Pack.AtStart))];

    static readonly (string Place, Parcel Parcel)[] ForTitle = [.. At("", Parcels.Texts), .. At(Resources, Parcels.ForTitle)];

    static List<(string Place, Parcel Parcel)> Files(bool resources, bool served) =>
    [
        .. served ? At("", Parcels.Texts) : [],
        .. resources ? At(Resources, Parcels.BuiltIn) : [],
        .. served ? At(Bundles, Parcels.All).Concat(At(Events, Parcels.EventPictures)).Concat(At(Summons, Parcels.SummonPictures)) : [],
    ];

    /// <summary>Makes only what the title reads first: a moment's work.</summary>
    public static void BuildTexts(string folder)
    {
        using var turn = Turn(folder);
        MakeAll(folder, [.. At("", Parcels.Texts)]);
    }

    internal static void Build(string folder, Parcel[] parcels)
    {
        using var turn = Turn(folder);
        BuildBundles(folder, parcels, Lists);
    }

    static IEnumerable<(string Place, Parcel Parcel)> At(string place, IEnumerable<Parcel> parcels) => parcels.Select(parcel => (place, parcel));

    static ILookup<string, Made> MakeAll(string folder, IReadOnlyCollection<(string Place, Parcel Parcel)> files, Action? progress = null)
    {
        ConcurrentBag<(string Place, Made File)> made = [];
        // Without a limit, new threads join whenever some are slow, each with memory of its own to draw in.
        ParallelOptions cores = new() { MaxDegreeOfParallelism = Environment.ProcessorCount };
        Parallel.ForEach(Partitioner.Create(files, EnumerablePartitionerOptions.NoBuffering), cores, file =>
        {
            made.Add((file.Place, Make(folder, file.Place, file.Parcel)));
            progress?.Invoke();
        });
        return made.ToLookup(one => one.Place, one => one.File);
    }

    /// <summary>Two programs that start together don't do the same work: the second waits, and finds it done.</summary>
    static FileStream Turn(string folder)
    {
        Directory.CreateDirectory(folder);
        while (true)
        {
            FileStream? turn = null;
            try
            {
                turn = new(Path.Combine(folder, "building"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
                Whole.Clear(folder);
                return turn;
            }
            catch (IOException error) when (error.GetType() == typeof(IOException) && File.Exists(Path.Combine(folder, "building")))
            {
                turn?.Dispose(); // Windows clears no mark that somebody reads
                Thread.Sleep(100);
            }
        }
    }

    static (string File, string Mark) PathsOf(string folder, string place, Parcel parcel)
        => (Path.Combine(folder, place + parcel.Name), Path.Combine(folder, Versions, place + parcel.Name));

    /// <summary>Null when the file must be made.</summary>
    static Made? Find(string folder, string place, Parcel parcel)
    {
        var (file, mark) = PathsOf(folder, place, parcel);
        return File.Exists(file) && File.Exists(mark) && File.ReadAllText(mark).Split(' ') is [var version, var sum] && version == parcel.Version
            ? new(parcel, new FileInfo(file).Length, sum) : null;
    }

    static Made Make(string folder, string place, Parcel parcel)
    {
        if (Find(folder, place, parcel) is { } ready)
            return ready;
        var (file, mark) = PathsOf(folder, place, parcel);
        var bytes = parcel.IsPlain ? parcel.Make().Single().Data.ToArray() : Bundle.Pack(parcel.Make());
        Kept.Forget(); // or every core would hold what it drew last
        SafeFile.Write(file, bytes);
        var sum = SourceSums.Of(bytes);
        SafeFile.Write(mark, $"{parcel.Version} {sum}");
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
        // The game asks again for packs that a player refused when this number changes.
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
