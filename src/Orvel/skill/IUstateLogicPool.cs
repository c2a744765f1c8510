/*
 * A class despite its name, holding flags that start as false.
 */
namespace Orvel;

public partial class IUstateLogicPool
{
    public bool bAttrCalc;
    public bool bUResist;
    public bool bBehitProc;
    public bool bHitProc;
}
