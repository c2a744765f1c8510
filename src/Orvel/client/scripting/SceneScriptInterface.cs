using Vorn.Lua;

namespace Orvel;

/// <summary>Lets scripts use the scene of the current mode: its model, effects, camera, ground and shadows.</summary>
[Script("ScriptInterface.SceneScriptInterface")]
public static class SceneScriptInterface
{
    const float LeastOverlayTime = 0.001f;

    static GameScene? Scene => GameContext.mCurGameMode?.mGameScene;

    public static PostEffectMgr? PostEffectMgr => Scene?.mPostEffMgr;

    public static GameSceneModel? ModelGetRoot() => Scene?.mModelRoot is { } root && root.IsAlive() ? root : null;

    public static Node? ModelGetChild(string name) => ModelGetRoot()?.GetChild(name);

    /// <summary>
    /// Plays anm on the child of the scene's model with that name: as a state of its animator, and as a clip of its
    /// clip player. If it is running already, it goes on; if it has ended, it starts again.
    /// </summary>
    public static void ModelPlayAnm(string name, string anm)
    {
        if (ModelGetChild(name) is not { } child)
            return;

        if (child.Get<Animator>() is { } animator)
            Play(animator, anm);
        child.Get<ClipPlayer>()?.Play(anm);
    }

    /// <summary>Plays a state. If it is the current one and has ended, it starts again.</summary>
    internal static void Play(Animator animator, string state)
    {
        bool hasEnded = animator is { Loops: false, Normalized: >= 1 };
        if (animator.State == state && hasEnded)
            animator.Restart();
        else
            animator.Play(state);
    }

    public static void ModelShowChild(string name) => SetActive(name, true);

    public static void ModelHideChild(string name) => SetActive(name, false);

    static void SetActive(string name, bool active)
    {
        if (ModelGetChild(name) is { } child)
            child.Active = active;
    }

    public static void ModelSetTexture(string name, Texture? texture)
    {
        if (texture.IsAlive() && ModelGetChild(name)?.Get<Renderer>()?.Own is { } material)
            material.MainTexture = texture;
    }

    public static Node? PlayEffect(Node? trParent, string file)
    {
        if (!trParent.IsAlive())
            return null;
        if (Node.Spawn(EffectResourceMgr.Instance.GetEffectPrefab(file, false), trParent) is not { } effect)
            return null;

        effect.LocalPosition = default;
        effect.LocalRotation = Quaternion.Identity;
        effect.LocalScale = Vector3.One;
        GameUtils.SetLayerRecursive(effect, trParent.Layer);
        return effect;
    }

    /// <summary>Shows an effect at a position of the stage; null outside battles.</summary>
    public static Node? PlayEffectPos(float x, float y, float z, string file) =>
        Battle.Cur?.SpawnPubEffect_Sync(file, new(x, y, z), 0, 0);

    public static void CamShake(float x, float z, float time) =>
        CamShakeMgr.Instance.AddCamShake(new(x, 0, z), time, default);

    /// <summary>A position in the focused section: rx and rz run from 0 at one edge to 1 at the opposite one.</summary>
    public static Vector3 GetRelativeGroundPosInMoveBounds(float rx, float rz) =>
        MoveBounds() is { } area
            ? new(Num.Lerp(area.X, area.X + area.Width, rx), 0, Num.Lerp(area.Y, area.Y + area.Height, rz))
            : default;

    /// <summary>
    /// Moves a position into the focused section, to at least these distances from its edges. Its height becomes 0.
    /// </summary>
    public static Vector3 DoSceneBoundaryPush(Vector3 pos, float pushX, float pushZMin, float pushZMax)
    {
        if (MoveBounds() is not { } area)
            return pos;

        // If the margins overlap, only the one at the greater coordinate is kept.
        float x = MathF.Min(MathF.Max(pos.X, area.X + pushX), area.X + area.Width - pushX);
        float z = MathF.Min(MathF.Max(pos.Z, area.Y + pushZMin), area.Y + area.Height - pushZMax);
        return new(x, 0, z);
    }

    static Rect? MoveBounds() => GameContext.mCurGameMode?.GetFocusedSection()?.GetRect();

    public static EfOverlayRoot? GetEfOverlayRoot() => EfOverlayRoot.mCurRoot;

    /// <summary>If the duration is 0, the effect keeps its own.</summary>
    public static void PlayEfOverlay(string file, float speed, float duration)
    {
        if (EfOverlayRoot.mCurRoot?.StartEffect(file) is not { } overlay)
            return;

        overlay.fPlaySpeedFromActConf = speed;
        if (duration > LeastOverlayTime)
            overlay.fLifeSpan = duration;
    }

    public static void SetShadowLookAt(Vector3 dir, float time) => GameSceneEnvironment.vShadowDir.Animate(dir, time);

    public static void SetShadowColor(Color color, float time) => GameSceneEnvironment.clShadow.Animate(color, time);
}
