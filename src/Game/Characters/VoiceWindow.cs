using Engine;

namespace Game;

/// <summary>The window with all lines that a hero speaks, and a reward for hearing them all. The farewell is the last one.</summary>
public sealed class VoiceWindow : Window
{
    readonly Portrait face = new() { Left = 30, Top = Head + 8, Width = 120, Height = 156 };
    readonly Label name = new() { Left = 174, Top = Head + 34, Style = TextStyle.Title, MaxWidth = 400 },
        origin = new() { Left = 174, Top = Head + 82, Style = TextStyle.Body, Color = Palette.Soft, MaxWidth = 400 };
    readonly Button[] lines;
    readonly Button reward;

    /// <param name="say">Called with the index in <see cref="ReplayVoiceMgr.Lines"/>.</param>
    public VoiceWindow(Action close, Action<int> say, Action takeReward)
    {
        (Width, Height) = (640, 920);
        Key = "all_voice";
        OnClose = close;
        lines = [.. ReplayVoiceMgr.Lines.Select((line, i) => new Button { Width = 286, Height = 74, Key = line.Key, Icon = { Picture = "menu_voice" }, OnClick = () => say(i) })];
        Children =
        [
            face, name, origin,
            new Grid { Top = Head + 184, Columns = 2, Gap = 12, Children = lines },
            reward = new() { Bottom = 28, Width = 360, Height = 84, Hue = Hue.Mint, Icon = { Picture = "icon_dia" }, OnClick = takeReward },
        ];
    }

    public void Show(sCharData character)
    {
        face.Show(character.Path, character.CurStar);
        name.Key = character.Name;
        origin.Text = HeroWords.HomeAndVoice(character);
        for (var i = 0; i < lines.Length; i++)
            lines[i].IsEnabled = ReplayVoiceMgr.Lines[i].IsKnown(character);
        var isTaken = character.SummonGet;
        var hasHeardFarewell = character.SayoPlay;
        reward.Key = isTaken ? "all_getted2" : "all_get";
        reward.IsEnabled = hasHeardFarewell && !isTaken;
    }
}
