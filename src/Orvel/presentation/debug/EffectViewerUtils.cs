/*
 * Places effects at a model and shows them as they are at a chosen time. NewDispObj wraps an
 * effect; RebindDispObj then finds its tag point and start position, which RepositionEff reads
 * when UpdateEffObjDeltaTime shows a moment. UpdateEffNodeVisibility separately switches the node
 * on or off by the effect's life. The model, motion node and weapon are shared static fields that
 * must be set before binding. Times are in seconds of the act, and fDelayFrameHint divided by
 * PLAYER_ANM_FPS gives the second at which an effect begins.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>For developers: places effects at a model and shows them at any moment of its act.</summary>
[NotForScripts]
public static class EffectViewerUtils
{
    public enum eEffType
    {
        general = 0,
        cam = 1,
        model = 2,
    }

    const string FixedSeed = "EffectFixRandomSeed";
    /// <summary>
    /// Tolerance in seconds when deciding whether a particle system stands where the previous
    /// moment left it.
    /// </summary>
    const float InStep = 0.002f;

    public static Node? goPlayer;
    public static Node? trMotion;

    /// <summary>The <see cref="CamPlace"/> of the effect that moves the camera.</summary>
    public static CamPlace? mCurCamPlace;
    public static Node? goWeapon;

    static EffectViewerUtils() =>
        StaticState.Register(() =>
        {
            goPlayer = null;
            trMotion = null;
            mCurCamPlace = null;
            goWeapon = null;
        });

    /// <summary>
    /// Looked up at each use, so it follows a change of goPlayer.
    /// </summary>
    static ClipPlayer? ModelClips => goPlayer.IsAlive() ? goPlayer.Below<ClipPlayer>() : null;

    /// <summary>The effects in the scene whose nodes have no parent.</summary>
    public static List<EfObj> ListEffObjs()
    {
        var all = new List<EfObj>();
        Scenes.All(all, inactive: true);
        return all.FindAll(effect => effect.Node.Parent == null);
    }

    public static EffDisplayObj NewDispObj(EfObj effobj)
    {
        var shown = new EffDisplayObj { eff = effobj };
        RefreshDispObjComp(shown);
        // If several systems carry the tag, the last one in arPS gives the seed.
        foreach (var system in effobj.arPS)
            if (system.Node.Tag == FixedSeed)
                shown.nUseAutoRandomSeed = (int)system.Seed;
        return shown;
    }

    public static void RefreshDispObjComp(EffDisplayObj dispobj)
    {
        var effect = dispobj.eff;
        // Rebuilt first, because NewDispObj reads arPS right after this call.
        effect._ReInitSubComponentCache();
        effect.Node.Active = true;
        if (effect.Node.Below<CamPlace>(true) is { } place)
        {
            dispobj.effType = eEffType.cam;
            mCurCamPlace = place;
        }
        else if (effect is EfPlayerModelMtrlEff)
            dispobj.effType = eEffType.model;
        else
            return;
        if (ModelClips != null)
            effect.oOwnerObject = goPlayer!.Below<PlayerModelInfo>();
    }

    /// <summary>
    /// Finds the effect's tag point, and its position at the frame of the act in which the effect begins.
    /// </summary>
    public static void RebindDispObj(EffDisplayObj dispobj)
    {
        if (ModelClips is not { } clips || !dispobj.eff.IsAlive())
            return;

        var effect = dispobj.eff;
        // A hint that matches no point gives null; trMotion is used only when the hint is empty.
        dispobj.tagBind =
            !string.IsNullOrEmpty(effect.sBindHint) ? FindTagPoint(effect.sBindHint)
            : trMotion.IsAlive() ? trMotion.Get<ModelTagPoint>() ?? trMotion.Add<ModelTagPoint>()
            : null;
        // Binding sets position and rotation but not scale, so a scale left from earlier would
        // otherwise remain.
        effect.Node.LocalRotation = Quaternion.Identity;
        effect.Node.LocalScale = Vector3.One;
        if (dispobj.tagBind.IsAlive())
        {
            // The tag point moves with the pose, so the model must be posed before the position is
            // read. At a rate of 30, a hint of 15 would sample 0.5 s.
            SampleAt(clips, effect.fDelayFrameHint / PlayerDef.PLAYER_ANM_FPS);
            dispobj.vStartPos = dispobj.tagBind.Node.Position;
            if (effect is EfAct { ePositionMode: eUpdatePositionMode.fixpos_ground })
                GameSceneEnvironment.SnapToGround(ref dispobj.vStartPos);
            if (effect is not EfAct act || FollowsTag(act))
                effect.BindToTagPoint(dispobj.tagBind);
        }
        var locks = new List<EfLockRotation>();
        effect.Node.AllBelow(locks, true);
        // Comes last, after the reset and the binding have set the rotation.
        foreach (var turn in locks)
            turn.ForceLock();
    }

    /// <summary>
    /// True only when position and rotation name the same tag mode; otherwise the effect keeps the
    /// identity rotation from RebindDispObj.
    /// </summary>
    static bool FollowsTag(EfAct act) =>
        act.ePositionMode switch
        {
            eUpdatePositionMode.tag_point_as_parent => act.eRotationMode == eUpdateRotationMode.tag_point_as_parent,
            eUpdatePositionMode.tag_point => act.eRotationMode == eUpdateRotationMode.tag_point,
            _ => false,
        };

    /// <summary>The tag point of that name on the model, else on the weapon; null when neither has it.</summary>
    public static ModelTagPoint? FindTagPoint(string name)
    {
        var points = new List<ModelTagPoint>();
        foreach (var node in (Node?[])[goPlayer, goWeapon])
        {
            if (!node.IsAlive())
                continue;

            node.AllBelow(points, true);
            if (points.Find(point => point.sName == name) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>
    /// Negative before the effect begins: with a start at 1 s, now = 0.4 gives -0.6.
    /// </summary>
    static float Elapsed(EffDisplayObj dispobj, float now) =>
        now - dispobj.eff.fDelayFrameHint / PlayerDef.PLAYER_ANM_FPS;

    public static void UpdateEffNodeVisibility(float fCurGlobalTime, EffDisplayObj dispobj)
    {
        float time = Elapsed(dispobj, fCurGlobalTime);
        dispobj.eff.fTimeEllaps = time;
        // Both ends count as visible, which agrees with EfObj.IsEnded: it is true only beyond
        // fLifeSpan.
        dispobj.eff.Node.Active = time >= 0 && time <= dispobj.eff.fLifeSpan;
    }

    /// <summary>Shows the effect as it is at that moment, whichever moment was shown before.</summary>
    public static void UpdateEffObjDeltaTime(float fDeltaTime, float fCurGlobalTime, EffDisplayObj dispobj)
    {
        var effect = dispobj.eff;
        float time = Elapsed(dispobj, fCurGlobalTime);
        effect.fTimeEllaps = time;
        // Moved before the particles are simulated, so that they emit from the place of this
        // moment.
        RepositionEff(dispobj);
        foreach (var clips in effect.arChildAnimation)
            SampleAt(clips, time);
        foreach (var system in effect.arPS)
        {
            // With a delta of 0.1 and time 0.5, a system at 0.401 is within 0.002 of 0.4 and
            // advances by 0.1. One at 0.7 restarts and simulates 0.5 from its beginning, as does
            // any system on a zero or backward step.
            bool goesOn = fDeltaTime > 0 && MathF.Abs(system.Time - (time - fDeltaTime)) <= InStep;
            // Children are left out because arPS already holds the systems below the effect; they
            // would advance twice.
            system.Simulate(goesOn ? fDeltaTime : time, children: false, restart: !goesOn);
        }
        foreach (var animator in effect.arAnt)
        {
            if (!animator.IsLive || animator.Length <= 0)
                continue;

            // Normalized time: 2.5 s of a 1 s state gives 0.5 when it loops and 1 when it does
            // not.
            float at = time / animator.Length;
            animator.Play(animator.State, animator.Loops ? at - MathF.Floor(at) : Math.Clamp(at, 0, 1));
            animator.Advance(0);
        }
        foreach (var part in effect.arSubTiming)
            part.TimeAssign(time);
    }

    public static void RepositionEff(EffDisplayObj dispobj)
    {
        var node = dispobj.eff.Node;
        if (!dispobj.tagBind.IsAlive())
        {
            if (trMotion.IsAlive())
                node.Position = trMotion.Position;
            return;
        }
        var tag = dispobj.tagBind.Node;
        // Effects other than EfAct have no position mode, so bBindEnableHint chooses. The mode
        // tag_point has no case below, which leaves the node where RebindDispObj bound it.
        var mode =
            dispobj.eff is EfAct act ? act.ePositionMode
            : dispobj.eff.bBindEnableHint ? eUpdatePositionMode.tag_point_as_parent
            : eUpdatePositionMode.tag_point;
        switch (mode)
        {
            case eUpdatePositionMode.fixpos or eUpdatePositionMode.fixpos_ground:
                node.Position = dispobj.vStartPos;
                break;
            case eUpdatePositionMode.keep_follow:
                node.Position = tag.Position;
                break;
            case eUpdatePositionMode.keep_follow_lock_y:
                node.Position = tag.Position with { Y = dispobj.vStartPos.Y };
                break;
            case eUpdatePositionMode.tag_point_as_parent:
                node.Position = tag.Position;
                node.Rotation = tag.Rotation;
                break;
        }
    }

    /// <summary>Poses the objects by the default clip at that time, whether or not the clip is playing.</summary>
    static void SampleAt(ClipPlayer clips, float time)
    {
        if (!clips.Default.IsAlive() || clips.Find(clips.Default.Name) is not { } state)
            return;

        // The state is switched on just for the sample and then put back, but its Time keeps the
        // sampled value. Past the clip's end, the last pose holds.
        bool runs = state.On;
        state.On = true;
        state.Time = MathF.Min(time, state.Clip.Length);
        clips.Sample();
        state.On = runs;
    }
}
