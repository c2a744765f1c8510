/*
 * Holds an animator and clip name with the node, script node and event name for the finish.
 */
namespace Orvel;

public partial class UIAnimationFinishNotifier
{
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEventFinish = "";
    public bool bHideOnFinish;
    public Animator? mAnimator;
    public string mClip = "";
    public Animator? isPlaying;
}
