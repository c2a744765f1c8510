namespace Orvel;

/// <summary>Takes the pictures of characters' faces, in a part of the scene that is set up for it.</summary>
public sealed class FaceTextureRenderer : Component
{
    public Camera? cam;
    public RenderTexture? tex;
    public Node? goPlayerPos;

    [NotData]
    public PlayerObjForGUI? mPlayerGUIModel;

    public bool DoRenderFace(Player pl)
    {
        if (!goPlayerPos.IsAlive() || !cam.IsAlive() || !tex.IsAlive())
            return false;

        cam.Aspect = 1;
        if (mPlayerGUIModel.IsAlive())
            Engine.Destroy(mPlayerGUIModel.Node);
        mPlayerGUIModel = null;
        if (pl.BuildPlayerForGUIDisplay() is not { } go)
            return false;

        go.MoveUnder(goPlayerPos, keepWorld: false);
        go.LocalPosition = default;
        go.LocalRotation = Quaternion.Identity;
        go.LocalScale = Vector3.One;
        GameUtils.SetLayerRecursive(go, Layers.Number("Offscreen"));
        mPlayerGUIModel = go.Get<PlayerObjForGUI>();
        var model = mPlayerGUIModel?.mModel;
        // The model has to be in its pose now: the picture is taken before the next frame.
        mPlayerGUIModel?.CompleteFigure();
        mPlayerGUIModel?.OnUpdate(0);
        model?.anmMain?.Sample();

        if (model?.GetTagPointByName("HeadCam") is { } eye && model.GetTagPointByName("Head") is { } head)
        {
            cam.Node.Position = eye.Node.Position;
            cam.Node.LookAt(head.Node.Position);
        }
        cam.Target = tex;
        cam.Render();
        return true;
    }
}
