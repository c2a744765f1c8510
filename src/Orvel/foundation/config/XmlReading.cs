using System.Globalization;
using System.Xml;

namespace Orvel;

/// <summary>
/// Typed attributes for the readers of configuration texts. A missing or empty attribute gives the default. A malformed
/// number or colour does, too, and is logged with the names of the text, the record and the attribute. In a list of
/// numbers, only the malformed pieces are replaced, by 0.
/// </summary>
public static class XmlReading
{
    /// <summary>The earliest frame of an event. Some kinds of events would be missed at frame 0.</summary>
    const float EarliestFrame = 0.1f;

    /// <summary>True only for "1".</summary>
    public static bool On(this XmlElement el, string name) => el.GetAttribute(name) == "1";

    /// <summary>False only for "0".</summary>
    public static bool NotOff(this XmlElement el, string name) => el.GetAttribute(name) != "0";

    public static int Int(this XmlElement el, string name, int def = 0)
    {
        bool valid = GameUtils.TryInt(el.GetAttribute(name), out int value);
        return valid ? value : Fallback(el, name, "no whole number", def);
    }

    public static long Long(this XmlElement el, string name, long def = 0)
    {
        string text = el.GetAttribute(name);
        bool valid = long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out long value);
        return valid ? value : Fallback(el, name, "no whole number", def);
    }

    /// <summary>The attribute as a finite number; the default when it is missing or no number.</summary>
    public static float Float(this XmlElement el, string name, float def = 0) =>
        GameUtils.TryFloat(el.GetAttribute(name), out float value) ? value : Fallback(el, name, "no number", def);

    /// <summary>Numbers with commas between. A piece that is no number counts as 0.</summary>
    public static float[] Floats(this XmlElement el, string name)
    {
        if (!GameUtils.TryFloats(el.GetAttribute(name), out float[] numbers))
            Complain(el, name, "no list of numbers", 0);
        return numbers;
    }

    /// <summary>Whole numbers with commas between. A piece that is no whole number counts as 0.</summary>
    public static int[] Ints(this XmlElement el, string name)
    {
        if (!GameUtils.TryInts(el.GetAttribute(name), out int[] numbers))
            Complain(el, name, "no list of whole numbers", 0);
        return numbers;
    }

    /// <summary>One number, or the lower and the upper end.</summary>
    public static ValueRange Range(this XmlElement el, string name, float def = 0) =>
        ValueRange.Of(el.Floats(name), def);

    public static Vector2 Vec2(this XmlElement el, string name) =>
        el.Floats(name) is [var x, var y] ? new(x, y) : Fallback(el, name, "not two numbers", Vector2.Zero);

    public static Vector3 Vec3(this XmlElement el, string name, Vector3 def = default) =>
        el.Floats(name) is [var x, var y, var z] ? new(x, y, z) : Fallback(el, name, "not three numbers", def);

    /// <summary>Eight hexadecimal digits, AARRGGBB. The default is white.</summary>
    public static Color Argb(this XmlElement el, string name)
    {
        string text = el.GetAttribute(name);
        if (text.Length == 8 && text.All(char.IsAsciiHexDigit))
            return GameUtils.StringHex2Color(text);

        if (text != "")
            Complain(el, name, "no colour (AARRGGBB)", "white");
        return Color.White;
    }

    /// <summary>A parameter text such as "a=1;b=2"; null without one.</summary>
    public static FunctionParamSet? Params(this XmlElement el, string name) =>
        el.GetAttribute(name) is { Length: > 0 } text ? new(text) : null;

    /// <summary>The attribute "frame" of an event, but at least <see cref="EarliestFrame"/>.</summary>
    public static float Frame(this XmlElement el) => MathF.Max(el.Float("frame"), EarliestFrame);

    /// <summary>The first frame and the last.</summary>
    public static (float Start, float End) Span(this XmlElement el, string name = "TimeRange")
    {
        var span = el.Vec2(name);
        return (span.X, span.Y);
    }

    public static bool HasSpan(this XmlElement el) => el.Floats("TimeRange").Length == 2;

    /// <summary>Like <see cref="Span"/>, but more numbers may follow the first two.</summary>
    public static (float Start, float End) LongSpan(this XmlElement el) =>
        el.Floats("TimeRange") is [var start, var end, ..] ? (start, end) : default;

    /// <summary>The first immediate child of that name.</summary>
    public static XmlElement? Child(this XmlElement el, string name) => XmlUtils.XmlGetOneImmChild(el, name);

    /// <summary>The first element of that name at any depth.</summary>
    public static XmlElement? Descendant(this XmlElement el, string name) => XmlUtils.XmlGetOneChildElement(el, name);

    /// <summary>Reads the immediate children of that name, and skips those that read as null.</summary>
    public static T[] Children<T>(this XmlElement el, string name, Func<XmlElement, T?> read)
        where T : class => [.. XmlUtils.XmlGetImmChild(el, name).Select(read).OfType<T>()];

    /// <summary>Reads the elements of that name at any depth.</summary>
    public static T[] Descendants<T>(this XmlElement el, string name, Func<XmlElement, T> read) =>
        [.. XmlUtils.XmlGetAllChildElements(el, name).Select(read)];

    static T Fallback<T>(XmlElement el, string name, string fault, T def)
        where T : notnull
    {
        if (el.GetAttribute(name) != "")
            Complain(el, name, fault, def);
        return def;
    }

    static void Complain(XmlElement el, string name, string fault, object used) =>
        LogMgr.LogError(
            LogMgr.LOG_DEVELOPER,
            $"{el.BaseURI}: {Place(el)} {name}=\"{el.GetAttribute(name)}\" is {fault}, {used} is used",
            true
        );

    /// <summary>The element's tag for the log, preceded by the tags of all its ancestors that have an id.</summary>
    static string Place(XmlElement el)
    {
        string place = Tag(el);
        for (var outer = el.ParentNode as XmlElement; outer != null; outer = outer.ParentNode as XmlElement)
            if (outer.HasAttribute("id"))
                place = Tag(outer) + place;
        return place;
    }

    static string Tag(XmlElement el) =>
        el.HasAttribute("id") ? $"<{el.Name} id=\"{el.GetAttribute("id")}\">" : $"<{el.Name}>";
}
