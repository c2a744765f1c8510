/*
 * Reads each renderer's property block in every step and switches the renderer's node by the alpha
 * found there, over a list gathered once at creation.
 */
namespace Orvel;

/// <summary>
/// Makes the nodes of meshes inactive while their animated colour is almost transparent. A mesh whose colour is not
/// animated stays as it is.
/// </summary>
public sealed class EfAutoEnableFromAlpha : Component
{
    public const float THRESHOLD_ALPHA = 0.1f;

    static readonly int idColorProp = Shader.Id("_Color");
    static readonly int idTintColorProp = Shader.Id("_TintColor");
    /// <summary>
    /// One block serves all instances because GetBlock refills it just before each read.
    /// </summary>
    static readonly PropertyBlock mpb = new();

    readonly List<MeshRenderer> arMeshRenderer = [];

    protected override void OnCreated() => Node.AllBelow(arMeshRenderer);

    /// <summary>
    /// Undoes the hiding of an earlier run, so each run begins with the meshes shown.
    /// </summary>
    protected override void OnEnabled()
    {
        for (int i = 0; i < arMeshRenderer.Count; i++)
            if (arMeshRenderer[i].IsAlive())
                arMeshRenderer[i].Node.Active = true;
    }

    protected override void OnStep()
    {
        for (int i = 0; i < arMeshRenderer.Count; i++)
        {
            var renderer = arMeshRenderer[i];
            if (!renderer.IsAlive() || renderer.Shared is not { } material)
                continue;

            // _Color wins when the material has both properties; -1 means it has neither.
            int color =
                material.Has(idColorProp) ? idColorProp
                : material.Has(idTintColorProp) ? idTintColorProp
                : -1;
            if (color < 0)
                continue;

            renderer.GetBlock(mpb);
            // An alpha of exactly 0.1 hides the node.
            if (mpb.Has(color))
                renderer.Node.Active = mpb.GetColor(color).A > THRESHOLD_ALPHA;
        }
    }
}
