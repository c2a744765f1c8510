namespace Orvel;

/// <summary>
/// Keeps the main camera of a battle at the current <see cref="CamPlace"/>, moves it smoothly from one place to the
/// next, and applies shakes.
/// </summary>
public sealed class MainCamDirector : Component
{
    const float LongAgo = 999;

    [NotData]
    public CamPlace? m_Place;

    /// <summary>
    /// The point that the camera looks at, without the shake. In a battle, sounds are heard from here.
    /// </summary>
    [NotData]
    public Vector3 vLookTarget;

    [NotData]
    public Vector3 vBlendBegin;

    [NotData]
    public Vector3 vBlendLookBegin;

    [NotData]
    public float vBlendFOVBegin = CamPlace.DEFAULT_FOV;

    [NotData]
    public float fBlendEllaps = LongAgo;

    /// <summary>Seconds that the camera takes to move to <see cref="m_Place"/>; 0 once it is there.</summary>
    [NotData]
    public float fBlendDuration;

    /// <summary>
    /// The cameras on this node and on active nodes below it. Empty until the director first places the camera.
    /// </summary>
    [NotData]
    public Camera[] arCamCached = [];

    /// <summary>The first of <see cref="arCamCached"/>; null while that is empty.</summary>
    public Camera? GetMainCamera() => arCamCached.Length > 0 ? arCamCached[0] : null;

    /// <summary>Begins to move the camera when another place has become the current one.</summary>
    public void DoUpdate()
    {
        var current = CamPlaceMgr.Instance.mCurPlace;
        if (!m_Place.IsAlive())
        {
            m_Place = current;
            if (!current.IsAlive() || !current.trLookAt.IsAlive())
                return;

            fBlendEllaps = LongAgo;
            BlendFrom(current, current.trLookAt);
            return;
        }
        if (m_Place == current)
            return;

        var old = m_Place;
        m_Place = current;
        if (!old.trLookAt.IsAlive() || !current.IsAlive())
            return;

        fBlendDuration = current.nPriority < old.nPriority ? old.fBlendTimeOut : current.fBlendTimeIn;
        fBlendEllaps = 0;
        BlendFrom(old, old.trLookAt);
    }

    void BlendFrom(CamPlace place, Node lookAt)
    {
        vBlendBegin = place.Node.Position;
        vBlendLookBegin = lookAt.Position;
        vBlendFOVBegin = place.fov;
    }

    public void DoLateUpdate() => _LateUpdateRecalcCamPos(Clock.Delta);

    /// <summary>Places the camera again in the same frame, after its place has moved.</summary>
    public void ForceUpdateCamPosition() => _LateUpdateRecalcCamPos(0);

    /// <summary>Moves the camera to a place at once, with the next <see cref="DoLateUpdate"/>.</summary>
    public void Teleport(CamPlace? cp)
    {
        m_Place = cp;
        vBlendBegin = Node.Position;
        fBlendEllaps = LongAgo;
    }

    void _LateUpdateRecalcCamPos(float dt)
    {
        if (!m_Place.IsAlive() || !m_Place.trLookAt.IsAlive() || !m_Place.Node.IsLive)
            return;

        var at = m_Place.Node.Position;
        vLookTarget = m_Place.trLookAt.Position;
        float fov = m_Place.fov;

        fBlendEllaps += dt;
        if (fBlendEllaps < fBlendDuration)
        {
            float t = fBlendEllaps / fBlendDuration;
            at = Num.Lerp(vBlendBegin, at, t);
            vLookTarget = Num.Lerp(vBlendLookBegin, vLookTarget, t);
            fov = Num.Lerp(vBlendFOVBegin, fov, t);
        }
        else
            fBlendDuration = 0;

        // Shaken forward only: backward the camera could look from behind a wall.
        var shake = CamShakeMgr.Instance.GetShakeDelta();
        shake.Z = MathF.Abs(shake.Z);
        Node.Position = at + shake;
        Node.LookAt(vLookTarget + shake);
        _ApplyFOV(fov);
    }

    void _ApplyFOV(float fov)
    {
        if (arCamCached.Length == 0)
        {
            var found = new List<Camera>();
            Node.AllBelow(found);
            arCamCached = [.. found];
        }
        foreach (var camera in arCamCached)
            camera.Fov = fov;

        // The distortion camera is inactive most of the time, so the list may lack it. But its picture must match that
        // of the main camera.
        if (PostEffectMgr.GetCur()?.camDistort is { } distorting && distorting.IsAlive())
            distorting.Fov = fov;
    }
}
