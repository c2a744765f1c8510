/*
 * One entry of a death effect: a frame, and a file and bone tag that may be null.
 */
namespace Orvel;

public partial struct PlayerDieEffectObj
{
    public float frame;
    public string? file;
    public string? bone_tag;
    public bool scale_fit_role;
}
