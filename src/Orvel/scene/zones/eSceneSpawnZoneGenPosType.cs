namespace Orvel;

/// <summary>How the positions that a spawn zone provides lie around its middle.</summary>
public enum eSceneSpawnZoneGenPosType
{
    center,
    random,
    grid,
    ring,
}
