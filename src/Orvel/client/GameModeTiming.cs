/*
 * Holds a mode's time values: the scale starts at 1, both deltas at 0.
 */
namespace Orvel;

public partial class GameModeTiming
{
    public float fOverallTimeScale = 1f;
    public float _VisualDeltaTimeSet;
    public float _LogicDeltaTimeSet;
}
