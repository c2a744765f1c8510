/*
 * Bundles the values passed to a trigger; a default instance has strength 0, not 1.
 */
namespace Orvel;

public partial struct GameAudioEventStartParams
{
    public float str;
    public long caller;
    public string? tag;
    public bool bDistanceFade;
    public Vector3 vEmitPos;
}
