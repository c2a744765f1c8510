namespace Orvel;

/// <summary>Where an NPC of the scene stands, and which way it looks.</summary>
[Record]
public struct GameSceneNPCPlacement
{
    public float fTimeStamp;
    public Vector3 vPos;

    /// <summary>The row of the scene's NPC table.</summary>
    public int nSceneNPCIdx;
    public int group;
    public int face;
}
