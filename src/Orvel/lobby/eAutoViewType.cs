/*
 * Numbers three automatic view types, from none to mini click.
 */
namespace Orvel;

public enum eAutoViewType
{
    eAutoView_None = 0,
    eAutoView_Click = 1,
    eAutoView_ClickMini = 2,
}
