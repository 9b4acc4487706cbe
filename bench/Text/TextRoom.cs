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
static partial class TextRoom
{
    /// <summary>Made-up language: English with words a third longer, as long as those of other languages can be.</summary>
    public const string Longer = "LONGER";

    const string Small = "small";

    /// <summary>Smallest size of letters that is comfortable to read.</summary>
    const float Readable = 15;

    /// <param name="Label">Index of the label on the picture, the same in every language.</param>
    readonly record struct Fault(int Label, string Kind, string Text, float Size);

    /// <param name="said">A part of the pictures' names, and languages; all without them. "KO+CN" takes the
    /// longer text of both each time, so that one run finds the faults of either.</param>
    public static int Run(string[] said)
    {
        Memory.ReturnFreedMemory();
        Memory.LimitFontCache();
        LocalContent.InstallAll();
        // PERF: hides heroes and lands. The check doesn't need them, and each picture would read them anew: three times the work.
        Downloads.Folder = Path.Combine(LocalContent.Folder, "none");
        Pictures.Speak(GameTexts.English);
        Pictures.RegisterScreens();
        string[] languages = said.Length > 1 ? said[1..] : [.. GameTexts.Languages, Longer];
        var shots = Array.FindAll(Gallery.Find(said.ElementAtOrDefault(0) ?? ""), shot => shot.Name.Split('/')[0] is not ("skills" or "reveals")); // without texts
        var all = Array.ConvertAll(languages, language =>
        {
            Pictures.Speak(language);
            return Array.ConvertAll(shots, shot => Faults(shot).ToArray());
        });
        // Faults that the English texts have too are ignored: they are intended.
        Pictures.Speak(GameTexts.English);
        var usual = shots.Select((shot, i) => all.Any(faults => faults[i].Length > 0) ? Faults(shot).ToArray() : []).ToArray();
        var count = 0;
        foreach (var (language, faults) in languages.Zip(all))
        {
            var found = shots.SelectMany((shot, i) => faults[i].Where(fault => language == GameTexts.English ? fault.Kind == Small
                : !usual[i].Any(old => (old.Label, old.Kind) == (fault.Label, fault.Kind))).Select(fault => (shot.Name, fault.Kind, fault.Text, fault.Size)));
            foreach (var same in found.GroupBy(fault => (fault.Kind, fault.Text)))
            {
                Console.WriteLine($"{language} {same.Key.Kind}, {same.Min(fault => fault.Size)}: {same.Key.Text} ({same.First().Name}{(same.Count() > 1 ? $" and {same.Count() - 1} more" : "")})");
                count++;
            }
        }
        Console.WriteLine($"{count} texts on {shots.Length} pictures have too little room");
        return count == 0 ? 0 : 1;
    }

    static IEnumerable<Fault> Faults(Shot shot)
    {
        var seen = Seen(Gallery.Show(shot)).ToArray();
        var labels = seen.OfType<Label>().Where(label => !PassesBy(label))
            .Select((label, number) => (label, number, look: label.GetShownText())).Where(seen => seen.label.Bare.Trim() != "").ToArray();
        var buttons = seen.OfType<Button>().ToArray();
        foreach (var (label, number, (size, place)) in labels)
        {
            var text = label.Bare.Replace('\n', ' ');
            if (size < Readable && size < label.Style.Size)
                yield return new(number, Small, text, size);
            var frame = Place(Around(label));
            if (place.Left < frame.Left - 2 || place.Right > frame.Right + 2)
                yield return new(number, "sticks out", text, size);
            if (buttons.Any(button => button.Parent == label.Parent && Covers(place, Place(button)) && !Place(button).Contains(place)))
                yield return new(number, "runs into a button", text, size);
            if (labels.FirstOrDefault(other => other.number > number && other.label.Parent == label.Parent && Covers(place, other.look.Place)).label is { } below)
                yield return new(number, "overlaps", $"{text} / {below.Bare.Replace('\n', ' ')}", size);
        }
    }

    static IEnumerable<Node> Seen(Node node)
        => !node.Active || node.Alpha == 0 || node.OnlyByCamera ? [] : node.Children.SelectMany(Seen).Append(node);

    /// <summary>Returns what the text must stay in: the nearest panel around it, or the screen.</summary>
    static Node Around(Node node)
    {
        while (node.Parent is { } parent)
            if ((node = parent) is Panel)
                break;
        return node;
    }

    static SKRect Place(Node node)
    {
        var box = node.Box;
        var (from, to) = (node.ToWorld(new(box.Left, -box.Bottom, 0)), node.ToWorld(new(box.Right, -box.Top, 0)));
        return new(from.X, from.Y, to.X, to.Y);
    }

    /// <summary>Whether the text scrolls through its bar. It may then be longer than the bar.</summary>
    static bool PassesBy(Label label) => label.Components.Any(part => part is TweenPosition { IsPlaying: true });

    /// <summary>Whether two texts overlap by more than the space that letters leave free above and below.</summary>
    static bool Covers(SKRect one, SKRect other)
        => MathF.Min(one.Right, other.Right) - MathF.Max(one.Left, other.Left) > 3
            && MathF.Min(one.Bottom, other.Bottom) - MathF.Max(one.Top, other.Top) > 6;

    /// <summary>Returns the table of texts with a made-up language in place of English.</summary>
    /// <param name="language"><see cref="Longer"/>, or several languages of the game with "+" between them.</param>
    public static string MadeUp(string language)
    {
        var table = XDocument.Parse(GameTexts.ToXml());
        foreach (var row in table.Descendants("TextKey"))
            row.Element(GameTexts.English)!.Value = language == Longer ? Lengthened(row.Element(GameTexts.English)!.Value)
                : language.Split('+').Select(one => row.Element(one)!.Value).MaxBy(text => TextRenderer.Measure(text, TextStyle.Strong))!;
        return table.ToString(SaveOptions.DisableFormatting);
    }

    static string Lengthened(string text)
        => Words().Replace(text, word => char.IsLetter(word.Value[0]) ? word.Value + word.Value[..((word.Length + 1) / 3)].ToLowerInvariant() : word.Value);

    /// <summary>Matches words, and parts that must not be changed: placeholders, tags and line breaks.</summary>
    [GeneratedRegex(@"\{[^}]*\}|\[[^\]]*\]|\\n|\p{L}+")]
    private static partial Regex Words();
}
