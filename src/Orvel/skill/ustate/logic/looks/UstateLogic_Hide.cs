namespace Orvel;

/// <summary>The base of what hides something, perhaps only from some players.</summary>
public abstract class UstateLogic_Hide : UstateLogic
{
    protected abstract void Hide(PlayerUstateAttr sum);

    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr)
    {
        if (Ustate.CheckViewTargetTypeOK(ParamI("hidefromother"), Player))
            Hide(UstateAttr);
    }
}
