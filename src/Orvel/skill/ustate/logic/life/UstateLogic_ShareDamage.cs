namespace Orvel;

/// <summary>
/// Each hit on the character also damages others, by a fraction of its damage. These others are passed in the
/// parameters with which the ustate is added.
/// </summary>
public sealed class UstateLogic_ShareDamage : UstateLogic
{
    public int nUs;
    public float fDur;
    public float fStr;

    public override void Init(Ustate owner, float value, UstateLogicConf conf)
    {
        base.Init(owner, value, conf);
        nUs = ParamI("Ustate");
        fDur = ParamF("Dur");
        fStr = ParamF("Str");
    }

    public override void ProcBehit(PlayerHitResult hitres)
    {
        float share = mValue * (hitres.fDamage + hitres.fDamageExtra);
        if (share <= 0)
            return;

        var self = Player;
        var caster = mOwner.Caster;
        var linked = mOwner.fps.lstParam;
        for (int i = 0; i < linked.Count; i++)
        {
            if (linked[i].value is not PlayerObj other || !other.IsAlive())
                continue;
            if (other.IsHPZero || other.GetID() == self.GetID())
                continue;

            other.DealDamage(-share, DamageReason.Ustate, caster);
            if (Battle.UI is { } ui && ui.IsAlive())
                ui.ShowHitNumOnly(other, share);
            if (nUs != 0)
                other.mUstateMgr?.AddUstate(nUs, fDur, fStr, 1, self, null);
        }
    }
}
