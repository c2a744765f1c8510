namespace Orvel;

/// <summary>The numbers by which scripts name the ways to keep a battle in step with other clients.</summary>
public static class SyncDef
{
    public const int SYNCM_LOCAL = 0;
    public const int SYNCM_ACTIVE = 1;
    public const int SYNCM_REMOTE = 2;
    public const int SYNCM_SYNCFRAME = 3;
}
