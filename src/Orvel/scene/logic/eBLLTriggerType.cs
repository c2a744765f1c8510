using static Orvel.StageValue;

namespace Orvel;

/// <summary>What a <see cref="BLLTrigger"/> waits for; the names in the summaries are its fields.</summary>
public enum eBLLTriggerType
{
    /// <summary>Never fires by itself.</summary>
    none = 0,

    /// <summary>The event eSceneEvent with the parameter nSceneEventParam.</summary>
    [WaitsFor(Event, nameof(BLLTrigger.eSceneEvent))]
    scene_event = 1,

    /// <summary>The trigger named sParams has ended.</summary>
    [WaitsFor(Trigger, nameof(BLLTrigger.sParams))]
    execute_end = 2,

    /// <summary>Fires at the first check.</summary>
    always = 3,

    /// <summary>
    /// The NPC whose id in the battle is nSceneEventParam has died, or the scene object with that serial is destroyed.
    /// </summary>
    npc_kill = 10,

    /// <summary>
    /// The last NPC of group nSceneEventParam has died, and none is still to come. Does not fire if a prop of the
    /// group still stands then.
    /// </summary>
    [WaitsFor(Group, nameof(BLLTrigger.nSceneEventParam))]
    npc_group_clear = 12,

    /// <summary>
    /// The HP of the character with serial nID (0 is the hero), as a fraction of the maximum, is at least fValueMin and
    /// below fValueMax.
    /// </summary>
    [WaitsFor(Character, nameof(BLLTrigger.nID))]
    player_hpr = 13,

    /// <summary>
    /// Fewer than fValueMin or more than fValueMax NPCs of group nID, props included, are alive or still to come.
    /// </summary>
    [WaitsFor(Group, nameof(BLLTrigger.nID))]
    npc_group_outofrange = 14,

    /// <summary>
    /// The AI has led the hero to way point nID or a later one. For a player who walks there himself, use
    /// <see cref="enter_trigger_section"/>.
    /// </summary>
    [WaitsFor(WayPoint, nameof(BLLTrigger.nID))]
    arrive_waypoint = 15,

    /// <summary>Section nID or a later one has the focus, which follows the hero.</summary>
    [WaitsFor(Section, nameof(BLLTrigger.nID))]
    enter_section = 16,

    /// <summary>The <see cref="SceneTriggerZone"/> named sParams detects its target.</summary>
    [WaitsFor(TriggerZone, nameof(BLLTrigger.sParams))]
    enter_trigger_section = 17,

    /// <summary>The Lua source in sParams returns anything but nil, false or 0.</summary>
    script_check = 21,
}
