namespace Orvel;

/// <summary>How far a node is: not begun, at work, or over: well, badly, or without saying which.</summary>
public enum eAIBTreeNodeState
{
    none,
    execute,
    succ,
    fail,
    white_result,
}
