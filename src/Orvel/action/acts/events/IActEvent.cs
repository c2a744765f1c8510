using System.Xml;

namespace Orvel;

/// <summary>
/// Something that happens in an act, at a frame or as long as a span of frames lasts. Its record reads itself, knows when
/// it is due, and names what has to be loaded for it; <see cref="PlayerActTimeLine"/> carries it out.
/// </summary>
interface IActEvent
{
    /// <summary>False for an element that the act leaves out.</summary>
    bool Counts(XmlElement el) => true;

    void ParseXml(XmlElement el);

    /// <summary>Each kind has its own rule, and data relies on which bounds belong to the step.</summary>
    bool IsDue(FrameStep step);

    void Preload(PreloadResList list) { }

    static T Read<T>(XmlElement el)
        where T : IActEvent, new()
    {
        var record = new T();
        record.ParseXml(el);
        return record;
    }
}
