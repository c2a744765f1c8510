namespace Orvel;

/// <summary>Makes its node inactive at the start if the game shows less detail than the node needs.</summary>
public sealed class DisableByPerformanceLimit : Component
{
    /// <summary>
    /// The highest <see cref="ClientSettings.nOverallLOD"/> at which the node stays active. The value 0 stands for full
    /// detail, higher ones for less.
    /// </summary>
    public int nTargetLOD = 1;

    protected override void OnRenewed() => OnCreated();

    protected override void OnCreated()
    {
        if (nTargetLOD < ClientSettings.nOverallLOD)
            Node.Active = false;
    }
}
