using Engine;

namespace Game;

/// <summary>Voices of characters, and music. A voice that was taken before its download can be heard after <see cref="ReInitAssetVoice"/>.</summary>
public partial class DataMgr
{
    const string HomeMusic = "index";

    readonly AssetCache voices = new("voice/", awaitsDownload: true), bgm = new("bgm/");

    /// <summary>
    /// Takes the voices of a character, and has to be called before any of them is asked for. Unlike other preloads it counts a user, so each call needs one of
    /// <see cref="UnloadAssetVoice"/>.
    /// </summary>
    public void PreloadAssetVoice(string strname) => voices.Take(strname);
    public bool HaveAssetVoice(string strname) => voices.Has(strname);
    public void UnloadAssetVoice(string strname) => voices.Return(strname);
    public void CheckAssetVoice() => voices.Sweep();

    /// <summary>Opens the voices that were missing. To be called when the voice pack has been downloaded.</summary>
    public void ReInitAssetVoice() => voices.OpenMissing();

    public Track? GetRandVoiceBattle(string strname) => AnyVoice(strname, "battle");
    public Track? GetRandVoiceKano(string strname) => AnyVoice(strname, "kano"); // said by a partner
    public Track? GetVoiceBattleIndex(string strname, int index) => index is >= 1 and <= 3 ? Voice(strname, $"battle{index}") : null;
    public Track? GetVoiceKanoIndex(string strname, int index) => index is >= 1 and <= 3 ? Voice(strname, $"kano{index}") : null;
    public Track? GetVoiceSkill(string strname) => Voice(strname, "skill");
    public Track? GetVoiceGacha(string strname) => Voice(strname, "gacha");
    public Track? GetVoiceCatchphrase(string strname) => Voice(strname, "catchphrase");
    public Track? GetVoiceAppear(string strname) => Voice(strname, "appear");
    public Track? GetVoiceKano(string strname) => Voice(strname, "kokuhaku"); // said when the character becomes a partner
    public Track? GetVoiceSayo(string strname) => Voice(strname, "sayonara"); // said at the farewell

    /// <summary>
    /// The home character's answer to a touch, chosen at random: 1 angry, 2 shy, 3 smiling, 4 its motto. Characters without clips for the home screen ("homez"
    /// and so on) use others. All come from the voice bundle, unlike the named lines of the other overload.
    /// </summary>
    public Track? GetVoiceIndex(string strname, int itype) => itype switch
    {
        1 => AnyVoice(strname, "homez") ?? GetRandVoiceBattle(strname),
        2 => AnyVoice(strname, "homet") ?? InsteadOfShyVoice(strname),
        3 => AnyVoice(strname, "homew") ?? GetVoiceGacha(strname),
        4 => GetVoiceCatchphrase(strname),
        _ => null,
    };

    Track? InsteadOfShyVoice(string strname)
    {
        var isPartner = IsNowKanoID(playData.IndexChar); // the character on the home screen, whose voice this is
        return isPartner ? GetRandVoiceKano(strname) : GetVoiceAppear(strname);
    }

    /// <summary>Whether the character has one of the partner places.</summary>
    public static bool IsNowKanoID(int idx) => idx >= 0 && kanoData?.arSlot is { } slots && slots.Contains(idx);

    Track? Voice(string name, string clip) => voices[name]?.Track(clip);

    /// <summary>A random clip of a numbered series, such as "battle1" to "battle3".</summary>
    Track? AnyVoice(string name, string series)
    {
        var count = voices[name]?.Names.Count(clip => clip.StartsWith(series, StringComparison.Ordinal)) ?? 0;
        if (count == 0)
            return null;
        var number = GameRandom.Range(1, count + 1);
        return Voice(name, $"{series}{number}");
    }

    public Track? GetLoopBGM(string strname)
        => bgm.Take(strname)?.Track(strname) ?? spDungeonArt.Opened?.Track(strname) ?? BuiltIn("Dummy/bgm")?.Track("bgm");

    /// <summary>
    /// Counts one user less of a piece of music. The music of the home screen always keeps one, so that it stays open: the player comes back to it
    /// all the time.
    /// </summary>
    public void UnloadAssetBGM(string strname)
    {
        var hasHomeMusicOtherUsers = bgm.All.Any(music => music is { Name: HomeMusic, Users: > 1 });
        var mustStayOpen = strname == HomeMusic && !hasHomeMusicOtherUsers;
        if (!mustStayOpen)
            bgm.Return(strname);
    }

    public bool HaveAssetBGM(string strname) => bgm.Has(strname);

    /// <summary>Closes music that nobody used at this call and at the one before. To be called when another battle has begun.</summary>
    public void CheckAssetBGM() => bgm.Sweep();
}
