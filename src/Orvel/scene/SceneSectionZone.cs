namespace Orvel;

public partial class SceneSectionZone : SceneZone
{
    public int nStatus;
    public SceneCameraParams? mCamParams;
}
