using Engine;

namespace Game;

/// <summary>
/// The cover over the battlefield between two stages, and the doors over it before a dungeon. They hide how the next battle is prepared. They have to
/// move even while other screens hide the field, so they belong to the stage loop, and the field shows them through cameras.
/// </summary>
public sealed class Curtains : Node
{
    internal const float CoverSeconds = 0.4f;

    public static readonly Wait CoverTime = new WaitForSeconds(CoverSeconds);

    /// <summary>
    /// Opens the cover. <c>PlayBack</c> closes it, and <c>Reset</c> shows it closed at once. A higher game speed moves the cover faster, but not the doors.
    /// </summary>
    readonly TweenAlpha twaCoverOneSide = new() { From = 1, To = 0, Duration = CoverSeconds, UsesGameTime = true };

    readonly LanternLight lantern = new() { SizeFactor = 0.3f, Y = 132 };

    readonly Label
        lblNext = new() { Style = TextStyle.Display, Gradient = (Palette.White, Palette.Cyan), MaxWidth = 600, Y = -12 },
        lblNote = new() { Style = TextStyle.HudSmall, MaxWidth = 600, Y = -56 };

    readonly Node cover, dark, doors;

    public Curtains()
    {
        Name = nameof(Curtains);
        cover = Add(new Node
        {
            Name = "sprCoverOneSide",
            OnlyByCamera = true,
            Fill = 0,
            Components = [twaCoverOneSide],
            Children =
            [
                dark = new Sprite { Fill = 0, Art = static (canvas, r) => canvas.Fill(r, Paints.Down(r, Palette.Midnight, Palette.C(0x2B2466), Palette.Midnight)) },
                lantern, lblNext, lblNote,
            ],
        });
        doors = Add(new Node { OnlyByCamera = true, Fill = 0, Children = [goGroupDoor, goGroupDoorViolet] });
    }

    /// <summary>The door of the daily dungeons.</summary>
    public Door goGroupDoor { get; } = new(Palette.Bark, Palette.Amber);
    /// <summary>The door of event dungeons and of the boss challenge.</summary>
    public Door goGroupDoorViolet { get; } = new(Palette.Violet, Palette.Lilac);

    /// <summary>Cameras for the field. The cover lies below the stage's number and the buttons, the doors lie over everything.</summary>
    internal Camera CoverCamera => new PartCamera(this, cover);
    internal Camera DoorCamera => new PartCamera(this, doors);

    /// <summary>A camera on a part of the curtains, which take its size.</summary>
    sealed class PartCamera : Camera
    {
        readonly Curtains curtains;

        public PartCamera(Curtains curtains, Node part)
        {
            this.curtains = curtains;
            Subject = part;
            Left = Right = Top = Bottom = 0;
        }

        protected override void Arrange()
        {
            (curtains.Width, curtains.Height) = (Width, Height);
            Size = Height / 2; // a camera's size is half of the height that it shows, so nothing is scaled
        }
    }

    /// <summary>How dark the cover gets between two stages with the same background: the field stays visible, and only the fighters fade out.</summary>
    const float HalfCover = 0.5f;

    /// <summary>Whether the cover was last closed only halfway.</summary>
    bool isHalf;

    /// <summary>How far the cover hides the sign with the number of the stage.</summary>
    internal float SignCoverage => isHalf ? 0 : cover.Alpha;
    internal float UnitCoverage => isHalf ? cover.Alpha : 0;

    public void CoverHalf()
    {
        Prepare(stage: null, note: "", isLost: false, half: true);
        twaCoverOneSide.PlayBack();
    }

    /// <param name="stage">The stage to announce; null for the battles of other modes.</param>
    /// <param name="note">How the last battle ended, as a ready text.</param>
    public void Cover(long? stage = null, string note = "", bool isLost = false)
    {
        Prepare(stage, note, isLost);
        twaCoverOneSide.PlayBack();
    }

    public void CoverAtOnce(long? stage = null, string note = "", bool isLost = false)
    {
        Prepare(stage, note, isLost);
        twaCoverOneSide.Reset();
    }

    void Prepare(long? stage, string note, bool isLost, bool half = false)
    {
        lblNext.Text = stage is { } next ? LocalizationText.GetText("stage_number", next) : "";
        lblNote.Text = note;
        lblNote.Color = isLost ? Palette.Blush : Palette.Gold;
        isHalf = half;
        dark.Alpha = half ? HalfCover : 1;
        lantern.Active = !half;
    }

    public void Uncover() => twaCoverOneSide.Play();

    public void HideDoors() => goGroupDoor.Active = goGroupDoorViolet.Active = false;
}
