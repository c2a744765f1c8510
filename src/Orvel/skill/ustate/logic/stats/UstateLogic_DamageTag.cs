/*
 * Turns the "tags" parameter into a bit mask, and raises the extra damage of hits that share at
 * least one bit with it.
 */
namespace Orvel;

/// <summary>Hits whose damage has certain tags do more damage.</summary>
public sealed class UstateLogic_DamageTag : UstateLogic
{
    public long nTagMask;

    public override void Init(Ustate owner, float value, UstateLogicConf conf)
    {
        base.Init(owner, value, conf);
        nTagMask = Ustate.TagMaskByTagName(ParamS("tags"));
    }

    public override void ProcHit(PlayerHitResult hitres)
    {
        if (hitres.HitPro == null || (hitres.HitPro.nDamageTagMask & nTagMask) == 0)
            return;

        // With mValue 0.2, damage 100 and extra 50, the extra grows by 30 to 80.
        hitres.fDamageExtra += MathF.Max(mValue * (hitres.fDamage + hitres.fDamageExtra), 0);
    }
}
