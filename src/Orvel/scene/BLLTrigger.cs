/*
 * Holds a trigger's settings next to its running state.
 */
namespace Orvel;

public partial class BLLTrigger : Component
{
    /// <summary>
    /// Unless something sets other values, the interval is 0.1, the scene event 11 and the value
    /// range 0 to 1.
    /// </summary>
    public float fCheckInterval = 0.1f;
    public eBLLTriggerType eTriggerType;
    public int eSceneEvent = 11;
    public int nSceneEventParam;
    public string sParams = "";
    public int nID;
    public float fValueMin;
    public float fValueMax = 1f;
    public string sComment = "";
    public eBLLTriggerStatus eStatus;
    public float fLastCheckEllaps;
    public bool _bSceneEventTriggerSucc;
    public List<int> lstNPCSerial = [];
    public BLLInstructionComp? mInstru;
    public BLLContainer? mParent;
}
