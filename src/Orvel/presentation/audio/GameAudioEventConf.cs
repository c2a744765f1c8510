using Vorn.Lua;

namespace Orvel;

/// <summary>The definition of an audio event.</summary>
[Script("OrvelAudio.GameAudioEventConf")]
public sealed class GameAudioEventConf
{
    /// <summary>The event's name without the prefix of its group.</summary>
    public string sID = "";
    public GameAudioProcConf? proc;

    /// <summary>
    /// Reads the definition of an event. Throws when one of its parts cannot be read. Log messages name
    /// <paramref name="place"/>.
    /// </summary>
    public static GameAudioEventConf Deserialize(JsonValue json, string place = "") =>
        new()
        {
            sID = GameAudioJson.Text(json, "id", place),
            proc = GameAudioProcConf.Deserialize(GameAudioJson.Optional(json, "proc"), place),
        };

    public JsonValue Serialize() => GameAudioJson.Build(Write);

    internal void Write(JsonWriter json)
    {
        json.Object().Name("id").Value(sID).Name("proc");
        if (proc == null)
            json.Value(null);
        else
            proc.Write(json);
        json.End();
    }
}
