using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>How the unit looks and sounds.</summary>
public partial class CharFSM
{
    const float FlashTime = 0.07f;

    /// <summary>Where blows splash, beside the unit's place.</summary>
    const float F_PtcDamMinX = -0.02f, F_PtcDamMaxX = 0.04f, F_PtcDamMinY = 0.02f, F_PtcDamMaxY = 0.07f;

    /// <summary>Half the widths of the shadows of a base and of a unit.</summary>
    const float BaseShadow = 0.074f, UnitShadow = 0.032f;

    /// <summary>Seconds for which even the quickest falls.</summary>
    const float LeastFall = 0.2f;

    static readonly SKColor Struck = Tone.White.Fade(0.6f), Iced = Tone.Sky.Fade(0.45f), Shaded = Tone.Ink.Fade(0.78f);

    /// <summary>Of the bullets that burst in a way of their own.</summary>
    static readonly Dictionary<int, string> Splashes = new() { [24] = "ptcDamageIce", [25] = "ptcDamageStar", [26] = "ptcDamageBubble" };

    /// <summary>Its blows have to land also when it has no art.</summary>
    static readonly Controller Unseen = Controller.OfUnit();

    /// <summary>Feet on the unit's place, drawn in the lengths of figures.</summary>
    readonly Actor trfRig = new() { Scale = new(BattleField.FigureScale) };
    readonly Node trfHead = new();
    readonly Speaker asAttack = new() { Volume = "efmvolume" };

    float size = 1, fFlashTick;

    /// <summary>The figure is its own, and strikes as often as the unit does. A stand-in strikes once for all blows.</summary>
    bool bSamePath = true;

    /// <summary>Whose art it wore last.</summary>
    string wornPath = "";

    public void SetLocalScale(int imtype)
    {
        iMType = imtype;
        size = imtype switch { Global.MTYPE_Middle => 1.4f, Global.MTYPE_Boss => 2.2f, Global.MTYPE_LastBoss => 2.8f, _ => 1 };
        Face(Scale.X > 0);
    }

    public void SetFrontRight(bool bfrontright) => Face(bfrontright);

    /// <summary>How far the figure is drawn beside the unit's place, for a better view of all.</summary>
    public float Aside
    {
        get;
        set
        {
            field = value;
            trfRig.X = trfHead.X = value / Scale.X;
        }
    }

    /// <summary>Half the width of the spot that it throws on the ground. It goes when the unit does.</summary>
    public float Shadow => size * (bSpawnObject ? BaseShadow : UnitShadow) * trfRig.Alpha * (state == eState.Die ? Math.Max(1 - fDeadTick / fDeadTime, 0) : 1);

    void Face(bool right)
    {
        Scale = new(right ? size : -size, size);
        Aside = Aside;
    }

    /// <summary>How high it hops for joy.</summary>
    const float Joy = 0.016f;

    /// <summary>Raises its weapon and hops while nobody is left to fight. Only the picture changes: rules go by its state.</summary>
    /// <param name="seconds">Since the victory; 0 while there is none.</param>
    public void Cheer(float seconds)
    {
        var cheers = seconds > 0 && (state == eState.Idle || IsClear());
        var time = seconds + iIndex * 0.07f; // not all at once
        trfRig.Y = cheers ? Joy * MathF.Abs(MathF.Sin(time * 8)) : 0;
        if (cheers && trfRig.Figure?["Ceremony"] is { } clip)
            trfRig.Show(clip.Name, time % clip.Seconds);
    }

    internal void EachShareable(Action<string, SkillController> call) => marks.EachShareable(call);

    /// <summary>Its dark shape, for who waits behind the door.</summary>
    internal void DrawShape(SKCanvas canvas, float seconds, float alpha)
    {
        if (trfRig.Figure?["Idle"] is not { } clip)
            return;
        canvas.Save();
        canvas.Scale(-size * BattleField.FigureScale, size * BattleField.FigureScale);
        clip.Draw(canvas, seconds, alpha, Shaded);
        canvas.Restore();
    }

    void TurnTo(Vector3 place) => Face(place.X >= GetPosition().X);

    public void SetLocalPosition(Vector3 v3pos) => (Position, Aside) = (v3pos, 0);

    /// <summary>Each part may be missing.</summary>
    public void SetCharacter(Figure? da, Controller? animController, Track? acAttack)
    {
        if (wornPath != charPath)
            (wornPath, fAddDamPsv) = (charPath, 0);
        bSamePath = da?.Name == charPath + "_SkeletonData";
        trfRig.Figure = da;
        trfHead.Y = (da?["Idle"]?.Height ?? 0) * BattleField.FigureScale;
        animator.Controller = animController ?? Unseen;
        if (animator.Controller["Die"] is { Clip.Loops: false } die)
            fDeadTime = Math.Max(die.Clip.Seconds, LeastFall);
        asAttack.Track = acAttack ?? asAttack.Track;
    }

    /// <summary>What the bar follows: the top of the figure, so that it is clear whose bar it is.</summary>
    public Node GetHpTrf() => trfHead;

    /// <summary>Where its numbers rise.</summary>
    Vector3 GetDmgTrfPos() => trfHead.WorldPosition;

    public void OnSpawn() => battleMgr.Play("ptcSpawn", GetPosition());

    /// <summary>What everybody sees of a blow.</summary>
    void ShowDamageEfc(int ibullet = -1)
    {
        if (state == eState.Idle)
            SetState(eState.Damage);
        Vector3 offset = new(Chance.Range(F_PtcDamMinX, F_PtcDamMaxX) + Aside, Chance.Range(F_PtcDamMinY, F_PtcDamMaxY), 0);
        battleMgr.Play(Splashes.GetValueOrDefault(ibullet, "ptcDamage"), GetPosition() + offset);
        fFlashTick = FlashTime;
        Tint();
    }

    void FadeFlash()
    {
        if (fFlashTick <= 0)
            return;
        fFlashTick -= Clock.Step;
        Tint();
    }

    void Tint() => trfRig.Wash = fFlashTick > 0 ? Struck : Suffers(Global.eSkillSubEfcType.Frozen) ? Iced : default;
}
