namespace Orvel;

/// <summary>Switches its object off on devices that show less.</summary>
public sealed class DisableByPerformanceLimit : Component
{
    /// <summary>The highest overall level at which the object stays; 0 shows most.</summary>
    public int nTargetLOD = 1;

    protected override void OnRenewed() => OnCreated();

    protected override void OnCreated()
    {
        if (nTargetLOD < ClientSettings.nOverallLOD)
            Node.Active = false;
    }
}
