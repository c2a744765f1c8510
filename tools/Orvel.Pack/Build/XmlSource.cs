using System.Xml;
using System.Xml.Linq;

namespace Orvel.Packing;

/// <summary>Reads the XML files of the sources.</summary>
static class XmlSource
{
    /// <exception cref="BrokenSource">It is not well-formed, or out of reach.</exception>
    public static XDocument Load(string file)
    {
        var text = new MemoryStream(SourceFile.Bytes(file));
        try
        {
            return XDocument.Load(text, LoadOptions.PreserveWhitespace);
        }
        catch (XmlException e)
        {
            throw new BrokenSource(file, e);
        }
    }
}
