/*
 * Holds the tag string that goes with a guide focus.
 */
namespace Orvel;

public partial class UIGuideFocus : Component
{
    public string sTag = "";
}
