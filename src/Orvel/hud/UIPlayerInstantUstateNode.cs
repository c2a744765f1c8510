namespace Orvel;

public partial class UIPlayerInstantUstateNode
{
    public UITextLocalize? txt;
    public UISizer? sizer;
    public int nLastSessionID = -1;
    public Node? canvgr;
}
