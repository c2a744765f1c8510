namespace Orvel;

// Deaths, falls and forced hits of characters, and the way points that the hero reaches.
public partial class Battle
{
    /// <summary>
    /// Counts the death of a character. Then takes an NPC out of the fight, and notifies the stage, the killer and the
    /// scripts. <see cref="PlayerAttr.bNoDieCount"/> prevents the counting, and <see cref="PlayerAttr.bNoDieEvent"/>
    /// what comes after it.
    /// </summary>
    public virtual void PostProcPlayerDead(PlayerObj? plo) => _OnPlayerDie_DefaultProc(plo);

    void _OnPlayerDie_DefaultProc(PlayerObj? dead)
    {
        if (!dead.IsAlive())
            return;

        mLastKillNPC = dead;
        if (dead.IsHPZero && dead == Friend)
            fallenFriend = dead.mOwner;
        var killer = dead.mTargetMgr?.GetLastAttacker();
        if (dead.mAttr is not { bNoDieCount: true })
            mStatistics?.OnPlayerKill(killer?.mOwner, dead.mOwner);
        if (dead.mAttr is { bNoDieEvent: true })
            return;

        if (mUIBattle.IsAlive())
            mUIBattle.NotifyPlayerDead(dead);
        _OnPlayerDie_ProcSceneNPC(dead);
        if (killer.IsAlive())
            killer.NotifyKill(dead);
        Tell("OnPostPlayerDie", ScriptUtils.GetParams1(dead));
        if (!IsReleased)
            mItemDropMgr.ProcDropOnNPCKill(dead);
    }

    void _OnPlayerDie_ProcSceneNPC(PlayerObj dead)
    {
        if (mPlayerManager == null || !dead.IsNPC())
            return;

        DeactivatePlayerAndWaitRelease(dead);
        Raise(ClientDef.SceneEvent.EVENT_NPC_DIE, (int)dead.GetID());
        if (dead.GetTeam() != Teams.Own)
            Raise(ClientDef.SceneEvent.EVENT_NPC_DIE_COUNT, mStatistics?.nEnemyDieCount ?? 0);
        if (dead.GroupID != 0 && GetNPCGroupRemain(dead.GroupID) < 1)
            _OnNPCGroupCleared(dead.GroupID, dead);
    }

    /// <summary>
    /// Takes a character out of the fight: from now on it cannot be a target, pushes nobody and no longer counts in its
    /// group. It stays in the roster until its node is inactive or destroyed.
    /// </summary>
    public virtual void DeactivatePlayerAndWaitRelease(PlayerObj? plo)
    {
        if (!plo.IsAlive())
            return;

        plo.mOwner.bRemoveFromMainLogic = true;
        Tell("OnPrePlayerRelease", ScriptUtils.GetParams1(plo));
    }

    /// <summary>Called when a character's death act has ended. Does nothing in this class.</summary>
    public virtual void NotifyPlayerDeadOver(Player pl) { }

    /// <summary>
    /// Notifies the scripts that a character has fallen out of the stage or into a pit, and leaves it to them what
    /// happens then. <paramref name="nFallProc"/> is one of <see cref="eSceneFallProc"/>. Called again in every step
    /// while the character is down there.
    /// </summary>
    public virtual void NotifyPlayerFall(PlayerObj plo, int nFallProc)
    {
        var where = plo.GetPos();
        Tell("OnPlayerFall", ScriptUtils.GetParams2(plo, nFallProc));
        mEffEventBroadCast?.TriggerEffEventBroadCast("Fall", where, plo.GetFaceVector(), plo);
    }

    public virtual void _OnNPCGroupCleared(int group, PlayerObj? plLastDead)
    {
        mStatistics?.OnNPCGroupClear(group);
        Raise(ClientDef.SceneEvent.EVENT_GROUP_OFF, group);
        Tell("OnNPCGroupCleared", ScriptUtils.GetParams2(group, plLastDead));
    }

    /// <summary>
    /// Called when an AI has taken the hero to a way point. Closes that way point, and raises the arrival event of each
    /// one after <see cref="nLastWayPointClosed"/>, up to this one.
    /// </summary>
    public void PlayerSelfArriveAtWayPt(int index)
    {
        mGameScene?.mWayPtMgr.CloseWayPoint(index);
        int first = Math.Max(0, nLastWayPointClosed + 1);
        nLastWayPointClosed = index;
        for (int i = first; i <= index; i++)
            Raise(ClientDef.SceneEvent.EVENT_WAYPOINT_ARRIVE, i);
    }

    /// <summary>Kills an NPC at once. Sets the HP of any other character to 0, which its ustates may prevent.</summary>
    public void InstantKill(PlayerObj? plo)
    {
        if (!plo.IsAlive())
            return;

        if (plo is NPCObjBase npc)
            npc.ForceDieOnBattleEnd();
        else
            plo.SetHP(0);
    }

    /// <summary>Removes the character without a death: nothing is counted, and no event is raised.</summary>
    public void InstantKillQuiet(PlayerObj? plo)
    {
        if (plo.IsAlive() && plo.IsValid())
            mPlayerManager?.RemovePlayerAndRelease(plo.GetID(), true);
    }

    /// <summary>
    /// Kills the first character in the roster that is not on the player's team. If that one is dead already, nobody
    /// else dies.
    /// </summary>
    public void InstantKillAEnemy() => InstantKill(First(static pl => pl.GetTeam() != Teams.Own));

    /// <summary>Removes all living enemies, as <see cref="InstantKillQuiet"/> does.</summary>
    public void DestroyAllEnemyQuiet()
    {
        var enemies = GetAllEnemys();
        for (int i = enemies.Count - 1; i >= 0; i--)
            mPlayerManager?.RemovePlayerAndRelease(enemies.At(i)!.GetID(), true);
    }

    /// <summary>
    /// Calls <see cref="PlayerForceBehit_Sync"/>, but returns nothing; <paramref name="fDamageScale"/> has no effect.
    /// </summary>
    public void PlayerForceBehit(
        PlayerObj? plTarget,
        int nHitPro,
        SkillItem? skit,
        PlayerObj? plAttacker,
        float fDamageScale
    )
    {
        if (plTarget.IsAlive())
            PlayerForceBehit_Sync(plTarget, nHitPro, skit, plAttacker);
    }

    /// <summary>
    /// Deals a hit without an attack box. Does nothing without an attacker, or if both are on the same team. If
    /// <paramref name="skit"/> is null, the attacker's last skill is used.
    /// </summary>
    public PlayerHitResult? PlayerForceBehit_Sync(
        PlayerObj? plTarget,
        int nHitPro,
        SkillItem? skit,
        PlayerObj? plAttacker
    )
    {
        if (!plAttacker.IsAlive())
            plAttacker = null;
        skit ??= plAttacker?.mBattleSkills?.mLastSkill;
        var source = SkillStartSrcSt.CreateFromPlayerAndSkit(plAttacker, skit);
        return BattleDamage.PlayerHitPlayer(plAttacker, plTarget, nHitPro, source, null, null);
    }
}
