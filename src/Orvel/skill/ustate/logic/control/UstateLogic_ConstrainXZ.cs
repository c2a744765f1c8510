/*
 * Start fixes the centre's kind and the starting position, which a restart keeps; each Update then
 * pulls the character back horizontally if it is too far out.
 */
namespace Orvel;

/// <summary>Holds the character within a distance of where it was, or of the caster.</summary>
public sealed class UstateLogic_ConstrainXZ : UstateLogic
{
    public Vector3 vStartPos;
    public bool bConstrainToCaster;

    public override void Start()
    {
        vStartPos = Player.GetPos();
        bConstrainToCaster = ParamS("ConstrainToCaster") == "1";
    }

    Vector3 _GetConstrainPos()
    {
        if (!bConstrainToCaster)
            return vStartPos;

        // Without a live caster the centre is the character's own position, so nothing moves it.
        return mOwner.Caster is { IsLive: true } caster ? caster.GetPos() : Player.GetPos();
    }

    public override void Update(float fTime)
    {
        var center = _GetConstrainPos();
        var pos = Player.GetPos();
        if (mValue <= 0)
        {
            Player.SetPos(center with { Y = pos.Y });
            return;
        }
        var away = new Vector3(pos.X - center.X, 0, pos.Z - center.Z);
        float distance = away.Length();
        // With a limit of 5 and a distance of 8, the factor is -3/8, a move of 3 inwards. The
        // distance is above 0 here, so the division is defined.
        if (distance > mValue)
            Player.AddMove(away * ((mValue - distance) / distance));
    }
}
