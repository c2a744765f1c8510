namespace Orvel;

/// <summary>
/// Small tools for users, their roles and what those wear. Some make characters and roles that no server knows.
/// </summary>
public static partial class PlayerUtils
{
    /// <summary>Puts a figure of the role under a part of a screen.</summary>
    public static PlayerObj? CreatePlayerForGUIByGameRole(GameRole grole, Node? trParent)
    {
        // Heroes and NPCs know their models, a plain player has none.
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
