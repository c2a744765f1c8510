using static Orvel.StageValue;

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
    [Takes(Character, Act, WholeNumber)]
    player_act = 3,

    /// <summary>
    /// Changes the AI of a character: who, name of the AI (empty stops it), options ("ChangeDefaultAI=1").
    /// </summary>
    [Takes(Character, Brain, Any)]
    player_ai = 4,

    /// <summary>Kills a character: who, text (any text removes it without a death).</summary>
    [Takes(Character, Any)]
    kill_npc = 5,

    /// <summary>Kills all NPCs, props included: unused, text (any text removes them without a death).</summary>
    [Takes(Any, Any)]
    kill_all_npc = 6,

    /// <summary>Starts or ends a hold, see <see cref="Battle.SetHoldLogicForPlayers"/>: flag, options.</summary>
    [Takes(Flag, Any)]
    hold_logic = 7,

    /// <summary>Turns a character: who, degrees.</summary>
    [Takes(Character, Number)]
    set_face = 8,

    /// <summary>
    /// Gives a ustate to the hero, or to all NPCs with that serial: who, ustate, seconds, strength, stacks (1 if
    /// empty).
    /// </summary>
    [Takes(Character, UstateId, Number, Number, WholeNumber)]
    add_ustate = 9,

    /// <summary>Takes a ustate from the hero, or from all NPCs with that serial: who, ustate.</summary>
    [Takes(Character, UstateId)]
    remove_ustate = 10,

    /// <summary>Puts a character into another team for good: who, team.</summary>
    [Takes(Character, WholeNumber)]
    set_team = 11,

    /// <summary>
    /// Lets a character walk by the script "BattleUtils.PlayerAIMove": who, place, options, flag to wait.
    /// </summary>
    [Takes(Character, Place, Any, Flag)]
    player_aimove = 12,

    /// <summary>Moves a character at once: who, place.</summary>
    [Takes(Character, Place)]
    player_setpos = 13,

    /// <summary>
    /// Kills the summons of a character: the character's id in the battle. With 0, everybody who is not a summon dies,
    /// even the hero.
    /// </summary>
    [Takes(WholeNumber)]
    kill_summoned = 14,

    /// <summary>Kills the NPCs of a group, props included: group.</summary>
    [Takes(Group)]
    kill_group = 15,

    /// <summary>
    /// Sends NPCs and waits until all have come: serials separated by commas, group, place, degrees (empty faces the
    /// hero), milliseconds between two batches, size of a batch, how many may live at a time, options ("NoCount=1").
    /// </summary>
    [Takes(Serials, WholeNumber, Place, WholeNumber, WholeNumber, WholeNumber, WholeNumber, Any)]
    spawn_npc_summon = 16,

    /// <summary>
    /// Makes a <see cref="SceneTriggerZone"/> of 2 by 2 metres: name, place, scale of its node along x, along z
    /// (neither changes what the zone detects), target ("NPC", "Ally" or empty for the hero), options ("ev", "evparam",
    /// "DisableOnTrigger").
    /// </summary>
    [Takes(Any, Place, Number, Number, ZoneTarget, Any)]
    create_scene_zone = 17,

    /// <summary>
    /// Offers random gains by the script "UISelBuf.ShowUI" and waits for the choice: text for the script.
    /// </summary>
    [Takes(Any)]
    scene_getrandombuf = 18,

    /// <summary>Plays the slow motion of a stage's end.</summary>
    scene_slowmotion = 19,

    /// <summary>Plays an animation on all active parts of the stage with this name: name, state or clip.</summary>
    [Takes(Part, Animation)]
    scene_play_animation = 20,

    /// <summary>Lays down a weapon: model, act group, place, degrees.</summary>
    [Takes(Weapon, ActGroup, Place, Number)]
    spawn_weapon = 21,

    /// <summary>
    /// Opens a story dialog and waits for its end: dialog, unused, options. It opens only if the battle has the flag
    /// "FirstTime", or with the option "Always=1".
    /// </summary>
    [Takes(Story, Any, Any)]
    npcdlg = 22,

    /// <summary>Does nothing.</summary>
    ui_bossdetail = 23,

    /// <summary>Shows the warning of a boss and waits for its end: the boss's row in "RoleNPC".</summary>
    [Takes(Npc)]
    ui_bosswarning = 24,

    /// <summary>Shows a banner: milliseconds (2000 if empty), text.</summary>
    [Takes(WholeNumber, Any)]
    ui_scenetip = 26,

    /// <summary>
    /// Shows an effect: effect, place, degrees, seconds (if empty, the effect's own time), flag to wait.
    /// </summary>
    [Takes(Effect, Place, Number, Number, Flag)]
    spawn_effect = 27,

    /// <summary>Shows or hides the menu button: flag.</summary>
    [Takes(Flag)]
    ui_menu_btn = 28,

    /// <summary>Hides the controls for a story scene, or shows them again: flag, options.</summary>
    [Takes(Flag, Any)]
    ui_story = 29,

    /// <summary>
    /// Shows an effect on a character: who, effect, seconds (if empty, the effect's own time), flag to wait.
    /// </summary>
    [Takes(Character, Effect, Number, Flag)]
    player_start_effect = 30,

    /// <summary>Ends an effect on a character: who, effect.</summary>
    [Takes(Character, Effect)]
    player_stop_effect = 31,

    /// <summary>Shows the sign with which a stage begins.</summary>
    ui_show_starteffect = 33,

    /// <summary>
    /// Holds the battle while a boss plays an act: serial, effect, act, milliseconds. The act must not be one of
    /// walking or attacking, which the hold would end at once.
    /// </summary>
    [Takes(Character, Effect, Act, Number)]
    ui_bossbornact = 34,

    /// <summary>Shows a small hint: milliseconds (2000 if empty), text.</summary>
    [Takes(WholeNumber, Any)]
    ui_fasttip = 35,

    /// <summary>Ends all effects in the stage that have this name: effect.</summary>
    [Takes(Effect)]
    remove_effect = 36,

    /// <summary>Switches a zone on: name.</summary>
    [Takes(Zone)]
    enable_scene_zone = 37,

    /// <summary>Switches a zone off: name.</summary>
    [Takes(Zone)]
    disable_scene_zone = 38,

    /// <summary>Runs Lua: source.</summary>
    [Takes(Any)]
    script = 40,

    /// <summary>Does nothing; its parameters are a note for the reader.</summary>
    [Takes(Any, Any, Any, Any, Any, Any, Any, Any)]
    comment = 41,

    /// <summary>Waits: milliseconds.</summary>
    [Takes(WholeNumber)]
    wait = 42,

    /// <summary>Writes into the log: text.</summary>
    [Takes(Any)]
    print_log = 43,

    /// <summary>Has a disabled trigger wait for its condition again: name.</summary>
    [Takes(Trigger)]
    trigger_open = 44,

    /// <summary>Disables a trigger: name, flag to stop it even while it runs.</summary>
    [Takes(Trigger, Flag)]
    trigger_close = 45,

    /// <summary>
    /// Stops what a trigger does and sets its state: name, <see cref="eBLLTriggerStatus"/> as a number.
    /// </summary>
    [Takes(Trigger, WholeNumber)]
    trigger_changestatus = 46,

    /// <summary>Runs a trigger's instructions from the first, whatever its condition: name.</summary>
    [Takes(Trigger)]
    trigger_run = 47,

    /// <summary>Wins the stage.</summary>
    result_calc = 51,

    /// <summary>Loses the stage.</summary>
    result_lose = 52,

    /// <summary>Shows a shout by the script "BattleUtils.ShowUIShout": its number.</summary>
    [Takes(WholeNumber)]
    ui_shout = 53,

    /// <summary>Plays a sound: event, volume.</summary>
    [Takes(Sound, Number)]
    play_audio_event = 61,

    /// <summary>Lays down a usable item: place, item, count.</summary>
    [Takes(Place, UsableItem, WholeNumber)]
    spawn_usable_item = 62,

    /// <summary>
    /// Sends the NPCs of a <see cref="GameSceneNPCPlacementContainer"/>, except those outside the sections with a way
    /// point: name of the container's node.
    /// </summary>
    [Takes(Placements)]
    spawn_npcplacements = 63,

    /// <summary>Plays music: name, volume.</summary>
    [Takes(Song, Number)]
    play_music = 64,

    /// <summary>Sets how loud the music is: volume from 0 to 1.</summary>
    [Takes(Number)]
    set_music_volume = 65,

    /// <summary>Shows a part of the stage: name of its node.</summary>
    [Takes(Part)]
    scene_show_part = 71,

    /// <summary>Hides a part of the stage: name of its node.</summary>
    [Takes(Part)]
    scene_hide_part = 72,

    /// <summary>
    /// Plays an act for some time, then the old one again. Meanwhile the character can move: who, place (may be empty),
    /// seconds, kind of motion (if empty, the character only turns to the place), act.
    /// </summary>
    [Takes(Character, Place, Number, Motion, Act)]
    player_move_act_topoint = 81,

    /// <summary>
    /// Offers fixed gains by the script "UISelAllBuf.ShowUI" and waits for the choice: gains for a stage that is not
    /// passed yet, gains for a passed one, options.
    /// </summary>
    [Takes(Any, Any, Any)]
    scene_fixed3bufs = 82,

    /// <summary>Shows an encounter and waits for the choice: encounter, options.</summary>
    [Takes(Encounter, Any)]
    scene_show_encounter = 83,
}
