namespace Orvel;

/// <summary>Turns an object as the camera looks, or not at all, whatever its parent does.</summary>
public sealed class EfLockRotation : Component
{
    public enum eLockType
    {
        eMainCam,
        eMainCamXZ,
        eZ,
    }

    /// <summary>
    /// Whether it is turned in every frame; else only when it is switched on, and from then on with its parent.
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
