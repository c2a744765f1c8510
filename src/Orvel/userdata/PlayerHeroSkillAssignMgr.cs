/*
 * Keeps events beside the listeners, both lists empty at first; HeroAssignEvent ties an event to a
 * category and an order.
 */
namespace Orvel;

public partial class PlayerHeroSkillAssignMgr
{
    public List<GameEvent> lstEvent = [];
    public List<PlayerHeroSkillAssignMgr.Listener> lstListener = [];

    public partial class Listener(object? o1, object? o2) : LuaListener_Base(o1, o2)
    {
    }

    public partial class HeroAssignEvent
    {
        public int nCate;
        public int nOrder;
        public GameEvent? evt;
    }
}
