namespace Orvel;

/// <summary>Runs a piece of Lua at each click.</summary>
public sealed class UIButtonLuaExecute : Component, IPointerClick
{
    public string sExecute = "";

    public void OnPointerClick(PointerEvent eventData)
    {
        if (IsLive)
            ScriptMgr.Instance.ScriptDoString(sExecute, out _);
    }
}
