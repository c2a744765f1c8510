namespace Orvel;

/// <summary>NPCs whose models come from the same place as those of heroes, and whose AI starts with them.</summary>
public abstract class NPCWithHeroModel(GameRole? role, RoleNPCConfItem? row, GameMode? mode) : NPC(role, row, mode)
{
    /// <summary>The first model of its class, when its row names none.</summary>
    public override string GetRoleModelFileName() =>
        mRoleNPCConf is { model: { Length: > 0 } own } ? own : $"{RoleCls}1";

    /// <summary>The role keeps its class, which is its group of acts.</summary>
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
