namespace Orvel;

public partial class SceneSectionZone : SceneZone
{
    /// <summary>On the ground: its y is the z of the world.</summary>
    public virtual Rect GetRect() => default;

    public int nStatus;
    public SceneCameraParams? mCamParams;
}
