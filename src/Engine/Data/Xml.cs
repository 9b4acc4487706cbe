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

    /// <summary>The root element.</summary>
    /// <exception cref="XmlException">The text is no well-formed XML, too long, or has a document type.</exception>
    public static XElement Read(string text)
    {
        // A downloaded file keeps its byte order mark, and the reader takes that for stray text.
        using var reader = XmlReader.Create(new StringReader(text.TrimStart('\uFEFF')), Settings);
        return XElement.Load(reader);
    }
}
