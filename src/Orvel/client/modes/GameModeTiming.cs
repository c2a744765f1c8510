namespace Orvel;

/// <summary>The frame times of a mode: as the engine gave them, and as slow motion scales them.</summary>
public sealed class GameModeTiming
{
    /// <summary>The factor that slow motion puts on the frame's time; 1 without it.</summary>
    public float fOverallTimeScale = 1;
    public float _VisualDeltaTimeSet;
    public float _LogicDeltaTimeSet;

    public float VisualDeltaTime => _VisualDeltaTimeSet * fOverallTimeScale;
    public float LogicDeltaTime => _LogicDeltaTimeSet * fOverallTimeScale;

    public void SetEngineTimeUpdateDefault(float d) => _VisualDeltaTimeSet = _LogicDeltaTimeSet = d;

    public void SetEngineVisualTimeUpdate(float d) => _VisualDeltaTimeSet = d;

    public void SetEngineLogicTimeUpdate(float d) => _LogicDeltaTimeSet = d;
}
