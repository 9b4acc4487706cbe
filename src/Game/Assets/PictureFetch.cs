using Engine;

namespace Game;

/// <summary>
/// Brings pictures of events and summons, in the current language where the host has them in it, else those without words.
/// </summary>
public sealed class PictureFetch(IReadOnlyList<ABInfo> pictures) : Fetch(pictures)
{
    readonly HashSet<ABInfo> plain = [];

    string PrefixOf(ABInfo picture) => plain.Contains(picture) ? "" : Downloads.Prefix;

    protected override long RoomNeeded => 30 << 20;

    protected override bool IsCurrent(ABInfo picture) => Downloads.IsCurrent(picture, PrefixOf(picture));

    protected override string AddressOf(ABInfo picture)
        => Global.PRE_URL_ASSET + StringMgr.Fill(picture.Type == 1 ? Global.SURL_GachaAsset : Global.SURL_EventAsset, picture.Name, PrefixOf(picture));

    protected override bool HasOther(ABInfo picture, int status) => status is 403 or 404 && PrefixOf(picture) != "" && plain.Add(picture);

    protected override bool IsWhole(ABInfo picture, byte[] data)
    {
        using var page = Image.Of(picture.Name, data)?.Page;
        return page != null;
    }

    protected override void Keep(ABInfo picture, byte[] data) => Downloads.Keep(picture, PrefixOf(picture), data);
}
