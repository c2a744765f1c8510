namespace Orvel;

/// <summary>A scripted object of the scene that reacts to what happens in a box around it.</summary>
public class EffectEventBroadcastReciever : LuaNode, IEffectEventBroadcastReciever
{
    /// <summary>
    /// The member of the Lua class that is called, with the event's position, direction and argument.
    /// </summary>
    public string sScriptCall = "OnTrigger";

    /// <summary>The names of the events that it reacts to: "Fall", "Bounce", "CamShake", or one from an act.</summary>
    public List<string> lstListen = [];

    /// <summary>Half the size of the box, in metres.</summary>
    public Vector3 vExtend = new(3);

    EffectEventBroadcastMgr? told;

    public Vector3 BBMin => Node.Position - Node.WorldScale * vExtend;
    public Vector3 BBMax => Node.Position + Node.WorldScale * vExtend;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        told = GameContext.mCurGameMode?.mEffEventBroadCast;
        told?.RegRecver(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        told?.UnRegRecver(this);
        told = null;
    }

    public virtual void OnEventTriggered(string sEv, Vector3 pos, Vector3 dir, object? arg)
    {
        if (!Active || !lstListen.Contains(sEv))
            return;

        var away = Vector3.Abs(pos - Node.Position);
        if (away.X > vExtend.X || away.Y > vExtend.Y || away.Z > vExtend.Z)
            return;

        OnEventWithParam(sScriptCall, ScriptUtils.GetParams3(pos, dir, arg));
    }
}
