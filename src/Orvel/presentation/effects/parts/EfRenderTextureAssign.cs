namespace Orvel;

/// <summary>
/// Takes a picture of the scene each time the component becomes active, and shows it on the meshes of the effect.
/// </summary>
public sealed class EfRenderTextureAssign : Component
{
    /// <summary>What the snapshot shows.</summary>
    public enum eCameraType
    {
        /// <summary>Only what the background camera sees.</summary>
        SceneBG,

        /// <summary>What the background camera sees, and over it what the main camera sees.</summary>
        Scene,
    }

    const string MainCamera = "MainCamera";
    const string BackgroundCamera = "MainCamera/SceneBGCamera";

    /// <summary>The texture that takes the snapshot. It needs a depth buffer.</summary>
    public RenderTexture? texBG;
    public eCameraType eType;

    readonly List<MeshRenderer> meshes = [];

    /// <summary>The material that all meshes share; null before the first snapshot.</summary>
    Material? shown;

    protected override void OnEnabled()
    {
        Node.AllBelow(meshes);
        var root = GameContext.mCurGameMode?.mGameScene?.goSceneRoot;
        if (texBG == null || meshes.Count == 0 || !root.IsAlive())
            return;
        if (GameUtils.GetComponentInChild<Camera>(root, BackgroundCamera) is not { } background)
            return;

        // The effect itself must not be in the picture that it is about to show.
        Node.Hidden = true;
        float aspect = background.Aspect;
        Take(background, aspect);
        if (eType == eCameraType.Scene && GameUtils.GetComponentInChild<Camera>(root, MainCamera) is { } main)
            Take(main, aspect);
        Node.Hidden = false;

        shown = meshes[0].Own;
        if (shown == null)
            return;

        shown.MainTexture = texBG;
        foreach (var mesh in meshes)
            mesh.SharedAll = [shown];
    }

    void Take(Camera camera, float aspect)
    {
        camera.Target = texBG;
        camera.Aspect = aspect;
        camera.Render();
        camera.Target = null;
        camera.Aspect = 0;
    }

    protected override void OnRemoved() => shown?.MainTexture = null;
}
