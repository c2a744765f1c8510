namespace Orvel;

/// <summary>Whether a trigger is disabled, waits for its condition, runs its instructions, or has ended.</summary>
public enum eBLLTriggerStatus
{
    none,
    listen,
    execute,
    ended,
}
