using Vorn.Lua;

namespace Orvel;

/// <summary>One part of an audio event: a file to play, or parts below it.</summary>
[Script("OrvelAudio.GameAudioProcConf")]
public sealed class GameAudioProcConf
{
    /// <summary>One of <see cref="eGameAudioProcMode"/>.</summary>
    public int nMode;
    public string sRes = "";

    /// <summary>Seconds before a "play" part plays its file.</summary>
    public float fDelay;

    /// <summary>
    /// For a part directly below a "random" part: the weight with which it is picked. For a "play" part without a
    /// "random" part above it: the chance that it plays its file.
    /// </summary>
    public float fWeight = 1;

    /// <summary>Seconds from one start of a "repeat" part's file to the next.</summary>
    public float fInterval = 1;
    public GameAudioPlayParams mParams = new();
    public readonly List<GameAudioProcConf> lstChild = [];

    /// <summary>Without effect.</summary>
    public object? oEditorTemp;

    bool PlaysFile => (eGameAudioProcMode)nMode is eGameAudioProcMode.play or eGameAudioProcMode.repeat;
    bool HasChildren => (eGameAudioProcMode)nMode is eGameAudioProcMode.random or eGameAudioProcMode.multi;

    /// <summary>
    /// Reads a part with its children. Throws when "md" is no whole number, or when a volume or pitch is no text. Log
    /// messages name <paramref name="place"/>.
    /// </summary>
    public static GameAudioProcConf? Deserialize(JsonValue? json, string place = "")
    {
        if (json == null)
            return null;
        if (GameAudioJson.Optional(json, "md") is not { Kind: JsonKind.Int } mode)
            throw new FormatException("\"md\" must be a whole number");

        var proc = new GameAudioProcConf { nMode = mode.Int };
        if (proc.HasChildren)
        {
            foreach (var item in GameAudioJson.List(json, "child", place))
                if (Deserialize(item, place) is { } child)
                    proc.lstChild.Add(child);
                else
                    GameAudioJson.Complain(place, "a \"child\" is null");
            return proc;
        }
        if (!proc.PlaysFile)
            return proc;

        proc.sRes = GameAudioJson.Text(json, "res", place);
        proc.fWeight = GameAudioJson.Number(json, "wt", 1, place);
        if (proc.nMode == (int)eGameAudioProcMode.play)
            proc.fDelay = GameAudioJson.Number(json, "delay", 0, place);
        else
            proc.fInterval = GameAudioJson.Number(json, "interval", 0, place);
        if (GameAudioJson.Optional(json, "param") is { } param)
            proc.mParams = GameAudioPlayParams.Deserialize(param, place);
        else if (json.Has("param"))
            GameAudioJson.Complain(place, "\"param\" is null");
        return proc;
    }

    public JsonValue Serialize() => GameAudioJson.Build(Write);

    internal void Write(JsonWriter json)
    {
        json.Object().Name("md").Value(nMode);
        if (HasChildren)
        {
            json.Name("child").Array();
            foreach (var child in lstChild)
                child.Write(json);
            json.End();
        }
        else if (PlaysFile)
        {
            json.Name("res").Value(sRes);
            if (nMode == (int)eGameAudioProcMode.play)
                json.Name("delay").Value(fDelay);
            else
                json.Name("interval").Value(fInterval);
            json.Name("wt").Value(fWeight);
            json.Name("param");
            mParams.Write(json);
        }
        json.End();
    }

    /// <summary>Adds the files of this part and all below it.</summary>
    public void ListAudioRes(List<string> list)
    {
        if (PlaysFile && sRes != "")
            list.Add(sRes);
        if (!HasChildren)
            return;

        foreach (var child in lstChild)
            child.ListAudioRes(list);
    }
}
