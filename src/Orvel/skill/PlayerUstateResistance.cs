/*
 * A value type, so assignment copies its fields; a default one has bEnable false and a zero lMask.
 */
namespace Orvel;

public partial struct PlayerUstateResistance
{
    public long lMask;
    public bool bEnable;
    public bool bResistAdd;
    public float fResistStr;
    public float fResistTime;
}
