namespace Orvel;

// Who dies, who falls, and how far the hero has come.
public partial class Battle
{
    public virtual void PostProcPlayerDead(PlayerObj? plo) => _OnPlayerDie_DefaultProc(plo);

    void _OnPlayerDie_DefaultProc(PlayerObj? dead)
    {
        if (!dead.IsAlive())
            return;

        mLastKillNPC = dead;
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
        InvokeSceneEvent((int)ClientDef.SceneEvent.EVENT_NPC_DIE, (int)dead.GetID());
        if (dead.GetTeam() != Teams.Own)
            InvokeSceneEvent((int)ClientDef.SceneEvent.EVENT_NPC_DIE_COUNT, mStatistics?.nEnemyDieCount ?? 0);
        if (dead.GroupID != 0 && GetNPCGroupRemain(dead.GroupID) < 1)
            _OnNPCGroupCleared(dead.GroupID, dead);
    }

    /// <summary>It no longer counts, but stays until it has died away.</summary>
    public virtual void DeactivatePlayerAndWaitRelease(PlayerObj? plo)
    {
        if (!plo.IsAlive())
            return;

        plo.mOwner.bRemoveFromMainLogic = true;
        Tell("OnPrePlayerRelease", ScriptUtils.GetParams1(plo));
    }

    /// <summary>For other kinds of fights.</summary>
    public virtual void NotifyPlayerDeadOver(Player pl) { }

    /// <summary>The scripts know what the kind of fall means, and catch the character.</summary>
    public virtual void NotifyPlayerFall(PlayerObj plo, int nFallProc)
    {
        var where = plo.GetPos();
        Tell("OnPlayerFall", ScriptUtils.GetParams2(plo, nFallProc));
        mEffEventBroadCast?.TriggerEffEventBroadCast("Fall", where, plo.GetFaceVector(), plo);
    }

    public virtual void _OnNPCGroupCleared(int group, PlayerObj? plLastDead)
    {
        mStatistics?.OnNPCGroupClear(group);
        InvokeSceneEvent((int)ClientDef.SceneEvent.EVENT_GROUP_OFF, group);
        Tell("OnNPCGroupCleared", ScriptUtils.GetParams2(group, plLastDead));
    }

    /// <summary>Those that the hero has passed on his way count as reached, too.</summary>
    public void PlayerSelfArriveAtWayPt(int index)
    {
        mGameScene?.mWayPtMgr.CloseWayPoint(index);
        int first = Math.Max(0, nLastWayPointClosed + 1);
        nLastWayPointClosed = index;
        for (int i = first; i <= index; i++)
            InvokeSceneEvent((int)ClientDef.SceneEvent.EVENT_WAYPOINT_ARRIVE, i);
    }

    // Ways to end somebody.

    public void InstantKill(PlayerObj? plo)
    {
        if (!plo.IsAlive())
            return;

        if (plo is NPCObjBase npc)
            npc.ForceDieOnBattleEnd();
        else
            plo.SetHP(0);
    }

    /// <summary>Gone, without having died.</summary>
    public void InstantKillQuiet(PlayerObj? plo)
    {
        if (plo.IsAlive() && plo.IsValid())
            mPlayerManager?.RemovePlayerAndRelease(plo.GetID(), true);
    }

    /// <summary>The first one, even when it is dead already.</summary>
    public void InstantKillAEnemy() => InstantKill(First(0, static (pl, _) => pl.GetTeam() != Teams.Own));

    public void DestroyAllEnemyQuiet()
    {
        var enemies = GetAllEnemys();
        for (int i = enemies.Count - 1; i >= 0; i--)
            mPlayerManager?.RemovePlayerAndRelease(enemies.At(i)!.GetID(), true);
    }

    /// <summary>The damage scale has no effect.</summary>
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

    /// <summary>A hit without a touch, with the attacker's last skill when none is given.</summary>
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
        return BattleDamage.PlayerHitPlayer(
            plAttacker,
            plTarget,
            nHitPro,
            SkillStartSrcSt.CreateFromPlayerAndSkit(plAttacker, skit),
            null,
            null
        );
    }
}
