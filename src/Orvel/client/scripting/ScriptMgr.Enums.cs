/*
 * Fills the global table through which scripts read the client's enumerations as plain numbers, in
 * the form enum.ObjectType.SomeName. The constructor of ScriptMgr calls _RegTypes, so the table is
 * complete before any script runs. _RegTypes creates the outer table and then calls ImportEnum for
 * each type, which gets or makes the inner table and copies the names and numbers from SchemaNames
 * into it.
 */
using Vorn.Lua;

namespace Orvel;

// The client's enumerations in the global table `enum`.
public sealed partial class ScriptMgr
{
    public void _RegTypes()
    {
        // Has to come first, because ImportEnum looks this table up again by its global name.
        // Another call would start from an empty table and drop whatever else was imported.
        mLS.Globals.Set("enum", mLS.NewTable());
        ImportEnum("ObjectType", typeof(Entity.ObjectType));
        ImportEnum("ObjectStatus", typeof(Entity.ObjectStatus));
        ImportEnum("EventType", typeof(Entity.EventType));
        // Joins the table filled by the line before. If both types have a member of the same name,
        // the client's number wins because it is imported later.
        ImportEnum("EventType", typeof(ClientDef.EventTypeClient));
        ImportEnum("AttrType", typeof(Entity.AttrType));
        ImportEnum("ItemClass", typeof(Entity.ItemClass));
        ImportEnum("ItemField", typeof(ClientDef.ItemField));
        ImportEnum("ConfigType", typeof(Entity.ConfigType));
        ImportEnum("VariableType", typeof(Entity.VariableType));
        // Shares its table with the import above in the same way, so the order of these two
        // matters as well.
        ImportEnum("VariableType", typeof(ClientDef.VariableType));
        ImportEnum("UIItemViewType", typeof(UIItemViewType));
        ImportEnum("ResCode", typeof(Entity.ResCode));
        ImportEnum("SceneType", typeof(ClientDef.SceneType));
        ImportEnum("RankType", typeof(Entity.RankType));
        ImportEnum("ItemType", typeof(Entity.ItemType));
        ImportEnum("GuildTitle", typeof(Entity.GuildTitle));
        ImportEnum("GuildApplyLimit", typeof(Entity.GuildApplyLimit));
        ImportEnum("AppStatus", typeof(Entity.AppStatus));
        ImportEnum("ChatChannelType", typeof(Entity.ChatChannelType));
        ImportEnum("ItemSubClass", typeof(ClientDef.ItemSubClass));
        ImportEnum("ItemAssign", typeof(ClientDef.ItemAssign));
        // Scripts use the name given here, not that of the type: this one loses its leading e,
        // while the last four imports keep theirs.
        ImportEnum("ItemTransformType", typeof(ClientDef.eItemTransformType));
        ImportEnum("FieldAssignIdxOffset", typeof(ClientDef.FieldAssignIdxOffset));
        ImportEnum("GachaType", typeof(ClientDef.GachaType));
        ImportEnum("QuestType", typeof(ClientDef.QuestType));
        ImportEnum("ShopType", typeof(ClientDef.ShopType));
        ImportEnum("BuddyStatus", typeof(Entity.BuddyStatus));
        ImportEnum("MailType", typeof(Entity.MailType));
        ImportEnum("SceneEvent", typeof(ClientDef.SceneEvent));
        ImportEnum("ePlayerSkillChain", typeof(ePlayerSkillChain));
        ImportEnum("eNPCInteractAudioCond", typeof(eNPCInteractAudioCond));
        ImportEnum("eHitResultSpecFlag", typeof(eHitResultSpecFlag));
        ImportEnum("eSceneFallProc", typeof(eSceneFallProc));
    }

    /// <summary>
    /// Adds the members to the table of that name. A member that is there already takes the new value.
    /// </summary>
    public void ImportEnum(string sName, Type type)
    {
        // Disposing gives up only this reference. The table itself lives on in the Lua globals,
        // which is how a second import under one name finds the members of the first.
        using var all = (LuaTable)mLS.Globals.Get("enum")!;
        if (all.Get(sName) is not LuaTable members)
            all.Set(sName, members = mLS.NewTable());
        foreach (var (name, number) in SchemaNames.Values(type))
            members.Set(name, number);
        members.Dispose();
    }
}
