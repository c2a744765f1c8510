/*
 * Fills a PreloadResList with the names of resources that the configuration tables give for
 * scenes, roles, NPCs, items and pets. The caller owns the list and passes it through the calls;
 * this class keeps no state. Acts of roles and NPCs end in _PreloadActByConf, where sub-acts and
 * events add what they need. PreloadSummoned reads the scene models already listed, so these must
 * be added before it runs. LoadSounds and PerformPreloadLoadImmediate work the other way: they
 * read the list and ask the resource managers to load what it names.
 */
using System.Globalization;
using static Orvel.PreloadResList;

namespace Orvel;

/// <summary>
/// Collects the resources for a scene and for the characters in it. Whatever has no row in the tables is skipped.
/// </summary>
public static class GameModePreload
{
    /// <summary>The class with the acts and resources that all heroes share.</summary>
    const int SharedClass = 100;

    public static void ScenePreload(PreloadResList reslst, int nSceneIdx)
    {
        // A model text "a;b" gives the two entries "a" and "b", and PreloadSummoned later takes
        // the last one as the stage. An empty text still adds one empty name.
        if (SceneConfMgr.Instance.GetSceneConf(nSceneIdx) is { } row)
            reslst.lstSceneModel.AddRange(row.Model.Split(';'));
        // Runs even if the scene has no row of its own, because the group is looked up separately
        // by the scene's number.
        PreloadConf.Instance.AppendGroup(reslst, PreloadConf.RESGROUPOFFSET_SCENE, nSceneIdx);
    }

    /// <summary>Options: IncludeSubRes and IncludeBattleAnm, both 1 by default.</summary>
    public static void PreloadMainRole(PreloadResList reslst, GameRole? grole, object? oFps)
    {
        if (grole == null)
            return;

        var options = FunctionParamSet.AutoConvertFrom(oFps);
        Add(reslst.lstHeroModel, new PlayerMajor(grole, null).GetRoleModelFileName());
        // The class comes from the weapon in the role's slot. It is 0 without a weapon, and then
        // only the shared resources are added below.
        int cls = grole.GetItemByField((int)ClientDef.ItemField.ITEM_FIELD_ROLE_WEAPON)?.pro?.ClsType ?? 0;
        reslst.lstHeroAnm.Add("100");
        if (cls != 0)
            reslst.lstHeroAnm.Add(cls.ToString(CultureInfo.InvariantCulture));
        if (IsOn("IncludeSubRes"))
        {
            PreloadConf.Instance.AppendGroup(reslst, PreloadConf.RESGROUPOFFSET_MAINROLE, SharedClass);
            if (cls != 0)
                PreloadConf.Instance.AppendGroup(reslst, PreloadConf.RESGROUPOFFSET_MAINROLE, cls);
        }
        if (!IsOn("IncludeBattleAnm"))
            return;

        // The false leaves out the acts of summoned heroes, for the shared class and the weapon's
        // class alike.
        PreloadActListByClass(reslst, SharedClass, false);
        if (cls != 0)
            PreloadActListByClass(reslst, cls, false);

        // Without options everything is on. With them, only the value 1 turns an option on, so 0
        // and 2 both turn it off.
        bool IsOn(string option) => options == null || options.SafeI(option, 1) == 1;
    }

    /// <summary>
    /// Adds the resources for a class's acts. If bIsSummon is true, only the acts of summoned heroes count, otherwise
    /// only the other acts.
    /// </summary>
    public static void PreloadActListByClass(PreloadResList reslst, int cls, bool bIsSummon)
    {
        if (PlayerActConfMgr.Instance.GetActGroup(cls) is not { } group)
            return;

        foreach (var (id, act) in group.mapActConf)
        {
            bool isSummonAct = id is >= ActIds.FirstSummon and <= ActIds.LastSummon;
            // Keeps an act when both sides agree: a summon act if true was asked for, another act
            // if false was. Both ends of the range count as summon acts.
            if (isSummonAct == bIsSummon)
                _PreloadActByConf(reslst, cls, act);
        }
    }

    public static void PreloadAct(PreloadResList reslst, int cls, int act)
    {
        if (PlayerActConfMgr.Instance.GetActConf(cls, act) is { } conf)
            _PreloadActByConf(reslst, cls, conf);
    }

    public static void _PreloadActByConf(PreloadResList reslst, int cls, PlayerActConf aconf)
    {
        // Sub-acts are given the class as well as the list, whereas events get only the list.
        foreach (var sub in aconf.arSubAct)
            sub.Preload(reslst, cls);
        foreach (var what in aconf.Events)
            what.Preload(reslst);
    }

    public static void PreloadShoot(PreloadResList reslst, ShootConf conf)
    {
        // Effects are gathered here and appended together at the end, without a check against
        // those already in the list. Sounds go to the list during the walk.
        var found = new List<string>();
        foreach (var state in conf.arShootState)
        {
            Take(state.eff.sFile);
            TakeAll(state.Action_MotionFail);
            TakeAll(state.Action_TimeEnd);
            foreach (var trigger in state.arTimeTrigger)
                TakeAll(trigger.ActionClust);
        }
        reslst.lstEffect.AddRange(found);

        void Take(string? file)
        {
            if (!string.IsNullOrEmpty(file))
                Add(found, file);
        }

        void TakeAll(ShootActionClust? actions)
        {
            // With no action cluster this loop has nothing to do, and AddSound below gets an empty
            // text.
            foreach (var effect in actions?.arEffConf ?? [])
                Take(effect.sFile);
            reslst.AddSound(actions?.mAudio.ev ?? "");
        }
    }

    public static void PreloadHitPro(PreloadResList reslst, PlayerHitPro hitpro)
    {
        // The sound belongs to the effect too, so a hit without an effect adds neither.
        if (hitpro.mEffect is not { } effect)
            return;

        foreach (var shown in effect.arEffObj)
            if (!string.IsNullOrEmpty(shown.file))
                Add(reslst.lstEffect, shown.file);
        if (!string.IsNullOrEmpty(effect.audio_ev))
            Add(reslst.lstAudioEv, effect.audio_ev);
    }

    public static void PreloadNPC(PreloadResList reslst, RoleNPCConfItem npc)
    {
        PlayerActConfMgr.Instance.PreloadActConf(npc.actid.ToString(CultureInfo.InvariantCulture), false);
        // The acts come from weaponactid, not from actid above. Unlike PreloadActListByClass, this
        // takes every act of the group, including those in the summon range.
        if (PlayerActConfMgr.Instance.GetActGroup(npc.weaponactid) is { } group)
            foreach (int act in group.mapActConf.Keys)
                PreloadAct(reslst, npc.weaponactid, act);
        // The list decides how the model is loaded later: a hero model is its own group, while an
        // NPC model's group is its name without the last character.
        Add(npc.stype is "npcp" or "sceneobj" ? reslst.lstHeroModel : reslst.lstNPCModel, npc.model);
        if (npc.weaponactid != 0)
            Add(reslst.lstNPCAnm, npc.weaponactid);
        if (npc.weaponmodel != "")
            Add(reslst.lstWeaponModel, npc.weaponmodel);
        reslst.AddSound(npc.behit_audio_event);
        PlayerAI.Preload(npc.ai);
        PreloadConf.Instance.AppendGroup(reslst, PreloadConf.RESGROUPOFFSET_NPC, npc.idx);
    }

    /// <summary>
    /// Adds the NPCs that the stage's instructions "spawn_npc_summon" name. The stage is the last of the listed scene
    /// models.
    /// </summary>
    internal static void PreloadSummoned(PreloadResList reslst)
    {
        // Fetches the stage during the collecting, because the instructions can only be read from
        // its components.
        if (reslst.lstSceneModel is not [.., var last] || SceneResMgr.Instance.GetSceneRes(last) is not { } stage)
            return;

        var scripts = new List<BLLInstructionComp>();
        stage.AllBelow(scripts, true);
        var serials = new List<int>();
        foreach (var script in scripts)
        foreach (var instruction in script.lstInstruction)
        {
            // Only the first parameter is read; it holds the serial numbers as text.
            if (instruction.eType != eBLLInstructionType.spawn_npc_summon || instruction.arParams.Length == 0)
                continue;

            foreach (int serial in GameUtils.String2IntList(instruction.arParams[0]))
                Add(serials, serial);
        }
        // A serial leads to a placement, whose npcidx leads to the NPC's row. If either is
        // missing, the serial is skipped.
        foreach (int serial in serials)
            if (SceneNpcConf.Instance.GetNPC(serial) is { } place && NPCRoleConf.Instance.Find(place.npcidx) is { } npc)
                PreloadNPC(reslst, npc);
    }

    /// <summary>
    /// Leaves both lists as they are, whereas PerformPreloadLoadImmediate empties the list of sound
    /// events.
    /// </summary>
    internal static void LoadSounds(PreloadResList reslst)
    {
        foreach (string name in reslst.lstAudioEv)
            GameAudioMgr.Instance.PreloadEvent(name);
        foreach (string path in reslst.lstAudio)
            AudioResourceMgr.Instance.Preload(path);
    }

    /// <summary>Adds an NPC's model and animations, without its effects and sounds.</summary>
    public static void NPCModelPreload(PreloadResList reslst, RoleNPCConfItem npc)
    {
        PlayerActConfMgr.Instance.PreloadActConf(npc.actid.ToString(CultureInfo.InvariantCulture), false);
        Add(reslst.lstNPCModel, npc.model);
        // The animation group is the model number without its last digit: model "1234" gives 1234
        // / 10 = 123. A model name that is not a number adds no animations.
        if (int.TryParse(npc.model, NumberStyles.Integer, CultureInfo.InvariantCulture, out int model))
            reslst.lstNPCAnm.Add(model / 10);
    }

    public static void PreloadItem(PreloadResList reslst, Item itm) =>
        PreloadConf.Instance.AppendGroup(reslst, PreloadConf.RESGROUPOFFSET_ITEM, itm.idx);

    public static void PreloadPetAct(PreloadResList reslst, int idx)
    {
        // An unknown pet counts as one without states, so nothing is added.
        foreach (var state in PetConfMgr.Instance.GetPetConf(idx)?.lstStateConf ?? [])
        foreach (var effect in state.lstEff)
            if (!string.IsNullOrEmpty(effect.eff))
                Add(reslst.lstEffect, effect.eff);
    }

    /// <summary>
    /// Loads a list inside this call, for scripts that have no loading scene. The lists of weapons, clips and sound
    /// files are ignored.
    /// </summary>
    public static void PerformPreloadLoadImmediate(PreloadResList reslst)
    {
        foreach (string name in reslst.lstAudioEv)
            GameAudioMgr.Instance.PreloadEvent(name);
        // Sound events, hero models and NPC models are emptied once handled. The other lists keep
        // their names, so a second call with the same list goes through those again.
        reslst.lstAudioEv.Clear();
        foreach (string name in reslst.lstHeroModel)
            Load(PlayerResMgr.eLoadType.hero_model, name, name);
        reslst.lstHeroModel.Clear();
        foreach (string name in reslst.lstHeroAnm)
            Load(PlayerResMgr.eLoadType.role_anm, name, name);
        // Model "1234" is loaded from group "123". The length check is needed because cutting a
        // character from an empty name would throw.
        foreach (string name in reslst.lstNPCModel)
            Load(PlayerResMgr.eLoadType.npc_model, name.Length > 0 ? name[..^1] : "", name);
        reslst.lstNPCModel.Clear();
        foreach (int group in reslst.lstNPCAnm)
        {
            string name = group.ToString(CultureInfo.InvariantCulture);
            Load(PlayerResMgr.eLoadType.role_anm, name, name);
        }
        // The results here and for the effects are dropped; the calls are made only so that the
        // managers load them.
        foreach (string path in reslst.lstSceneModel)
            SceneResMgr.Instance.GetSceneRes(path);
        foreach (string name in reslst.lstEffect)
            EffectResourceMgr.Instance.GetEffectPrefab(name, false);

        // Does nothing while there is no current PlayerResMgr, yet the model lists are emptied all
        // the same.
        static void Load(PlayerResMgr.eLoadType kind, string group, string name) =>
            PlayerResMgr.Cur?.LoadRes((int)kind, group, name, false);
    }
}
