/*
 * Keeps the light, shadow and fog state in static fields, so there is one set for the whole
 * program and it outlives any single scene. The easing values are null until something assigns
 * them, so readers must check.
 */
namespace Orvel;

public static partial class GameSceneEnvironment
{
    public static void DoUpdate(float dt) { }

    public static EaseOutVector3? vShadowDir;
    public static EaseOutColor? clShadow;
    public static EaseOutColor? clLightMain;
    public static EaseOutColor? clLightMapMain;
    public static bool bFogEnable;
    public static EaseOutFloat? fFogDist1;
    public static EaseOutFloat? fFogDist2;
    public static EaseOutFloat? fFogDens;
    public static EaseOutColor? clFog;
    public static List<SceneEnvironmentLightFogScheme> lstFogLightScheme = [];
    public static SceneEnvironmentLightFogScheme? _CurFogLightScheme;
    public static int nGroundLayerMask;

    public static void SnapToGround(ref Vector3 vPos) { }
}
