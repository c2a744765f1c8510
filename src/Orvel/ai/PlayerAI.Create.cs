namespace Orvel;

/// <summary>How the names of AIs lead to their controllers.</summary>
public partial class PlayerAI
{
    const string LuaPrefix = "s/", TreePrefix = "BT/";
    const float SelfInterval = 0.02f;

    /// <summary>Adds the controller that goes by that name to the character, not started yet; none for a name that nobody knows.</summary>
    public static PlayerAI? Create(PlayerObj character, string name)
    {
        if (name.StartsWith(LuaPrefix, StringComparison.Ordinal))
        {
            var lua = character.Node.Add<PlayerAI_Lua>();
            (lua.sAIName, lua.sClassName) = (name, name[LuaPrefix.Length..]);
            return lua;
        }
        if (name.StartsWith(TreePrefix, StringComparison.Ordinal))
        {
            var tree = character.Node.Add<PlayerAI_BTree>();
            (tree.sAIName, tree.sBTreeDataName) = (name, name[TreePrefix.Length..]);
            return tree;
        }
        PlayerAI? made = name switch
        {
            "PlayerAI_SelfPVE1" => character.Node.Add<PlayerAI_SelfPVE_AutoAttackAndPathFind>(),
            "PlayerAI_SelfPVE2" => character.Node.Add<PlayerAI_SelfPVE_AutoAttack>(),
            _ => null,
        };
        if (made != null)
        {
            made.fUpdateInterval = SelfInterval;
            return made;
        }
        if (AIParamMgr.Instance.Find(name) is not { } tuning) return null;
        made = StartBuiltInAI(character, tuning);
        if (made != null) made.sAIName = name;
        return made;
    }
}
