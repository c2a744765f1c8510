namespace Orvel;

// How the names of AIs lead to their controllers.
public partial class PlayerAI
{
    const string LuaPrefix = "s/";
    const string TreePrefix = "BT/";
    const float SelfInterval = 0.02f;

    /// <summary>Adds the controller that goes by that name to the character, not started yet; none for a name that nobody knows.</summary>
    public static PlayerAI? Create(PlayerObj character, string name)
    {
        if (name.StartsWith(LuaPrefix, StringComparison.Ordinal))
        {
            var lua = character.Node.Add<PlayerAI_Lua>();
            lua.sAIName = name;
            lua.sClassName = name[LuaPrefix.Length..];
            return lua;
        }
        if (name.StartsWith(TreePrefix, StringComparison.Ordinal))
        {
            var tree = character.Node.Add<PlayerAI_BTree>();
            tree.sAIName = name;
            tree.sBTreeDataName = name[TreePrefix.Length..];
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
        if (AIParamMgr.Instance.Find(name) is not { } tuning)
        {
            LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, $"No AI is called \"{name}\": {character} stays without one");
            return null;
        }
        made = StartBuiltInAI(character, tuning);
        made.sAIName = name;
        return made;
    }

    /// <summary>Adds the brain that the row asks for, not started yet.</summary>
    public static PlayerAI StartBuiltInAI(PlayerObj pl, AIParam aip)
    {
        PlayerAI made =
            aip.brain == "PVP" ? pl.Node.Add<PlayerAIBrain_PVP>() : pl.Node.Add<PlayerAIBrain_DefaultMelee>();
        made.mParam = aip;
        if (aip.fUpdateInterval > 0)
            made.fUpdateInterval = aip.fUpdateInterval;
        return made;
    }
}
