using System.Globalization;
using System.Xml;

namespace Orvel;

/// <summary>One file of the patch list.</summary>
public sealed class UpdateResNode
{
    /// <summary>If empty, the file lies in the folder "patch" beside the list.</summary>
    public string url = "";

    /// <summary>The path of the file below this version's folder. It begins with "/".</summary>
    public string resName = "";

    /// <summary>In lower case. The patch list has to give it so, or every update downloads the file again.</summary>
    public string md5 = "";
    public long len;
    public string time = "";

    public void ParseXml(XmlElement el)
    {
        url = el.GetAttribute("url");
        resName = el.GetAttribute("name");
        if (!resName.StartsWith('/'))
            resName = "/" + resName;
        md5 = el.GetAttribute("md5");
        len = long.TryParse(el.GetAttribute("length"), NumberStyles.Integer, CultureInfo.InvariantCulture, out long v)
            ? v
            : 0;
        time = el.GetAttribute("time");
    }
}
