namespace Orvel;

/// <summary>
/// Plays an act for some time, then the old one again. Meanwhile the character can move to a place. A dead character
/// stays as it is.
/// </summary>
public sealed class BLLInstruction_MoveActToPoint : BLLInstruction_Implement
{
    float fTotalTime;
    int nOldAction;
    PlayerObj? plo;

    public override void DoStart()
    {
        bool moves = Text(1) != "";
        var to = moves ? Place(1) : default;
        fTotalTime = Float(2);
        plo = Target();
        if (plo == null)
            return;

        // An act of being hurt or held must not begin again: the character would fly or hang in the air for no reason.
        nOldAction = PlayerDef.IsPassiveState(plo.GetState()) ? ActIds.Stand : plo.GetAction();
        if (plo.IsHPZero)
            return;

        if (Int(4) != 0)
            plo.SetAction(Int(4), ActOverride.UnlessGrabbed);
        if (!moves)
            return;

        var way = to - plo.GetPos();
        plo.SetFaceForce(PlayerDef.Dir2Face(way.X, way.Z));
        if (Text(3) != "")
            plo.StartScriptMotion(Text(3), way with { Y = 0 }, fTotalTime * PlayerDef.PLAYER_ANM_FPS);
    }

    public override bool DoUpdate(float fDeltaTime)
    {
        if (!plo.IsAlive())
            return true;

        fTotalTime -= fDeltaTime;
        if (fTotalTime > 0)
            return false;

        if (!plo.IsHPZero)
            plo.SetAction(nOldAction, ActOverride.UnlessGrabbed);
        return true;
    }
}
