namespace Orvel;

/// <summary>Takes a picture of the scene when it is switched on, and shows it on the meshes of the effect.</summary>
public sealed class EfRenderTextureAssign : Component
{
    public enum eCameraType
    {
        SceneBG,
        Scene,
    }

    public RenderTexture? texBG;
    public eCameraType eType;
    readonly List<MeshRenderer> meshes = [];

    protected override void OnEnabled()
    {
        Node.AllBelow(meshes);
        if (
            texBG == null
            || meshes.Count == 0
            || GameContext.mCurGameMode?.mGameScene?.goSceneRoot is not { } root
            || !root.IsAlive()
        )
            return;
        if (GameUtils.GetComponentInChild<Camera>(root, "MainCamera/SceneBGCamera") is not { } background)
            return;

        float aspect = background.Aspect;
        Take(background, aspect);
        if (eType == eCameraType.Scene && GameUtils.GetComponentInChild<Camera>(root, "MainCamera") is { } main)
            Take(main, aspect);
        if (meshes[0].Own is not { } material)
            return;

        material.MainTexture = texBG;
        foreach (var mesh in meshes)
            mesh.SharedAll = [material];
    }

    void Take(Camera camera, float aspect)
    {
        camera.Target = texBG;
        camera.Aspect = aspect;
        camera.Render();
        camera.Target = null;
        camera.Aspect = 0;
    }

    protected override void OnRemoved()
    {
        foreach (var mesh in meshes)
            if (mesh.IsAlive() && mesh.Shared is { } material)
                material.MainTexture = null;
    }
}
