using System.Collections.Concurrent;
using Content.Texts;
using Engine;
using Game;

namespace Content.Build;

/// <summary>
/// Turns tables, texts, art and sound into what the content host serves. Only what changed is made, on all cores. A build
/// that is cut off goes on where it stood, since each bundle is written whole and its name tells its version.
/// </summary>
public static class Builder
{
    const string Bundles = "XAssetBundles/Android/", Resources = "Resources/";

    /// <summary>Makes what the program needs before it downloads anything, and gives the folder that <see cref="Engine.Resources"/> takes.</summary>
    public static string BuildResources(string folder, Action<int, int>? progress = null)
    {
        Parcel[] parcels = [.. Parcels.BuiltIn];
        MakeAll(folder, Resources, parcels, Counting(parcels.Length, progress));
        return Path.Combine(folder, Resources);
    }

    /// <summary>Makes what is missing in the folder.</summary>
    /// <param name="progress">Told after each bundle how many are done, and of how many; from any thread.</param>
    public static void Build(string folder, Action<int, int>? progress = null)
    {
        Parcel[] bundles = [.. Parcels.All], banners = [.. Parcels.EventPictures], posters = [.. Parcels.SummonPictures];
        var next = Counting(bundles.Length + banners.Length + posters.Length, progress);
        Build(folder, bundles, next);
        var events = MakeAll(folder, "XEvents/", banners, next);
        var summons = MakeAll(folder, "XGachas/", posters, next);
        SafeFile.Write(Path.Combine(folder, "XAssetBundles/LocalizeData.xml"), GameTexts.ToXml());
        SafeFile.Write(Path.Combine(folder, "BanWord.xml"), GameTexts.BannedWords());
        SafeFile.Write(Path.Combine(folder, "imginfo.txt"), Json.Write(new ABInfoList { AssetVersion = 1, items = [.. InfosOf(events, 0), .. InfosOf(summons, 1)] }));
    }

    internal static void Build(string folder, Parcel[] parcels, Action? next = null) => WriteLists(folder, MakeAll(folder, Bundles, parcels, next));

    /// <summary>Tells the next one that is done.</summary>
    static Action Counting(int all, Action<int, int>? progress)
    {
        var done = 0;
        return () => progress?.Invoke(Interlocked.Increment(ref done), all);
    }

    static ConcurrentBag<(Parcel Parcel, long Size)> MakeAll(string folder, string place, Parcel[] parcels, Action? next)
    {
        using var turn = Turn(folder);
        ConcurrentBag<(Parcel Parcel, long Size)> done = [];
        Parallel.ForEach(Partitioner.Create(parcels, EnumerablePartitionerOptions.NoBuffering), parcel =>
        {
            done.Add((parcel, Make(folder, place, parcel)));
            next?.Invoke();
        });
        return done;
    }

    /// <summary>Two programs that start together don't do the same work: the second waits, and finds it done.</summary>
    static FileStream Turn(string folder)
    {
        Directory.CreateDirectory(folder);
        while (true)
        {
            try
            {
                return new(Path.Combine(folder, "building"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException error) when (error.GetType() == typeof(IOException) && File.Exists(Path.Combine(folder, "building")))
            {
                Thread.Sleep(100);
            }
        }
    }

    static long Make(string folder, string place, Parcel parcel)
    {
        var (file, mark) = (Path.Combine(folder, place + parcel.Name), Path.Combine(folder, "versions", place + parcel.Name));
        if (File.Exists(file) && File.Exists(mark) && File.ReadAllText(mark) == parcel.Version)
            return new FileInfo(file).Length;
        var bytes = parcel.IsPicture ? parcel.Make().Single().Data.ToArray() : Bundle.Pack(parcel.Make());
        SafeFile.Write(file, bytes);
        SafeFile.Write(mark, parcel.Version);
        return bytes.Length;
    }

    static IEnumerable<ABInfo> InfosOf(IEnumerable<(Parcel Parcel, long Size)> done, int type = 0)
        => from one in done
           orderby one.Parcel.Name
           select new ABInfo { Type = type, Name = one.Parcel.Name, HashVersion = one.Parcel.Version, Size = one.Size };

    static void WriteLists(string folder, IEnumerable<(Parcel Parcel, long Size)> done)
    {
        var packed = done.ToLookup(one => one.Parcel.Pack);
        ABInfo[] Of(Pack pack) => [.. InfosOf(packed[pack])];

        var packs = new ABInfoListCon { items = Of(Pack.Content), itemsAni = Of(Pack.Animations), itemsVoice = Of(Pack.Voices) };
        // The game asks again for packs that a player refused when this number changes.
        var all = string.Concat(packs.items.Concat(packs.itemsAni).Concat(packs.itemsVoice).Select(info => info.HashVersion));
        packs.AssetVersion = 1 + (int)(Convert.ToUInt32(SourceSums.Of([], all)[..8], 16) % 1_000_000);

        Write("assetinfo.txt", new ABInfoList { AssetVersion = 1, items = Of(Pack.AtStart) });
        Write("subassetinfo.txt", new ABInfoList { AssetVersion = 1, items = Of(Pack.SpecialDungeon) });
        Write("conassetinfo.txt", packs);

        void Write(string name, object list) => SafeFile.Write(Path.Combine(folder, Bundles + name), Json.Write(list));
    }
}
