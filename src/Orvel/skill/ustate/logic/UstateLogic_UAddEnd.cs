namespace Orvel;

/// <summary>The end of the ustate may bring another one.</summary>
public sealed class UstateLogic_UAddEnd : UstateLogic
{
    public override void Finish()
    {
        float draw = GameUtils.GenRandomSync();
        int id = ParamI("Ustate");
        if (id != 0 && draw < ParamF("Prob", 1))
            mOwner.mOwner.AddUstate(id, ParamF("Dur"), mOwner.fStrength, 1, mOwner.Caster, null);
    }
}
