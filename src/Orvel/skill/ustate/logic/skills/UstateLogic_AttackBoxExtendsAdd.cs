namespace Orvel;

/// <summary>
/// Moves the corners of the character's attack boxes: "min" is added to the lower one, "max" to the upper one.
/// </summary>
public sealed class UstateLogic_AttackBoxExtendsAdd : UstateLogic
{
    public Vector3 vAdd1;
    public Vector3 vAdd2;

    public override void Init(Ustate owner, float value, UstateLogicConf conf)
    {
        base.Init(owner, value, conf);
        vAdd1 = GameUtils.String2Vector3(ParamS("min"));
        vAdd2 = GameUtils.String2Vector3(ParamS("max"));
    }

    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr)
    {
        UstateAttr.vAttackBoxExtendsMinAdd += vAdd1;
        UstateAttr.vAttackBoxExtendsMaxAdd += vAdd2;
    }
}
