using Vorn.Lua;

namespace Orvel;

/// <summary>The audio events of one configuration text, and the prefix of their names.</summary>
[Script("OrvelAudio.GameAudioGroupConf")]
public sealed class GameAudioGroupConf
{
    public string sGroupPrefix = "";
    public readonly List<GameAudioEventConf> lstConf = [];

    /// <summary>
    /// Reads a group, skipping events that cannot be parsed. <paramref name="text"/> is the source's name in log
    /// messages.
    /// </summary>
    public static GameAudioGroupConf Deserialize(JsonValue json, string text = "")
    {
        var group = new GameAudioGroupConf { sGroupPrefix = GameAudioJson.Text(json, "prefix", text) };
        foreach (var (index, item) in GameAudioJson.List(json, "evlist", text).Index())
        {
            string id = item == null ? "" : JsonUtils.JsonToString(GameAudioJson.Optional(item, "id"));
            string place = $"audio event {index + 1} \"{id}\" of {text}";
            try
            {
                group.lstConf.Add(
                    GameAudioEventConf.Deserialize(item ?? throw new FormatException("it is null"), place)
                );
            }
            catch (FormatException e)
            {
                GameAudioJson.Complain(place, $"{e.Message}; it is left out");
            }
        }
        return group;
    }

    public JsonValue Serialize() => GameAudioJson.Build(Write);

    void Write(JsonWriter json)
    {
        json.Object().Name("prefix").Value(sGroupPrefix).Name("evlist").Array();
        foreach (var item in lstConf)
            item.Write(json);
        json.End().End();
    }

    /// <summary>The name under which game code triggers an event of this group.</summary>
    public string KeyOf(GameAudioEventConf item) =>
        string.IsNullOrEmpty(sGroupPrefix) ? item.sID : $"{sGroupPrefix}.{item.sID}";
}
