/*
 * Holds the skill chains of one character in a fixed array with a place for each slot below
 * ePlayerSkillChain.count. Callers name a slot by number; GetChainByIndex turns it into a chain,
 * and CanUseChain passes that chain on to CheckCanStartSkill. A slot number out of range and an
 * empty slot both come out as null, so code that takes a chain from here has to expect null.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>The skill slots of a character: it decides what may start, starts it, and tells who wants to know.</summary>
[Script]
public sealed partial class PlayerBattleSkillMgr(PlayerObj player)
{
    /// <summary>
    /// The cooldown events carry only the chain, while the others also name the skill.
    /// </summary>
    public interface Listener
    {
        void OnSkillStart(PlayerSkillChain chain, SkillItem skill);
        void OnSkillTimeOutReset(PlayerSkillChain chain, SkillItem skill);
        void OnSkillTimeOutLasting(PlayerSkillChain chain, SkillItem skill);
        void OnSkillCDBegin(PlayerSkillChain chain);
        void OnSkillCDOver(PlayerSkillChain chain);
    }

    /// <summary>How a skill stands at this moment.</summary>
    public sealed class CurSkillStatus
    {
        public PlayerSkillChain? chain;
        public bool bDoing, bCanInterruptByMove, bCanDoNext;
    }

    /// <summary>
    /// Does not size arSkillChain; that length comes from ePlayerSkillChain.count.
    /// </summary>
    public const int MAX_SKILL_COUNT = 9;

    public readonly PlayerObj mPlayer = player;
    /// <summary>Counts the starts of chains.</summary>
    public int nSkillStartIdGen = 1;
    /// <summary>Nothing sets it yet.</summary>
    public SkillItem? mHelpAttackSkill;
    /// <summary>By slot.</summary>
    public readonly PlayerSkillChain?[] arSkillChain = new PlayerSkillChain?[(int)ePlayerSkillChain.count];
    /// <summary>
    /// Null until a skill is stored here, and so is the result of GetLastSkill.
    /// </summary>
    public SkillItem? mLastSkill;

    public void BuildNonItemSkillChain() { }
    public void BuildDodgeSkillChain() { }
    public List<SkillItem> GenerateSkillItemsForChain(PlayerObj plo, int chain) => [];
    public SkillItem? CreateSkillItemWithPlayerObj(int idx, PlayerObj? plo) => null;
    public PlayerSkillChain BuildUsableItemSkillChains(PlayerBattleUsableItem? uit, int chain) => new();

    public void OnBattleStart() { }
    public void Update(float deltatime) { }

    public void SkillChainStartSkill(PlayerSkillChain? chain) { }
    public void SkillChainStartSkillForce(PlayerSkillChain? chain) { }
    public bool CheckCanStartSkill(PlayerSkillChain? psc, bool bCheckAllowMode, bool bCheckCD) => false;
    public bool CheckStartSkill_Attr(PlayerSkillChain psc) => false;
    /// <summary>
    /// Sets both flags, so the question covers allow mode as well as cooldown. For a bad slot
    /// number the check receives null.
    /// </summary>
    public bool CanUseChain(int id) => CheckCanStartSkill(GetChainByIndex(id), true, true);
    public void DoStartSkill(SkillItem? psk, PlayerSkillChain pschain) { }

    public void OnPlayerBeHit(PlayerHitResult result) { }
    public void OnPlayerHitOther(PlayerHitResult result) { }
    public void OnPlayerStateChange(int st_new, int stp) { }

    /// <summary>
    /// The cast to uint folds two range checks into one: -1 becomes 4294967295, which is not below
    /// the length, so a negative id gives null just like one that is too large.
    /// </summary>
    public PlayerSkillChain? GetChainByIndex(int id) => (uint)id < (uint)arSkillChain.Length ? arSkillChain[id] : null;
    public PlayerSkillChain? GetChainBySkill(SkillItem? skill) => null;
    public SkillItem? GetSkill(int idx) => null;
    public SkillItem? GetLastSkill() => mLastSkill;
    public int ChainLength(int id) => 0;
    public float ChainCD(int id) => 0;
    public bool IsLastSkillInChain(int id, int idx) => false;
    public CurSkillStatus? QueryCurStatus(SkillItem skill) => null;
    public void AppendCDForCurSkill(float fTime) { }
    public void RenewSkillChain(int chain_index) { }
    public void SetMuteAll(float fMute, int nSrcChain) { }

    public void AddListener(Listener ls) { }
    public void RemoveListener(Listener ls) { }
    public void AddLuaListener(object? o1, object? o2) { }
    public void RemoveLuaListener(object? o1, object? o2) { }
    public void RemoveAllListener() { }
}
