using Engine;

namespace Game;

/// <summary>
/// Hides words of a list in what players write to each other, also within longer words. The list is downloaded; until then nothing is hidden.
/// </summary>
public sealed class BanWordFilter : Singleton<BanWordFilter>
{
    readonly BanWordNode root = new();

    /// <param name="xml">A list of elements, one for each word.</param>
    public void CreateContent(string xml)
    {
        foreach (var word in Xml.Read(xml).Elements())
            AddBanWord(word.Value);
    }

    public void AddBanWord(string slang)
    {
        if (slang == "")
            return;
        var node = root;
        foreach (var letter in slang.ToLowerInvariant())
            node = node.AddChild(letter);
        node.IsLeafNode = true;
    }

    /// <summary>The text with a star in place of each letter of a hidden word.</summary>
    public string Filter(string text)
    {
        var letters = text.ToCharArray();
        ReadOnlySpan<char> lower = text.ToLowerInvariant(); // has the same length as the text
        for (var start = 0; start < lower.Length;)
        {
            var count = Match(lower[start..]);
            letters.AsSpan(start, count).Fill('*');
            start += Math.Max(1, count);
        }
        return new(letters);
    }

    /// <summary>The length of the longest hidden word that the text begins with.</summary>
    int Match(ReadOnlySpan<char> text)
    {
        var (longest, node) = (0, root);
        for (var i = 0; i < text.Length && node.FindChild(text[i]) is { } next; i++)
        {
            node = next;
            if (node.IsLeafNode)
                longest = i + 1;
        }
        return longest;
    }

    /// <summary>A letter in the tree of hidden words, with the letters that can follow it.</summary>
    sealed class BanWordNode
    {
        readonly Dictionary<char, BanWordNode> children = [];

        /// <summary>Whether a word ends here. A longer one may go on.</summary>
        public bool IsLeafNode { get; set; }

        public BanWordNode? FindChild(char ch) => children.GetValueOrDefault(ch);
        public BanWordNode AddChild(char ch) => FindChild(ch) ?? (children[ch] = new());
    }
}
