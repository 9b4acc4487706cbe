using Engine;

namespace Game;

/// <summary>Hides words in what players write to each other, also inside of longer ones. Its list is downloaded; until then it hides nothing.</summary>
public sealed class BanWordFilter : Singleton<BanWordFilter>
{
    readonly BanWordNode root = new();

    /// <param name="xml">A list of elements, each a word.</param>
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

    /// <summary>The text with a star for each letter of a hidden word.</summary>
    public string Filter(string text)
    {
        var letters = text.ToCharArray();
        ReadOnlySpan<char> lower = text.ToLowerInvariant(); // as long as the text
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

    /// <summary>A letter of a word, and what may follow it.</summary>
    sealed class BanWordNode
    {
        readonly Dictionary<char, BanWordNode> children = [];

        /// <summary>A word ends here; a longer one may go on.</summary>
        public bool IsLeafNode { get; set; }

        public BanWordNode? FindChild(char ch) => children.GetValueOrDefault(ch);
        public BanWordNode AddChild(char ch) => FindChild(ch) ?? (children[ch] = new());
    }
}
