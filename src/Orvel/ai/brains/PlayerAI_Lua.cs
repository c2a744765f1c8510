namespace Orvel;

/// <summary>An AI whose decisions are the members of a Lua object, which pushes the actions.</summary>
public sealed class PlayerAI_Lua : PlayerAI
{
    public const string LUA_AI_ROOT_INDEX = "AIInst";

    public string sClassName = "";

    /// <summary>
    /// The member that is called at intervals while the AI may act (see <see cref="PlayerAI.MayAct"/>) and the
    /// character is not hurt. Scripts set it.
    /// </summary>
    public string sUpdateFunc = "";
    public ScriptObject? mScriptObj;

    public string ScriptClassName => sClassName;

    public override void StartAI()
    {
        if (bAIInitOK || sClassName == "")
            return;

        PlayerAI? before = mPlayer?.mAI;
        var made = new ScriptObject(sClassName, ScriptUtils.GetParams2(mPlayer, this));
        if (!made.IsValid())
        {
            LogMgr.LogOnce(
                LogMgr.LOG_DEVELOPER,
                $"The script class \"{sClassName}\" gives no AI: {mPlayer} stays without one"
            );
            return;
        }
        bool replacedByItsConstructor = mPlayer?.mAI != before;
        if (replacedByItsConstructor)
        {
            made.Release();
            return;
        }
        mScriptObj = made;
        bAIInitOK = true;
        Call("Start");
    }

    void Call(string member) => mScriptObj?.CallMember(member, ScriptUtils.GetParams0());

    public override void Release()
    {
        base.Release();
        if (mScriptObj is not { } ended)
            return;

        mScriptObj = null;
        ended.CallMember("OnDestroy", ScriptUtils.GetParams0());
        ended.Release();
    }

    /// <summary>
    /// Releases the script if the character is removed without a call of <see cref="Release"/>, as when a stage is
    /// left. The script refers to the character, and would keep both in memory.
    /// </summary>
    protected override void OnRemoved()
    {
        mScriptObj?.Release();
        mScriptObj = null;
    }

    public override void _UpdateOnInterval(float fInterval)
    {
        if (MayAct && !IsPassive && sUpdateFunc != "")
            Call(sUpdateFunc);
    }

    public override bool CallAIState(string sFunc)
    {
        if (mScriptObj == null)
            return false;

        Call(sFunc);
        return true;
    }

    public override void CallAIEvent(string sFunc, FunctionParamSet? fps) =>
        mScriptObj?.CallMember(sFunc, ScriptUtils.GetParams1(fps));

    public override void OnBeHit(PlayerHitResult hit_result)
    {
        if (!IsRunning || !mPlayer.IsAlive())
            return;

        if (IsPassive)
            mActionQueue.Clear();
        Call(
            (ePlayerState)mPlayer.GetState() switch
            {
                ePlayerState.hurtfly or ePlayerState.hurtlie => "OnHurtFly",
                ePlayerState.hurtback => "OnHurtBack",
                _ => "OnHurtBati",
            }
        );
    }
}
