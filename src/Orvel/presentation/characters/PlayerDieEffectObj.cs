namespace Orvel;

/// <summary>One effect of a death.</summary>
public struct PlayerDieEffectObj
{
    /// <summary>Counted from the burst, at 50 a second.</summary>
    public float frame;
    public string file;

    /// <summary>Only for effects in the scene; those on the model's look need none.</summary>
    public string bone_tag;
    public bool scale_fit_role;
}
