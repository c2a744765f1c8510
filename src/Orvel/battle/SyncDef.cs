namespace Orvel;

/// <summary>How a battle could be kept in step with others, for scripts.</summary>
public static class SyncDef
{
    public const int SYNCM_LOCAL = 0;
    public const int SYNCM_ACTIVE = 1;
    public const int SYNCM_REMOTE = 2;
    public const int SYNCM_SYNCFRAME = 3;
}
