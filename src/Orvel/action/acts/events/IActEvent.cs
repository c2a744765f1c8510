using System.Xml;

namespace Orvel;

/// <summary>
/// Something that happens in an act, at a frame or during a span of frames. The record reads its own data, and says
/// when it is due and what has to be loaded for it. <see cref="PlayerActTimeLine"/> carries it out.
/// </summary>
interface IActEvent
{
    /// <summary>Whether to read the element as an event. If not, the act skips it.</summary>
    bool Counts(XmlElement el) => true;

    void ParseXml(XmlElement el);

    /// <summary>
    /// Whether the event is due in this step. Each kind has its own rule, and act data relies on which bounds it
    /// includes.
    /// </summary>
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
