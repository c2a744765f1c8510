/*
 * Links a weapon to one state's settings and counts its frames and animation time from 0.
 */
namespace Orvel;

public partial class WeaponState
{
    public WeaponObj? mOwner;
    public WeaponActStateConf? mConf;
    public float fLastFrame;
    public float fCurFrame;
    public float fAnmTime;
}
