namespace Orvel;

/// <summary>What a character can be told to do: acts, moves, weapons, grabs and AI.</summary>
public partial class PlayerObj
{
    public bool CheckCanAct(int nOverridable) => false;
    public bool SetAction(int nActParam, int nOverridable) => false;
    public void InvokeSkillChain(int nChain, bool bForce) { }
    public void StartScriptMotion(string mtype, Vector3 dpos, float frame) { }
    public void StartScriptMotion_Synced(string mtype, Vector3 dpos, float frame) { }
    public void UpdateActFreeMove() { }

    public void AddMove(Vector3 v) { }
    public void AddVelocity(Vector3 vForce) { }
    public void ClearVelocity() { }
    public void MatchPosWithBindTag(Vector3 pos, string sBindTag) { }
    public void FitDynamicGroupOnTeleport() { }
    public void SetHitCollider(string sChildName, bool bEnable) { }
    public void RestrictPosInSections() { }
    public virtual void SetHitBoxEnable(string name, bool bEnable) { }

    public void SetPermanentWeapon(WeaponObj? wpnobj, bool bCheckActChanged) { }
    public void ReleasePermanentWeapon() { }
    public void PickWeapon(WeaponObj? wpnobj) { }
    public WeaponObj? DropWeapon() => null;

    public void DoGrab(PlayerObj plTarg, FunctionParamSet? fps) { }
    public void DoGrabEnd() { }

    public void StartAIDefault() { }
    public void StartAI(string sAIName) { }
    public void StartAISwitcher(string name, object? fps) { }
    public void StopAI() { }
}
