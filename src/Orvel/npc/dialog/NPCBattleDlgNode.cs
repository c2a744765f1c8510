namespace Orvel;

/// <summary>A line that a character may say in a battle.</summary>
public struct NPCBattleDlgNode
{
    public int idx;
    public int npcidx;

    /// <summary>The probability that this line is picked from its group.</summary>
    public float prob;

    /// <summary>The style of the speech bubble.</summary>
    public int bgtype;
    public string text;
    public float texttime;
    public string audio;
    public float audiov;
    public float audiop;
    public int audioch;
}
