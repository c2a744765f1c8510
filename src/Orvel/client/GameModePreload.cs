/*
 * Groups the preload steps by what they are for, such as a scene, a role, an act or an item. The
 * class keeps no state: the caller passes its own PreloadResList to each call. The bodies are
 * empty, so a call leaves that list as it was and loads nothing.
 */
namespace Orvel;

/// <summary>Finds out what has to be loaded for a scene and those who will be in it.</summary>
public static class GameModePreload
{
    public static void ScenePreload(PreloadResList reslst, int nSceneIdx) { }
    public static void PreloadMainRole(PreloadResList reslst, GameRole? grole, object? oFps) { }
    public static void PreloadActListByClass(PreloadResList reslst, int cls, bool bIsSummon) { }
    public static void PreloadAct(PreloadResList reslst, int cls, int act) { }
    public static void PreloadShoot(PreloadResList reslst, ShootConf conf) { }
    public static void PreloadHitPro(PreloadResList reslst, PlayerHitPro hitpro) { }
    public static void PreloadNPC(PreloadResList reslst, RoleNPCConfItem npc) { }
    public static void NPCModelPreload(PreloadResList reslst, RoleNPCConfItem npc) { }
    public static void PreloadItem(PreloadResList reslst, Item itm) { }
    public static void PreloadPetAct(PreloadResList reslst, int idx) { }
    public static void PerformPreloadLoadImmediate(PreloadResList reslst) { }
}
