/*
 * Holds a list of icons, an animator and a spacing of 200.
 */
namespace Orvel;

public partial class UIHUDGainIcon : Component
{
    public UIList? uilstIcons;
    public Animator? ant;
    public float fSpaceX = 200f;
    public bool bIsShowing;
}
