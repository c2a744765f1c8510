using System.Collections;

namespace Orvel;

/// <summary>Hosts the client for the whole run: it fills the registry and hands the engine's calls on.</summary>
[StepOrder(int.MinValue, int.MaxValue)]
public sealed class EngineFramework : Component
{
    public void StartHeartBeat() => Every(0, 60, HeartBeat);
    public void HeartBeat() { }
    public void OnExit() { }
    /// <summary>Runs a routine that no scene change ends.</summary>
    public Routine? StartRoutine(IEnumerator<Wait> body) => Run(body);
}
