using Engine;

namespace Game;

/// <summary>An open bundle with all that was read from it. Each item is read once, and disposed of together with the bundle.</summary>
public sealed class OpenBundle(Bundle bundle) : IDisposable
{
    /// <summary>All that was read. To be locked, as <see cref="ReadPictures"/> can read several items at once.</summary>
    readonly Dictionary<(string Name, Type Kind), object?> items = [];

    /// <summary>The names of all items, including pictures that were read already: those are no longer in <see cref="Bundle.Items"/>.</summary>
    public IReadOnlyList<string> Names { get; } = [.. bundle.Items.Select(item => item.Name)];

    public Atlas? Atlas(string name) => Read(name, Engine.Atlas.Read);
    public Figure? Figure(string name) => Read(name, Engine.Figure.Read);
    public Image? Picture(string name) => Read(name, Image.Read);

    /// <summary>The picture of the weather that moves over a background, if it has any.</summary>
    public Image? Weather
    {
        get
        {
            var name = Names.FirstOrDefault(static name => name.StartsWith(Game.Weather.Prefix, StringComparison.Ordinal));
            return name == null ? null : Picture(name);
        }
    }

    public Track? Track(string name) => Read(name, Engine.Track.Read);

    /// <summary>
    /// Reads all pictures now, so that no frame waits for them later. <see cref="items"/> keeps them; <c>ConvertAll</c> only spreads the work over the cores.
    /// </summary>
    public void ReadPictures() => bundle.ConvertAll(bundle.Items, item => item.Kind switch
    {
        Engine.Atlas.BundleKind => Atlas(item.Name),
        Engine.Figure.BundleKind => Figure(item.Name),
        Image.BundleKind => (object?)Picture(item.Name),
        _ => null,
    });

    T? Read<T>(string name, Func<Bundle, string, T?> reader) where T : class
    {
        lock (items)
            if (items.TryGetValue((name, typeof(T)), out var known))
                return (T?)known;
        var found = reader(bundle, name); // not locked, so that several items can be read at once; each of them is read by one thread only
        lock (items)
            items.Add((name, typeof(T)), found);
        return found;
    }

    public void Dispose()
    {
        foreach (var item in items.Values)
        {
            var memory = item is Image picture ? picture.Page : item as IDisposable; // the pixels of a picture belong to its page
            memory?.Dispose();
        }
        items.Clear();
        bundle.Dispose();
    }
}
