namespace Orvel;

/// <summary>The server's table of what follows certain events, such as the item that a purchase brings.</summary>
public sealed class EventBaseConf : Singleton<EventBaseConf>
{
    public Config.EventBase? mEventBase;

    public bool data_complete => mEventBase != null;

    public List<EventBaseRow>? GetListByEventAndArgA(int evt, int arg_a) =>
        mEventBase == null
            ? null
            : ProtoUtils.RepeatedFindAll(mEventBase.Item, row => row.Evt == evt && row.ArgA == arg_a);

    public EventBaseRow? GetByEventAndArgAB(int evt, int arg_a, int arg_b) =>
        ProtoUtils.RepeatedFind(mEventBase?.Item, row => row.Evt == evt && row.ArgA == arg_a && row.ArgB == arg_b);
}
