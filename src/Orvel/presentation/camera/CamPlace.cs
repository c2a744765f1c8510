namespace Orvel;

/// <summary>A place for the battle's camera, with the point that the camera looks at from there.</summary>
public sealed class CamPlace : Component
{
    public const float DEFAULT_FOV = 13.5f;

    /// <summary>The place with the highest priority has the camera.</summary>
    public int nPriority;

    /// <summary>
    /// Seconds that the camera takes to come here. If it comes from a place of higher priority, that place's
    /// <see cref="fBlendTimeOut"/> is used instead.
    /// </summary>
    public float fBlendTimeIn = 0.2f;

    /// <summary>Seconds that the camera takes from here to a place of lower priority.</summary>
    public float fBlendTimeOut = 0.2f;
    public float fov = DEFAULT_FOV;

    /// <summary>
    /// If false, the place does not compete for the camera, and only components that refer to it use it.
    /// </summary>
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
