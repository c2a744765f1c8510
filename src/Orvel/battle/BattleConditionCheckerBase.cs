/*
 * Holds a battle goal's outcome events, which the countdown and kill-count checkers inherit.
 */
namespace Orvel;

public partial class BattleConditionCheckerBase
{
    public Battle? mBattle;
    public int nConditionType;
    public int nSuccEvent;
    /// <summary>
    /// SetCountDownEvent stores its nFinishEvent here.
    /// </summary>
    public int nFailEvent;
    public string sSuccCallScript = "";
    public string sFailCallScript = "";
    public bool bEnable;
}
