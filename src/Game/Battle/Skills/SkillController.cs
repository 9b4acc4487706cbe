using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// The effect of a skill, or a mark on a unit. It holds the values of the skill, and the cues of its timeline apply them to the targets. It
/// is created once for the scene and used again: after its last cue it is free.
/// </summary>
public sealed partial class SkillController : Node
{
    /// <summary>Seconds in which its sound fades out. Cut off at once, it would click.</summary>
    const float SoundFade = 0.1f;

    readonly BattleMgr battleMgr;
    readonly EffectData? data;
    readonly Timeline timeline;
    readonly Clip? clip;
    readonly SoundPlayer soundPlayer = new() { Volume = "efmvolume" };

    readonly string set;

    /// <summary>The picture of the effect, null in a battle without art.</summary>
    Effect? effect;
    bool isMirrored;
    SkillAim aim;

    /// <summary>Whether this effect of a skill was aimed. Otherwise it is only a mark on its unit.</summary>
    bool isAimed;

    float time;

    /// <summary>Another unit shows this mark for the whole party, so it isn't drawn here.</summary>
    internal bool IsHidden { get; set; }

    /// <summary>In use, also while it waits for its start.</summary>
    public bool bPlaying { get; private set; }

    /// <summary>The effect goes on until <see cref="StopSkill"/> is called.</summary>
    public bool Lasts => data is { Lasts: true };

    /// <param name="set">One of the sets of <see cref="EffectBook"/>.</param>
    public SkillController(BattleMgr battle, string set, string name)
    {
        battleMgr = battle;
        this.set = set;
        Name = name;
        Active = false;
        timeline = new(this);
        Attach(soundPlayer);
        data = EffectBook.DataOf(set, name);
        if (data == null)
            return;
        clip = new(name, data.Seconds) { Cues = Lasts ? [.. data.Cues.Where(cue => cue.Name != "StopSkill")] : data.Cues };
        skillRangeType = (Global.eSkillRangeType)data.Kinds["skillRangeType"];
        skillSubDamType = (Global.eSkillSubDamType)data.Kinds["skillSubDamType"];
        buffType = [(Global.eSkillBuffType)data.Kinds["buffType1"], (Global.eSkillBuffType)data.Kinds["buffType2"]];
        subEfcType = [(Global.eSkillSubEfcType)data.Kinds["subEfcType1"], (Global.eSkillSubEfcType)data.Kinds["subEfcType2"]];
    }

    /// <summary>Plays the effect where it is, such as a mark on its unit.</summary>
    public void PlaySkill(float fdelay)
    {
        if (clip == null)
            return; // without a timeline no cue would ever stop the effect
        bPlaying = true;
        if (fdelay > 0)
            Later(PlaySkillNow, fdelay);
        else
            PlaySkillNow();
    }

    /// <summary>Plays the effect of a skill at its targets.</summary>
    /// <param name="hit">A hit by the caster, with the damage of the skill.</param>
    public void PlaySkill(Attack hit, SkillAim skillAim, float fdelay)
    {
        isAimed = true;
        attack = hit;
        aim = skillAim;
        isMirrored = hit.iTeam != BattleMgr.TEAM_FRIENDLY;
        WorldPosition = aim.v3from ?? aim.v3to;
        PlaySkill(fdelay);
    }

    void PlaySkillNow()
    {
        time = 0;
        timeline.Start(clip);
        effect ??= battleMgr.Art?.TakeEffect(set, Name);
        if (effect != null)
            PlacePicture(effect);
        Active = true;
    }

    /// <summary>Stops the effect and makes it free. Does nothing to one that is free already.</summary>
    public void StopSkill()
    {
        CancelLater(PlaySkillNow);
        soundPlayer.Stop(SoundFade);
        Active = bPlaying = false;
        ReleaseEffect();
    }

    /// <summary>Returns the effect if the scene ends before it does.</summary>
    protected override void OnRemoved() => ReleaseEffect();

    void ReleaseEffect()
    {
        if (effect != null)
            battleMgr.Art?.ReturnEffect(set, Name);
        effect = null;
    }

    public void PlaySkillSound()
    {
        if (soundPlayer.Track == null && data?.Sound is { } sound)
            soundPlayer.Track = battleMgr.Art?.Sound(sound);
        battleMgr.PlayEffectSound(soundPlayer);
    }

    /// <summary>Adds the picture to the field. Also runs for the marks of a unit that comes back onto the field.</summary>
    protected override void OnShown()
    {
        if (effect != null)
            battleMgr.Field.Effects.Add(effect);
    }

    protected override void OnHidden()
    {
        if (effect != null)
            battleMgr.Field.Effects.Remove(effect);
    }

    protected override void OnMotion()
    {
        time += Clock.Step;
        Move(); // first, because cues apply to the new position
        timeline.Advance(Clock.Step);
    }

    void PlacePicture(Effect effect)
    {
        var end = aim.v3to with { X = aim.v3to.X + aim.offsetX };
        effect.Start = OnCanvas(aim.v3from ?? end);
        effect.End = OnCanvas(end);
        effect.Targets = Array.ConvertAll(aim.arv3targetpos ?? [], OnCanvas); // null for a mark on a unit, which is never aimed
        Move();
    }

    void Move()
    {
        if (isAimed)
            MoveAimed();
        else if (effect != null)
            MoveMark(effect, (CharFSM)Parent!);
    }

    void MoveAimed()
    {
        var height = 0f;
        var offsetX = aim.offsetX;
        if (data?.Fly is { } fly && aim.v3from is { } from)
        {
            var (shareOfWay, heightAboveWay) = fly.Sample(time);
            height = heightAboveWay;
            WorldPosition = Vector3.Lerp(from, aim.v3to, shareOfWay);
            offsetX *= shareOfWay; // the start is where the caster is drawn, so the target's offset is added on the way
        }
        if (effect == null)
            return;
        effect.Time = time;
        var place = WorldPosition;
        effect.Root = OnCanvas(new(place.X + offsetX, place.Y + height * BattleField.FigureScale, place.Z));
        effect.Alpha = 1;
        effect.Scale = aim.size * BattleField.FigureScale;
        effect.IsMirrored = isMirrored;
    }

    void MoveMark(Effect effect, CharFSM unit)
    {
        effect.Time = time;
        var place = WorldPosition;
        effect.Root = OnCanvas(place with { X = place.X + unit.OffsetX });
        var size = ToWorld(Vector3.UnitX).X - place.X; // negative when the unit is mirrored, as its X axis then points to the left
        effect.Scale = MathF.Abs(size) * BattleField.FigureScale;
        effect.IsMirrored = size < 0;
        effect.Alpha = IsHidden ? 0 : battleMgr.Field.Units.Alpha;
    }

    static SKPoint OnCanvas(Vector3 place) => new(place.X, -place.Y);
}
