namespace Orvel;

/// <summary>A hidden switch: runs a piece of Lua after every <see cref="nClickCount"/> clicks.</summary>
public sealed class UIRepeatDebugButton : Component, IPointerClick
{
    public int nClickCount = 10;
    public string sDoString = "print('click')";

    [NotData]
    public int _nClickCountCur;

    public void OnPointerClick(PointerEvent eventData)
    {
        if (!IsLive || ++_nClickCountCur < nClickCount)
            return;

        _nClickCountCur = 0;
        Invoke();
    }

    public void Invoke() => ScriptMgr.Instance.ScriptDoString(sDoString, out _);
}
