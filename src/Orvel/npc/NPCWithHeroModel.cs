namespace Orvel;

/// <summary>NPCs whose models come from the same place as those of heroes, and whose AI starts with them.</summary>
public abstract class NPCWithHeroModel(GameRole? role, RoleNPCConfItem? row, GameMode? mode) : NPC(role, row, mode)
{
    /// <summary>The first model of its class, when its row names none.</summary>
    public override string GetRoleModelFileName() =>
        mRoleNPCConf is { model: { Length: > 0 } own } ? own : $"{mGameRole?.RoleCls ?? 0}1";

    public override void _BuildAll_Sync()
    {
        Engine.Destroy(mPlayerGO);
        mPlayerGO = null;
        mPlayerObj = null;
        _BuildPlayerBaseObj();
        _BuildPlayerMainComp();
        PlaceAtStart();
        _BuildPlayerModel();
        _BuildPlayerWeapon();
        PlaceAtStart();
        if (mPlayerObj.IsAlive())
            mPlayerObj.OnPlayerBuildComplete();
        bDirty = false;
        StartDefaultAI();
        _BuildBornEffects();
        PlayerBuildNotifier.Instance.NotifyPlayerBuild(this, false);
    }

    public override void _BuildPlayerModel()
    {
        if (!mPlayerObj.IsAlive())
            return;

        string name = GetRoleModelFileName();
        mPlayerObj.PutOnModel(
            PlayerObj.FindModel(PlayerResMgr.eLoadType.hero_model, name, name),
            name,
            mPlayerObj.GetVisualRoot()
        );
    }

    protected virtual void _BuildPlayerWeapon() { }
}
