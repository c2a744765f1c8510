namespace Orvel;

/// <summary>
/// Says where the camera should stand, what it should look at and how much that matters; the most important place has
/// the camera.
/// </summary>
public sealed class CamPlace : Component
{
    public const float DEFAULT_FOV = 13.5f;

    /// <summary>The place with the highest priority has the camera.</summary>
    public int nPriority;

    /// <summary>Seconds in which the camera comes here from a place of no higher priority.</summary>
    public float fBlendTimeIn = 0.2f;

    /// <summary>Seconds in which the camera leaves for a place of lower priority.</summary>
    public float fBlendTimeOut = 0.2f;
    public float fov = DEFAULT_FOV;

    /// <summary>False keeps the place out of <see cref="CamPlaceMgr"/>: only those who refer to it use it.</summary>
    public bool bRegister = true;

    /// <summary>What the camera looks at; while it is null, <see cref="MainCamDirector"/> does not come here.</summary>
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
