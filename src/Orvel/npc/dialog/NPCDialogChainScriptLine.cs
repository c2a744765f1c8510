namespace Orvel;

/// <summary>
/// A line of a story dialog: an operation on the screen, and maybe a text, speech and a call of a script.
/// </summary>
public sealed class NPCDialogChainScriptLine
{
    public string op = "";

    /// <summary>Seconds that the line lasts when it has nothing more to do.</summary>
    public float tm;
    public string sParam = "";
    public string text = "";

    /// <summary>Characters a second.</summary>
    public float textspeed;

    /// <summary>The file of speech that is played when the line begins; empty for none.</summary>
    public string audio = "";

    /// <summary>A member of the screen's Lua class that is called when the line begins.</summary>
    public string scriptcall = "";

    /// <summary>Its argument, as the text of a <see cref="FunctionParamSet"/>.</summary>
    public string scriptcallparams = "";
    public string extparams = "";
}
