namespace Orvel;

/// <summary>The kinds of nodes, as they are stored. The names with "begin" and "end" only mark ranges.</summary>
public enum eAIBTreeNodeType
{
    virtual_root,
    input,
    select,
    sequence,
    random_select,

    execute_begin = 100,
    execute_setmsg,
    execute_wait,
    execute_attack = 104,
    execute_movetotarget,
    execute_ensuretarget,
    execute_randommove,
    execute_set_timer,
    execute_add_ustate,
    execute_change_ai,
    execute_script,
    execute_followself,
    execute_jumpnode = 120,
    execute_inputnode_cooldown,
    exectute_end = 199,

    condition_begin = 200,
    condition_checkplayervalue = 202,
    condition_checkplayervalue_range,
    condition_checktimer,
    condition_checkustate,
    condition_script,
    condition_end = 299,

    decorator_begin = 300,
    decorator_succ,
    decorator_fail,
    decorator_invert,
    decorator_end = 399,
}
