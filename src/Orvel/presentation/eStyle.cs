/*
 * Names two styles; a field left unset is S_ALPHA_COLOR.
 */
namespace Orvel;

public enum eStyle
{
    S_ALPHA_COLOR = 0,
    S_ALPHA_COLOR_TEX = 1,
}
