using Engine;

namespace Game;

/// <summary>
/// The downloaded files on this device. Their names come from the content host, so none may lead out of the folder. The version of a file is kept in
/// the preferences and noted last, so that an incomplete download counts as missing.
/// </summary>
public static class Downloads
{
    /// <summary>The folder of all downloads. It is set when the program starts.</summary>
    public static string Folder { get; set; } = ".";

    /// <summary>
    /// Share of the files needed to open the game that exist at all, 0 to 1. At the very first start they are still being made on this machine.
    /// </summary>
    public static float MadeShare { get; set; } = 1;

    /// <summary>
    /// The optional bundles that are made already, while others of them are still being made on this machine. The content host has no list of them before
    /// all are there.
    /// </summary>
    public static ABInfo[] LateBundles { get; set; } = [];

    /// <summary>
    /// Replaces a download by a link to the file of the program's own server. Gets the file's path on the content host, and that of the download. Returns false
    /// if the file can't be linked and has to be downloaded. Null with another server.
    /// </summary>
    public static Func<string, string, bool>? TryLink { get; set; }

    /// <param name="format">The path of a folder, and the format of the file names in it, such as "/AGachas/{1}{0}": {0} is the name, {1} the prefix.</param>
    /// <param name="prefix">See <see cref="Prefix"/>. Bundles have none.</param>
    static string? PathOf(string format, string name, string prefix)
    {
        var slash = format.LastIndexOf('/');
        var (folder, fileFormat) = (format[..slash], format[(slash + 1)..]);
        return AtomicFile.PathInside(Folder + folder, StringMgr.Fill(fileFormat, name, prefix));
    }

    public static string? PathOf(string bundle) => PathOf(Global.PATH_AssetBundle, bundle, "");

    /// <summary>The address of a bundle, or of a list of files, on the content host.</summary>
    public static string AddressOf(string name) => Global.PRE_URL_ASSET + StringMgr.Fill(Global.SURL_AssetBundle, Global.PLATFORM, name);

    static string VersionKey(string bundle) => StringMgr.Fill(Global.PREFS_AB, bundle);

    public static bool HasFile(string bundle) => File.Exists(PathOf(bundle));
    public static bool HasVersion(string bundle) => Preferences.GetText(VersionKey(bundle)) != "";
    public static bool IsCurrent(ABInfo file) => Preferences.GetText(VersionKey(file.Name)) == file.HashVersion && HasFile(file.Name);

    public static ABInfo[] Missing(ABInfo[] files) => Array.FindAll(files, file => !IsCurrent(file));

    /// <summary>Whether anything was downloaded that the player could clear.</summary>
    public static bool HasAny
    {
        get
        {
            var folder = Folder + Path.GetDirectoryName(Global.PATH_AssetBundle);
            return Directory.Exists(folder) && Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Any(IsDownload);

            bool IsDownload(string file)
            {
                var bundle = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
                return HasVersion(bundle);
            }
        }
    }

    /// <summary>Whether the bundle was downloaded completely, and hasn't been marked as outdated since.</summary>
    public static bool IsPresent(string bundle) => HasVersion(bundle) && HasFile(bundle);

    /// <summary>
    /// Opens a downloaded bundle. Null if it is missing or damaged. A damaged file is deleted, or each use would read it again; the next start
    /// downloads it anew.
    /// </summary>
    /// <param name="largestScale">See <see cref="Bundle.LargestScale"/>.</param>
    public static OpenBundle? Open(string bundle, float largestScale = 0)
    {
        var path = PathOf(bundle);
        if (path == null || !File.Exists(path))
            return null;
        if (Bundle.Open(path, largestScale) is { } open)
            return new(open);
        Discard(bundle);
        return null;
    }

    /// <summary>Deletes a damaged bundle. Otherwise it would count as present, and screens would wait for it forever.</summary>
    public static void Discard(string bundle)
    {
        Forget(bundle);
        if (PathOf(bundle) is { } path)
            World.Guard(() => File.Delete(path));
    }

    /// <summary>
    /// Lets <see cref="OpenInBackground"/> read on the calling thread. For tests and pictures of screens, in which many frames would pass meanwhile.
    /// </summary>
    public static bool OpensAtOnce { get; set; }

    /// <summary>Opens a bundle on another thread, reads all its pictures, and passes it on between two frames; null if it is damaged.</summary>
    public static void OpenInBackground(Func<Bundle?> opener, Action<OpenBundle?> then)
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
                var file = opener();
                if (file == null)
                    return;
                open = new(file);
                open.ReadPictures();
            });
            return open;
        }
    }

    /// <summary>Notes the version of a file that was written completely. If it were noted earlier, an interrupted download would count as complete.</summary>
    public static void MarkComplete(ABInfo file) => MarkComplete(VersionKey(file.Name), file);

    static void MarkComplete(string key, ABInfo file)
    {
        Preferences.SetText(key, file.HashVersion);
        Preferences.SaveInBackground(); // hundreds of files arrive while a new player fights already
    }

    /// <summary>Lets a bundle count as missing. Its file stays until the next download replaces it.</summary>
    public static void Forget(string bundle) => Preferences.Delete(VersionKey(bundle));

    // Pictures of events and of summons have a folder each. A picture with words in it exists once for each language, with a prefix in the file name.

    /// <summary>Prefix of the files with words in the current language.</summary>
    public static string Prefix => Global.arStrLangNameSpr[Global.iLanguage];

    internal static bool IsOfSummon(ABInfo picture) => picture.Type == 1;

    static string PictureKey(ABInfo picture, string prefix)
        => StringMgr.Fill(IsOfSummon(picture) ? Global.PREFS_GA : Global.PREFS_EV, picture.Name, prefix);

    public static string? PathOf(ABInfo picture, string prefix)
        => PathOf(IsOfSummon(picture) ? Global.PATH_Gachas : Global.PATH_Events, picture.Name, prefix);

    public static bool IsCurrent(ABInfo picture, string prefix)
        => Preferences.GetText(PictureKey(picture, prefix)) == picture.HashVersion && File.Exists(PathOf(picture, prefix));

    public static ABInfo[] MissingPictures(ABInfo[] pictures) => Array.FindAll(pictures, picture => !IsCurrent(picture, Prefix));

    public static void MarkComplete(ABInfo picture, string prefix) => MarkComplete(PictureKey(picture, prefix), picture);

    public static void Forget(ABInfo picture, string prefix) => Preferences.Delete(PictureKey(picture, prefix));

    /// <summary>Lets all files count as missing, and no pack as refused. Pictures with words in another language than the current one aren't affected.</summary>
    public static void ForgetAll(ABInfoList pictures, ABInfo[][] bundles)
    {
        foreach (var pack in new[] { Global.PREFS_ConAsset, Global.PREFS_AniAsset, Global.PREFS_VoiceAsset })
            Preferences.SetInt(pack, -1); // read as another version, so each pack is offered again
        foreach (var picture in pictures.items)
        {
            Forget(picture, Prefix);
            Forget(picture, "");
        }
        foreach (var file in bundles.SelectMany(files => files))
            Forget(file.Name);
        Preferences.Save();
    }

    /// <summary>Reads a picture in the current language, or else the one without words.</summary>
    public static Image? Picture(string format, string name)
    {
        foreach (var prefix in new[] { Prefix, "" })
            if (PathOf(format, name, prefix) is { } path && File.Exists(path))
                return Image.FromFile(name, File.ReadAllBytes(path));
        return null;
    }
}
