namespace Vorn;

/// <summary>Draws the particle system of its node.</summary>
public sealed class ParticleRenderer : Renderer
{
    // Particles face the camera, so each camera needs a mesh of its own: all meshes of a frame are made before the
    // first one is drawn.
    readonly List<(Camera Camera, ParticleMesh Mesh)> views = [];
    Box bounds;

    /// <summary>Around the particles, as the last camera saw them.</summary>
    public override Box Bounds => bounds;
    internal override Matrix4x4 World => Matrix4x4.Identity;

    internal override Mesh? MeshFor(Camera camera)
    {
        if (Node.Get<Particles>() is not { Count: > 0 } system)
            return null;

        var mesh = ViewOf(camera).Build(system, camera.Node);
        bounds = mesh.Bounds;
        return mesh;
    }

    ParticleMesh ViewOf(Camera camera)
    {
        for (int i = 0; i < views.Count; i++)
            if (views[i].Camera == camera)
                return views[i].Mesh;
        views.RemoveAll(static v => !v.Camera.IsAlive());
        views.Add((camera, new()));
        return views[^1].Mesh;
    }
}
