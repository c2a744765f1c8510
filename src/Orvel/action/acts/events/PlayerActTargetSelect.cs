namespace Orvel;

/// <summary>A look round for targets.</summary>
public sealed class PlayerActTargetSelect
{
    public float frame;
    public int nMaxNum = 1;
    public float fRadius;

    /// <summary>How they are sorted, and further parameters as text.</summary>
    public string sOrder = "";
    public string sFps = "";
}
