using Engine;

namespace Game;

/// <summary>
/// What falls over the field while the next battle is prepared: the dark between two stages, and the doors of the dungeons. They move also
/// while other screens hide the field, so they live with the stage loop, and the field only has windows on them.
/// </summary>
public sealed class Curtains : Node
{
    const float CoverSeconds = 0.4f;

    /// <summary>Until the cover is drawn, or gone.</summary>
    public static readonly Wait CoverTime = new WaitForSeconds(CoverSeconds);

    readonly TweenAlpha twaCoverOneSide = new() { From = 1, To = 0, Duration = CoverSeconds, GameTime = true };

    readonly Label
        lblNext = new() { Style = TextStyle.Display, Gradient = (Tone.White, Tone.Cyan), Room = 600, Y = -12 },
        lblNote = new() { Style = TextStyle.HudSmall, Room = 600, Y = -56 };

    readonly Node cover, doors;

    public Curtains()
    {
        (Name, Width, Height) = (nameof(Curtains), World.Width, StageHud.High);
        cover = Add(new Sprite
        {
            Name = "sprCoverOneSide",
            OnlyByCamera = true,
            Fill = 0,
            Art = static (canvas, r) => canvas.Fill(r, Ink.Down(r, Tone.Midnight, Tone.C(0x2B2466), Tone.Midnight)),
            Components = [twaCoverOneSide],
            Children = [new LanternLight { Size = 0.3f, Y = 132 }, lblNext, lblNote],
        });
        doors = Add(new Node { OnlyByCamera = true, Fill = 0, Children = [goGroupDoor, goGroupDoorViolet] });
    }

    /// <summary>Of the daily dungeons; the violet one is that of events.</summary>
    public Door goGroupDoor { get; } = new(Tone.Bark, Tone.Amber);
    public Door goGroupDoorViolet { get; } = new(Tone.Violet, Tone.Lilac);

    /// <summary>Lie over the signs of the stage, and over everything.</summary>
    internal Camera CoverWindow => WindowOn(cover);
    internal Camera DoorWindow => WindowOn(doors);

    static Camera WindowOn(Node part) => new() { Fill = 0, Sees = part, Size = StageHud.High / 2 };

    /// <param name="stage">Is announced while the field is dark; null for the battles of other modes.</param>
    /// <param name="note">How the last battle ended, as a ready text.</param>
    public void Cover(long? stage = null, string note = "", bool isLost = false)
    {
        Announce(stage, note, isLost);
        twaCoverOneSide.PlayBack();
    }

    /// <inheritdoc cref="Cover"/>
    public void CoverAtOnce(long? stage = null, string note = "", bool isLost = false)
    {
        Announce(stage, note, isLost);
        twaCoverOneSide.Reset();
    }

    void Announce(long? stage, string note, bool isLost)
    {
        lblNext.Text = stage is { } next ? LocalizationText.GetText("stage_number", next) : "";
        (lblNote.Text, lblNote.Color) = (note, isLost ? Tone.Blush : Tone.Gold);
    }

    public void Uncover() => twaCoverOneSide.Play();

    public void HideDoors() => goGroupDoor.Active = goGroupDoorViolet.Active = false;
}
