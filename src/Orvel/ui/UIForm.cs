namespace Orvel;

public partial class UIForm : Component
{
    public int eStatus;
    public int nModalLayer;
    public FunctionParamSet? mFps;
    public string sInfo = "";
    public int nPanelDepthRange;
}
