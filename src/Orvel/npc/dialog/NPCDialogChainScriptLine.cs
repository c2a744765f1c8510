namespace Orvel;

/// <summary>A line of a story dialog: something to do on the screen, to say and to tell a script.</summary>
public sealed class NPCDialogChainScriptLine
{
    public string op = "";

    /// <summary>Seconds that the line lasts when it has nothing more to do.</summary>
    public float tm;
    public string sParam = "";
    public string text = "";

    /// <summary>Characters a second.</summary>
    public float textspeed;

    /// <summary>What is heard.</summary>
    public string audio = "";

    /// <summary>A function of the screen's script, and what it is given.</summary>
    public string scriptcall = "";
    public string scriptcallparams = "";
    public string extparams = "";
}
