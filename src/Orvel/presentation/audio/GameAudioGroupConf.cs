using Vorn.Lua;

namespace Orvel;

/// <summary>The audio events of one text, and what their names begin with.</summary>
[Script("OrvelAudio.GameAudioGroupConf")]
public sealed class GameAudioGroupConf
{
    public string sGroupPrefix = "";
    public readonly List<GameAudioEventConf> lstConf = [];

    public static GameAudioGroupConf Deserialize(JsonValue json)
    {
        var group = new GameAudioGroupConf { sGroupPrefix = GameAudioJson.Text(json, "prefix") };
        foreach (var item in GameAudioJson.List(json, "evlist"))
            if (item != null)
                group.lstConf.Add(GameAudioEventConf.Deserialize(item));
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
