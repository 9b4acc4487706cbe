using System.Xml;

namespace Engine;

/// <summary>Reads XML texts, also downloaded ones: no document types, no entities from outside, a size limit.</summary>
public static class Xml
{
    const int LongestText = 32_000_000;

    static readonly XmlReaderSettings Settings = new()
    {
        DtdProcessing = DtdProcessing.Prohibit,
        XmlResolver = null,
        IgnoreComments = true,
        IgnoreProcessingInstructions = true,
        IgnoreWhitespace = true,
    };

    /// <summary>The root element; the declaration, comments and white space between elements are left out.</summary>
    /// <exception cref="XmlException">The text is no well-formed XML, too long, or has a document type.</exception>
    public static XmlNode Read(string text)
    {
        if (text.Length > LongestText)
            throw new XmlException($"The XML text has {text.Length} characters; {LongestText} are allowed");
        // A downloaded file keeps its byte order mark, and the reader takes that for stray text.
        using var reader = XmlReader.Create(new StringReader(text.TrimStart('\uFEFF')), Settings);
        XmlNode? root = null;
        Stack<XmlNode> open = [];
        while (reader.Read())
        {
            switch (reader.NodeType)
            {
                case XmlNodeType.Element:
                    var empty = reader.IsEmptyElement;
                    var node = new XmlNode(reader);
                    root ??= node;
                    if (open.TryPeek(out var parent))
                        parent.Add(node);
                    if (!empty)
                        open.Push(node);
                    break;
                case XmlNodeType.EndElement:
                    open.Pop();
                    break;
                case XmlNodeType.Text or XmlNodeType.CDATA or XmlNodeType.SignificantWhitespace:
                    open.Peek().Write(reader.Value);
                    break;
            }
        }
        return root!;
    }
}
