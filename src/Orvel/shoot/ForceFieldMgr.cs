namespace Orvel;

/// <summary>The force fields of a fight; each request counts for one step.</summary>
public partial class ForceFieldMgr(Battle battle)
{
    /// <summary>A force that acts once.</summary>
    public sealed class ForceFieldFrame
    {
        public GameSceneEntity? mParent;
        public PlayerObj? mCaster;
        public ForceFieldConf mConf;
        public bool bProcSucc;
    }

    public readonly List<ForceFieldFrame> lstFF = [];

    public void OnFrameBegin() { }
    public void OnUpdate(float dt) { }
    public void DrawDebugBox() { }

    public readonly Battle mOwner = battle;
    public readonly List<ForceField> lstComp = [];

    public void CreateForceField(GameSceneEntity parent, in ForceFieldConf conf, PlayerObj? caster) { }
}
