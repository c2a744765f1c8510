namespace Orvel;

/// <summary>Says where the camera should stand, what it should look at and how much that matters; the most important place has the camera.</summary>
public sealed class CamPlace : Component
{
    public const float DEFAULT_FOV = 13.5f;

    public int nPriority;

    /// <summary>Seconds in which the camera comes here from a place of no more weight, and leaves for one of less.</summary>
    public float fBlendTimeIn = 0.2f;
    public float fBlendTimeOut = 0.2f;
    public float fov = DEFAULT_FOV;

    /// <summary>Off: only those who know the place use it.</summary>
    public bool bRegister = true;

    /// <summary>Without it no director comes here.</summary>
    public Node? trLookAt;

    protected override void OnCreated() => Register();

    protected override void OnEnabled() => Register();

    protected override void OnDisabled() => Unregister();

    protected override void OnRemoved() => Unregister();

    void Register()
    {
        if (bRegister)
            CamPlaceMgr.Instance.RegPlace(this);
    }

    void Unregister()
    {
        if (bRegister)
            CamPlaceMgr.Instance.UnRegPlace(this);
    }
}
