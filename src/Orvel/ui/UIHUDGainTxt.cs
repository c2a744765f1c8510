/*
 * Holds a prefab and parent for gain texts, with two curves.
 */
namespace Orvel;

public partial class UIHUDGainTxt : Component
{
    public Node? goGainTxtPrefab;
    public Node? trGainTxtParent;
    public float fMsgDuration = 2.5f;
    public Curve? cvMoveY;
    public Curve? cvAlpha;
    /// <summary>
    /// Starts at 10, above the 2.5 of fMsgDuration.
    /// </summary>
    public float fLastSpawnEllaps = 10f;
}
