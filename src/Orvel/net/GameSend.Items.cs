/*
 * Asks the server to put on, take off, upgrade or assign items and roles. An item or role travels
 * as its node index in ArgB and its node id in Arg64, the field in ArgA, and the owner, where one
 * is named, in Pid. Arming has its own events, whereas assigning sets a variable of the owner
 * through Assign, which can also change the local copy.
 */
namespace Orvel;

public static partial class GameSend
{
    public static void SendArmItem(Item? itm, int field) => Arm(itm, field, 0);

    public static void SendArmItemToAnother(Item? itm, int field, Item targetItem) =>
        Arm(itm, field, targetItem.GetNodeID());

    public static void SendRoleArmItem(GameRole role, Item? itm, int field) => Arm(itm, field, role.RoleID);

    /// <summary>
    /// A null item sends nothing, so this cannot empty a field; the unarm requests do that by field
    /// alone. Owner 0 means that no other item or role is named.
    /// </summary>
    static void Arm(Item? itm, int field, long owner)
    {
        if (itm != null)
            Send(
                new()
                {
                    Idx = EVENT_ITEM_ARM,
                    ArgA = field,
                    ArgB = itm.GetNodeIdx(),
                    Arg64 = itm.GetNodeID(),
                    Pid = owner,
                }
            );
    }

    public static void SendUnarmItemByField(int field) => SendEvent(EVENT_ITEM_UNARM, field);

    public static void SendUnArmItemToAnother(int field, Item targetItem) =>
        Send(
            new()
            {
                Idx = EVENT_ITEM_UNARM,
                ArgA = field,
                Pid = targetItem.GetNodeID(),
            }
        );

    public static void SendRoleUnarmItemByField(GameRole role, int field) =>
        Send(
            new()
            {
                Idx = EVENT_ITEM_UNARM,
                ArgA = field,
                Pid = role.RoleID,
            }
        );

    /// <summary>
    /// The item's id goes into Arg64, the upgrade into ArgA and the extra cost flag, as a number,
    /// into ArgB.
    /// </summary>
    public static void SendItemUpgrade(long id, int upg_id, int bExtraCost) =>
        SendEvent64(EVENT_ITEM_UPGRADE, upg_id, bExtraCost, id);

    // Fields are variables of their owner: assigning a role or item to a field sets that variable.

    public static void SendRoleAssignField(GameRole? role, int field, FunctionParamSet? fps) =>
        Assign(role, field, 0, fps?.Get("SyncLocal") != null);

    /// <summary>
    /// "SyncLocal" counts by being present: any value other than null turns on the local change.
    /// </summary>
    public static void SendItemAssignField(Item? itm, int field, FunctionParamSet? fps) =>
        Assign(itm, field, 0, fps?.Get("SyncLocal") != null);

    public static void SendItemAssignFieldWithParent(Item? itm, long idParentNode, int field) =>
        Assign(itm, field, idParentNode, false);

    public static void SendItemAssignToItemField(Item? itm, Item targetItem, int field, bool bModifyLocal) =>
        Assign(itm, field, targetItem.GetNodeID(), bModifyLocal);

    /// <summary>
    /// Unlike Arm, this sends a null node too, as index 0 and id 0, which overwrites what the
    /// variable held.
    /// </summary>
    static void Assign(DataTreeNode_Base? node, int field, long owner, bool alsoLocally)
    {
        // Fields are numbered from 0 within a segment of the variables, so field 3 becomes
        // VARIABLE_SEGMENT_ITEM_ARMED + 3.
        int variable = field + VARIABLE_SEGMENT_ITEM_ARMED;
        int idx = node?.GetNodeIdx() ?? 0;
        long id = node?.GetNodeID() ?? 0;
        Send(
            new()
            {
                Idx = EVENT_VARIABLE_SET,
                ArgA = variable,
                ArgB = idx,
                Arg64 = id,
                Pid = owner,
            }
        );
        // Does not wait for an answer or check that the request went out; without a current user
        // only the request is made.
        if (alsoLocally)
            UserSelf.Cur?.mVar.SetVarComplex(variable, idx, id, "");
    }
}
