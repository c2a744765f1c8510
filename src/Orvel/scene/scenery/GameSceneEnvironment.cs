/*
 * Finds ground heights by casting rays down, and keeps the global light map colour and the fog in
 * step with one scheme. Schemes enter and leave a list sorted by priority; DoUpdate compares its
 * first entry with the scheme applied last and, when they differ, starts blends towards the new
 * one. The same tick then advances the blends and hands changed values to Draw. All state is
 * static, and Reset puts it back to defaults.
 */
namespace Orvel;

/// <summary>
/// The height of the ground, and the fog and light of the <see cref="SceneEnvironmentLightFogScheme"/> with the highest
/// priority.
/// </summary>
public static class GameSceneEnvironment
{
    const float SchemeBlend = 2;
    /// <summary>
    /// Ground rays start at the upper bound and run 100 - (-100) = 200 units down, so ground above
    /// or below these heights is not found.
    /// </summary>
    public const float HEIGHT_UPPERBOUND = 100;
    public const float HEIGHT_LOWERBOUND = -100;
    static readonly int lightMapColor = Shader.Id("_GLOBALLIGHTMAP_COLOR");

    /// <summary>The direction of shadows. Scripts can set it; the client itself does not use it.</summary>
    public static EaseOutVector3 vShadowDir = null!;

    public static EaseOutColor clShadow = null!;
    public static EaseOutColor clLightMain = null!;
    public static EaseOutColor clLightMapMain = null!;
    public static EaseOutColor clFog = null!;
    public static bool bFogEnable;
    public static FogKind eFogMode;
    public static EaseOutFloat fFogDist1 = null!;
    public static EaseOutFloat fFogDist2 = null!;
    public static EaseOutFloat fFogDens = null!;

    /// <summary>The schemes that are switched on, the highest priority first.</summary>
    public static readonly List<SceneEnvironmentLightFogScheme> lstFogLightScheme = [];
    /// <summary>
    /// The scheme that DoUpdate applied last. It stays set after that scheme has left the list, so
    /// it may be a destroyed one.
    /// </summary>
    static SceneEnvironmentLightFogScheme? _CurFogLightScheme;
    static int nGroundLayerMask;

    /// <summary>
    /// The blended values are null until Reset creates them, hence the direct call besides the
    /// registration.
    /// </summary>
    static GameSceneEnvironment()
    {
        StaticState.Register(Reset);
        Reset();
    }

    /// <summary>
    /// Creates new blend objects, so references taken earlier no longer follow the environment.
    /// Nothing is sent to Draw here; the old fog and light stay there until the next apply.
    /// </summary>
    static void Reset()
    {
        vShadowDir = new(new(-1, -2, -1.2f));
        clShadow = new(new(0, 0, 0, 0.5f));
        clLightMain = new(Color.Black);
        clLightMapMain = new(Color.White);
        clFog = new(new(0.1f, 0.1f, 0.1f));
        fFogDist1 = new();
        fFogDist2 = new();
        fFogDens = new();
        bFogEnable = false;
        eFogMode = FogKind.Linear;
        nGroundLayerMask = 0;
        _CurFogLightScheme = null;
        lstFogLightScheme.Clear();
    }

    /// <summary>
    /// Looked up on first use; 0 means not looked up yet, which is also what Reset restores.
    /// </summary>
    static int GroundMask
    {
        get
        {
            if (nGroundLayerMask == 0)
                nGroundLayerMask = Layers.Mask("Ground");
            return nGroundLayerMask;
        }
    }

    /// <summary>The height of the topmost ground at a place; the default where there is none.</summary>
    public static float CalcGroundY(float x, float z, float fDefaultRet) =>
        GroundRaycast(new(x, HEIGHT_UPPERBOUND, z), -Vector3.UnitY, HEIGHT_UPPERBOUND - HEIGHT_LOWERBOUND, out var hit)
            ? hit.Point.Y
            : fDefaultRet;

    /// <summary>
    /// Passes the present height as the default, so a position without ground keeps it. The ray
    /// ignores that height otherwise: a point below a bridge on the ground layer is lifted onto the
    /// bridge.
    /// </summary>
    public static void SnapToGround(ref Vector3 vPos) => vPos.Y = CalcGroundY(vPos.X, vPos.Z, vPos.Y);

    public static bool GroundRaycast(Vector3 vPos, Vector3 vDir, float fMaxDist, out RayHit hit) =>
        Physics.Ray(vPos, vDir, fMaxDist, GroundMask, out hit);

    /// <summary>
    /// The priority is read only here, so changing it on a registered scheme does not move it in
    /// the list.
    /// </summary>
    public static void RegisterLightFogScheme(SceneEnvironmentLightFogScheme bm)
    {
        if (lstFogLightScheme.Contains(bm))
            return;

        // Inserts before the first lower priority, so equals keep their order of registration.
        // With 5, 3, 3 in the list, a 4 goes to index 1, and another 3 finds no lower one and goes
        // to the end.
        int at = lstFogLightScheme.FindIndex(other => other.priority < bm.priority);
        lstFogLightScheme.Insert(at < 0 ? lstFogLightScheme.Count : at, bm);
    }

    public static void UnregisterLightFogScheme(SceneEnvironmentLightFogScheme bm) => lstFogLightScheme.Remove(bm);

    public static SceneEnvironmentLightFogScheme? TopmostLightFogScheme() =>
        lstFogLightScheme.Count > 0 ? lstFogLightScheme[0] : null;

    public static void DoUpdate(float tm)
    {
        // With no scheme registered, the last look stays. Changed fields of the current scheme are
        // not noticed either, as only the reference is compared.
        if (TopmostLightFogScheme() is { } top && top != _CurFogLightScheme)
        {
            // The first scheme of a stage applies at once: the one before was destroyed with the old stage.
            float blend = _CurFogLightScheme.IsAlive() ? SchemeBlend : 0;
            _CurFogLightScheme = top;
            ApplyLightFogScheme(top, blend);
        }
        Advance(vShadowDir, tm);
        Advance(clShadow, tm);

        // "|" and not "||": every value has to advance.
        if (Advance(clLightMain, tm) | Advance(clLightMapMain, tm))
            ApplyLight();
        if (fFogDist1.DoUpdate(tm) | fFogDist2.DoUpdate(tm) | fFogDens.DoUpdate(tm) | Advance(clFog, tm))
            ApplyFog();
    }

    static bool Advance<T>(EaseOutBlend<T> value, float tm)
    {
        // Read before the step, so a step that ends the blend still returns true and its final
        // value gets drawn.
        if (!value.bEnabled)
            return false;

        value.DoUpdate(tm);
        return true;
    }

    public static void ApplyLightFogScheme(SceneEnvironmentLightFogScheme scheme, float fDuration)
    {
        // The switch and the kind of fog have no values in between, so they change at once even
        // while the rest blends.
        bFogEnable = scheme.bFogEnable;
        eFogMode = scheme.eFogMode;
        Begin(clLightMain, scheme.clLightMain, fDuration);
        Begin(clLightMapMain, scheme.clLightMapMain, fDuration);
        Begin(clFog, scheme.clFog, fDuration);
        Begin(fFogDist1, scheme.fFogDist1, fDuration);
        Begin(fFogDist2, scheme.fFogDist2, fDuration);
        Begin(fFogDens, scheme.fFogDens, fDuration);
        // Drawn right here because DoUpdate draws only when a value advances, which need not
        // happen after a change without a blend.
        ApplyLight();
        ApplyFog();
    }

    static void Begin(EaseOutColor value, Color to, float duration)
    {
        if (duration == 0)
            value.StartFresh(to);
        else
            value.Animate(to, duration);
    }

    /// <summary>
    /// Unlike the colours, a float takes the length of its blend as a whole number of frames: 2
    /// seconds become twice PLAYER_ANM_FPS.
    /// </summary>
    static void Begin(EaseOutFloat value, float to, float duration)
    {
        if (duration == 0)
            value.StartFresh(to);
        else
            value.Animate(to, Num.Round(PlayerDef.PLAYER_ANM_FPS * duration));
    }

    static void ApplyLight() => Draw.SetGlobal(lightMapColor, clLightMapMain.vCur);

    static void ApplyFog() =>
        Draw.Fog = new()
        {
            On = bFogEnable,
            Kind = eFogMode,
            Color = clFog.vCur,
            Start = fFogDist1.fCur,
            End = fFogDist2.fCur,
            Density = fFogDens.fCur,
        };
}
