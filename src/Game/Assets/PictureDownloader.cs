using Engine;

namespace Game;

/// <summary>Downloads pictures of events and summons in the current language, or without words if the host has none in that language.</summary>
public sealed class PictureDownloader(IReadOnlyList<ABInfo> pictures) : BundleDownloader(pictures)
{
    /// <summary>
    /// The language when the download began. It is kept, as the player can change the language meanwhile: pictures of the old one would get names of
    /// the new one.
    /// </summary>
    readonly string prefix = Downloads.Prefix;

    /// <summary>The pictures that the host doesn't have in this language.</summary>
    readonly HashSet<ABInfo> withoutWords = [];

    string PrefixOf(ABInfo picture) => withoutWords.Contains(picture) ? "" : prefix;

    /// <summary>Always 30 MB, as these pictures are few and small.</summary>
    protected override long DiskSpaceNeeded => 30 << 20;

    protected override bool IsCurrent(ABInfo picture) => Downloads.IsCurrent(picture, PrefixOf(picture));

    protected override string AddressOf(ABInfo picture)
    {
        var format = Downloads.IsOfSummon(picture) ? Global.SURL_GachaAsset : Global.SURL_EventAsset;
        return Global.PRE_URL_ASSET + StringMgr.Fill(format, picture.Name, PrefixOf(picture));
    }

    protected override bool TrySubstitute(ABInfo picture, int status)
    {
        var isMissing = status is 403 or 404; // some hosts forbid what they don't have
        if (!isMissing || PrefixOf(picture) == "")
            return false;
        withoutWords.Add(picture);
        return true;
    }

    protected override string? PathOf(ABInfo picture) => Downloads.PathOf(picture, PrefixOf(picture));

    protected override bool IsReadable(byte[] data)
    {
        using var page = Image.FromFile("download", data)?.Page;
        return page != null;
    }

    protected override void MarkComplete(ABInfo picture) => Downloads.MarkComplete(picture, PrefixOf(picture));
}
