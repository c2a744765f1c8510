namespace Orvel;

/// <summary>
/// Moves an entity under the game's own simple physics: what pushes it is collected during a frame and carried out in
/// one motion step.
/// </summary>
public partial class GameSceneEntityCharCtrl : Component, IMoveHit
{
    /// <summary>A slower spin than this, in degrees a second, is ignored.</summary>
    protected const float LeastRotateSpeed = 0.01f;

    /// <summary>The entity slides down ground whose normal has this y or less.</summary>
    const float SlipNormalY = 0.65f;

    /// <summary>
    /// The speed, in metres a second, that each tick adds along the normal of ground that is too steep to stand on.
    /// </summary>
    const float SlipPush = 0.5f;

    /// <summary>The vertical speed, in metres a second, that presses a standing entity on the ground.</summary>
    const float StandingSpeedY = -0.5f;

    /// <summary>
    /// The fastest rise, in metres a second, at which an entity can still be standing: see <see cref="IsStanding"/>.
    /// </summary>
    const float LeastRise = 0.01f;

    /// <summary>Differences in height below this, in metres, are ignored.</summary>
    const float Rounding = 0.01f;

    public float fMass = 1;

    /// <summary>
    /// The layers in which the entity looks for ground, as a bit mask. If the data sets none, it is the layer "Ground".
    /// </summary>
    public int GroundLayers;
    public bool isGrounded { get; set; }

    /// <summary>Whether the entity is on the ground and not about to leave it.</summary>
    public bool IsStanding => isGrounded && !leavesGround && _vVelocity.Y + _vForceInFrameAccumulate.Y <= LeastRise;

    /// <summary>How fast the entity spins, in degrees a second.</summary>
    public float fRotateSpeed;

    bool leavesGround;

    /// <summary>
    /// Whether the last tick left the entity on the ground. <see cref="isGrounded"/> is also true right after a reset,
    /// wherever the entity is.
    /// </summary>
    bool hasStood;

    public CapsuleMover? _controller;
    public Vector3 _vMoveInFrameAccumulate;
    public Vector3 _vForceInFrameAccumulate;
    public Vector3 _vVelocity;

    /// <summary>In metres a second.</summary>
    public Vector3 vVelocity
    {
        get => _vVelocity;
        set => _vVelocity = value;
    }

    protected override void OnCreated()
    {
        _controller = Node.Get<CapsuleMover>();
        if (GroundLayers == 0)
            GroundLayers = Layers.Mask("Ground");
    }

    protected override void OnEnabled() => Reset();

    public void Reset()
    {
        _vMoveInFrameAccumulate = default;
        leavesGround = false;
        hasStood = false;
        ClearCurVelocity();
        isGrounded = true;
    }

    /// <summary>Sets the speed to 0. A move that <see cref="AddMove"/> has collected is still carried out.</summary>
    public void ClearCurVelocity()
    {
        _vForceInFrameAccumulate = default;
        _vVelocity = default;
    }

    /// <summary>Adds a displacement in metres to the next motion step.</summary>
    public void AddMove(Vector3 vMove) => _vMoveInFrameAccumulate += vMove;

    /// <summary>
    /// Call this when a collected move or speed takes the entity off the ground, so that the next tick does not set it
    /// down again.
    /// </summary>
    public void LeaveGround() => leavesGround = true;

    /// <summary>Adds a speed in metres a second at the next motion step.</summary>
    public void AddVelocity(Vector3 vVel) => _vForceInFrameAccumulate += vVel;

    public void SetRotateSpeed(float rotsp) => fRotateSpeed = rotsp;

    /// <summary>Moves the entity at once, as far as solids allow.</summary>
    public void AddMoveImmediate(Vector3 vMove, bool bAutoCheckGround)
    {
        if (!_controller.IsAlive())
            return;

        var touch = _controller.Move(vMove);
        if (bAutoCheckGround)
            isGrounded = IsBelow(touch);
    }

    /// <summary>Ends any rise or fall; only <see cref="StandingSpeedY"/> remains.</summary>
    public void SetVelocityYZero()
    {
        _vForceInFrameAccumulate.Y = 0;
        _vVelocity.Y = StandingSpeedY;
    }

    /// <summary>The motion step of one logic frame, cut into ticks of a limited length.</summary>
    public void DoUpdate(float dTime)
    {
        if (!_controller.IsAlive())
            return;

        while (dTime > ClientSettings.fCharacterSimulateTimeStep)
        {
            float step = ClientSettings.fCharacterSimulateTimeStep;
            if (step <= 0)
                break;

            Tick(_controller, step);
            dTime -= step;
        }
        if (dTime > 0)
            Tick(_controller, dTime);
        else if (_controller.IsLive)
            MakeMoves(_controller); // others can push or carry an entity whose own time stands still
    }

    void Tick(CapsuleMover controller, float dt)
    {
        if (!controller.IsLive)
            return;

        var start = Node.Position;
        var oldVelocity = _vVelocity;
        bool rises = leavesGround;
        leavesGround = false;
        var touch = MakeMoves(controller);
        _vVelocity += _vForceInFrameAccumulate;
        _vForceInFrameAccumulate = default;
        touch |= controller.Move((_vVelocity + oldVelocity) * (0.5f * dt));

        bool leaves = rises || _IsFlyingUp() || _vVelocity.Y > 0;
        float lifted = leaves ? 0 : MathF.Max(Node.Position.Y - start.Y, 0);
        // The probe starts from where the tick began: an entity that has just run over an edge still has ground there.
        start.Y += controller.Radius - controller.Skin + ClientSettings.fCharacterGroundMargin;
        float reach = ClientSettings.fCharacterGroundCheckScanDist;
        bool found =
            Physics.Sphere(start, controller.Radius, -Vector3.UnitY, reach, GroundLayers, out var ground)
            || (isGrounded && hasStood && FindStepDown(controller, start, out ground));
        // The probe ignores ground that it touches at its start, as when an entity was just put on the ground, or when a
        // lift has come up before it carries the entity. A move to just below the start finds that ground. If the
        // controller is stuck in it, the move also pushes the controller out.
        if (!found && !IsBelow(touch) && Physics.Overlaps(start, controller.Radius, GroundLayers))
            touch |= controller.Move(new(0, -lifted - 0.01f, 0));
        bool slips =
            found && _CheckSlip(ground) && !(isGrounded && IsStepBelow(start, ground.Point.Y - controller.StepHeight));
        if (IsBelow(touch))
            isGrounded = true;
        else
        {
            isGrounded = false;
            if (leaves)
                found = false;
            if (found && !slips)
            {
                isGrounded = true;
                controller.Move(new(0, -ground.Distance, 0));
            }
        }
        if (found && slips)
        {
            isGrounded = false;
            _vVelocity += ground.Normal * SlipPush;
        }
        hasStood = isGrounded;
        _TickUpdateVelocity(isGrounded, dt);
        _TickUpdateRotationSpeed(isGrounded, dt);
    }

    /// <summary>Makes the moves that <see cref="AddMove"/> has collected.</summary>
    ContactSides MakeMoves(CapsuleMover controller)
    {
        float height = Node.Position.Y;
        var move = _vMoveInFrameAccumulate;
        _vMoveInFrameAccumulate = default;
        var touch = controller.Move(move);
        // When an entity walks up a step, the mover leaves it in the air before the edge of the step.
        float risen = Node.Position.Y - height;
        if (isGrounded && move.Y <= 0 && risen > Rounding)
            touch |= controller.Move(new(0, -risen, 0));
        return touch;
    }

    /// <summary>
    /// Whether the entity can walk down a step from where it stands: one that is no higher than those that it can walk
    /// up. The edge of a deep drop is no such step.
    /// </summary>
    bool FindStepDown(CapsuleMover controller, Vector3 middle, out RayHit ground)
    {
        float reach = ClientSettings.fCharacterGroundMargin + controller.StepHeight;
        return Physics.Sphere(middle, controller.Radius, -Vector3.UnitY, reach, GroundLayers, out ground)
            && IsStepBelow(middle, ground.Point.Y - controller.StepHeight);
    }

    /// <summary>
    /// Whether there is ground to stand on straight below <paramref name="middle"/>, no lower than
    /// <paramref name="height"/>. If so, the steep surface that a standing entity has met is the edge of a step and not
    /// a slope.
    /// </summary>
    bool IsStepBelow(Vector3 middle, float height) =>
        Physics.Ray(middle, -Vector3.UnitY, middle.Y - height + Rounding, GroundLayers, out var floor)
        && !_CheckSlip(floor);

    static bool IsBelow(ContactSides touch) => (touch & ContactSides.Below) != 0;

    /// <summary>Gravity and drag in the air, friction on the ground.</summary>
    public virtual void _TickUpdateVelocity(bool bIsGrounded, float dTime)
    {
        if (GameContext.curGameMode is not { } mode)
            return;

        if (!bIsGrounded)
        {
            _vVelocity.Y += mode.fCharacterGravity * dTime;
            _vVelocity /= 1 + mode.fCharacterFlyDrag * dTime;
            return;
        }
        _vVelocity.Y = MathF.Max(_vVelocity.Y, StandingSpeedY);
        float friction = mode.fCharacterGroundFriction * dTime;
        if (_vVelocity.LengthSquared() <= friction * friction)
            _vVelocity = new(0, _vVelocity.Y, 0);
        else
            _vVelocity *= 1 - friction / _vVelocity.Length();
    }

    public virtual void _TickUpdateRotationSpeed(bool bIsGrounded, float dTime)
    {
        if (fRotateSpeed is > -LeastRotateSpeed and < LeastRotateSpeed)
            return;

        float drag = bIsGrounded ? ClientSettings.fCharacterGroundRotateDrag : ClientSettings.fCharacterFlyRotateDrag;
        fRotateSpeed /= 1 + drag * dTime;
    }

    /// <summary>Called after a move, once for each solid that the controller ran into.</summary>
    public virtual void OnMoveHit(in MoveHit hit) { }

    public virtual bool _IsFlyingUp() => false;

    public virtual bool _CheckSlip(in RayHit hit) => hit.Normal.Y <= SlipNormalY;
}
