namespace Orvel;

/// <summary>The character follows the caster of the ustate.</summary>
public sealed class UstateLogic_BindToCaster : UstateLogic
{
    public enum eBindFaceType
    {
        none,
        follow,
        turntomove,
    }

    /// <summary>
    /// The metres by which each step moves the character towards the caster, and the distance at which this stops. 0
    /// keeps the character on the caster.
    /// </summary>
    public float fDistance;
    public eBindFaceType eBindFace;
    public float fExtraOffsetY;

    public override void Init(Ustate owner, float value, UstateLogicConf conf)
    {
        base.Init(owner, value, conf);
        fDistance = ParamF("distance");
        eBindFace = (eBindFaceType)ParamI("bindface", (int)eBindFaceType.follow);
        fExtraOffsetY = ParamS("usegrabextraoffset") == "1" ? Player.mFps.SafeF("grab_extra_offsety", 0) : 0;
    }

    public override void Update(float fTime)
    {
        if (mOwner.Caster is not { IsLive: true, IsHPZero: false } caster)
            return;

        var move = caster.GetPos() + new Vector3(0, fExtraOffsetY, 0) - Player.GetPos();
        if (fDistance > 0)
            move = move.LengthSquared() <= fDistance * fDistance ? default : Vector3.Normalize(move) * fDistance;
        Player.AddMove(move);
        if (eBindFace == eBindFaceType.follow)
            Player.SetFaceForce(caster.GetFace());
        else if (eBindFace == eBindFaceType.turntomove && move.LengthSquared() > 1e-6f)
            Player.SetFaceForce(PlayerDef.Dir2Face(move.X, move.Z));
    }
}
