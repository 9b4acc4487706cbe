using Engine;

namespace Game;

/// <summary>
/// Shows the speaker of a scene behind its text, and plays his or her voice. All speakers stay loaded until the scene is over, so that none is read
/// twice.
/// </summary>
public sealed class Speakers : Node
{
    /// <summary>The distance from the top of the screen to all heads.</summary>
    const float TopToHead = 330;

    /// <summary>The smallest distance from the top of the screen to the feet. Otherwise small heroes would float over the text.</summary>
    const float MinTopToFeet = 1040;

    /// <summary>The height of an adult's figure. Smaller heroes are enlarged towards it, but only a little.</summary>
    const float AdultHeight = 1000;

    /// <summary>
    /// How far above the lower edge of the screen the figures are cut off, behind the text. Otherwise the shoes of tall ones would stick out below
    /// it.
    /// </summary>
    const float CutHeight = 80;

    /// <summary>The number of battle cries, which are short enough for a line. They are played in turn.</summary>
    const int BattleCries = 3;

    readonly Dictionary<string, Member> members = [];

    /// <summary>Holds the heroes who stand beside the speaker. Reaches below this node, down to the edge of the screen.</summary>
    readonly Node introduced = new() { Left = 0, Right = 0, Bottom = -CutHeight, Height = Theme.Height };
    readonly SoundPlayer voice = new() { Volume = "voicespvolume" };
    int spokenLines;

    public Speakers()
    {
        (Left, Right, Top, Bottom) = (0, 0, 0, CutHeight);
        Clips = true;
        Attach(voice);
        Add(introduced);
    }

    /// <summary>Reads the figures of coming speakers on another thread.</summary>
    public void Preload(IEnumerable<string> names)
    {
        foreach (var name in names.Distinct())
            if (!members.ContainsKey(name) && HeroOf(name) is { } character)
                members[name] = Add(new Member(character.Path) { Active = false });
    }

    /// <summary>Finds a hero by the name over the text. One whose picture isn't downloaded isn't shown, as a stand-in would confuse.</summary>
    static sCharData? HeroOf(string name)
        => Array.Find(DataMgr.charDataList ?? [], character => LocalizationText.GetText(character.Name) == name && DataMgr.Instance.HaveLargePicture(character.Path));

    /// <summary>A line that names at least this many heroes introduces them, and they are shown. Fewer are only talked about.</summary>
    const int MinIntroduced = 3;

    /// <param name="name">"" while nobody speaks.</param>
    /// <param name="text">Heroes who are introduced in it stand beside the speaker.</param>
    public void Speak(string name, string text)
    {
        Preload([name]);
        foreach (var (who, member) in members)
            member.Active = who == name;
        Introduce(name, text);
        GameUIMgr.curMgr?.homeView.IsHeroAway = text != "";
        voice.Stop();
        if (!members.TryGetValue(name, out var speaker))
            return;
        voice.Track = DataMgr.Instance.GetVoiceBattleIndex(speaker.Path, 1 + spokenLines % BattleCries);
        voice.Play();
        spokenLines++;
    }

    void Introduce(string name, string text)
    {
        introduced.RemoveChildren();
        if (!members.ContainsKey(name))
            return;
        sCharData[] named = [.. (DataMgr.charDataList ?? []).Where(IsNamed)];
        if (named.Length < MinIntroduced)
            return;
        foreach (var (place, character) in named.Take(Places.Length).Index())
        {
            var (x, y, direction) = Places[place];
            StandingFigure figure = new(size: 2.6f, direction) { X = x, Y = y };
            figure.Show(character.Path, character.WType);
            introduced.Add(figure);
        }

        bool IsNamed(sCharData character)
        {
            var other = LocalizationText.GetText(character.Name);
            return other != "" && other != name && text.Contains(other, StringComparison.Ordinal);
        }
    }

    /// <summary>The places of those who are introduced: on both sides of the speaker, half as large, with their feet behind the text.</summary>
    static readonly (float X, float Y, int Direction)[] Places = [(-250, -330, 1), (250, -330, -1), (-150, -390, 1), (150, -390, -1)];

    public void Leave()
    {
        GameUIMgr.curMgr?.homeView.IsHeroAway = false;
        voice.Stop();
        voice.Track = null;
        introduced.RemoveChildren();
        foreach (var member in members.Values)
            member.Remove();
        members.Clear();
    }

    sealed class Member : Node
    {
        readonly HeroFigure figure;

        public Member(string path)
        {
            (Left, Right, Top, Bottom) = (0, 0, 0, -CutHeight); // down to the edge of the screen
            Path = path;
            figure = Add(new HeroFigure { Appeared = _ => Relayout() });
            Attach(new TweenAlpha { From = 0, Duration = 0.2f, PlaysWhenShown = true });
            DataMgr.Instance.PreloadAssetVoice(path);
            figure.Show(path);
        }

        public string Path { get; }

        protected override void Arrange()
        {
            var scale = Height / Theme.Height; // a taller screen shows them larger, so that their feet stay behind the text
            var enlargement = figure.FigureHeight > 0 ? Math.Clamp(AdultHeight / figure.FigureHeight, 1, 1.3f) : 1;
            var size = scale * enlargement;
            var headToFeet = figure.FigureHeight * size;
            var topToFeet = MathF.Max(TopToHead * scale + headToFeet, MinTopToFeet * scale);
            figure.Stand(size, feet: Height / 2 - topToFeet); // a Y position: 0 is the middle, and the top is at Height / 2
        }

        protected override void OnRemoved() => DataMgr.Instance.UnloadAssetVoice(Path);
    }
}
