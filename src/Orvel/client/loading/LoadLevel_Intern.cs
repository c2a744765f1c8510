using System.Globalization;
using Vorn.Lua;
using static Orvel.PlayerResMgr;

namespace Orvel;

/// <summary>
/// Loads the resources for a scene, over as many frames as it takes. What cannot be loaded is skipped.
/// </summary>
public sealed class LoadLevel_Intern
{
    public delegate void CBLoadDone();
    public delegate void CBUpdate(int progress);

    public const int PROG_AUDIO_START = 10;
    public const int PROG_ANM_SCENE = 20;
    public const int PROG_HERO_MODEL = 25;
    public const int PROG_HERO_ANM = 35;
    public const int PROG_HERO_ANMCLIP = 40;
    public const int PROG_WEAPON_MODEL = 45;
    public const int PROG_NPC_MODEL = 50;
    public const int PROG_NPC_ANM = 55;
    public const int PROG_SCENE_EFF = 70;
    public const int PROG_EFF_END = 95;

    enum Pace
    {
        /// <summary>Loads in the background. Resources that are already loaded take no frame.</summary>
        WhileLoading,

        /// <summary>Loads in the background. Resources that are already loaded take a frame, too.</summary>
        FrameEach,

        /// <summary>Loads at most one resource a frame, and not in the background.</summary>
        AtOnceFrameEach,
    }

    const int ClassesPerFrame = 8;

    /// <summary>
    /// Classes that scripts use in battles. A class needs no entry if the members of the battle, or of a listed class,
    /// lead to it.
    /// </summary>
    static readonly Type[] battleClasses =
    [
        typeof(PlayerMajorObj),
        typeof(PlayerHitResult),
        typeof(PlayerSkillChain),
        typeof(PlayerAI_Lua),
        typeof(PlayerAISwitcher),
        typeof(PlayerList),
        typeof(NPC),
        typeof(NPCObj),
        typeof(NPCPObj),
        typeof(PetState_Stand),
        typeof(PetState_Move),
        typeof(BattleStar),
        typeof(BattleChapterRun),
        typeof(BattleMainCamCtrl),
        typeof(BattleUsableItemConfigMgr),
        typeof(EffectEventBroadcastReciever),
        typeof(GameSceneNPCPlacementContainer),
        typeof(UIBattleAllies),
        typeof(FunctionParamSet),
        typeof(AIUtil),
        typeof(Animator),
        typeof(Vector2),
    ];

    static readonly HashSet<Type> preparedBattles = [];

    /// <summary>The scale of effects that are made in advance: too small to be seen.</summary>
    static readonly Vector3 tiny = new(0.0001f);

    public CBLoadDone? cbLoadDone;
    public CBUpdate? cbUpdate;
    int shown;

    /// <summary>How far the loading is, from 0 to 100.</summary>
    public int nProgress
    {
        get;
        private set
        {
            field = value;
            cbUpdate?.Invoke(value);
        }
    }
    public string sMsg { get; private set; } = "";

    public IEnumerator<Wait> crLoadLevel(PreloadResList reslst)
    {
        Begin(0, "加载配置");
        LogMgr.LogTempProfilingClear();
        _ = AIParamMgr.Instance;
        _ = MPRegenConfMgr.Instance;
        _ = ShootConfMgr.Instance();
        yield return Wait.Frame;
        if (Battle.Cur is { } battle)
            foreach (var wait in PrepareFirstUses(battle))
                yield return wait;

        Begin(PROG_AUDIO_START, "加载音效");
        // Comes before LoadSounds, because it adds the sounds of the NPCs that the stage sends in.
        GameModePreload.PreloadSummoned(reslst);
        GameModePreload.LoadSounds(reslst);

        Begin(PROG_ANM_SCENE, "加载场景");
        foreach (string path in reslst.lstSceneModel)
            SceneResMgr.Instance.GetSceneRes(path);

        Begin(PROG_HERO_MODEL, "加载角色1");
        yield return Wait.Frame;
        foreach (
            var wait in Load(eLoadType.hero_model, reslst.lstHeroModel, PROG_HERO_MODEL, PROG_HERO_ANM, Pace.FrameEach)
        )
            yield return wait;

        Begin(PROG_HERO_ANM, "加载动画2");
        yield return Wait.Frame;
        foreach (
            var wait in Load(
                eLoadType.role_anm,
                reslst.lstHeroAnm,
                PROG_HERO_ANM,
                PROG_HERO_ANMCLIP,
                Pace.WhileLoading,
                "Load Anm:"
            )
        )
            yield return wait;

        Begin(PROG_HERO_ANMCLIP, "加载动画3");
        yield return Wait.Frame;
        for (int i = 0; i < reslst.lstAnmClip.Count; i++)
        {
            PlayerResMgr.Cur?.mAnmClipResMgr?.GetAnmClip(reslst.lstAnmClip[i].name);
            if (AdvanceProgress(PROG_HERO_ANMCLIP, PROG_WEAPON_MODEL, i, reslst.lstAnmClip.Count))
                yield return Wait.Frame;
        }

        Begin(PROG_WEAPON_MODEL, "加载角色3");
        yield return Wait.Frame;
        foreach (
            var wait in Load(eLoadType.weapon, reslst.lstWeaponModel, PROG_WEAPON_MODEL, PROG_NPC_MODEL, Pace.FrameEach)
        )
            yield return wait;

        Begin(PROG_NPC_MODEL, "加载动画4");
        yield return Wait.Frame;
        foreach (
            var wait in Load(eLoadType.npc_model, reslst.lstNPCModel, PROG_NPC_MODEL, PROG_NPC_ANM, Pace.WhileLoading)
        )
            yield return wait;

        Begin(PROG_NPC_ANM, "加载动画4");
        yield return Wait.Frame;
        var groups = reslst.lstNPCAnm.ConvertAll(group => group.ToString(CultureInfo.InvariantCulture));
        foreach (var wait in Load(eLoadType.role_anm, groups, PROG_NPC_ANM, PROG_SCENE_EFF, Pace.AtOnceFrameEach))
            yield return wait;
        yield return Wait.Frame;

        Begin(PROG_SCENE_EFF, "加载特效");
        foreach (var wait in ShowEffects(reslst.lstEffect))
            yield return wait;
        yield return Wait.Frame;

        nProgress = 100;
        while (GameContext.mCurGameMode?.LoadLevelCompleteCheck() == false)
            yield return Wait.Frame;
        Label.KeepRoom();
        cbLoadDone?.Invoke();
    }

    /// <summary>
    /// Prepares the classes that scripts use, and lists of structs: compiling them at their first use would hold up the
    /// battle. Does so once for each kind of battle.
    /// </summary>
    static IEnumerable<Wait> PrepareFirstUses(Battle battle)
    {
        if (!preparedBattles.Add(battle.GetType()))
            yield break;

        int classes = 0;
        foreach (var _ in LuaTypes.Prepare([battle.GetType(), .. battleClasses]))
            if (++classes % ClassesPerFrame == 0)
                yield return Wait.Frame;
        foreach (var wait in StructLists.Compile())
            yield return wait;
    }

    void Begin(int progress, string message)
    {
        nProgress = shown = progress;
        sMsg = message;
    }

    /// <summary>Moves the bar on. True if it has grown, so that a frame has to show it.</summary>
    bool AdvanceProgress(int from, int to, int i, int count)
    {
        nProgress = Num.Round(from + (to - from) * (float)i / count);
        if (nProgress <= shown)
            return false;

        shown = nProgress;
        return true;
    }

    /// <param name="profiledAs">The name of these loads in the profile; if empty, they do not appear there.</param>
    IEnumerable<Wait> Load(eLoadType kind, List<string> names, int from, int to, Pace pace, string profiledAs = "")
    {
        bool inBackground = pace != Pace.AtOnceFrameEach;
        for (int i = 0; i < names.Count; i++)
        {
            if (profiledAs != "")
                LogMgr.LogTempProfiling(profiledAs + names[i]);
            string group = kind == eLoadType.npc_model && names[i].Length > 0 ? names[i][..^1] : names[i];
            if (PlayerResMgr.Cur?.LoadRes((int)kind, group, names[i], inBackground) is not { } request)
                continue;
            if (request.WaitObj == null && pace == Pace.WhileLoading)
                continue;

            yield return request.WaitObj != null ? Wait.For(request.WaitObj) : Wait.Frame;
            if (AdvanceProgress(from, to, i, names.Count))
                yield return Wait.Frame;
        }
    }

    /// <summary>
    /// Loads effects and makes a copy of each in advance, so that this does not hold up the battle. The copies are not
    /// drawn if they lie outside the camera's view.
    /// </summary>
    IEnumerable<Wait> ShowEffects(List<string> names)
    {
        var drawn = new List<Node>();
        for (int i = 0; i < names.Count; i++)
        {
            if (Node.Spawn(EffectResourceMgr.Instance.GetEffectPrefab(names[i], false)) is { } effect)
            {
                effect.LocalScale = tiny;
                drawn.Add(effect);
            }
            if (!AdvanceProgress(PROG_SCENE_EFF, PROG_EFF_END, i, names.Count))
                continue;

            yield return Wait.Frame;
            Clear();
        }
        Clear();

        void Clear()
        {
            foreach (var effect in drawn)
                Engine.Destroy(effect);
            drawn.Clear();
        }
    }
}
