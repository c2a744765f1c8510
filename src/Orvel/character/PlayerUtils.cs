using Vorn.Lua;

namespace Orvel;

/// <summary>Makes characters and roles that no server knows.</summary>
[Script]
public static partial class PlayerUtils
{
    /// <summary>Puts a figure of the role under a part of a screen.</summary>
    public static PlayerObj? CreatePlayerForGUIByGameRole(GameRole grole, Node? trParent)
    {
        if (new Player(grole, null).BuildPlayerForGUIDisplay()?.Get<PlayerObj>() is not { } figure) return null;
        figure.Node.MoveUnder(trParent, false);
        (figure.Node.LocalPosition, figure.Node.LocalRotation, figure.Node.LocalScale) = (default, Quaternion.Identity, Vector3.One);
        if (trParent != null) GameUtils.SetLayerRecursive(figure.Node, trParent.Layer);
        figure.OnPlayerBuildComplete();
        return figure;
    }

    public static PlayerObj? CreatePlayerForGUIByClass(int cls, Node? trParent) => CreatePlayerForGUIByGameRole(NewGameRoleByCls(cls), trParent);
}
