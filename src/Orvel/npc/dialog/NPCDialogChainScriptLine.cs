namespace Orvel;

/// <summary>
/// A line of a story dialog: an operation on the screen, and maybe a text, speech and a call of a script.
/// </summary>
public sealed class NPCDialogChainScriptLine
{
    public string op = "";

    /// <summary>
    /// Seconds until the next line follows by itself. For talk and narration, they count from the end of the typing.
    /// They have no effect where the line waits for the player or for a film.
    /// </summary>
    public float tm;
    public string sParam = "";
    public string text = "";

    /// <summary>Characters a second.</summary>
    public float textspeed;

    /// <summary>The file of speech that is played when the line begins; empty for none.</summary>
    public string audio = "";

    /// <summary>A member of the screen's Lua class that is called when the line begins.</summary>
    public string scriptcall = "";

    /// <summary>The argument of <see cref="scriptcall"/>, as the text of a <see cref="FunctionParamSet"/>.</summary>
    public string scriptcallparams = "";
    public string extparams = "";
}
