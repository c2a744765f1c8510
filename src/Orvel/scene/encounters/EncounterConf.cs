namespace Orvel;

/// <summary>Something that may happen between the stages of a chapter, with one or two choices.</summary>
public sealed class EncounterConf
{
    public int idx;
    public string title = "";
    public string text = "";

    /// <summary>A further text for the screen.</summary>
    public string texstand = "";
    public readonly List<EncounterChoiceConf> lstConf = [];
}
