namespace Orvel;

/// <summary>The base of all records in the tree of what is known about players.</summary>
public abstract class DataTreeNode_Base
{
    public virtual long GetNodeID() => Forgotten(nameof(GetNodeID));

    public virtual int GetNodeType() => Forgotten(nameof(GetNodeType));

    public virtual int GetNodeIdx()
    {
        LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, $"GetNodeIdx Should be overrided:{GetType().Name}");
        return 0;
    }

    public virtual long GetParentID() => 0;

    public virtual int GetNodeStatus() => 0;

    int Forgotten(string operation)
    {
        LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"{operation} must be overrided:{GetType().Name}", true);
        return 0;
    }
}
