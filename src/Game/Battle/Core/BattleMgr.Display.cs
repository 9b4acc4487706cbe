using System.Numerics;
using Engine;

namespace Game;

/// <summary>What the player sees and hears of the fight: numbers, words, voices.</summary>
public partial class BattleMgr
{
    /// <summary>Where texts begin: none covers a face of the farthest lane, and those of giants stay below the signs of the stage.</summary>
    const float OverHeads = 0.2f, BelowSigns = 0.225f;

    /// <summary>The bar below a text stays in sight.</summary>
    static readonly Vector3 OverBar = new(0, 14, 0);

    /// <summary>Frames until the effect of a skill may sound again.</summary>
    const int SoundGap = 3;

    /// <summary>When the sound of an effect was last heard, in frames.</summary>
    readonly Dictionary<Track, long> heard = [];

    /// <summary>What characters say when they come in and when they use their skill, by slot.</summary>
    readonly Track?[] arAcVoiceBattle = new Track?[I_CHAR_CREATE], arAcVoiceSkill = new Track?[I_CHAR_CREATE];

    public void ShowDamage(Vector3 v3pos, int iatkteam, bool bcritical, BigInteger bidmg)
    {
        if (PlaceOfText(v3pos) is { } place)
            Texts.Show(KindOf(bcritical), iatkteam, place, bidmg);
    }

    public void ShowDamage(Vector3 v3pos, int iatkteam, bool bcritical, long idmg)
    {
        if (PlaceOfText(v3pos) is { } place)
            Texts.Show(KindOf(bcritical), iatkteam, place, idmg);
    }

    RisingTexts.Kind KindOf(bool isCritical)
    {
        if (!isCritical)
            return RisingTexts.Kind.Damage;
        Ring("critical", CriticalGap);
        return RisingTexts.Kind.Critical;
    }

    public void ShowHeal(Vector3 v3pos, int iatkteam, BigInteger biheal)
    {
        if (PlaceOfText(v3pos) is { } place)
            Texts.Show(RisingTexts.Kind.Heal, iatkteam, place, biheal);
    }

    public void ShowHeal(Vector3 v3pos, int iatkteam, long iheal)
    {
        if (PlaceOfText(v3pos) is { } place)
            Texts.Show(RisingTexts.Kind.Heal, iatkteam, place, iheal);
    }

    public void ShowSubText(Vector3 v3pos, int iatkteam, Global.eSubText subtext)
    {
        if (subtext == Global.eSubText.Unusual)
            Ring("weaken", WeakenGap);
        if (PlaceOfText(v3pos) is { } place)
            Texts.Show(RisingTexts.Kind.State, iatkteam, place, LocalizationText.GetText(Global.arSTR_SubEfc[(int)subtext]), (int)subtext);
    }

    public void ShowSkillText(Vector3 v3pos, int iskillindex)
    {
        if (iskillindex >= 0 && PlaceOfText(v3pos) is { } place)
            Texts.Show(RisingTexts.Kind.Skill, 0, place, LocalizationText.GetText(DataMgr.skillDataList![iskillindex].Name));
    }

    /// <summary>Plays a moment, such as a hit, once at a place of the field.</summary>
    public void Play(string moment, Vector3 v3pos)
    {
        if (Art != null)
            Field.Play(Art, moment, v3pos);
    }

    /// <summary>Seconds between two sounds of what happens again and again in a fight.</summary>
    const float CriticalGap = 1, WeakenGap = 2, FallGap = 0.8f;

    void Ring(string sound, float gap)
    {
        if (Art != null)
            Chimes.Ring(sound, gap, Chimes.Fight);
    }

    /// <summary>The sign that the arena begins.</summary>
    public Tween? twaBattleStart;
    public Speaker? asBattleStart;

    void ShowStart()
    {
        twaBattleStart?.Node.Active = true;
        twaBattleStart?.Replay();
        if (asBattleStart is { IsPlaying: false })
            asBattleStart.Play();
    }

    /// <summary>On the layer over the field; nothing without a view.</summary>
    Vector3? PlaceOfText(Vector3 v3pos)
        => camController is { } field && uiCamera is { } screen
            ? screen.FromScreen(field.ToScreen(v3pos with { Y = Math.Clamp(v3pos.Y, OverHeads, BelowSigns) })) + OverBar
            : null;

    /// <summary>One in three of those who come in says something.</summary>
    public void PlayBattleVoice(int index) => Say(arAcVoiceBattle[index], times: 1);
    public void PlaySkillVoice(int index) => Say(arAcVoiceSkill[index], times: 2);

    /// <summary>Blows of weapons: many at once are heard as one.</summary>
    internal void PlayBlow(Speaker weapon)
    {
        if (Clock.Frame - lastBlow < SoundGap)
            return;
        lastBlow = Clock.Frame;
        weapon.Play();
    }
    long lastBlow = -SoundGap;

    /// <summary>What strikes many units at once is heard once.</summary>
    internal bool MayHear(Track sound)
    {
        var isNew = Clock.Frame - heard.GetValueOrDefault(sound, -SoundGap) >= SoundGap;
        if (isNew)
            heard[sound] = Clock.Frame;
        return isNew;
    }

    /// <summary>Seconds between two who speak: of eight heroes somebody would have a word all the time.</summary>
    const float Breath = 3;

    /// <summary>In real time: a fast fight has more to say, and the ear isn't faster.</summary>
    double quietUntil;

    /// <summary>Nobody says the same twice in a row.</summary>
    void Say(Track? voice, int times)
    {
        if (voice == null || Chance.Range(0, 3) >= times || Clock.RealTime < quietUntil || voice == asBattle.Track)
            return;
        quietUntil = Clock.RealTime + voice.Seconds + Breath;
        asBattle.Track = voice;
        asBattle.Play();
    }
}
