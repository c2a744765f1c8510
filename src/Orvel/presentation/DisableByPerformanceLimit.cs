namespace Orvel;

/// <summary>Makes its node inactive where less detail is shown.</summary>
public sealed class DisableByPerformanceLimit : Component
{
    /// <summary>
    /// The highest <see cref="ClientSettings.nOverallLOD"/> at which the node stays active; 0 shows most.
    /// </summary>
    public int nTargetLOD = 1;

    protected override void OnRenewed() => OnCreated();

    protected override void OnCreated()
    {
        if (nTargetLOD < ClientSettings.nOverallLOD)
            Node.Active = false;
    }
}
