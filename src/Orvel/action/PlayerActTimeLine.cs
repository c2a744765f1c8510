using Vorn.Lua;

namespace Orvel;

/// <summary>Plays one act for one state of a character: it moves the frame on, lets happen what the act has at each frame, and says when the act is over.</summary>
[Script]
public sealed partial class PlayerActTimeLine(PlayerState owner)
{
    /// <summary>A hit that this run of the act landed.</summary>
    public readonly record struct HitHistory(long pid, float frame);

    /// <summary>With the act that was asked for, also when another one is played.</summary>
    public PlayerStateStartParam mStartParam;
    /// <summary>The window of the current step.</summary>
    public float fLastFrame, fCurFrame;
    public int nSubActIndex;
    public PlayerStateActMotion? mScriptMotion;
    public float fLastScriptMotionTime, fCurScriptMotionTime;
    /// <summary>Stays from one run to the next.</summary>
    public float fStateTimeScale = 1;
    public readonly PlayerState mOwnerState = owner;
    public PlayerActConf? mConf;
    public bool bStateSwitchInputSucc;
    public float fRandom;
    public readonly List<HitHistory> lstHitHist = [];

    public SkillItem? SkillItem => mStartParam.skit;

    public bool Start(PlayerStateStartParam pssp) => false;
    public bool UpdateFrame(float fDeltaTime) => false;
    public void OnOwnerStateExit(PlayerStateStartParam next) { }
    public bool ForceStart() => true;
    public void SetSubActState(int nSubIdx, float fFrame) { }
    public void NotifyHit(PlayerHitResult result) { }
    public void NotifyHitGround(object? collision, Vector3 vOldVelocity, out bool bRebounce, out Vector3 vRebounceVel) => (bRebounce, vRebounceVel) = (false, default);
    public void SetHitSlip(Vector3 vPushDelta, float fTotalFrame) { }
    public void StartScriptMotion(string sType, Vector3 vDelta, float fTotalFrame) { }
    public void SetStateTimeScale(float f) => fStateTimeScale = Math.Clamp(f, 0, 5);

    public PlayerSubActConf? GetSubActConf() => null;
    public PlayerActConf? GetActConf() => mConf;
    public float GetActConfTimeScale() => mConf?.fActSpeed ?? 1;
    public int GetAttackBoxList(float fLastFrame, float fCurFrame, out PlayerActAttackBoxConf?[] arBox) { arBox = []; return 0; }
    public PlayerActAttackBoxConf? GetAttackBox_Simple() => null;
    public PlayerActBehitOverride? GetBehitOverride() => null;
    public PlayerActFreeMove? GetCurFreeMove() => null;
}
