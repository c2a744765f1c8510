namespace Orvel;

// Notifies listeners, and the character's own script through members whose names end in the skill's index.
public sealed partial class PlayerBattleSkillMgr
{
    /// <summary>
    /// Is notified of starts, time-outs and cool-downs. Nothing calls <see cref="OnSkillTimeOutLasting"/>: the end of a
    /// held skill comes as <see cref="OnSkillTimeOutReset"/>.
    /// </summary>
    public interface Listener
    {
        void OnSkillStart(PlayerSkillChain chain, SkillItem skill);
        void OnSkillTimeOutReset(PlayerSkillChain chain, SkillItem skill);
        void OnSkillTimeOutLasting(PlayerSkillChain chain, SkillItem skill);
        void OnSkillCDBegin(PlayerSkillChain chain);
        void OnSkillCDOver(PlayerSkillChain chain);
    }

    /// <summary>
    /// Calls the script's members that are named like these methods. If a member gets a skill, the skill comes before
    /// the chain.
    /// </summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnSkillStart(PlayerSkillChain chain, SkillItem skill) =>
            NotifyLua("OnSkillStart", ScriptUtils.GetParams2(skill, chain));

        public void OnSkillTimeOutReset(PlayerSkillChain chain, SkillItem skill) =>
            NotifyLua("OnSkillTimeOutReset", ScriptUtils.GetParams2(skill, chain));

        public void OnSkillTimeOutLasting(PlayerSkillChain chain, SkillItem skill) =>
            NotifyLua("OnSkillTimeOutLasting", ScriptUtils.GetParams2(skill, chain));

        public void OnSkillCDBegin(PlayerSkillChain chain) =>
            NotifyLua("OnSkillCDBegin", ScriptUtils.GetParams1(chain));

        public void OnSkillCDOver(PlayerSkillChain chain) => NotifyLua("OnSkillCDOver", ScriptUtils.GetParams1(chain));
    }

    readonly ListenerList<Listener> lstListener = new();

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    public void RemoveAllListener() => lstListener.Clear();

    public void NotifySkillStart(PlayerSkillChain chain, SkillItem skill) =>
        lstListener.Tell((chain, skill), static (listener, start) => listener.OnSkillStart(start.chain, start.skill));

    /// <summary>Notifies listeners and the script that the next stage was not asked for in time.</summary>
    public void NotifySkillTimeOutReset(PlayerSkillChain chain, SkillItem skill)
    {
        _TellReset(chain, skill);
        _CallScript("OnSkillReset_", chain, skill);
    }

    /// <summary>
    /// Ends every mute, and notifies listeners and the script that a held skill has run out or was interrupted. For
    /// listeners this looks like a time-out.
    /// </summary>
    public void NotifySkillLastingDone(PlayerSkillChain? chain, SkillItem? skill)
    {
        foreach (var other in arSkillChain)
            other?.ClearMute();
        if (chain == null || skill == null)
            return;

        _TellReset(chain, skill);
        _CallScript("OnSkillEnd_", chain, skill);
    }

    /// <summary>
    /// Notifies listeners and the script that the chain begins to cool down, because its last stage has started, or a
    /// held skill has run out or was interrupted. Not called for the cool-down after a time-out.
    /// </summary>
    public void NotifySkillFinalCDBegin(PlayerSkillChain chain, SkillItem? skill)
    {
        lstListener.Tell(chain, static (listener, cooling) => listener.OnSkillCDBegin(cooling));
        _CallScript("OnSkillCDBegin_", chain, skill);
    }

    /// <summary>Notifies listeners and the script that the chain is ready again; the skill is its next one.</summary>
    public void NotifySkillCDZero(PlayerSkillChain chain, SkillItem? skill)
    {
        lstListener.Tell(chain, static (listener, ready) => listener.OnSkillCDOver(ready));
        _CallScript("OnSkillCDZero_", chain, skill);
    }

    public void NotifySkillChainBattleStart(PlayerSkillChain chain, SkillItem? skill)
    {
        if (skill != null && mPlayer.mScrObj != null)
            mPlayer.ScriptCallMember($"OnSkillBattleStart_{skill.idx}", ScriptUtils.GetParams2(chain, skill));
    }

    void _TellReset(PlayerSkillChain chain, SkillItem skill) =>
        lstListener.Tell(
            (chain, skill),
            static (listener, late) => listener.OnSkillTimeOutReset(late.chain, late.skill)
        );

    void _CallScript(string member, PlayerSkillChain chain, SkillItem? skill)
    {
        if (skill != null && mPlayer.mScrObj != null)
            mPlayer.ScriptCallMember(member + skill.idx, ScriptUtils.GetParams1(chain));
    }
}
