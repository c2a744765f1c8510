namespace Orvel;

/// <summary>How the camera should look at a section; the client does not read it.</summary>
[Record]
public sealed class SceneCameraParams
{
    public bool bEnabled;
    public float fDist;
    public float fRotPitch;
    public float fRotYaw;
}
