namespace Orvel;

/// <summary>What a trigger waits for.</summary>
public enum eBLLTriggerType
{
    none = 0,
    scene_event = 1,
    execute_end = 2,
    always = 3,
    npc_kill = 10,
    npc_group_clear = 12,
    player_hpr = 13,
    npc_group_outofrange = 14,
    arrive_waypoint = 15,
    enter_section = 16,
    enter_trigger_section = 17,
    script_check = 21,
}
