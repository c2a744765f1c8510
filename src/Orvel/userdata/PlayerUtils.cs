namespace Orvel;

/// <summary>Helpers for users, their heroes and their equipment.</summary>
public static partial class PlayerUtils
{
    /// <summary>
    /// Builds a figure of the role for a screen, and puts it below the node. Null if it cannot be built.
    /// </summary>
    public static PlayerObj? CreatePlayerForGUIByGameRole(GameRole grole, Node? trParent)
    {
        // Only heroes and NPCs have models, not a plain Player.
        Player owner = PlayerDef.IsMainRoleClass(grole.RoleCls)
            ? new PlayerMajor(grole, null)
            : NPC.Create(grole, NPCRoleConf.Instance.Find(grole.RoleCls), null);
        if (owner.BuildPlayerForGUIDisplay()?.Get<PlayerObj>() is not { } figure)
            return null;

        figure.Node.MoveUnder(trParent, false);
        figure.Node.LocalPosition = default;
        figure.Node.LocalRotation = Quaternion.Identity;
        figure.Node.LocalScale = Vector3.One;
        if (trParent != null)
            GameUtils.SetLayerRecursive(figure.Node, trParent.Layer);
        figure.OnPlayerBuildComplete();
        return figure;
    }

    public static PlayerObj? CreatePlayerForGUIByClass(int cls, Node? trParent) =>
        CreatePlayerForGUIByGameRole(NewGameRoleByCls(cls), trParent);
}
