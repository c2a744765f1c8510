namespace Orvel;

/// <summary>One effect in the viewer for effects.</summary>
public sealed class EffDisplayObj
{
    public EfObj eff = null!;
    public ModelTagPoint? tagBind;
    public Vector3 vStartPos;
    public EffectViewerUtils.eEffType effType;

    /// <summary>The seed of a particle system tagged "EffectFixRandomSeed", else -1.</summary>
    public int nUseAutoRandomSeed = -1;
}
