using System.Text;
using System.Xml;

namespace Engine;

/// <summary>An element of an XML text.</summary>
public sealed class XmlNode
{
    readonly (string Name, string Value)[] attributes;
    List<XmlNode>? children;
    StringBuilder? pieces;

    internal XmlNode(XmlReader reader)
    {
        Name = reader.LocalName;
        attributes = reader.AttributeCount == 0 ? [] : new (string, string)[reader.AttributeCount];
        for (var i = 0; i < attributes.Length; i++)
        {
            reader.MoveToAttribute(i);
            attributes[i] = (reader.LocalName, reader.Value);
        }
    }

    public string Name { get; }

    /// <summary>The text between its own tags; what stands inside child elements is theirs.</summary>
    public string Text
    {
        get
        {
            if (pieces != null)
                (field, pieces) = (pieces.ToString(), null);
            return field;
        }
        private set;
    } = "";

    /// <summary>A text can come in any number of pieces.</summary>
    internal void Write(string piece)
    {
        if (pieces != null || Text != "")
            (pieces ??= new(Text)).Append(piece);
        else
            Text = piece;
    }

    /// <summary>The child elements in their order.</summary>
    public IReadOnlyList<XmlNode> Children => children ?? [];

    /// <summary>The first child element of this name, or nothing.</summary>
    public XmlNode? Child(string name) => children?.Find(child => child.Name == name);

    /// <summary>The attribute's value, or nothing.</summary>
    public string? Attribute(string name) => Array.Find(attributes, attribute => attribute.Name == name).Value;

    internal void Add(XmlNode child) => (children ??= []).Add(child);
}
