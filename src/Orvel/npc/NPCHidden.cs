namespace Orvel;

/// <summary>
/// An invisible NPC that is never updated. It gives scripts a caster, with attributes, for what the stage itself does.
/// </summary>
public sealed class NPCHidden(GameRole? role, RoleNPCConfItem? row, GameMode? mode = null) : Player(role, mode)
{
    public RoleNPCConfItem? mRoleNPCConf { get; } = row;

    /// <summary>Null unless a script sets it.</summary>
    public SceneNpcConfItem? mSceneNPCConf;

    public override string GetRoleModelFileName() => "";

    public override void Update(float fTime) { }

    public override void _BuildAll_Sync()
    {
        if (mGameRole != null && mRoleNPCConf != null)
            mGameRole.src.Cls = mRoleNPCConf.idx;
        Engine.Destroy(mPlayerGO);
        mPlayerGO = new Node($"{mGameRole?.RoleCls ?? 0}:{lID}");
        var character = mPlayerGO.Add<NPCMainHidden>();
        mPlayerObj = character;
        character.mOwner = this;
        character.InitComponents();
        character.TakeRoleAttr();
        bDirty = false;
        PlayerBuildNotifier.Instance.NotifyPlayerBuild(this, false);
    }
}
