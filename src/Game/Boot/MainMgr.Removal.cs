/*
 * Makes the game forget its downloads after the player confirms, in a routine that first loads
 * four lists from the content host. Nothing is forgotten unless all four could be read, so a
 * failed attempt leaves the downloads as they were. Either way a message tells the result.
 */
using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Deletes the downloads. The files stay, but count as missing: the next start downloads them again and overwrites them.
/// </summary>
public sealed partial class MainMgr
{
    /// <summary>
    /// Ignores the press while i_Loading is above zero.
    /// </summary>
    void RemoveAllAssets()
    {
        if (i_Loading <= 0)
            OpenPopup2Button("msg_cachedelete", yesKey: "all_ok", () => Run(CoRemoveAllAssets()));
    }

    IEnumerator CoRemoveAllAssets()
    {
        SetBusy(true);
        // The finally block ends the busy state even if a step throws.
        try
        {
            HostRecord<ABInfoList> pictures = new(Global.PRE_URL_ASSET + Global.SURL_ImgInfo),
                required = new(Downloads.AddressOf(Global.INFO_AssetBundle)), specialDungeon = new(Downloads.AddressOf(Global.INFO_SubAssetBundle));
            HostRecord<ABInfoListCon> packs = new(Downloads.AddressOf(Global.INFO_ConAssetBundle));
            string? fault = null;
            (HostText List, string Name)[] lists = [(pictures, "Resources"), (required, "Asset"), (specialDungeon, "Subasset"), (packs, "Conasset")];
            foreach (var (list, name) in lists)
            {
                yield return list.Load();
                // The order of the cases matters: Record alone wouldn't tell a failed request or
                // an empty text from an unreadable one. If the third list is empty, fault becomes
                // "Empty Subasset", the loop stops and the packs' list isn't requested.
                fault = list switch
                {
                    { Text: null } => $"{name} Request Error",
                    { Text: "" } => $"Empty {name}",
                    HostRecord<ABInfoList> { Record: null } or HostRecord<ABInfoListCon> { Record: null } => $"{name} Parse Error",
                    _ => null,
                };
                if (fault != null)
                    break;
            }
            if (fault == null)
            {
                // Without a fault each Record is set, which the "!" marks rely on.
                Downloads.ForgetAll(pictures.Record!, [required.Record!.items, specialDungeon.Record!.items, packs.Record!.items, packs.Record.itemsAni, packs.Record.itemsVoice]);
                yield return new WaitForRealSeconds(1); // without a pause the player wouldn't believe that anything was deleted
            }
            OpenPopup1Button(fault == null ? LocalizationText.GetText("msg_cachedeletecomp") : $"{LocalizationText.GetText("msg_cachedeletefail")}\n({fault})");
        }
        finally { SetBusy(false); }
    }
}
