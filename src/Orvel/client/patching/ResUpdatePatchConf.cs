/*
 * Keeps a patch list as files to download, names to delete and flags, and carries it between XML
 * and these three collections. ParseXmlDoc replaces what they hold with the elements of a
 * document, and SerializeToXml writes what they hold at that moment. Reading compares nothing with
 * the files on disk and downloads nothing.
 */
using System.Globalization;
using System.Xml;

namespace Orvel;

/// <summary>The patch list as an object, which can be read from XML and written to it.</summary>
public sealed class ResUpdatePatchConf
{
    public readonly List<string> lstDel = [];
    public readonly List<UpdateResNode> lstUpdate = [];
    public readonly FunctionParamSet lstFlags = new();

    public void ParseXmlDoc(XmlDocument xmlDoc)
    {
        lstDel.Clear();
        lstUpdate.Clear();
        lstFlags.Clear();
        foreach (XmlElement el in xmlDoc.GetElementsByTagName("file"))
        {
            var node = new UpdateResNode();
            // ParseXml puts a missing "/" before the name and turns a length that is no number
            // into 0, so "a.bin" is written back as "/a.bin".
            node.ParseXml(el);
            lstUpdate.Add(node);
        }
        foreach (XmlElement el in xmlDoc.GetElementsByTagName("filedelete"))
            lstDel.Add(el.GetAttribute("name"));
        if (XmlUtils.XmlGetOneChildElement(xmlDoc, "flags") is { } flags)
            foreach (XmlAttribute flag in flags.Attributes)
                lstFlags.Set(flag.Name, flag.Value);
    }

    public void SerializeToXml(XmlDocument doc)
    {
        // The document must not have a root element yet, as XML allows only one and AppendChild
        // throws on a second.
        var root = doc.AppendChild(doc.CreateElement("patches"))!;
        foreach (var node in lstUpdate)
            Add(
                "file",
                ("url", node.url),
                ("name", node.resName.Replace('\\', '/')),
                ("md5", node.md5),
                ("length", node.len.ToString(CultureInfo.InvariantCulture)),
                ("time", node.time)
            );
        foreach (string name in lstDel)
            Add("filedelete", ("name", name));
        Add("flags", [.. lstFlags.lstParam.Select(p => (p.name, p.ToString()))]);

        void Add(string tag, params (string Name, string Value)[] attributes)
        {
            var el = doc.CreateElement(tag);
            foreach (var (name, value) in attributes)
                el.SetAttribute(name, value);
            root.AppendChild(el);
        }
    }
}
