using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads XML texts, also downloaded ones: without document types or external entities, and limited in size and depth.</summary>
public static class Xml
{
    static readonly XmlReaderSettings Settings = new()
    {
        DtdProcessing = DtdProcessing.Prohibit,
        XmlResolver = null,
        MaxCharactersInDocument = 32_000_000, // far more than any table has; without a limit a server could fill the memory
        IgnoreComments = true,
        IgnoreProcessingInstructions = true,
        IgnoreWhitespace = true,
    };

    /// <summary>
    /// Maximum depth of elements. The library checks all parents of an element when it adds a child, which takes minutes at a depth of 200,000.
    /// </summary>
    const int MaxDepth = 100;

    /// <exception cref="XmlException">The text is no well-formed XML, too long, too deep, or has a document type.</exception>
    public static XElement Read(string text)
    {
        using (var depthReader = Open(text))
            while (depthReader.Read())
                if (depthReader.Depth > MaxDepth)
                    throw new XmlException("Too many elements lie inside each other");
        using var reader = Open(text);
        return XElement.Load(reader);
    }

    /// <summary>Opens a reader on the text without its byte order mark, which downloaded files keep and the library refuses.</summary>
    static XmlReader Open(string text) => XmlReader.Create(new StringReader(text.TrimStart('\uFEFF')), Settings);
}
