/*
 * Holds a function's number, its lock switcher and its level text.
 */
namespace Orvel;

public partial class UIFuncOpenLock : Component
{
    public int nFunc;
    public UIChildrenSwitcher? csLock;
    public UITextLocalize? ltxtOpenLvl;
}
