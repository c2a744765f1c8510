namespace Orvel;

/// <summary>What a trigger does: nothing, wait for its condition, run its instructions, or nothing any more.</summary>
public enum eBLLTriggerStatus
{
    none,
    listen,
    execute,
    ended,
}
