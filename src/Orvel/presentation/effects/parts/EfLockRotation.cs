namespace Orvel;

/// <summary>Turns its node like the camera, or aligns it with the world, whatever its parent does.</summary>
public sealed class EfLockRotation : Component
{
    public enum eLockType
    {
        eMainCam,
        eMainCamXZ,
        eZ,
    }

    /// <summary>
    /// Whether the rotation is set in every frame. Otherwise it is set only when the node becomes active, and from then
    /// on the node turns with its parent.
    /// </summary>
    public bool bKeepLock;
    public eLockType eType;

    protected override void OnEnabled() => ForceLock();

    protected override void OnLateStep()
    {
        if (bKeepLock)
            ForceLock();
    }

    public void ForceLock()
    {
        if (eType == eLockType.eZ || Camera.Main is not { } eye)
        {
            Node.Rotation = Quaternion.Identity;
            return;
        }
        var forward = eye.Node.Forward;
        Node.Rotation = Num.LookRotation(eType == eLockType.eMainCamXZ ? forward with { Y = 0 } : forward);
    }
}
