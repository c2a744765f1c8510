namespace Orvel;

/// <summary>
/// The kinds of instructions of a stage's logic, each with its parameters in their order. "Who" is the serial of an
/// NPC, or 0 for the player's hero; a place is what <see cref="BLLContainer.GetPosByPosParam"/> reads; a flag is on
/// when it is "1"; options are "name=value;name=value".
/// </summary>
public enum eBLLInstructionType
{
    none = 0,

    /// <summary>Does nothing.</summary>
    spawn_snpc = 1,

    /// <summary>Does nothing.</summary>
    open_section = 2,

    /// <summary>Starts an act: who, act, <see cref="ActOverride"/> as a number.</summary>
    player_act = 3,

    /// <summary>Changes a brain: who, name of the AI (empty stops it), options ("ChangeDefaultAI=1").</summary>
    player_ai = 4,

    /// <summary>Kills one: who, any text to remove it without a death.</summary>
    kill_npc = 5,

    /// <summary>Kills all NPCs: unused, any text to remove them without a death.</summary>
    kill_all_npc = 6,

    /// <summary>Holds everybody still or lets them go: flag, options.</summary>
    hold_logic = 7,

    /// <summary>Turns a character: who, degrees.</summary>
    set_face = 8,

    /// <summary>Gives a ustate to all of a serial: who, ustate, seconds, strength, stacks (1 if empty).</summary>
    add_ustate = 9,

    /// <summary>Takes a ustate from all of a serial: who, ustate.</summary>
    remove_ustate = 10,

    /// <summary>Changes sides for good: who, team.</summary>
    set_team = 11,

    /// <summary>
    /// Lets a character walk by the script "BattleUtils.PlayerAIMove": who, place, options, flag to wait.
    /// </summary>
    player_aimove = 12,

    /// <summary>Moves a character at once: who, place.</summary>
    player_setpos = 13,

    /// <summary>Kills a character's summons: its id. With 0 everybody dies who is no summon, the hero too.</summary>
    kill_summoned = 14,

    /// <summary>Kills the NPCs of a group: group.</summary>
    kill_group = 15,

    /// <summary>
    /// Sends NPCs and waits until all have come: serials with commas, group, place, degrees (empty faces the hero),
    /// milliseconds between two batches, size of a batch, most at a time, options ("NoCount=1").
    /// </summary>
    spawn_npc_summon = 16,

    /// <summary>
    /// Makes a <see cref="SceneTriggerZone"/> of 2 by 2 metres: name, place, its node's scale along x, along z (neither
    /// changes what it detects), "NPC", "Ally" or empty for the hero, options ("ev", "evparam", "DisableOnTrigger").
    /// </summary>
    create_scene_zone = 17,

    /// <summary>
    /// Offers drawn gains by the script "UISelBuf.ShowUI" and waits for the choice: text for the script.
    /// </summary>
    scene_getrandombuf = 18,

    /// <summary>Plays the slow motion of a stage's end.</summary>
    scene_slowmotion = 19,

    /// <summary>Animates the parts of the stage with a name: name, state or clip.</summary>
    scene_play_animation = 20,

    /// <summary>Lays down a weapon: model, act class, place, degrees.</summary>
    spawn_weapon = 21,

    /// <summary>Opens a story dialog and waits for its end: dialog, unused, options.</summary>
    npcdlg = 22,

    /// <summary>Does nothing.</summary>
    ui_bossdetail = 23,

    /// <summary>Shows the warning of a boss and waits for its end: the boss's row in "RoleNPC".</summary>
    ui_bosswarning = 24,

    /// <summary>Shows a banner: milliseconds (2000 if empty), text.</summary>
    ui_scenetip = 26,

    /// <summary>Shows an effect: effect, place, degrees, seconds (empty for its own), flag to wait.</summary>
    spawn_effect = 27,

    /// <summary>Shows or hides the menu button: flag.</summary>
    ui_menu_btn = 28,

    /// <summary>Lets the controls make way for a scene, or come back: flag, options.</summary>
    ui_story = 29,

    /// <summary>Shows an effect on a character: who, effect, seconds (empty for its own), flag to wait.</summary>
    player_start_effect = 30,

    /// <summary>Ends an effect on a character: who, effect.</summary>
    player_stop_effect = 31,

    /// <summary>Shows the sign with which a stage begins.</summary>
    ui_show_starteffect = 33,

    /// <summary>Holds everybody while a boss plays an act: serial, effect, act, milliseconds.</summary>
    ui_bossbornact = 34,

    /// <summary>Shows a small hint: milliseconds (2000 if empty), text.</summary>
    ui_fasttip = 35,

    /// <summary>Ends the effects of a name in the stage: effect.</summary>
    remove_effect = 36,

    /// <summary>Switches a zone on: name.</summary>
    enable_scene_zone = 37,

    /// <summary>Switches a zone off: name.</summary>
    disable_scene_zone = 38,

    /// <summary>Runs Lua: source.</summary>
    script = 40,

    /// <summary>Does nothing; its parameters are a note for the reader.</summary>
    comment = 41,

    /// <summary>Waits: milliseconds.</summary>
    wait = 42,

    /// <summary>Writes into the log: text.</summary>
    print_log = 43,

    /// <summary>Lets a trigger that is off wait for its condition: name.</summary>
    trigger_open = 44,

    /// <summary>Switches a trigger off: name, flag to stop it even while it runs.</summary>
    trigger_close = 45,

    /// <summary>
    /// Stops what a trigger does and sets its state: name, <see cref="eBLLTriggerStatus"/> as a number.
    /// </summary>
    trigger_changestatus = 46,

    /// <summary>Runs a trigger's instructions from the first, whatever its condition: name.</summary>
    trigger_run = 47,

    /// <summary>Wins the stage.</summary>
    result_calc = 51,

    /// <summary>Loses the stage.</summary>
    result_lose = 52,

    /// <summary>Shows a call by the script "BattleUtils.ShowUIShout": its number.</summary>
    ui_shout = 53,

    /// <summary>Plays a sound: event, volume.</summary>
    play_audio_event = 61,

    /// <summary>Lays down a usable item: place, item, count.</summary>
    spawn_usable_item = 62,

    /// <summary>Sends the NPCs of a <see cref="GameSceneNPCPlacementContainer"/>: name of its node.</summary>
    spawn_npcplacements = 63,

    /// <summary>Plays music: name, volume.</summary>
    play_music = 64,

    /// <summary>Sets how loud the music is: volume from 0 to 1.</summary>
    set_music_volume = 65,

    /// <summary>Shows a part of the stage: name of its node.</summary>
    scene_show_part = 71,

    /// <summary>Hides a part of the stage: name of its node.</summary>
    scene_hide_part = 72,

    /// <summary>
    /// Plays an act for a time and then the old one again: who, place (may be empty), seconds, kind of motion (empty
    /// only turns), act.
    /// </summary>
    player_move_act_topoint = 81,

    /// <summary>
    /// Offers fixed gains by the script "UISelAllBuf.ShowUI" and waits for the choice: those before the stage is
    /// passed, those after, options.
    /// </summary>
    scene_fixed3bufs = 82,

    /// <summary>Shows an encounter and waits for the choice: encounter, options.</summary>
    scene_show_encounter = 83,
}
