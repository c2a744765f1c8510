/*
 * Pairs an animator with a UILabelTypeWriter, whose ShowText sets the whole text at once.
 */
namespace Orvel;

public partial class UISideTip : Component
{
    public UILabelTypeWriter? txtwMsg;
    public Animator? antPanel;
}
