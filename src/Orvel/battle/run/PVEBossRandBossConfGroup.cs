namespace Orvel;

/// <summary>
/// The bosses from which a stage gets one at random. The group applies from the stage <see cref="serial"/> on, until
/// the next group begins.
/// </summary>
public sealed class PVEBossRandBossConfGroup
{
    public int serial;
    public readonly List<PVEBossRandBossConfItem> lst = [];
}
