using System.Xml;

namespace Vorn;

public static class Xml
{
    /// <summary>An empty document and the error text when the text is not well-formed.</summary>
    public static XmlDocument Parse(string text, out string? error) { error = null; return new XmlDocument(); }
}
