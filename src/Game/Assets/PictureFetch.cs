using Engine;

namespace Game;

/// <summary>
/// Brings pictures of events and summons, in the current language where the host has them in it, else those without words.
/// </summary>
public sealed class PictureFetch(IReadOnlyList<ABInfo> pictures) : Fetch(pictures)
{
    /// <summary>That of the beginning: a player who changes the language meanwhile would get pictures of the old one under the new one's names.</summary>
    readonly string prefix = Downloads.Prefix;

    readonly HashSet<ABInfo> plain = [];

    string PrefixOf(ABInfo picture) => plain.Contains(picture) ? "" : prefix;

    protected override long RoomNeeded => 30 << 20;

    protected override bool IsCurrent(ABInfo picture) => Downloads.IsCurrent(picture, PrefixOf(picture));

    protected override string AddressOf(ABInfo picture)
        => Global.PRE_URL_ASSET + StringMgr.Fill(picture.Type == 1 ? Global.SURL_GachaAsset : Global.SURL_EventAsset, picture.Name, PrefixOf(picture));

    protected override bool HasOther(ABInfo picture, int status) => status is 403 or 404 && PrefixOf(picture) != "" && plain.Add(picture);

    protected override string? PathOf(ABInfo picture) => Downloads.PathOf(picture, PrefixOf(picture));

    protected override bool IsWhole(byte[] data)
    {
        using var page = Image.Of("download", data)?.Sheet;
        return page != null;
    }

    protected override void Note(ABInfo picture) => Downloads.Note(picture, PrefixOf(picture));
}
