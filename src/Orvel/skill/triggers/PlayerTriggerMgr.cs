/*
 * Stores a character's triggers and runs their cool-downs. _ListOf picks the list for a trigger's
 * type, and the event methods search the list they expect for that type, so the two must agree.
 * Nodes are found by idx and attrtype, or by tag when a group is removed. Those with uishow are
 * also in _lstTriggerOnUI, so removals go through _RemoveAt to keep both in step. DoUpdate must be
 * called as time passes, or cool-downs do not run out.
 */
using Vorn.Lua;
using static Orvel.ClientDef;

namespace Orvel;

/// <summary>The triggers of a character, by the event that fires them.</summary>
public sealed partial class PlayerTriggerMgr
{
    /// <summary>The tag of the triggers that a ustate lends begins with this; the ustate's id follows.</summary>
    public const string UstateTag = "us";

    public readonly PlayerObj mPlayer;
    readonly List<PlayerTriggerNode> lstCommonTrigger = [];
    readonly List<PlayerTriggerNode> lstActTrigger = [];
    readonly List<PlayerTriggerNode> lstSkTrigger = [];
    readonly List<PlayerTriggerNode> lstHitTrigger1 = [];
    readonly List<PlayerTriggerNode> lstHitTrigger2 = [];
    readonly List<PlayerTriggerNode> lstHitTrigger3 = [];
    readonly List<PlayerTriggerNode> lstBehitTrigger1 = [];
    readonly List<PlayerTriggerNode> lstBehitTrigger2 = [];
    readonly List<PlayerTriggerNode> lstBehitTrigger3 = [];
    /// <summary>
    /// Refers to nodes that are also in an event list. It stays out of arLists, or DoUpdate would
    /// count their cool-downs down twice.
    /// </summary>
    readonly List<PlayerTriggerNode> _lstTriggerOnUI = [];

    /// <summary>The lists by event, in the order in which they are searched.</summary>
    readonly List<PlayerTriggerNode>[] arLists;

    /// <summary>The script that triggers call.</summary>
    readonly ScriptObject soEvent = new("ItemTrigger");

    public PlayerTriggerMgr(PlayerObj player)
    {
        mPlayer = player;
        arLists =
        [
            lstCommonTrigger,
            lstHitTrigger1,
            lstHitTrigger2,
            lstHitTrigger3,
            lstBehitTrigger1,
            lstBehitTrigger2,
            lstBehitTrigger3,
            lstActTrigger,
            lstSkTrigger,
        ];
    }

    public LuaTable? mLuaClass => soEvent.GetTable();

    /// <summary>
    /// Hands out the live list, which changes as triggers come and go. A caller that edits it
    /// breaks its match with the event lists.
    /// </summary>
    public List<PlayerTriggerNode> GetTriggerListForUIDisplay() => _lstTriggerOnUI;

    /// <summary>
    /// A hit type without a case here lands in the common list, which hits do not search. One with
    /// a condition needs a case in _FitsHit too, which otherwise lets any hit through.
    /// </summary>
    List<PlayerTriggerNode> _ListOf(int type) =>
        (ItemBattleTriggerType)type switch
        {
            ItemBattleTriggerType.TRIGGER_ACT => lstActTrigger,
            ItemBattleTriggerType.TRIGGER_SKILLSTART
            or ItemBattleTriggerType.TRIGGER_SKILLCHAINSTART
            or ItemBattleTriggerType.TRIGGER_SKILLCHAINCOMPLETE => lstSkTrigger,
            ItemBattleTriggerType.TRIGGER_HIT_1
            or ItemBattleTriggerType.TRIGGER_SKILLHIT_1
            or ItemBattleTriggerType.TRIGGER_SKILLCHAINHIT_1 => lstHitTrigger1,
            ItemBattleTriggerType.TRIGGER_HIT_2
            or ItemBattleTriggerType.TRIGGER_SKILLHIT_2
            or ItemBattleTriggerType.TRIGGER_SKILLCHAINHIT_2
            or ItemBattleTriggerType.TRIGGER_SPECFLAGHIT_2 => lstHitTrigger2,
            ItemBattleTriggerType.TRIGGER_HIT_3
            or ItemBattleTriggerType.TRIGGER_SKILLHIT_3
            or ItemBattleTriggerType.TRIGGER_SKILLCHAINHIT_3
            or ItemBattleTriggerType.TRIGGER_SPECFLAGHIT_3 => lstHitTrigger3,
            ItemBattleTriggerType.TRIGGER_BEHIT_1 => lstBehitTrigger1,
            ItemBattleTriggerType.TRIGGER_BEHIT_2 or ItemBattleTriggerType.TRIGGER_SPECFLAGBEHIT_2 => lstBehitTrigger2,
            ItemBattleTriggerType.TRIGGER_BEHIT_3 or ItemBattleTriggerType.TRIGGER_SPECFLAGBEHIT_3 => lstBehitTrigger3,
            _ => lstCommonTrigger,
        };

    /// <summary>
    /// Adds a trigger. It replaces one with the same id and attribute type, whatever the level. Null is ignored.
    /// </summary>
    public void AddTriggerNode(PlayerTriggerNode? node)
    {
        if (node == null)
            return;

        var list = _ListOf(node.nTType);
        // Searches the new node's list alone, so a node with the same pair in another list stays.
        // Going backwards keeps the remaining indices valid during removal. The new node goes to
        // the end, where _FindActNode meets it first.
        for (int i = list.Count - 1; i >= 0; i--)
            if (list[i].conf.idx == node.conf.idx && list[i].conf.attrtype == node.conf.attrtype)
                _RemoveAt(list, i);
        list.Add(node);
        if (node.conf.uishow != 0)
            _lstTriggerOnUI.Add(node);
    }

    void _RemoveAt(List<PlayerTriggerNode> list, int i)
    {
        // Must come first: after the removal below, list[i] is another node or out of range.
        _lstTriggerOnUI.Remove(list[i]);
        list.RemoveAt(i);
    }

    public void RemoveTriggerNodeByTag(string tag)
    {
        if (tag == "")
            return;

        foreach (var list in arLists)
            for (int i = list.Count - 1; i >= 0; i--)
                if (list[i].sTag == tag)
                    _RemoveAt(list, i);
    }

    public void RemoveTriggerNodeByAttr(int idx, int attrtype)
    {
        foreach (var list in arLists)
            for (int i = list.Count - 1; i >= 0; i--)
                if (list[i].conf.idx == idx && list[i].conf.attrtype == attrtype)
                    _RemoveAt(list, i);
    }

    public PlayerTriggerNode? FindNodeByIdxAttr(int idx, int attrtype)
    {
        // If several lists hold the pair, the first in the order of arLists wins, and SetTriggerCD
        // changes that node alone.
        foreach (var list in arLists)
            if (FindIn(list, idx, attrtype) is { } node)
                return node;
        return null;
    }

    static PlayerTriggerNode? FindIn(List<PlayerTriggerNode> list, int idx, int attrtype)
    {
        for (int i = 0; i < list.Count; i++)
            if (list[i].conf.idx == idx && list[i].conf.attrtype == attrtype)
                return list[i];
        return null;
    }

    /// <summary>Removes all triggers except those that ustates lend, which are removed by the ustates.</summary>
    public void ClearTriggerList()
    {
        // Each sTag must be non-null here, or StartsWith throws.
        foreach (var list in arLists)
            for (int i = list.Count - 1; i >= 0; i--)
                if (!list[i].sTag.StartsWith(UstateTag, StringComparison.Ordinal))
                    _RemoveAt(list, i);
    }

    public void SetTriggerCD(int idx, int attrtype, float cd)
    {
        // A cd of 0 or less makes the trigger ready at once. An unknown pair is ignored.
        if (FindNodeByIdxAttr(idx, attrtype) is { } node)
            node.cd_remain = node.last_cd_max = cd;
    }

    public void DoUpdate(float dt)
    {
        // The rest may fall below 0, which _ProcTrigger treats as ready: a cd of 1 with steps of
        // 0.4 is over after the third, at about -0.2.
        foreach (var list in arLists)
            for (int i = 0; i < list.Count; i++)
                list[i].cd_remain -= dt;
    }
}
