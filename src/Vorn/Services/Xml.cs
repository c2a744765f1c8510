using System.Xml;

namespace Vorn;

/// <summary>Reads XML texts; nothing in them can reach for other files.</summary>
public static class Xml
{
    static readonly XmlReaderSettings settings = new() { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null };

    /// <summary>
    /// Makes the documents of <see cref="Parse"/>. The packer replaces it while it checks the content, to find out
    /// which elements and attributes the game never reads.
    /// </summary>
    public static Func<XmlDocument> NewDocument { get; set; } = () => new XmlDocument { XmlResolver = null };

    /// <summary>
    /// Returns an empty document, and the error, if the text cannot be read. The name becomes the
    /// <see cref="XmlNode.BaseURI"/> of every element, for messages.
    /// </summary>
    public static XmlDocument Parse(string text, out string? error, string name = "")
    {
        error = null;
        var doc = NewDocument();
        try
        {
            using var reader = XmlReader.Create(new StringReader(text.TrimStart('\uFEFF')), settings, name);
            doc.Load(reader);
            return doc;
        }
        catch (XmlException e)
        {
            error = e.Message;
            return NewDocument();
        }
    }
}
