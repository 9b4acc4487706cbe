using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Shows the numbers and words of the fight, and plays its sounds and voices. Here <c>iatkteam</c> is the side of the unit over which a text rises.
/// </summary>
public partial class BattleMgr
{
    /// <summary>Lowest and highest position at which a text starts: above the faces in the farthest lane, and below the HUD of the stage.</summary>
    const float LowestText = 0.2f, HighestText = 0.225f;

    /// <summary>Offset that keeps texts from covering the health bar below them.</summary>
    static readonly Vector3 OverBar = new(0, 14, 0);

    /// <summary>Frames for which the same sound isn't played again.</summary>
    const int SoundGap = 3;

    readonly Dictionary<Track, long> lastFrameOfSound = [];

    /// <summary>Voices of the characters for their entrance, by slot.</summary>
    readonly Track?[] arAcVoiceBattle = new Track?[I_CHAR_CREATE];

    readonly Track?[] arAcVoiceSkill = new Track?[I_CHAR_CREATE];

    public void ShowDamage(Vector3 v3pos, int iatkteam, bool bcritical, BigInteger bidmg) => ShowDamage(v3pos, iatkteam, bcritical, bidmg, inFull: false);

    /// <summary>Shows damage in the arena.</summary>
    public void ShowDamage(Vector3 v3pos, int iatkteam, bool bcritical, long idmg) => ShowDamage(v3pos, iatkteam, bcritical, idmg, inFull: true);

    void ShowDamage(Vector3 v3pos, int iatkteam, bool bcritical, BigInteger damage, bool inFull)
    {
        if (PlaceOfText(v3pos) is not { } place)
            return;
        if (bcritical)
            PlayEventSound("critical", CriticalGap);
        Texts.Show(bcritical ? RisingTexts.Kind.Critical : RisingTexts.Kind.Damage, iatkteam, place, damage, inFull);
    }

    public void ShowHeal(Vector3 v3pos, int iatkteam, BigInteger biheal)
    {
        if (PlaceOfText(v3pos) is { } place)
            Texts.Show(RisingTexts.Kind.Heal, iatkteam, place, biheal, inFull: false);
    }

    /// <summary>Shows a heal in the arena.</summary>
    public void ShowHeal(Vector3 v3pos, int iatkteam, long iheal)
    {
        if (PlaceOfText(v3pos) is { } place)
            Texts.Show(RisingTexts.Kind.Heal, iatkteam, place, iheal, inFull: true);
    }

    public void ShowSubText(Vector3 v3pos, int iatkteam, Global.eSubText subtext)
    {
        if (subtext == Global.eSubText.Unusual) // a state such as a stun begins
            PlayEventSound("weaken", WeakenGap);
        if (PlaceOfText(v3pos) is { } place)
            Texts.Show(RisingTexts.Kind.State, iatkteam, place, LocalizationText.GetText(Global.arSTR_SubEfc[(int)subtext]), state: (int)subtext);
    }

    /// <summary>Shows the name of a skill. Both sides share the pool of these texts, so the side doesn't matter.</summary>
    public void ShowSkillText(Vector3 v3pos, int iskillindex)
    {
        if (iskillindex >= 0 && PlaceOfText(v3pos) is { } place)
            Texts.Show(RisingTexts.Kind.Skill, team: 0, place, LocalizationText.GetText(DataMgr.skillDataList[iskillindex].Name));
    }

    /// <param name="effect">A name from the set <see cref="EffectBook.Moments"/>.</param>
    public void PlayEffect(string effect, Vector3 v3pos)
    {
        if (Art != null)
            Field.Play(Art, effect, v3pos);
    }

    /// <summary>Shortest time in seconds between two sounds of critical hits, of states, and of deaths.</summary>
    const float CriticalGap = 1, WeakenGap = 2, DeathGap = 0.8f;

    void PlayEventSound(string sound, float gap)
    {
        if (Art != null)
            EventSounds.Play(sound, gap, EventSounds.BattleVolume);
    }

    /// <summary>Animation and sound at the start of an arena battle. They belong to the HUD of the stage loop, which sets them here.</summary>
    public Tween? twaBattleStart;
    public SoundPlayer? asBattleStart;

    void PlayStartAnimation()
    {
        twaBattleStart?.Node.Active = true;
        twaBattleStart?.Replay();
        if (asBattleStart is { IsPlaying: false })
            asBattleStart.Play();
    }

    /// <summary>Position of a text on the layer over the field. Null when the battle isn't shown.</summary>
    Vector3? PlaceOfText(Vector3 v3pos)
    {
        if (camController == null || uiCamera == null)
            return null;
        var start = v3pos with { Y = Math.Clamp(v3pos.Y, LowestText, HighestText) };
        return uiCamera.FromScreen(camController.ToScreen(start)) + OverBar;
    }

    public void PlayBattleVoice(int index) => PlayVoice(arAcVoiceBattle[index], chanceInThree: 1);
    public void PlaySkillVoice(int index) => PlayVoice(arAcVoiceSkill[index], chanceInThree: 2);

    internal void PlayAttackSound(SoundPlayer weapon)
    {
        if (Clock.Frame - lastAttackSoundFrame < SoundGap)
            return;
        lastAttackSoundFrame = Clock.Frame;
        weapon.Play(AttackSpeeds[attackSoundCount % AttackSpeeds.Length]);
        attackSoundCount++;
    }

    long lastAttackSoundFrame = -SoundGap;
    int attackSoundCount;

    /// <summary>
    /// Speeds of successive attack sounds. With eight heroes there are seven a second, which would rattle if they were always the same. Steps of a whole
    /// tone keep those with notes in tune with the music.
    /// </summary>
    static readonly float[] AttackSpeeds = [1, 1.1225f, 0.8909f];

    /// <summary>
    /// Plays the sound of an effect, unless the same one began within the last <see cref="SoundGap"/> frames. So a skill that hits many units at once
    /// is heard only once.
    /// </summary>
    internal void PlayEffectSound(SoundPlayer soundPlayer)
    {
        var sound = soundPlayer.Track;
        if (sound == null)
            return;
        var framesSinceLast = Clock.Frame - lastFrameOfSound.GetValueOrDefault(sound, -SoundGap);
        if (framesSinceLast < SoundGap)
            return;
        lastFrameOfSound[sound] = Clock.Frame;
        soundPlayer.Play();
    }

    /// <summary>Seconds of silence after a voice. Without them, one of eight heroes would be speaking all the time.</summary>
    const float VoicePause = 3;

    /// <summary>Until when no other voice starts. In real time, because voices don't get shorter when the game runs faster.</summary>
    double quietUntil;

    /// <summary>Plays a voice with a chance of <paramref name="chanceInThree"/> in 3, but not the same one twice in a row.</summary>
    void PlayVoice(Track? voice, int chanceInThree)
    {
        if (voice == null)
            return;
        var isChosen = GameRandom.Range(0, 3) < chanceInThree;
        if (!isChosen || Clock.RealTime < quietUntil || voice == voicePlayer.Track)
            return;
        quietUntil = Clock.RealTime + voice.Seconds + VoicePause;
        voicePlayer.Track = voice;
        voicePlayer.Play();
    }
}
