using System.Xml;
using System.Xml.Linq;

namespace Orvel.Packing;

/// <summary>Any XML file of the sources.</summary>
static class XmlSource
{
    /// <exception cref="BrokenSource">It is not well-formed, or not there.</exception>
    public static XDocument Load(string file)
    {
        try
        {
            return XDocument.Load(file, LoadOptions.PreserveWhitespace);
        }
        catch (Exception e) when (e is XmlException or IOException)
        {
            throw new BrokenSource(file, e);
        }
    }
}
