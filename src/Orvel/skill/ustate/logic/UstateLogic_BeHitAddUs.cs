/*
 * Reads its settings in Init, then ProcBehit draws a random number for each hit and, if it is
 * below prob, adds one stack with the character itself as source.
 */
namespace Orvel;

/// <summary>Each hit on the character may give it another ustate.</summary>
public sealed class UstateLogic_BeHitAddUs : UstateLogic
{
    public float prob;
    public int nUs;
    public float fDur;
    public float fStr;

    public override void Init(Ustate owner, float value, UstateLogicConf conf)
    {
        base.Init(owner, value, conf);
        prob = ParamF("Prob", 1);
        nUs = ParamI("Ustate");
        fDur = ParamF("Dur");
        fStr = ParamF("Str");
    }

    public override void ProcBehit(PlayerHitResult hitres)
    {
        // Drawn before nUs is checked, so a hit uses up a random number even when nUs is 0.
        float draw = GameUtils.GenRandomSync();
        if (nUs != 0 && draw < prob)
            Player.mUstateMgr?.AddUstate(nUs, fDur, fStr, 1, Player, null);
    }
}
