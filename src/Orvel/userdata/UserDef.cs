namespace Orvel;

/// <summary>The events that a <see cref="GameUser"/> sends to its listeners.</summary>
public static class UserDef
{
    public enum eUserUpdateEventResult
    {
        none,
        role_change,
        lvlup,
    }

    /// <summary>The user plays another hero, or has risen a level.</summary>
    public sealed class UserUpdateEvent
    {
        public int result;
        public GameUser usr = null!;
    }

    /// <summary>
    /// The server has pushed a record that belongs to something below the user, such as a role or an item.
    /// </summary>
    public sealed class UserSubNodeUpdateEvent
    {
        public DataTreeNode_Base? node;
        public DataTreeNode_Base? parent;
        public int NodeType => node?.GetNodeType() ?? 0;

        public override string ToString() => $"UserSubNodeUpdateEvent: {NodeType},{node} in {parent}";
    }
}
