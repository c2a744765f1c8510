using System.Globalization;
using System.Xml;

namespace Orvel;

/// <summary>
/// Finds elements in XML documents. To read the attributes of configuration texts, use <see cref="XmlReading"/>.
/// </summary>
public static class XmlUtils
{
    /// <summary>The first descendant with that tag, "*" for any, in the order of the document.</summary>
    public static XmlElement? XmlGetOneChildElement(XmlElement element, string tag) => First(element, tag);

    /// <summary>
    /// The first element with that tag, "*" for any, in the order of the document. The root element counts, too.
    /// </summary>
    public static XmlElement? XmlGetOneChildElement(XmlDocument doc, string tag) => First(doc, tag);

    public static XmlElement? XmlGetOneImmChild(XmlNode node, string name)
    {
        for (var child = node.FirstChild; child != null; child = child.NextSibling)
            if (child is XmlElement e && e.Name == name)
                return e;
        return null;
    }

    public static List<XmlElement> XmlGetImmChild(XmlNode node, string name)
    {
        var found = new List<XmlElement>();
        for (var child = node.FirstChild; child != null; child = child.NextSibling)
            if (child is XmlElement e && e.Name == name)
                found.Add(e);
        return found;
    }

    /// <summary>All descendants of that name, at any depth, in the order of the document.</summary>
    public static List<XmlElement> XmlGetAllChildElements(XmlNode node, string name)
    {
        var found = new List<XmlElement>();
        Collect(node, name, found);
        return found;
    }

    static void Collect(XmlNode node, string name, List<XmlElement> found)
    {
        for (var child = node.FirstChild; child != null; child = child.NextSibling)
        {
            if (child is not XmlElement e)
                continue;

            if (e.Name == name)
                found.Add(e);
            Collect(e, name, found);
        }
    }

    /// <summary>
    /// The default stands for a missing or empty attribute; one that is no whole number throws a FormatException.
    /// </summary>
    public static int XmlGetAttr_Int(XmlElement element, string name, int def = 0)
    {
        string text = element.GetAttribute(name);
        if (text == "")
            return def;

        return TryInt(text, out int v)
            ? v
            : throw new FormatException($"<{element.Name}> {name}=\"{text}\" is no whole number");
    }

    /// <summary>The default stands for a missing or empty attribute; a text that is no number reads as 0.</summary>
    public static float XmlGetAttr_Float(XmlElement element, string name, float def = 0) =>
        element.GetAttribute(name) is { Length: > 0 } text ? GameUtils.String2Float(text) : def;

    static bool TryInt(string text, out int v) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out v);

    static XmlElement? First(XmlNode node, string tag)
    {
        for (var child = node.FirstChild; child != null; child = child.NextSibling)
        {
            if (child is not XmlElement e)
                continue;
            if (tag == "*" || e.Name == tag)
                return e;
            if (First(e, tag) is { } below)
                return below;
        }
        return null;
    }
}
