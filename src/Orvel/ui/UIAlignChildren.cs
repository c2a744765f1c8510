/*
 * Adds a reposition flag, initially false, to the state of UIWidgetRepositioner.
 */
namespace Orvel;

public partial class UIAlignChildren : UIWidgetRepositioner
{
    public bool repositionNow;
}
