using Google.Protobuf;

namespace Orvel;

/// <summary>Parses messages that do not come over the game link, and searches lists.</summary>
public static class ProtoUtils
{
    static readonly JsonParser lenient = new(JsonParser.Settings.Default.WithIgnoreUnknownFields(true));

    /// <summary>Reads the JSON reply of a gate, whose schema may be newer than ours.</summary>
    public static T ParseReply<T>(string json)
        where T : IMessage, new() => lenient.Parse<T>(json);

    public static SetEventRes SetEventRes_ParseBuf(byte[] bytes) => SetEventRes.Parser.ParseFrom(bytes);

    public static SetEventRes SetEventRes_ParseJson(string json) => SetEventRes.Parser.ParseJson(json);

    public static GetAnyRes GetAnyRes_ParseBuf(byte[] bytes) => GetAnyRes.Parser.ParseFrom(bytes);

    public static GetAnyRes GetAnyRes_ParseJson(string json) => GetAnyRes.Parser.ParseJson(json);

    public static Entity.Event Event_ParseBuf(byte[] bytes) => Entity.Event.Parser.ParseFrom(bytes);

    public static Entity.Event Event_ParseJson(string json) => Entity.Event.Parser.ParseJson(json);

    public static Entity.EventContainer EventContainer_ParseBuf(byte[] bytes) =>
        Entity.EventContainer.Parser.ParseFrom(bytes);

    public static Entity.EventContainer EventContainer_ParseJson(string json) =>
        Entity.EventContainer.Parser.ParseJson(json);

    /// <summary>The first element that fits; null if there is none, or no list.</summary>
    public static T? RepeatedFind<T>(IReadOnlyList<T>? field, Func<T, bool> predicate)
        where T : class
    {
        for (int i = 0; i < field?.Count; i++)
            if (predicate(field[i]))
                return field[i];
        return null;
    }

    public static List<T> RepeatedFindAll<T>(IReadOnlyList<T>? field, Func<T, bool> predicate)
    {
        var found = new List<T>();
        for (int i = 0; i < field?.Count; i++)
            if (predicate(field[i]))
                found.Add(field[i]);
        return found;
    }

    public static List<T> RepeatedToList<T>(IReadOnlyList<T> field) => [.. field];

    /// <summary>The Chinese name of a guild title.</summary>
    public static string MemberIdxToTitle(int idx) =>
        idx switch
        {
            GUILD_TITLE_MASTER => "会长",
            GUILD_TITLE_ELDER => "副会长",
            GUILD_TITLE_MEMBER => "普通会员",
            GUILD_TITLE_APPLICANT => "申请会员",
            _ => "-",
        };
}
