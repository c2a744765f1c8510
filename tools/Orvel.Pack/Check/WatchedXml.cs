using System.Xml;

namespace Orvel.Packing;

/// <summary>A document that remembers which of its elements and attributes have been asked for.</summary>
sealed class WatchedXml : XmlDocument
{
    /// <summary>The packer itself resolves this element, in a group of acts.</summary>
    const string TakenActs = "Like";
    const string ActGroup = "AnmType";

    /// <summary>This element's attributes may have any name, like those of <see cref="FreeFlags"/>.</summary>
    const string FreeParameters = "Params";
    const string FreeFlags = "Flags";

    IXmlLineInfo? reader;

    public override void Load(XmlReader reader)
    {
        this.reader = reader as IXmlLineInfo;
        base.Load(reader);
    }

    public override XmlElement CreateElement(string? prefix, string localName, string? namespaceURI) =>
        new Element(prefix ?? "", localName, namespaceURI, this) { Line = reader?.LineNumber ?? 0 };

    /// <summary>The elements and attributes that have not been asked for, with their lines.</summary>
    public IEnumerable<(int Line, string What)> Unread() => DocumentElement is Element root ? root.Unread() : [];

    sealed class Element(string prefix, string name, string? space, XmlDocument owner)
        : XmlElement(prefix, name, space, owner)
    {
        readonly HashSet<string> asked = [];

        public int Line { get; init; }

        IEnumerable<Element> Below => ChildNodes.OfType<Element>();

        bool IsTakenActs => Name is TakenActs && ParentNode is { Name: ActGroup };

        /// <summary>
        /// An element that only holds others is not asked for anything itself, so it counts as read if one of them is.
        /// </summary>
        bool IsRead => asked.Count > 0 || IsTakenActs || Below.Any(one => one.IsRead);

        public override string GetAttribute(string name)
        {
            asked.Add(name);
            return base.GetAttribute(name);
        }

        public IEnumerable<(int Line, string What)> Unread()
        {
            bool isEmpty = !HasAttributes && !Below.Any();
            if (isEmpty || IsTakenActs || Name is FreeParameters or FreeFlags)
                return [];
            if (!IsRead)
                return [(Line, $"<{Name}>")];

            return Attributes
                .Cast<XmlAttribute>()
                .Where(one => !asked.Contains(one.Name))
                .Select(one => (Line, $"{one.Name} of <{Name}>"))
                .Concat(Below.SelectMany(one => one.Unread()));
        }
    }
}
