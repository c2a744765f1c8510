namespace Orvel;

/// <summary>The force fields of a fight; each request counts for one step.</summary>
public partial class ForceFieldMgr(Battle battle)
{
    public void OnUpdate(float dt) { }

    public readonly Battle mOwner = battle;
    public readonly List<ForceField> lstComp = [];

    public void CreateForceField(GameSceneEntity parent, in ForceFieldConf conf, PlayerObj? caster) { }
}
