using Vorn.Lua;

namespace Orvel;

/// <summary>The unit states of one character and what they add up to.</summary>
[Script]
public partial class UstateMgr(PlayerObj player)
{
    public readonly PlayerObj mPlayer = player;
    public readonly PlayerUstateAttr mUstateAttr = new();

    /// <summary>The form for scripts and most callers. Only a character counts as caster; the parameters may be a text, a set or a table.</summary>
    public Ustate? AddUstate(int id, float dur, float str, float overlap, object? ocaster, object? oFps) => null;
    public Ustate? AddUstate(UstateStartParam ussp) => null;
    public void Remove(int id) { }
    public Ustate? RemoveByTagMask(long tagmask) => null;
    public Ustate? Find(int id) => null;
    public bool UstateExist(int id) => false;
    /// <summary>By how much the states change the cool-down of a slot.</summary>
    public float GetSkillChainCDRAdd(int nChain) => 0;

    public void Update(float dt) { }
    public void RemoveAllQuiet() { }
    public void OnHPZero() { }
    public void NotifyHit(PlayerHitResult result) { }
    public void NotifyBehit(PlayerHitResult result) { }
    public void NotifyKill(PlayerObj plOther) { }
    public void NotifyPlayerStateChanged(int st_old, int st_new) { }
    public void NotifyFocusOut() { }
    public void ChangeShieldBy(float fDelta, out float fChangeResult) => fChangeResult = 0;
}
