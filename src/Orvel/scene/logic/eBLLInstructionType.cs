namespace Orvel;

/// <summary>The kinds of instructions of a stage's logic.</summary>
public enum eBLLInstructionType
{
    none = 0, spawn_snpc = 1, open_section = 2, player_act = 3, player_ai = 4, kill_npc = 5, kill_all_npc = 6, hold_logic = 7, set_face = 8,
    add_ustate = 9, remove_ustate = 10, set_team = 11, player_aimove = 12, player_setpos = 13, kill_summoned = 14, kill_group = 15,
    spawn_npc_summon = 16, create_scene_zone = 17, scene_getrandombuf = 18, scene_slowmotion = 19, scene_play_animation = 20, spawn_weapon = 21,
    npcdlg = 22, ui_bossdetail = 23, ui_bosswarning = 24, ui_scenetip = 26, spawn_effect = 27, ui_menu_btn = 28, ui_story = 29,
    player_start_effect = 30, player_stop_effect = 31, ui_show_starteffect = 33, ui_bossbornact = 34, ui_fasttip = 35, remove_effect = 36,
    enable_scene_zone = 37, disable_scene_zone = 38, script = 40, comment = 41, wait = 42, print_log = 43, trigger_open = 44, trigger_close = 45,
    trigger_changestatus = 46, trigger_run = 47, result_calc = 51, result_lose = 52, ui_shout = 53, play_audio_event = 61, spawn_usable_item = 62,
    spawn_npcplacements = 63, play_music = 64, set_music_volume = 65, scene_show_part = 71, scene_hide_part = 72, player_move_act_topoint = 81,
    scene_fixed3bufs = 82, scene_show_encounter = 83,
}
