namespace Orvel;

/// <summary>
/// The line-ups of a user, as the server keeps them. A category of scenes can have several, numbered by their order.
/// </summary>
public sealed class PlayerHeroSkillAssignMgr : GameEventList<PlayerHeroSkillAssignMgr.Listener>
{
    /// <summary>A line-up that is new or was changed.</summary>
    public sealed class HeroAssignEvent
    {
        public int nCate;
        public int nOrder;
        public GameEvent evt = null!;

        public override string ToString() => $"HeroAssignEvent: {nCate}-{nOrder}";
    }

    /// <summary>Hears of each line-up.</summary>
    public interface Listener
    {
        void OnHeroAssignUpdate(HeroAssignEvent ev);
    }

    /// <summary>Passes line-ups on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnHeroAssignUpdate(HeroAssignEvent ev) =>
            NotifyLua("OnHeroAssignUpdate", ScriptUtils.GetParams1(ev));
    }

    public PlayerHeroSkillAssignMgr(GameUser owner) { }

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void AddUpdate(GameEvent evt)
    {
        Keep(evt, held => held.src.ArgA == evt.src.ArgA && held.src.ArgB == evt.src.ArgB);
        lstListener.Tell(
            new HeroAssignEvent
            {
                nCate = evt.src.ArgA,
                nOrder = evt.src.ArgB,
                evt = evt,
            },
            static (listener, ev) => listener.OnHeroAssignUpdate(ev)
        );
    }

    /// <summary>The line-ups of a category of scenes, sorted by their order.</summary>
    public List<GameEvent> GetHeroSkillAssignEventByCate(int cate) =>
        [.. lstEvent.Where(evt => evt.src.ArgA == cate).OrderBy(evt => evt.src.ArgB)];
}
