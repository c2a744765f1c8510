namespace Orvel;

// Creates AIs by their names.
public partial class PlayerAI
{
    const string LuaPrefix = "s/";
    const string TreePrefix = "BT/";
    const string DuelBrain = "PVP";

    /// <summary>Adds the AI of this name to the character, without starting it. Null for an unknown name.</summary>
    public static PlayerAI? Create(PlayerObj character, string name)
    {
        PlayerAI? made = AddByName(character, name);
        if (made == null)
            LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, $"No AI is called \"{name}\": {character} stays without one");
        else
            made.sAIName = name;
        return made;
    }

    static PlayerAI? AddByName(PlayerObj character, string name)
    {
        if (name.StartsWith(LuaPrefix, StringComparison.Ordinal))
        {
            var lua = character.Node.Add<PlayerAI_Lua>();
            lua.sClassName = name[LuaPrefix.Length..];
            return lua;
        }
        if (name.StartsWith(TreePrefix, StringComparison.Ordinal))
        {
            var tree = character.Node.Add<PlayerAI_BTree>();
            tree.sBTreeDataName = name[TreePrefix.Length..];
            return tree;
        }
        return name switch
        {
            PlayerAI_SelfPVE_AutoAttackAndPathFind.AIName =>
                character.Node.Add<PlayerAI_SelfPVE_AutoAttackAndPathFind>(),
            PlayerAI_SelfPVE_AutoAttack.AIName => character.Node.Add<PlayerAI_SelfPVE_AutoAttack>(),
            _ => AIParamMgr.Instance.Find(name) is { } row ? StartBuiltInAI(character, row) : null,
        };
    }

    /// <summary>Reads the behaviour tree of the AI of this name, if it has one.</summary>
    public static void Preload(string name)
    {
        if (name.StartsWith(TreePrefix, StringComparison.Ordinal))
            AIBTreeGraphDataMgr.Instance.GetGraphData(name[TreePrefix.Length..]);
    }

    /// <summary>Adds the brain that the row asks for, not started yet.</summary>
    public static PlayerAI StartBuiltInAI(PlayerObj pl, AIParam aip)
    {
        PlayerAI made =
            aip.brain == DuelBrain ? pl.Node.Add<PlayerAIBrain_PVP>() : pl.Node.Add<PlayerAIBrain_DefaultMelee>();
        made.mParam = aip;
        if (aip.fUpdateInterval > 0)
            made.fUpdateInterval = aip.fUpdateInterval;
        return made;
    }
}
