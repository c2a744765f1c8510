/*
 * Holds the input state of one character: two pairs of x and z directions, a screen tap with its
 * countdown, and an idle time for UI input.
 */
namespace Orvel;

public partial class PlayerInput
{
    public float mfDirX;
    public float mfDirZ;
    public float mfDirXOuter;
    public float mfDirZOuter;
    public PlayerObj? mOwner;
    public PlayerInputHelper? mHelper;
    public float fScreenTapResetTimeRemain;
    public Vector3 vScreenTapWorldPos;
    public float fUIInputIdleTime;
}
