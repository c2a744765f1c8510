namespace Orvel;

/// <summary>Where an NPC of the scene stands, and which way it looks.</summary>
[Record]
public struct GameSceneNPCPlacement
{
    public float fTimeStamp;
    public Vector3 vPos;

    /// <summary>The NPC's serial.</summary>
    public int nSceneNPCIdx;

    public int group;

    /// <summary>In degrees: 0 looks along +z, 90 along +x.</summary>
    public int face;
}
