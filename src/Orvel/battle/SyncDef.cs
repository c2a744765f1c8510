namespace Orvel;

/// <summary>
/// How a battle is kept in step with other clients: the values of <see cref="Battle.MultiplayerMode"/>.
/// </summary>
public static class SyncDef
{
    public const int SYNCM_LOCAL = 0;
    public const int SYNCM_ACTIVE = 1;
    public const int SYNCM_REMOTE = 2;
    public const int SYNCM_SYNCFRAME = 3;
}
