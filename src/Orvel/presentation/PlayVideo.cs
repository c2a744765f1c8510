/*
 * Holds the state of a video shown through a render texture, with an exit button, an event and its
 * parameters; destroying itself at the end is the default.
 */
namespace Orvel;

public partial class PlayVideo : Component
{
    public RenderTexture? texRenderTarget;
    public Node? btnExit;
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEvent = "";
    public FunctionParamSet? fps;
    public bool bAutoDestroyOnEnd = true;
    public bool isEnded;
}
