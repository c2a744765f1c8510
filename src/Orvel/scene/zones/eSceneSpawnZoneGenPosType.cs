namespace Orvel;

/// <summary>How the places of a spawn zone lie around its middle.</summary>
public enum eSceneSpawnZoneGenPosType
{
    center,
    random,
    grid,
    ring,
}
