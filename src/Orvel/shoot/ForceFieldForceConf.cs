/*
 * Holds a horizontal and a vertical push strength, both zero by default.
 */
namespace Orvel;

public partial struct ForceFieldForceConf
{
    public float fPushStrHor;
    public float fPushStrVert;
}
