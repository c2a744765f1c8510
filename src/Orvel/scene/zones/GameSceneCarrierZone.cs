namespace Orvel;

/// <summary>A box on a lift or a moving platform. Characters who stand in it move along.</summary>
public sealed class GameSceneCarrierZone : Component
{
    /// <summary>Half the size, along the axes of the world.</summary>
    public Vector3 vExt = Vector3.One;

    /// <summary>The zone's movement in the last step.</summary>
    public Vector3 vLastDeltaPos { get; set; }
    Vector3 _vLastPos;

    public Vector3 vMin => Node.Position - vExt;
    public Vector3 vMax => Node.Position + vExt;

    protected override void OnCreated() => _vLastPos = Node.Position;

    /// <summary>
    /// Registers the zone and starts from where it is now, so that a move while it was off carries nobody.
    /// </summary>
    protected override void OnEnabled()
    {
        if (GameContext.curGameMode is not { } mode)
            return;

        _vLastPos = Node.Position;
        mode.mSceneCarrierMgr?.RegZone(this);
    }

    protected override void OnDisabled() => GameContext.curGameMode?.mSceneCarrierMgr?.UnregZone(this);

    public void DoUpdate()
    {
        vLastDeltaPos = Node.Position - _vLastPos;
        _vLastPos = Node.Position;
    }
}
