using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Figure, size, sounds and hit effects of the unit.</summary>
public partial class CharFSM
{
    const float FlashTime = 0.07f;

    /// <summary>Range in which hit effects appear, relative to the unit's position.</summary>
    const float F_PtcDamMinX = -0.02f, F_PtcDamMaxX = 0.04f, F_PtcDamMinY = 0.02f, F_PtcDamMaxY = 0.07f;

    /// <summary>Half the widths of the shadows of a base and of a unit.</summary>
    const float BaseShadow = 0.074f, UnitShadow = 0.032f;

    /// <summary>Shortest time in seconds that a death takes.</summary>
    const float MinDeathTime = 0.2f;

    static readonly SKColor HitTint = Palette.White.Fade(0.6f), IceTint = Palette.Sky.Fade(0.45f), ShapeTint = Palette.Ink.Fade(0.78f);

    /// <summary>Hit effects by the type of the bullet. All other types have the usual one.</summary>
    static readonly Dictionary<int, string> HitEffects = new() { [24] = "ptcDamageIce", [25] = "ptcDamageStar", [26] = "ptcDamageBubble" };

    /// <summary>Used for a unit without art. Its clips are empty but have the events without which no attack would hit.</summary>
    static readonly AnimatorState[] EmptyClips = UnitClips.Of();

    /// <summary>The figure, with its feet at the unit's position. Scaled from figure units to field units.</summary>
    readonly Actor trfRig = new() { Scale = new(BattleField.FigureScale) };
    readonly Node head = new();
    readonly SoundPlayer asAttack = new() { Volume = "efmvolume" };

    float size = 1;

    float flashLeft;

    /// <summary>The unit has its own figure, whose clip has an event for each hit. A substitute figure has only one event, which then deals all hits.</summary>
    bool bSamePath = true;

    /// <summary>Name of the art that the unit had last. With another one it is another character, whose hits have no bonus yet.</summary>
    string lastCharPath = "";

    /// <summary>Sets the unit's rank, and with it its size.</summary>
    public void SetLocalScale(int imtype)
    {
        iMType = imtype;
        size = imtype switch { Global.MTYPE_Middle => 1.4f, Global.MTYPE_Boss => 2.2f, Global.MTYPE_LastBoss => 2.8f, _ => 1 };
        ApplySize();
    }

    /// <summary>Smallest scale of a stage's boss. Monsters of middle rank are smaller where they aren't the boss.</summary>
    const float BossSize = 2;

    public void ShowAsBoss()
    {
        size = MathF.Max(size, BossSize);
        ApplySize();
    }

    void ApplySize() => SetScale(looksRight: Scale.X > 0);

    public void SetFrontRight(bool bfrontright) => SetScale(looksRight: bfrontright);

    /// <summary>
    /// X offset at which the figure is drawn, so that units don't cover each other
    /// (<see cref="UnitSpacing"/>). The unit's position stays the same.
    /// </summary>
    public float OffsetX
    {
        get;
        set
        {
            field = value;
            ApplyOffset();
        }
    }

    /// <summary>Moves the figure. Must be called again when the scale has changed, because it also applies to this offset.</summary>
    void ApplyOffset() => trfRig.X = head.X = OffsetX / Scale.X;

    public float ShadowRadius
    {
        get
        {
            var radius = size * (bSpawnObject ? BaseShadow : UnitShadow) * trfRig.Alpha;
            if (state != eState.Die)
                return radius;
            var shareLeft = Math.Max(1 - fDeadTick / fDeadTime, 0);
            return radius * shareLeft;
        }
    }

    /// <summary>Applies the unit's size and direction. A negative X scale mirrors it, so that it looks to the left.</summary>
    void SetScale(bool looksRight)
    {
        Scale = new(looksRight ? size : -size, size);
        ApplyOffset();
    }

    const float HopHeight = 0.016f;

    /// <summary>Shows the unit cheering: it raises its weapon and hops. Changes only the picture, not the state.</summary>
    /// <param name="seconds">Since the victory; 0 while there is none.</param>
    public void Cheer(float seconds)
    {
        var isCheering = seconds > 0 && (state == eState.Idle || IsClear());
        var time = seconds + iIndex * 0.07f; // not all at once
        trfRig.Y = isCheering ? HopHeight * MathF.Abs(MathF.Sin(time * 8)) : 0;
        if (isCheering && trfRig.Figure?["Ceremony"] is { } clip)
            trfRig.Show(clip.Name, time % clip.Seconds);
    }

    /// <summary>Seconds for which a walking unit has to get no further until it is shown standing.</summary>
    const float HeldUpTime = 0.15f;

    /// <summary>Field units a second below which no movement is seen. A unit whose speed is 0 can still be drawn aside so slowly.</summary>
    const float SlowestVisible = 0.02f;

    Vector2 lastDrawnAt;
    float secondsHeldUp;

    /// <summary>Whether the unit is shown standing while it walks, as others are drawn before it.</summary>
    internal bool IsHeldUp => secondsHeldUp >= HeldUpTime;

    /// <summary>Shows a unit standing that walks but gets no further, as it would otherwise run on the spot. Changes only the picture, not the state.</summary>
    public void StandWhileHeldUp()
    {
        Vector2 drawnAt = new(X + OffsetX, Y);
        var leastSpeed = Math.Max(0.25f * fMoveSpd, SlowestVisible);
        var getsNoFurther = state == eState.Move && Vector2.Distance(drawnAt, lastDrawnAt) <= leastSpeed * Clock.Step;
        lastDrawnAt = drawnAt;
        secondsHeldUp = getsNoFurther ? secondsHeldUp + Clock.Step : 0;
        if (IsHeldUp && trfRig.Figure?["Idle"] is { } clip)
            trfRig.Show(clip.Name, secondsHeldUp % clip.Seconds);
    }

    /// <summary>
    /// Field units a second at which a figure that moves up in the queue begins to run, and below which it stands again. A way of less than 20 pixels doesn't
    /// reach the first: a run of two or three frames would only flicker.
    /// </summary>
    const float RunsFrom = 0.3f, RunsUntil = 0.08f;

    float secondsMovingUp;

    /// <summary>Whether the unit is shown running though it stands, as its figure moves up in the queue.</summary>
    internal bool IsMovingUp => secondsMovingUp > 0;

    /// <summary>Shows a unit running while its figure moves up in the queue, as it would otherwise glide. Changes only the picture, not the state.</summary>
    /// <param name="wayAhead">How far the figure has moved in this frame, in field units; below 0 for backwards.</param>
    public void RunWhileMovingUp(float wayAhead)
    {
        var isPaused = Clock.Step == 0;
        if (!isPaused)
        {
            var mayRun = state is eState.Idle or eState.Damage;
            var leastSpeed = IsMovingUp ? RunsUntil : RunsFrom;
            var movesUp = wayAhead > leastSpeed * Clock.RealStep;
            secondsMovingUp = mayRun && movesUp ? secondsMovingUp + Clock.Step : 0;
        }
        if (IsMovingUp && trfRig.Figure?["Run"] is { } clip)
            trfRig.Show(clip.Name, secondsMovingUp % clip.Seconds);
    }

    internal void ForEachShareable(Action<CharFSM, string, SkillController> call) => marks.ForEachShareable(call);

    /// <summary>Draws the unit as a dark shape, for <see cref="BossSilhouette"/>.</summary>
    internal void DrawShape(SKCanvas canvas, float seconds, float alpha)
    {
        var clip = trfRig.Figure?["Idle"];
        if (clip == null)
            return;
        canvas.Save();
        canvas.Scale(-size * BattleField.FigureScale, size * BattleField.FigureScale); // looks to the left, at the party
        clip.Draw(canvas, seconds, alpha, ShapeTint);
        canvas.Restore();
    }

    void TurnTo(Vector3 place) => SetScale(looksRight: place.X >= GetPosition().X);

    public void SetLocalPosition(Vector3 v3pos)
    {
        Position = v3pos;
        OffsetX = 0;
    }

    /// <summary>Sets figure, animation and attack sound. Each may be missing. Without a new attack sound, the unit keeps its last one.</summary>
    public void SetCharacter(Figure? da, AnimatorState[]? animController, Track? acAttack)
    {
        if (lastCharPath != charPath)
        {
            lastCharPath = charPath;
            fAddDamPsv = 0;
        }
        bSamePath = da?.Name == charPath + "_SkeletonData";
        trfRig.Figure = da;
        head.Y = (da?["Idle"]?.Height ?? 0) * BattleField.FigureScale;
        animator.States = animController ?? EmptyClips;
        var death = animator.States[(int)eState.Die].Clip;
        if (!death.Loops) // without a clip for it, the looping one of "Idle" is shown
            fDeadTime = Math.Max(death.Seconds, MinDeathTime);
        asAttack.Track = acAttack ?? asAttack.Track;
    }

    /// <summary>The node that the health bar follows: the top of the figure, so that it is clear whose bar it is.</summary>
    public Node GetHpTrf() => head;

    /// <summary>Position at which numbers and words of the unit start.</summary>
    Vector3 GetDmgTrfPos() => head.WorldPosition;

    public void OnSpawn() => battleMgr.PlayEffect("ptcSpawn", GetPosition());

    void ShowDamageEfc(int ibullet = -1)
    {
        if (state == eState.Idle)
            SetState(eState.Damage);
        Vector3 offset = new(GameRandom.Range(F_PtcDamMinX, F_PtcDamMaxX) + OffsetX, GameRandom.Range(F_PtcDamMinY, F_PtcDamMaxY), 0);
        battleMgr.PlayEffect(HitEffects.GetValueOrDefault(ibullet, "ptcDamage"), GetPosition() + offset);
        flashLeft = FlashTime;
        UpdateTint();
    }

    void FadeFlash()
    {
        if (flashLeft <= 0)
            return;
        flashLeft -= Clock.Step;
        UpdateTint();
    }

    void UpdateTint()
    {
        if (flashLeft > 0)
            trfRig.Tint = HitTint;
        else
            trfRig.Tint = HasState(Global.eSkillSubEfcType.Frozen) ? IceTint : default;
    }
}
