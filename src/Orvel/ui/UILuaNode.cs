namespace Orvel;

/// <summary>
/// Gives a screen, or a part of one, its script. A click on the node calls the script's member "OnClick".
/// </summary>
public class UILuaNode : LuaNode, IPointerClick
{
    public virtual void OnPointerClick(PointerEvent eventData) => OnEvent("OnClick");
}
