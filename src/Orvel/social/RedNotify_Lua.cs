using Vorn.Lua;

namespace Orvel;

/// <summary>A node that is implemented by a script class. The class is named "RedNotify_" and the node's key.</summary>
public sealed class RedNotify_Lua : RedNotifyNode
{
    public ScriptObject? mScrObj;

    public RedNotify_Lua(string key)
    {
        this.key = key;
        mScrObj = new ScriptObject("RedNotify_" + key, ScriptUtils.GetParams1(this));
        RedNotifyMgr.Instance.RegisterOne(this);
    }

    public LuaTable? mLuaClass => mScrObj?.GetTable();

    public override void OnStart() => mScrObj?.CallMember("Start", ScriptUtils.GetParams0());

    public override bool IsOn(string? sParams)
    {
        if (mScrObj == null)
            return false;

        return mScrObj.CallMember("IsOn", ScriptUtils.GetParams1(sParams)) is [var answer, ..]
            && ScriptUtils.IsTrue(answer);
    }
}
