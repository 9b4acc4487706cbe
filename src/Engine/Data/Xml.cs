using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads XML texts, also downloaded ones: no document types, no entities from outside, a size limit.</summary>
public static class Xml
{
    static readonly XmlReaderSettings Settings = new()
    {
        DtdProcessing = DtdProcessing.Prohibit,
        XmlResolver = null,
        MaxCharactersInDocument = 32_000_000,
        IgnoreComments = true,
        IgnoreProcessingInstructions = true,
        IgnoreWhitespace = true,
    };

    /// <summary>An element that takes one in asks all those around it: with 200,000 inside each other that takes minutes.</summary>
    const int Deepest = 100;

    /// <summary>The root element.</summary>
    /// <exception cref="XmlException">The text is no well-formed XML, too long, too deep, or has a document type.</exception>
    public static XElement Read(string text)
    {
        using (var look = Open(text))
            while (look.Read())
                if (look.Depth > Deepest)
                    throw new XmlException("Too many elements lie inside each other");
        using var reader = Open(text);
        return XElement.Load(reader);
    }

    /// <summary>A downloaded file keeps its byte order mark, and the reader takes that for stray text.</summary>
    static XmlReader Open(string text) => XmlReader.Create(new StringReader(text.TrimStart('\uFEFF')), Settings);
}
