/*
 * Holds a head's rotation, curve and damping rate, and a player object reference separate from the
 * one in UIPlayer3D.
 */
namespace Orvel;

public partial class UIPlayer3DHeadAutoRotator : Component
{
    public Curve? cvHeadRotByPlayerRot;
    public float fTurnDampRate = 2f;
    public UIPlayer3D? p3d;
    public PlayerObjForGUI? mPlayerObj;
    public ModelTagPoint? tgHead;
    public float fCurHeadRot;
}
