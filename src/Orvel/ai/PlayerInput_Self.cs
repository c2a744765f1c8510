/*
 * Adds joystick and UI state to a character's input. A held input, with its key, drag and
 * remaining time, is optional: mHoldInpOnce is null without one.
 */
namespace Orvel;

public partial class PlayerInput_Self(PlayerObj? owner = null) : PlayerInput(owner)
{
    public bool bEnableUIInput;
    public PlayerInput_Self.HoldInputOnce? mHoldInpOnce;
    public bool bLastFrameJSPressing;
    public float fLastDragJSMoveAccumulate;
    public Vector2 vLastJSDrag;

    public partial struct HoldInputOnce
    {
        public float fTimeRemain;
        public int nKey;
        public Vector2 vDrag;
    }
}
