namespace Orvel;

/// <summary>
/// The force fields of a battle. A request pushes the characters in its area once; a lasting field makes a new request
/// in every step.
/// </summary>
public sealed class ForceFieldMgr(Battle? battle)
{
    /// <summary>The square of a push per second; weaker pushes are ignored.</summary>
    const float LeastPushSquared = 0.0001f;

    /// <summary>In metres a second: the slowest upward move that takes a character off the ground.</summary>
    const float LeastLift = 2;

    /// <summary>A request to push the characters in an area once.</summary>
    public sealed class ForceFieldFrame
    {
        /// <summary>The area moves and turns with it.</summary>
        public GameSceneEntity? mParent;

        /// <summary>Decides who is friend and who is foe; without a caster the field pushes both.</summary>
        public PlayerObj? mCaster;
        public ForceFieldConf mConf;
        public bool bProcSucc;
    }

    public readonly Battle? mOwner = battle;

    /// <summary>The requests to push, carried out or not. <see cref="OnFrameBegin"/> removes those that were.</summary>
    public readonly List<ForceFieldFrame> lstFF = [];
    readonly Stack<ForceFieldFrame> _lstFFRecycle = new();

    /// <summary>The force fields of the stage that push in every step.</summary>
    public readonly List<ForceField> lstComp = [];

    public ForceFieldFrame? CreateForceField(GameSceneEntity? parent, in ForceFieldConf conf, PlayerObj? caster)
    {
        if (parent == null)
            return null;

        var field = _NewFF();
        field.mParent = parent;
        field.mCaster = caster;
        field.mConf = conf;
        field.bProcSucc = false;
        lstFF.Add(field);
        return field;
    }

    ForceFieldFrame _NewFF() => _lstFFRecycle.TryPop(out var idle) ? idle : new();

    public void RegFFComp(ForceField field)
    {
        if (!lstComp.Contains(field))
            lstComp.Add(field);
    }

    public void UnregFFComp(ForceField field) => lstComp.Remove(field);

    /// <summary>Removes the requests that were carried out. A battle calls this first in every step.</summary>
    public void OnFrameBegin()
    {
        for (int i = lstFF.Count - 1; i >= 0; i--)
        {
            var field = lstFF[i];
            if (!field.bProcSucc)
                continue;

            field.mParent = null;
            field.mCaster = null;
            _lstFFRecycle.Push(field);
            lstFF.RemoveAt(i);
        }
    }

    public void OnUpdate(float dt)
    {
        if (mOwner == null)
            return;

        for (int i = 0; i < lstComp.Count; i++)
            if (lstComp[i].IsAlive())
                lstComp[i].DoUpdate(dt, this);
        for (int i = 0; i < lstFF.Count; i++)
        {
            if (lstFF[i].bProcSucc)
                continue;

            HandelForceFieldCollision(lstFF[i], dt);
            lstFF[i].bProcSucc = true;
        }
    }

    void HandelForceFieldCollision(ForceFieldFrame field, float dt)
    {
        if (mOwner is not { mGameScene: not null, mPlayerManager: { } roster })
            return;

        for (int i = 0; i < roster.Count; i++)
            if (roster.At(i)?.mPlayerObj is { } pl && pl.IsAlive() && Takes(field, pl))
                _HandelForceFieldHitPlayer(field, pl, dt);
    }

    static bool Takes(ForceFieldFrame field, PlayerObj pl)
    {
        if (pl.mAttr is { bNoForceField: true } || !pl.mModel.IsAlive())
            return false;
        if (field.mCaster.IsAlive() && !PlayerDef.CheckAuroraTargetFilter(field.mCaster, pl, (int)field.mConf.eTarget))
            return false;
        return field.mConf.bPushInvincipal
            || pl
                is not (
                    { mStateMgr.mStateMgrBattleAttr.invincipal: true }
                    or { mUstateMgr.mUstateAttr.bInvincipal: true }
                );
    }

    static void _HandelForceFieldHitPlayer(ForceFieldFrame field, PlayerObj pl, float dt)
    {
        if (!field.mParent.IsAlive())
            return;

        var force = field.mConf.ForceConf;
        var at = field.mParent.TransformPointToLocal(pl.GetPos());
        if (!field.mConf.Area.Contains(at))
            return;

        var way = force.eDirType switch
        {
            eForceFieldForceDirType.attract => field.mParent.TransformDir(
                Num.Unit((at - field.mConf.Area.vAttrCenter) with { Y = 0 })
            ),
            eForceFieldForceDirType.direction => field.mParent.GetFaceVector(),
            _ => default,
        };
        var push = way * force.fPushStrHor + new Vector3(0, force.fPushStrVert, 0);
        // No push upward if an act already makes the character fly: nothing would pull it down again, and it would stay
        // out of reach.
        if (push.Y > 0 && pl.mCharCtrl?._IsFlyingUp() == true)
            push.Y = 0;
        if (push.LengthSquared() <= LeastPushSquared)
            return;

        if (force.eForceType == eForceFieldForceType.add_force)
            pl.AddVelocity(push * dt);
        else if (force.eForceType == eForceFieldForceType.add_move)
        {
            pl.AddMove(push * dt);
            if (push.Y >= LeastLift)
                pl.mCharCtrl?.LeaveGround();
        }
    }

    /// <summary>For developers: where the fields of this step push.</summary>
    public void DrawDebugBox()
    {
        for (int i = 0; i < lstFF.Count; i++)
        {
            if (lstFF[i].mParent is not { } parent || !parent.IsAlive())
                continue;

            var area = lstFF[i].mConf.Area;
            if (area.nShape == eForceFieldShape.cylinder)
                BattleDebug.DrawCylinder(parent.TransformPoint(area.vOffset), area.vExtends.X, area.vExtends.Y);
            else
                BattleDebug.DrawBox(area.vOffset, area.vExtends, parent.Node.ToWorld, Color.White);
        }
    }
}
