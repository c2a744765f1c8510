namespace Orvel;

/// <summary>An NPC whose character is a <see cref="SceneObj"/>: a prop that can be hit.</summary>
public sealed class NPCSceneObj(int idx, GameRole? role, RoleNPCConfItem? row, GameMode? mode)
    : NPCWithHeroModel(role, row, mode)
{
    public int nSceneObjIdx = idx;

    public override void _BuildPlayerMainComp() => AddMainComp<SceneObj>(static _ => null, (0, 0));
}
