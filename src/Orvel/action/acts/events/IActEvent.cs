using System.Xml;

namespace Orvel;

/// <summary>
/// Something that happens in an act, at a frame or during a span of frames. Each class of events reads its own data,
/// and decides when an event is due and what has to be loaded for it. <see cref="PlayerActTimeLine"/> carries the
/// events out.
/// </summary>
interface IActEvent
{
    /// <summary>Whether to read the element as an event. If not, the act skips it.</summary>
    bool Counts(XmlElement el) => true;

    void ParseXml(XmlElement el);

    /// <summary>
    /// Whether the event is due in this step. Each kind of event has its own rule. Act data relies on these rules, down
    /// to which bounds they include.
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
