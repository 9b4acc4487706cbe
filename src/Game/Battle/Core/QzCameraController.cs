using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The camera of the battle. It follows the fighting, can be dragged by the player, and glides where a scene wants it. It runs on
/// real time: the speed of the game doesn't hurry it.
/// </summary>
public sealed class QzCameraController : Camera, ITouch
{
    enum Job
    {
        Follow,
        /// <summary>The player holds the field.</summary>
        Drag,
        /// <summary>Waits, then glides back to what it follows.</summary>
        Return,
        Hold,
        Glide,
    }

    /// <summary>A shorter touch is no drag.</summary>
    const float F_DragTime = 0.2f;

    /// <summary>The middle of the view over the ground: low enough for the heads, high enough for the sky.</summary>
    internal const float EyeY = 0.165f, ArenaEyeY = 0.1876f;

    /// <summary>The share of its way that the camera makes in a second while it follows; the front jumps, the picture must not.</summary>
    const float Haste = 2.5f;

    /// <summary>The pointer's way across the screen moves the camera by this much in each frame.</summary>
    const float DragSpeed = 0.04f;

    const float ReturnTime = 2, ReturnSpeed = 1.5f, GlideTime = 1;

    /// <summary>How far it may look; a stage ends somewhere, the waves of a boss challenge don't.</summary>
    public float fMinX = -0.5f, fMaxX = 0.5f;

    /// <summary>
    /// So far from the ends it stays; only a scene goes nearer. The own base may stand at the edge of the picture, but whoever
    /// comes in at the far end is seen whole, for a strong party fights there most of the time.
    /// </summary>
    const float FromOwnEnd = 0.36f, FromFarEnd = 0.25f;

    Job job;
    float time, pressedAt, target, from;

    /// <summary>What heavy blows set off.</summary>
    public ShakeObject Shake { get; }

    public QzCameraController()
    {
        Eye = new(0, EyeY, 0);
        Shake = Attach(new ShakeObject());
    }

    /// <summary>What to follow. A camera that is away comes back to the newest place.</summary>
    /// <param name="breturnpos">Shows the place for a moment and then comes back.</param>
    public void UpdatePosition(Vector3 v3worldpos, bool breturnpos)
    {
        if (job is Job.Hold or Job.Glide || breturnpos && job != Job.Follow)
            return;
        if (!breturnpos)
            target = v3worldpos.X;
        else
        {
            PutAt(Near(v3worldpos.X));
            (job, time) = (Job.Return, 0);
        }
    }

    public void SetReturnPosition(Vector3 v3worldpos) => target = v3worldpos.X;

    /// <summary>At once to a place, until it is let go.</summary>
    public void MoveCam(Vector3 v3worldpos)
    {
        job = Job.Hold;
        PutAt(Math.Clamp(v3worldpos.X, fMinX, fMaxX));
    }

    public void UnmoveCam() => Release(Job.Hold);

    /// <summary>Glides to a place and stays there until it is let go.</summary>
    public void MoveToCam(Vector3 v3worldpos) => (job, time, from, target) = (Job.Glide, 0, Eye.X, v3worldpos.X);

    public void UnMoveToCam() => Release(Job.Glide);

    /// <summary>The next stage is in sight already: the camera hurries back to its beginning in place of a cut.</summary>
    internal bool Glides { get; set; }

    /// <summary>At once to a place, for a new stage.</summary>
    public void ResetPosition(Vector3 v3worldpos)
    {
        if (job is Job.Hold or Job.Glide)
            return;
        (job, target) = (Job.Follow, v3worldpos.X);
        if (!Glides)
            PutAt(Near(target));
    }

    void ITouch.Press(bool down)
    {
        if (job is Job.Hold or Job.Glide)
            return;
        if (down)
            (job, time, pressedAt) = (Job.Drag, 0, Input.Position.X);
        else if (job == Job.Drag)
            (job, time) = (time >= F_DragTime ? Job.Return : Job.Follow, 0);
    }

    protected override void OnAfterFrame()
    {
        time += Clock.RealStep;
        switch (job)
        {
            case Job.Follow:
                PutAt(Eye.X + (Near(target) - Eye.X) * Math.Min(1, (Glides ? 2.4f : 1) * Haste * Clock.RealStep));
                break;
            case Job.Drag when time > F_DragTime:
                PutAt(Near(Eye.X - (Input.Position.X - pressedAt) / World.Width * DragSpeed));
                break;
            case Job.Return when time > ReturnTime:
                var step = ReturnSpeed * Clock.RealStep;
                PutAt(Eye.X + Math.Clamp(Near(target) - Eye.X, -step, step));
                if (Eye.X == Near(target))
                    job = Job.Follow;
                break;
            case Job.Glide:
                PutAt(from + (target - from) * Math.Min(1, time / GlideTime));
                break;
        }
    }

    void Release(Job from)
    {
        if (job == from)
            job = Job.Follow;
    }

    /// <summary>How much further it sees to each side than on a screen of the usual shape; less than nothing when it is nearer.</summary>
    internal float Further { get; set; }

    /// <summary>What it sees more lies beyond the far end: behind the own base there is only empty land.</summary>
    float Near(float x)
    {
        var last = fMaxX - FromFarEnd - MathF.Min(0, Further);
        return Math.Clamp(x, MathF.Min(last, fMinX + FromOwnEnd + Further), last);
    }

    void PutAt(float x) => Eye = Eye with { X = x };
}
