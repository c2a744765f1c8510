namespace Orvel;

/// <summary>
/// Overrides the level of one attribute of the character, which can change the variants of its skills.
/// </summary>
public sealed class UstateLogic_PlayerAttrLvl : UstateLogic
{
    public int nAttrType;
    public int nLvl;

    public override void Init(Ustate owner, float value, UstateLogicConf conf)
    {
        base.Init(owner, value, conf);
        nAttrType = ParamI("attr");
        nLvl = ParamI("lvl");
    }

    public override void Start()
    {
        if (nAttrType <= 0)
            return;

        Player.mAttrLvlOverride.Hold(nAttrType, this, nLvl);
        Player.mBattleSkills?.RefreshSkillVariants();
    }

    public override void Finish()
    {
        TakeBack();
        Player.mBattleSkills?.RefreshSkillVariants();
    }

    public override void TakeBack()
    {
        if (nAttrType > 0)
            Player.mAttrLvlOverride.Release(nAttrType, this);
    }
}
