namespace Orvel;

/// <summary>Something that may happen during a chapter run, with one or two choices.</summary>
public sealed class EncounterConf
{
    public int idx;
    public string title = "";
    public string text = "";

    /// <summary>The texture of the portrait.</summary>
    public string texstand = "";
    public readonly List<EncounterChoiceConf> lstConf = [];
}
