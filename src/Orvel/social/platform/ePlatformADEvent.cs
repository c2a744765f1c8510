namespace Orvel;

/// <summary>What became of an advertisement.</summary>
public enum ePlatformADEvent
{
    none,
    show,
    hide,
    succ,
    fail,
}
