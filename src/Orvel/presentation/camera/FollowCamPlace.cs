namespace Orvel;

/// <summary>Keeps its object, and the camera on it, at a camera place.</summary>
public sealed class FollowCamPlace : Component
{
    public CamPlace? cp;

    /// <summary>Without effect.</summary>
    public bool bFollowInEditMode;

    [NotData]
    public Camera? cam;

    protected override void OnCreated() => cam = Node.Get<Camera>();

    protected override void OnLateStep()
    {
        if (!cp.IsAlive())
            return;

        Node.Position = cp.Node.Position;
        if (cp.trLookAt.IsAlive())
            Node.LookAt(cp.trLookAt.Position);
        if (cam.IsAlive())
            cam.Fov = cp.fov;
    }
}
