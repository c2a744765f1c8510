namespace Orvel;

/// <summary>The root of a small 3D scene that a screen shows.</summary>
public sealed class UI3DMiniScene : Component
{
    /// <summary>The scene's camera, for scripts.</summary>
    public Camera? mCam;
    public GameModel? mModel;

    protected override void OnCreated()
    {
        if (mModel.IsAlive())
            mModel.DoInit(new() { eValidatePartShader = ebValidatePartShaderMethod.validate_and_set_renderqueue });
    }
}
