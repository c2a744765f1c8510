namespace Orvel;

/// <summary>The script instance of a screen or a part of one: it receives the events that the template names.</summary>
public class UILuaNode : LuaNode, IPointerClick
{
    public virtual void OnPointerClick(PointerEvent eventData) => OnEvent("OnClick");
}
