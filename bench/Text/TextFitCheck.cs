using System.Text.RegularExpressions;
using System.Xml.Linq;
using Content.Texts;
using Desktop;
using Engine;
using Game;
using SkiaSharp;

namespace Bench;

/// <summary>
/// Finds texts that don't fit into their place on the gallery's pictures, in every language and in an English whose words are a third longer.
/// </summary>
static partial class TextFitCheck
{
    /// <summary>Made-up language: English with words a third longer, as long as those of other languages can be.</summary>
    public const string Longer = "LONGER";

    const string Small = "small";

    /// <summary>Smallest size of letters that is comfortable to read.</summary>
    const float MinReadableSize = 15;

    /// <param name="LabelIndex">Index of the label on the picture, the same in every language.</param>
    readonly record struct Fault(int LabelIndex, string Kind, string Text, float Size)
    {
        /// <summary>Whether it is the same kind of fault at the same label, in another language.</summary>
        public bool IsSamePlace(Fault other) => (LabelIndex, Kind) == (other.LabelIndex, other.Kind);
    }

    /// <param name="args">A part of the pictures' names, and languages. Without arguments all pictures are checked in all languages. "KO+CN" takes
    /// the longer text of both each time, so that one run finds the faults of either.</param>
    public static int Run(string[] args)
    {
        Memory.ReturnFreedMemory();
        Memory.LimitFontCache();
        LocalContent.InstallAll();
        // PERF: hides heroes and lands. The check doesn't need them, and each picture would read them anew: three times the work.
        Downloads.Folder = Path.Combine(LocalContent.Folder, "none");
        Pictures.SetLanguage(GameTexts.English);
        Pictures.RegisterScreens();
        string[] languages = args.Length > 1 ? args[1..] : [.. GameTexts.Languages, Longer];
        var shots = Array.FindAll(Gallery.Find(args.ElementAtOrDefault(0) ?? ""), HasTexts);
        var faultsByLanguage = Array.ConvertAll(languages, language => FaultsIn(language, shots));
        Pictures.SetLanguage(GameTexts.English);
        var englishFaults = new Fault[shots.Length][];
        for (var picture = 0; picture < shots.Length; picture++)
        {
            var isFaulty = faultsByLanguage.Any(faults => faults[picture].Length > 0);
            englishFaults[picture] = isFaulty ? [.. FaultsOn(shots[picture])] : []; // PERF: only faulty pictures are drawn again
        }
        var count = 0;
        foreach (var (language, faults) in languages.Zip(faultsByLanguage))
        {
            var found = from picture in Enumerable.Range(0, shots.Length)
                        from fault in faults[picture]
                        where IsReported(language, picture, fault)
                        select (Picture: shots[picture].Name, Fault: fault);
            foreach (var sameFaults in found.GroupBy(entry => (entry.Fault.Kind, entry.Fault.Text)))
            {
                var pictures = sameFaults.First().Picture;
                if (sameFaults.Count() > 1)
                    pictures += $" and {sameFaults.Count() - 1} more";
                Console.WriteLine($"{language} {sameFaults.Key.Kind}, {sameFaults.Min(entry => entry.Fault.Size)}: {sameFaults.Key.Text} ({pictures})");
                count++;
            }
        }
        Console.WriteLine($"{count} texts on {shots.Length} pictures have too little room");
        return count == 0 ? 0 : 1;

        bool IsReported(string language, int picture, Fault fault)
        {
            if (language == GameTexts.English)
                return fault.Kind == Small; // its other faults are intended
            return !englishFaults[picture].Any(fault.IsSamePlace);
        }
    }

    static bool HasTexts(Shot shot) => shot.Name.Split('/')[0] is not ("skills" or "reveals");

    static Fault[][] FaultsIn(string language, Shot[] shots)
    {
        Pictures.SetLanguage(language);
        return Array.ConvertAll(shots, shot => FaultsOn(shot).ToArray());
    }

    static IEnumerable<Fault> FaultsOn(Shot shot)
    {
        var nodes = ShownNodes(Gallery.Show(shot)).ToArray();
        var buttons = nodes.OfType<Button>().ToArray();
        var labels = nodes.OfType<Label>()
            .Where(label => !IsScrolling(label))
            .Index()
            .Where(entry => entry.Item.VisibleText.Trim() != "")
            .Select(entry => (Label: entry.Item, LabelIndex: entry.Index, Shown: entry.Item.GetShownText())).ToArray();
        foreach (var (label, labelIndex, (size, place)) in labels)
        {
            var text = label.VisibleText.Replace('\n', ' ');
            if (size < MinReadableSize && size < label.Style.Size)
                yield return new(labelIndex, Small, text, size);

            var frame = PlaceOf(PanelAround(label));
            const float tolerance = 2;
            if (place.Left < frame.Left - tolerance || place.Right > frame.Right + tolerance)
                yield return new(labelIndex, "sticks out", text, size);

            var neighbours = buttons.Where(button => button.Parent == label.Parent).Select(PlaceOf);
            if (neighbours.Any(button => Overlap(place, button) && !button.Contains(place)))
                yield return new(labelIndex, "runs into a button", text, size);

            // Only later labels are compared, so that each pair is reported once.
            var overlapping = labels.FirstOrDefault(other
                => other.LabelIndex > labelIndex && other.Label.Parent == label.Parent && Overlap(place, other.Shown.Place)).Label;
            if (overlapping != null)
                yield return new(labelIndex, "overlaps", $"{text} / {overlapping.VisibleText.Replace('\n', ' ')}", size);
        }
    }

    static IEnumerable<Node> ShownNodes(Node node)
    {
        var isHidden = !node.Active || node.Alpha == 0 || node.OnlyByCamera;
        return isHidden ? [] : node.Children.SelectMany(ShownNodes).Append(node);
    }

    /// <summary>Returns what the text must stay in: the nearest panel around it, or the screen.</summary>
    static Node PanelAround(Label label)
    {
        var node = label.Parent!;
        while (node is not Panel && node.Parent is { } parent)
            node = parent;
        return node;
    }

    /// <summary>The node's rectangle in the world, where y points up. On the canvas, in its box, y points down.</summary>
    static SKRect PlaceOf(Node node)
    {
        var box = node.Box;
        var lowerLeft = node.ToWorld(new(box.Left, -box.Bottom, 0));
        var upperRight = node.ToWorld(new(box.Right, -box.Top, 0));
        return new(lowerLeft.X, lowerLeft.Y, upperRight.X, upperRight.Y);
    }

    /// <summary>Whether the text scrolls through its bar. It may then be longer than the bar.</summary>
    static bool IsScrolling(Label label) => label.Components.Any(part => part is TweenPosition { IsPlaying: true });

    /// <summary>Whether two texts overlap by more than the space that letters leave free above and below.</summary>
    static bool Overlap(SKRect first, SKRect second)
    {
        var width = MathF.Min(first.Right, second.Right) - MathF.Max(first.Left, second.Left);
        var height = MathF.Min(first.Bottom, second.Bottom) - MathF.Max(first.Top, second.Top);
        return width > 3 && height > 6;
    }

    /// <summary>Returns the table of texts with a made-up language in place of English.</summary>
    /// <param name="language"><see cref="Longer"/>, or several languages of the game with "+" between them.</param>
    public static string MadeUp(string language)
    {
        var table = XDocument.Parse(GameTexts.ToXml());
        foreach (var row in table.Descendants("TextKey"))
        {
            var english = row.Element(GameTexts.English)!;
            english.Value = language == Longer
                ? Lengthen(english.Value)
                : language.Split('+').Select(part => row.Element(part)!.Value).MaxBy(text => TextRenderer.Measure(text, TextStyle.Strong))!;
        }
        return table.ToString(SaveOptions.DisableFormatting);
    }

    /// <summary>Repeats the beginning of each word at its end.</summary>
    static string Lengthen(string text) => WordsAndMarks().Replace(text, match =>
    {
        var isWord = char.IsLetter(match.Value[0]);
        var beginning = match.Value[..((match.Length + 1) / 3)];
        return isWord ? match.Value + beginning.ToLowerInvariant() : match.Value;
    });

    /// <summary>Matches words, and parts that must not be changed: placeholders, tags and line breaks.</summary>
    [GeneratedRegex(@"\{[^}]*\}|\[[^\]]*\]|\\n|\p{L}+")]
    private static partial Regex WordsAndMarks();
}
