namespace Orvel;

/// <summary>One effect of a death.</summary>
public struct PlayerDieEffectObj
{
    /// <summary>When the effect starts: frames after the start of the burst, at 50 a second.</summary>
    public float frame;
    public string file;

    /// <summary>The <see cref="ModelTagPoint"/> at which the effect appears; material effects need none.</summary>
    public string bone_tag;
    public bool scale_fit_role;
}
