using System.Text.Json.Nodes;

namespace Engine;

/// <summary>Small settings by key, each a whole number or a text. A value that is read as the other kind counts as missing; it is never converted.</summary>
public static class Preferences
{
    static readonly Dictionary<string, object> Values = [];
    static string? path;
    static bool hasChanged;

    /// <summary>The newest content for the file, until it is written.</summary>
    static string? unwritten;

    /// <summary>Held while the file is written.</summary>
    static readonly Lock Writing = new();

    /// <summary>Loads the settings from a file and saves them there from now on. Without a path they start empty and are never saved.</summary>
    public static void Open(string? file)
    {
        lock (Writing)
            (path, unwritten) = (file, null);
        Values.Clear();
        hasChanged = false;
        World.Ended -= Save; // otherwise each further call of Open would add it once more
        World.Ended += Save;
        if (file == null)
            return;
        var isLoaded = File.Exists(file) && TryLoad(file);
        if (isLoaded)
            return;
        SetAside(file);
        var copy = file + CopySuffix;
        var isRestored = File.Exists(copy) && TryLoad(copy);
        if (!isRestored)
            return;
        hasChanged = true; // the file lacks all of them
        Save(); // at once, so that the next start has them even if this run crashes
    }

    /// <summary>
    /// Suffix of the copy that each save keeps of the previous file. It replaces a damaged file, which would otherwise cost the player the key to his account.
    /// </summary>
    const string CopySuffix = ".before";

    /// <summary>The two objects in the file, one for each kind of value.</summary>
    const string Numbers = "Whole", Texts = "Text";

    static bool TryLoad(string path)
    {
        try
        {
            var saved = JsonNode.Parse(File.ReadAllBytes(path))!;
            foreach (var (key, value) in saved[Numbers]!.AsObject())
                Values[key] = (int)value!;
            foreach (var (key, value) in saved[Texts]!.AsObject())
                Values[key] = (string)value!;
            return true;
        }
        catch (Exception error)
        {
            Log.Error("The preferences can't be read", error);
            return false;
        }
    }

    /// <summary>Renames a damaged file, so that somebody can repair it. If that fails, nothing is written over it.</summary>
    static void SetAside(string path)
    {
        if (!File.Exists(path))
            return;
        try { File.Move(path, path + ".damaged", overwrite: true); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Detach(); }
    }

    /// <summary>
    /// Stops saving. From now on values last only as long as the program, because the file can't be replaced or belongs to another running program.
    /// </summary>
    public static void Detach()
    {
        lock (Writing)
            path = null;
    }

    public static bool Has(string key) => Values.ContainsKey(key);

    public static int GetInt(string key, int missing = 0) => Get(key, missing);
    public static string GetText(string key, string missing = "") => Get(key, missing);

    public static void SetInt(string key, int value) => Set(key, value);
    public static void SetText(string key, string value) => Set(key, value);

    public static void Delete(string key)
    {
        if (Values.Remove(key))
            hasChanged = true;
    }

    /// <summary>Writes changed settings to the disk before it returns. The end of the program calls it too.</summary>
    public static void Save()
    {
        Collect();
        Write();
    }

    /// <summary>Writes changed settings to the disk on another thread, so that no frame waits for a slow disk.</summary>
    public static void SaveInBackground()
    {
        Collect();
        _ = new BackgroundJob(Write);
    }

    static void Collect()
    {
        if (!hasChanged || path == null)
            return;
        JsonObject content = new()
        {
            [Numbers] = ValuesOf<int>(number => (JsonNode)number),
            [Texts] = ValuesOf<string>(text => (JsonNode)text),
        };
        unwritten = content.ToJsonString();
        hasChanged = false;
    }

    static void Write()
    {
        lock (Writing)
        {
            if (path is not { } file || Interlocked.Exchange(ref unwritten, null) is not { } content)
                return;
            try
            {
                if (File.Exists(file))
                    File.Copy(file, file + CopySuffix, overwrite: true);
                AtomicFile.Write(file, content, isPrivate: true); // it has the key to the player's account, and the folder may be open to others
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Interlocked.CompareExchange(ref unwritten, content, null); // the next save tries again, unless it has newer content
                Log.Error("The preferences can't be saved", error);
            }
        }
    }

    static T Get<T>(string key, T missing) => Values.TryGetValue(key, out var value) && value is T found ? found : missing;

    static void Set(string key, object value)
    {
        if (Values.TryGetValue(key, out var old) && old.Equals(value))
            return;
        Values[key] = value;
        hasChanged = true;
    }

    static JsonObject ValuesOf<T>(Func<T, JsonNode> convert)
        => new(from pair in Values where pair.Value is T select KeyValuePair.Create<string, JsonNode?>(pair.Key, convert((T)pair.Value)));
}
