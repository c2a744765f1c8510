using Vorn.Lua;

namespace Orvel;

/// <summary>How an audio event plays a file.</summary>
[Script("OrvelAudio.GameAudioPlayParams")]
public sealed class GameAudioPlayParams
{
    /// <summary>Factor on the volume, picked at random for each play.</summary>
    public ValueRange rVolume = new() { v1 = 1, v2 = 1 };

    /// <summary>Factor on the pitch, picked at random for each play.</summary>
    public ValueRange rPitch = new() { v1 = 1, v2 = 1 };

    /// <summary>
    /// If 1, the sound ends when its event is interrupted. Otherwise it plays to its end, unless the interruption is
    /// forced.
    /// </summary>
    public int nInterrupt = -1;

    /// <summary>If above 0, the sound is not cut off to make room for another file.</summary>
    public int prior;

    internal bool IsCutWithEvent => nInterrupt == 1;

    public static GameAudioPlayParams Deserialize(JsonValue json, string place = "") =>
        new()
        {
            nInterrupt = GameAudioJson.Int(json, "int", place),
            prior = GameAudioJson.Int(json, "prior", place),
            rVolume = GameAudioJson.Range(json, "vol", place),
            rPitch = GameAudioJson.Range(json, "pitch", place),
        };

    public JsonValue Serialize() => GameAudioJson.Build(Write);

    internal void Write(JsonWriter json)
    {
        json.Object();
        json.Name("int").Value(nInterrupt);
        json.Name("prior").Value(prior);
        json.Name("vol").Value(GameAudioJson.Text(rVolume));
        json.Name("pitch").Value(GameAudioJson.Text(rPitch));
        json.End();
    }
}
