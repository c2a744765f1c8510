namespace Orvel;

public partial class UILoadLevel : UIView
{
    public void ShowProc(float fProc, string sMsg) { }
}
