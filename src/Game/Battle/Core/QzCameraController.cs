using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The camera of the battle. It follows the fighting, can be dragged by the player, and is moved by story scenes and openings. It runs in
/// real time, whatever the speed of the game.
/// </summary>
public sealed class QzCameraController : Camera, ITouch
{
    enum Job
    {
        Follow,
        Drag,
        /// <summary>Waits, then returns to what it follows.</summary>
        Return,
        /// <summary>Stays at a place until it is released.</summary>
        Hold,
        /// <summary>Glides to a place, and stays there until it is released.</summary>
        Glide,
    }

    /// <summary>Seconds from which on a touch counts as a drag.</summary>
    const float F_DragTime = 0.2f;

    internal const float EyeY = 0.165f, ArenaEyeY = 0.1876f;

    /// <summary>
    /// Speed of the camera while it follows, in field units a second for each unit of the remaining distance. It slows down as it arrives, which
    /// smooths the jumps of the position it follows.
    /// </summary>
    const float FollowSpeed = 2.5f;

    /// <summary>Speed of the camera on its way to the start of the next stage, counted like <see cref="FollowSpeed"/>.</summary>
    const float HurrySpeed = 2.4f * FollowSpeed;

    /// <summary>Field units that the camera moves in each frame while the pointer is a whole screen width away from where it was pressed.</summary>
    const float DragSpeed = 0.04f;

    /// <summary>Seconds before the camera returns, and field units a second on the way back.</summary>
    const float ReturnTime = 2, ReturnSpeed = 1.5f;

    /// <summary>Seconds that a glide takes.</summary>
    const float GlideTime = 1;

    /// <summary>Lowest and highest X position of the field for the camera. A boss challenge has no upper limit, because its waves go on and on.</summary>
    public float fMinX = -0.5f, fMaxX = 0.5f;

    /// <summary>
    /// Distance that the camera keeps from <see cref="fMinX"/> and <see cref="fMaxX"/>, unless a scene moves it. Smaller at the far end, so
    /// that units that come in there are seen whole: a strong party fights there most of the time.
    /// </summary>
    const float FromOwnEnd = 0.36f, FromFarEnd = 0.25f;

    Job job;

    float time;

    /// <summary>X position of the pointer on the screen when the drag began.</summary>
    float pressedAt;

    /// <summary>X position on the field of what the camera follows or glides to.</summary>
    float target;

    float glideStart;

    public ShakeObject Shake { get; }

    public QzCameraController()
    {
        Eye = new(0, EyeY, 0);
        Shake = Attach(new ShakeObject());
    }

    /// <summary>Sets the position to follow, or shows another place for a moment.</summary>
    /// <param name="breturnpos">Jumps to the position and then returns to the one to follow. Does nothing unless the camera follows the fighting.</param>
    public void UpdatePosition(Vector3 v3worldpos, bool breturnpos)
    {
        if (job is Job.Hold or Job.Glide)
            return;
        if (!breturnpos)
            target = v3worldpos.X;
        else if (job == Job.Follow)
        {
            PutAt(ClampToField(v3worldpos.X));
            Begin(Job.Return);
        }
    }

    /// <summary>Sets the position to follow later, while the camera is held elsewhere. A glide replaces it.</summary>
    public void SetReturnPosition(Vector3 v3worldpos) => target = v3worldpos.X;

    /// <summary>Jumps to a position and stays there until <see cref="UnmoveCam"/>.</summary>
    public void MoveCam(Vector3 v3worldpos)
    {
        job = Job.Hold;
        PutAt(Math.Clamp(v3worldpos.X, fMinX, fMaxX));
    }

    public void UnmoveCam() => Release(Job.Hold);

    /// <summary>Glides to a position and stays there until <see cref="UnMoveToCam"/>.</summary>
    public void MoveToCam(Vector3 v3worldpos)
    {
        Begin(Job.Glide);
        glideStart = Eye.X;
        target = v3worldpos.X;
    }

    public void UnMoveToCam() => Release(Job.Glide);

    /// <summary>The next stage is visible already: <see cref="ResetPosition"/> lets the camera hurry to its start instead of jumping.</summary>
    internal bool HurriesToStart { get; set; }

    /// <summary>Moves the camera to the start of a new stage.</summary>
    public void ResetPosition(Vector3 v3worldpos)
    {
        if (job is Job.Hold or Job.Glide)
            return;
        job = Job.Follow;
        target = v3worldpos.X;
        if (!HurriesToStart)
            PutAt(ClampToField(target));
    }

    void ITouch.Press(bool down)
    {
        if (job is Job.Hold or Job.Glide)
            return;
        if (down)
        {
            Begin(Job.Drag);
            pressedAt = Input.Position.X;
        }
        else if (job == Job.Drag)
        {
            var wasDragged = time >= F_DragTime;
            Begin(wasDragged ? Job.Return : Job.Follow);
        }
    }

    void Begin(Job next)
    {
        job = next;
        time = 0;
    }

    protected override void OnAfterFrame()
    {
        time += Clock.RealStep;
        switch (job)
        {
            case Job.Follow:
                var speed = HurriesToStart ? HurrySpeed : FollowSpeed;
                var distanceLeft = ClampToField(target) - Eye.X;
                PutAt(Eye.X + distanceLeft * Math.Min(1, speed * Clock.RealStep));
                break;
            case Job.Drag when time > F_DragTime:
                var draggedShare = (Input.Position.X - pressedAt) / World.Width;
                PutAt(ClampToField(Eye.X - draggedShare * DragSpeed));
                break;
            case Job.Return when time > ReturnTime:
                var step = ReturnSpeed * Clock.RealStep;
                var goal = ClampToField(target);
                PutAt(Eye.X + Math.Clamp(goal - Eye.X, -step, step));
                if (Eye.X == goal)
                    job = Job.Follow;
                break;
            case Job.Glide:
                PutAt(glideStart + (target - glideStart) * Math.Min(1, time / GlideTime));
                break;
        }
    }

    void Release(Job ended)
    {
        if (job == ended)
            job = Job.Follow;
    }

    /// <summary>Field units that the camera sees more on each side than on a screen of the usual shape. Negative when it is closer.</summary>
    internal float ExtraView { get; set; }

    /// <summary>
    /// The allowed camera position that is nearest to <paramref name="x"/>. A closer view may come nearer to both ends. A wider one keeps away
    /// from the own end, behind which there is only empty land.
    /// </summary>
    float ClampToField(float x)
    {
        var lessView = MathF.Max(0, -ExtraView);
        var last = fMaxX - FromFarEnd + lessView;
        var first = MathF.Min(last, fMinX + FromOwnEnd + ExtraView);
        return Math.Clamp(x, first, last);
    }

    void PutAt(float x) => Eye = Eye with { X = x };
}
