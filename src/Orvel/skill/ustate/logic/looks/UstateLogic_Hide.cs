namespace Orvel;

/// <summary>
/// The base of the logics that hide something. The parameter "hidefromother", an <see cref="Audience"/>, selects on
/// which characters.
/// </summary>
public abstract class UstateLogic_Hide : UstateLogic
{
    protected abstract void Hide(PlayerUstateAttr sum);

    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr)
    {
        if (Ustate.CheckViewTargetTypeOK(ParamI("hidefromother"), Player))
            Hide(UstateAttr);
    }
}
