using System.Xml;

namespace Vorn;

/// <summary>Reads XML texts; nothing in them can reach for other files.</summary>
public static class Xml
{
    static readonly XmlReaderSettings settings = new() { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null };

    /// <summary>An empty document and the error text when the text is not well-formed.</summary>
    public static XmlDocument Parse(string text, out string? error)
    {
        error = null;
        var doc = new XmlDocument { XmlResolver = null };
        try
        {
            using var reader = XmlReader.Create(new StringReader(text.TrimStart('\uFEFF')), settings);
            doc.Load(reader);
            return doc;
        }
        catch (XmlException e)
        {
            error = e.Message;
            return new XmlDocument { XmlResolver = null };
        }
    }
}
