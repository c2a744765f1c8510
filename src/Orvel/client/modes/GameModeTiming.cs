namespace Orvel;

/// <summary>The frame times of a mode: as the engine gave them, and as pauses and slow motion scale them.</summary>
public sealed class GameModeTiming
{
    /// <summary>
    /// The factor on the frame's time: 0 while the battle is paused, the rate of a slow motion while one runs,
    /// otherwise 1.
    /// </summary>
    public float fOverallTimeScale = 1;
    public float _VisualDeltaTimeSet;
    public float _LogicDeltaTimeSet;

    public float VisualDeltaTime => _VisualDeltaTimeSet * fOverallTimeScale;
    public float LogicDeltaTime => _LogicDeltaTimeSet * fOverallTimeScale;

    public void SetEngineTimeUpdateDefault(float d) => _VisualDeltaTimeSet = _LogicDeltaTimeSet = d;

    public void SetEngineVisualTimeUpdate(float d) => _VisualDeltaTimeSet = d;

    public void SetEngineLogicTimeUpdate(float d) => _LogicDeltaTimeSet = d;
}
