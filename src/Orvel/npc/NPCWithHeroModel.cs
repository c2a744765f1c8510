namespace Orvel;

/// <summary>
/// The base class of NPCs whose models are loaded like those of heroes, and whose AI starts once they are built.
/// </summary>
public abstract class NPCWithHeroModel(GameRole? role, RoleNPCConfItem? row, GameMode? mode) : NPC(role, row, mode)
{
    /// <summary>The model that the NPC's row names, or else the first model of its class.</summary>
    public override string GetRoleModelFileName() =>
        mRoleNPCConf is { model: { Length: > 0 } own } ? own : $"{RoleCls}1";

    /// <summary>The role keeps the class that it was created with.</summary>
    protected override int? ClassForBuild => null;

    protected override Node? FindModel()
    {
        string model = GetRoleModelFileName();
        return PlayerObj.FindModel(PlayerResMgr.eLoadType.hero_model, model, model);
    }

    protected override void OnBuilt()
    {
        StartDefaultAI();
        base.OnBuilt();
        PlayerBuildNotifier.Instance.NotifyPlayerBuild(this, false);
    }
}
