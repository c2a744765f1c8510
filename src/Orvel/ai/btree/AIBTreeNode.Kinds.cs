/*
 * Holds one table that gives each stored kind its display path and the function that builds its
 * nodes, and the lookups on it. FromSerialized in the tree code builds nodes through
 * NewNodeByType, and leaves take their display name from the path, after its last slash. A new
 * kind needs an entry here, or it can be neither made nor named. Each maker creates a new object
 * on every call, so nodes built from the same entry share no state.
 */
namespace Orvel;

public abstract partial class AIBTreeNode
{
    /// <summary>
    /// Has no slash on purpose of the cut in AIBTreeNode_Execute.GetDesc: LastIndexOf gives -1
    /// there, the cut starts at 0, and the text stays whole.
    /// </summary>
    const string NoPath = "未知";

    /// <summary>
    /// By kind: its group and name as a path, and the function that makes its nodes. Kinds without a node have no such
    /// function. The root has no entry.
    /// </summary>
    static readonly Dictionary<eAIBTreeNodeType, (string Path, Func<AIBTreeNode>? Make)> kinds = new()
    {
        [eAIBTreeNodeType.input] = (NoPath, () => new AIBTreeNode_Input()),
        [eAIBTreeNodeType.select] = ("序列/顺序(成功就返回)", () => new AIBTreeNode_Select()),
        [eAIBTreeNodeType.sequence] = ("序列/顺序", () => new AIBTreeNode_Sequence()),
        [eAIBTreeNodeType.random_select] = ("序列/随机单选", () => new AIBTreeNode_RandomSelect()),
        [eAIBTreeNodeType.execute_setmsg] = ("执行/输出调试信息", () => new AIBTreeNode_Execute_SetMsg()),
        [eAIBTreeNodeType.execute_wait] = ("执行/等待", () => new AIBTreeNode_Execute_Wait()),
        [eAIBTreeNodeType.execute_attack] = ("执行/攻击", () => new AIBTreeNode_Execute_Attack()),
        [eAIBTreeNodeType.execute_movetotarget] = ("执行/向目标移动", () => new AIBTreeNode_Execute_MoveToTarget()),
        [eAIBTreeNodeType.execute_ensuretarget] = ("执行/确保目标存在", () => new AIBTreeNode_Execute_EnsureTarget()),
        [eAIBTreeNodeType.execute_randommove] = ("执行/随机范围移动", () => new AIBTreeNode_Execute_RandomMove()),
        [eAIBTreeNodeType.execute_set_timer] = ("执行/设置计时器", () => new AIBTreeNode_Execute_SetTimer()),
        [eAIBTreeNodeType.execute_add_ustate] = ("执行/添加ustate", () => new AIBTreeNode_Execute_AddUstate()),
        [eAIBTreeNodeType.execute_change_ai] = ("执行/切换ai", () => new AIBTreeNode_Execute_ChangeAI()),
        [eAIBTreeNodeType.execute_script] = ("执行/脚本", null),
        [eAIBTreeNodeType.execute_followself] = ("执行/向主角靠拢", () => new AIBTreeNode_Execute_FollowSelf()),
        [eAIBTreeNodeType.execute_jumpnode] = ("执行/跳转到节点", () => new AIBTreeNode_Execute_JumpToNode()),
        [eAIBTreeNodeType.execute_inputnode_cooldown] = (
            "执行/设置Input节点CD",
            () => new AIBTreeNode_Execute_SetInputNodeCoolDown()
        ),
        [eAIBTreeNodeType.condition_checkplayervalue] = (
            "判断/角色数值",
            () => new AIBTreeNode_Execute_CheckPlayerValue()
        ),
        [eAIBTreeNodeType.condition_checkplayervalue_range] = (
            "判断/角色数值范围",
            () => new AIBTreeNode_Execute_CheckPlayerValue_Range()
        ),
        [eAIBTreeNodeType.condition_checktimer] = ("判断/计时器", () => new AIBTreeNode_Execute_CheckTimer()),
        [eAIBTreeNodeType.condition_checkustate] = ("判断/ustate存在", () => new AIBTreeNode_Execute_CheckUstate()),
        [eAIBTreeNodeType.condition_script] = ("判断/脚本", null),
        [eAIBTreeNodeType.decorator_succ] = ("修改/永远成功", () => new AIBTreeNode_Decorator_Succ()),
        [eAIBTreeNodeType.decorator_fail] = ("修改/永远失败", () => new AIBTreeNode_Decorator_Fail()),
        [eAIBTreeNodeType.decorator_invert] = ("修改/反转成功失败", () => new AIBTreeNode_Decorator_Invert()),
    };

    /// <summary>
    /// A kind without an entry yields a default pair whose two parts are null, so virtual_root, the
    /// range marks and undefined numbers give null instead of throwing. The script kinds have an
    /// entry but a null maker, and end the same way.
    /// </summary>
    public static AIBTreeNode? NewNodeByType(eAIBTreeNodeType kind) => kinds.GetValueOrDefault(kind).Make?.Invoke();

    /// <summary>
    /// Tells whether NewNodeByType would give a node, without making one. For execute_script it is
    /// false, although that kind has a path.
    /// </summary>
    internal static bool HasNode(eAIBTreeNodeType kind) => kinds.GetValueOrDefault(kind).Make != null;

    /// <summary>
    /// Only a kind without an entry falls back to NoPath; the script kinds still give their own
    /// path.
    /// </summary>
    public static string NodeType2String(eAIBTreeNodeType kind) => kinds.GetValueOrDefault(kind).Path ?? NoPath;
}
