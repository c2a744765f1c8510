namespace Orvel;

/// <summary>The state of a node: not started, running, or over with success, with failure, or with neither.</summary>
public enum eAIBTreeNodeState
{
    none,
    execute,
    succ,
    fail,
    white_result,
}
