using Engine;

namespace Game;

/// <summary>An open bundle with what was read from it, each thing once. All of it ends when the bundle closes.</summary>
public sealed class OpenBundle(Bundle bundle) : IDisposable
{
    readonly Dictionary<(string Name, Type Kind), object?> read = [];

    /// <summary>Of all that came with it: a picture leaves the file when it is read.</summary>
    public IReadOnlyList<string> Names { get; } = [.. bundle.Items.Select(item => item.Name)];

    public Atlas? Atlas(string name) => Read(name, Engine.Atlas.Read);
    public Figure? Figure(string name) => Read(name, Engine.Figure.Read);
    public Image? Picture(string name) => Read(name, Image.Read);

    /// <summary>What drifts through the air of a place, if it has any.</summary>
    public Image? Weather => Names.FirstOrDefault(static name => name.StartsWith(Game.Weather.Prefix, StringComparison.Ordinal)) is { } name ? Picture(name) : null;

    public Track? Track(string name) => Read(name, Engine.Track.Read);

    /// <summary>So that nobody has to wait for them later.</summary>
    public void ReadPictures() => bundle.Each(bundle.Items, item => item.Kind switch
    {
        Engine.Atlas.Kind => Atlas(item.Name),
        Engine.Figure.Kind => Figure(item.Name),
        Image.Kind => (object?)Picture(item.Name),
        _ => null,
    });

    T? Read<T>(string name, Func<Bundle, string, T?> from) where T : class
    {
        lock (read)
            if (read.TryGetValue((name, typeof(T)), out var known))
                return (T?)known;
        var found = from(bundle, name);
        lock (read)
            read.Add((name, typeof(T)), found);
        return found;
    }

    public void Dispose()
    {
        foreach (var thing in read.Values)
            (thing is Image picture ? picture.Sheet : thing as IDisposable)?.Dispose();
        read.Clear();
        bundle.Dispose();
    }
}
