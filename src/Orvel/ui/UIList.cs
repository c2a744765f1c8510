/*
 * Holds items typed as UIListItem, so a UICurveScrollSubPanel fits in too.
 */
namespace Orvel;

public partial class UIList : Component
{
    public UIListItem? mDuplicateFrom;
    public List<UIListItem> lstItems = [];
    public bool bAutoCallReposition;
    public int nActiveCount;
}
