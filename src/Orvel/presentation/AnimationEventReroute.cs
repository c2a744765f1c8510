namespace Orvel;

public partial class AnimationEventReroute : Component
{
    public Node? goEvent;
    public LuaNode? nodeEvent;
    public string sFunc = "";
}
