namespace Orvel;

/// <summary>Gives the renderers at or below its node the same render queue, except those on inactive nodes.</summary>
public sealed class ChildrenRenderQueueAssign : Component
{
    public enum eType
    {
        abs = 0,
        relative = 1,
    }

    public eType mType;
    public Renderer? mRelativeRef;
    public int nValue;

    /// <summary>Changes the shared material, and so everything that uses it.</summary>
    public bool bSetRQForSharedMaterial;

    protected override void OnEnabled() => Assign();

    protected override void OnFirstStep() => Assign();

    void Assign()
    {
        var renderers = new List<Renderer>();
        Node.AllBelow(renderers);
        int queue = mType switch
        {
            eType.abs => nValue,
            eType.relative when mRelativeRef.IsAlive() => (mRelativeRef.Own?.Queue ?? 0) + nValue,
            _ => 0,
        };
        foreach (var renderer in renderers)
            if ((bSetRQForSharedMaterial ? renderer.Shared : renderer.Own) is { } material)
                material.Queue = queue;
    }
}
