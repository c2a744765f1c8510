/*
 * Pairs two labels, one for a name and one for a number.
 */
namespace Orvel;

public partial class UIHUDGainIconNode
{
    public UITextLocalize? txtName;
    public UITextLocalize? txtNum;
}
