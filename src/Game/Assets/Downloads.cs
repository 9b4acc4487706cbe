using Engine;

namespace Game;

/// <summary>
/// Files of the content host on this device. Names come from downloaded lists: none leads out of the folder. The version of a
/// file is kept apart from it and written last, so that a cut download counts as missing.
/// </summary>
public static class Downloads
{
    /// <summary>Holds all folders of downloads. The start-up names it.</summary>
    public static string Folder { get; set; } = ".";

    /// <summary>How much of what the game can't open without exists at all, 0 to 1. At the very first start the program's own server still makes it.</summary>
    public static float Made { get; set; } = 1;

    /// <param name="format">A folder, and how the files in it are called.</param>
    static string? PathOf(string format, string name, string prefix)
    {
        var end = format.LastIndexOf('/');
        return SafeFile.Inside(Folder + format[..end], StringMgr.Fill(format[(end + 1)..], name, prefix));
    }

    public static string? PathOf(string bundle) => PathOf(Global.PATH_AssetBundle, bundle, "");

    /// <summary>Where the content host has a bundle, or a list of them.</summary>
    public static string AddressOf(string name) => Global.PRE_URL_ASSET + StringMgr.Fill(Global.SURL_AssetBundle, Global.PLATFORM, name);

    static string VersionKey(string bundle) => StringMgr.Fill(Global.PREFS_AB, bundle);

    public static bool HasFile(string bundle) => File.Exists(PathOf(bundle));
    public static bool HasVersion(string bundle) => Preferences.GetText(VersionKey(bundle)) != "";
    public static bool IsCurrent(ABInfo file) => Preferences.GetText(VersionKey(file.Name)) == file.HashVersion && HasFile(file.Name);

    /// <summary>What has to be fetched of a list.</summary>
    public static ABInfo[] Missing(ABInfo[] files) => Array.FindAll(files, file => !IsCurrent(file));

    /// <summary>There is something to clear.</summary>
    public static bool HasAny
    {
        get
        {
            var folder = Folder + Path.GetDirectoryName(Global.PATH_AssetBundle);
            return Directory.Exists(folder) && Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
                .Any(file => HasVersion(Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/')));
        }
    }

    /// <summary>Downloaded whole, and not marked as outdated since.</summary>
    public static bool IsPresent(string bundle) => HasVersion(bundle) && HasFile(bundle);

    /// <summary>Nothing when the file is missing or broken. A broken one goes, or each use would read it anew; the next start fetches it.</summary>
    /// <param name="shown">See <see cref="Bundle.Shown"/>.</param>
    public static OpenBundle? Open(string bundle, float shown = 0)
    {
        if (PathOf(bundle) is not { } path || !File.Exists(path))
            return null;
        if (Bundle.Open(path, shown) is { } open)
            return new(open);
        Discard(bundle);
        return null;
    }

    /// <summary>It is broken. As long as it lay there, whoever waits for it would wait for ever.</summary>
    public static void Discard(string bundle)
    {
        Forget(bundle);
        if (PathOf(bundle) is { } path)
            World.Guard(() => File.Delete(path));
    }

    /// <summary>For pictures of screens that stand still: nothing is read later.</summary>
    public static bool OpensAtOnce { get; set; }

    /// <summary>Opens a bundle on another thread and reads all its pictures. Who asked for it gets it between two frames; nothing when it is broken.</summary>
    public static void OpenAside(Func<Bundle?> opener, Action<OpenBundle?> then)
    {
        if (OpensAtOnce)
            then(Open());
        else
            Task.Run(() =>
            {
                var open = Open();
                MainThread.Post(() => then(open));
            });

        OpenBundle? Open()
        {
            OpenBundle? open = null;
            World.Guard(() =>
            {
                if (opener() is { } file)
                    (open = new(file)).ReadPictures();
            });
            return open;
        }
    }

    /// <summary>The file has been written. Only now its version counts, or a cut download would pass for the whole.</summary>
    public static void Note(ABInfo file) => Note(VersionKey(file.Name), file);

    static void Note(string key, ABInfo file)
    {
        Preferences.SetText(key, file.HashVersion);
        Preferences.Save();
    }

    /// <summary>Counts as missing from now on; the file stays until the next download replaces it.</summary>
    public static void Forget(string bundle) => Preferences.Delete(VersionKey(bundle));

    // Pictures of events and of summons have a folder each. One with words in it is there once for each language, told apart by a prefix.

    /// <summary>Begins the names of pictures with words in the current language.</summary>
    public static string Prefix => Global.arStrLangNameSpr[Global.iLanguage];

    static string PictureKey(ABInfo picture, string prefix) => StringMgr.Fill(picture.Type == 1 ? Global.PREFS_GA : Global.PREFS_EV, picture.Name, prefix);

    public static string? PathOf(ABInfo picture, string prefix) => PathOf(picture.Type == 1 ? Global.PATH_Gachas : Global.PATH_Events, picture.Name, prefix);

    public static bool IsCurrent(ABInfo picture, string prefix)
        => Preferences.GetText(PictureKey(picture, prefix)) == picture.HashVersion && File.Exists(PathOf(picture, prefix));

    /// <summary>What has to be fetched so that the current language has all its pictures.</summary>
    public static ABInfo[] MissingPictures(ABInfo[] pictures) => Array.FindAll(pictures, picture => !IsCurrent(picture, Prefix));

    /// <inheritdoc cref="Note(ABInfo)"/>
    public static void Note(ABInfo picture, string prefix) => Note(PictureKey(picture, prefix), picture);

    public static void Forget(ABInfo picture, string prefix) => Preferences.Delete(PictureKey(picture, prefix));

    /// <summary>As if nothing had ever been downloaded, nor refused.</summary>
    public static void ForgetAll(ABInfoList pictures, ABInfo[][] bundles)
    {
        foreach (var pack in new[] { Global.PREFS_ConAsset, Global.PREFS_AniAsset, Global.PREFS_VoiceAsset })
            Preferences.SetInt(pack, -1);
        foreach (var picture in pictures.items)
        {
            Forget(picture, Prefix);
            Forget(picture, "");
        }
        foreach (var file in bundles.SelectMany(files => files))
            Forget(file.Name);
        Preferences.Save();
    }

    /// <summary>A picture by its path format, in the current language or without one.</summary>
    public static Image? Picture(string format, string name)
    {
        foreach (var prefix in new[] { Prefix, "" })
            if (PathOf(format, name, prefix) is { } path && File.Exists(path))
                return Image.Of(name, File.ReadAllBytes(path));
        return null;
    }
}
