namespace Orvel;

/// <summary>How the camera looks at a section, for whoever makes the stage.</summary>
[Record]
public sealed class SceneCameraParams
{
    public bool bEnabled;
    public float fDist;
    public float fRotPitch;
    public float fRotYaw;
}
