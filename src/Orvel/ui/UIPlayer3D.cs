/*
 * Joins a player and its GUI object with a position scheme, a rotation and a
 * UIObjRenderQueueAssign, all set separately.
 */
namespace Orvel;

public partial class UIPlayer3D : Component
{
    public Player? mPlayer;
    public PlayerObjForGUI? mPlayerObj;
    public UIObjRenderQueueAssign? mRqAss;
    public float fRotation = 90f;
    public eUIPlayer3DPositionScheme mPosScheme;
    public Node? trRoleUIParamForPos;
    public int nDefaultPlayerAction;
    public float fOriRotation;
}
