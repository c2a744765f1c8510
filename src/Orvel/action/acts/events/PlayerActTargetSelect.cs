namespace Orvel;

/// <summary>A look round for targets.</summary>
public sealed class PlayerActTargetSelect
{
    public float frame;
    public int nMaxNum = 1;
    public float fRadius;

    /// <summary>"nearest", "farest" or "random".</summary>
    public string sOrder = "";

    /// <summary>Further filters, as a parameter text.</summary>
    public string sFps = "";
}
