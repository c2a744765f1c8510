namespace Orvel;

/// <summary>
/// Raises a scene event when its <see cref="nDetectTarget"/> comes in. Once the target is no longer inside, the zone is
/// ready again.
/// </summary>
public sealed class SceneTriggerZone : SceneZone
{
    public enum eDetectTarget
    {
        none,
        self,
        npc,
        all_ally_team,
    }

    public eDetectTarget nDetectTarget = eDetectTarget.self;

    /// <summary>Seconds between two checks.</summary>
    public float fDetectInterval = 0.1f;

    /// <summary>Whether its node becomes inactive once the event was raised.</summary>
    public bool bDisableOnTrigger;

    /// <summary>The <see cref="ClientDef.SceneEvent"/> that it raises; 0 for none.</summary>
    public int nSceneEvent;

    /// <summary>The parameter of <see cref="nSceneEvent"/>.</summary>
    public int nSceneEventParam;

    /// <summary>Whether its <see cref="nDetectTarget"/> was inside at the last check.</summary>
    public bool bIsTriggering { get; set; }
    float _TimeSinceLastUpdate;

    /// <summary>Skips the base's check of the rotation: the zone always lies along the world's axes.</summary>
    protected override void OnCreated() { }

    public override void DoUpdate(float dt)
    {
        if (!Node.IsLive || Battle.Cur is not { } battle)
            return;

        _TimeSinceLastUpdate += dt;
        if (_TimeSinceLastUpdate < fDetectInterval)
            return;

        _TimeSinceLastUpdate = 0;
        if (nDetectTarget == eDetectTarget.self && !battle.GetSelfPlayer().IsAlive())
            return;

        bool before = bIsTriggering;
        bIsTriggering = nDetectTarget switch
        {
            eDetectTarget.self => _CheckPlayerInZone(battle.GetSelfPlayer()!),
            eDetectTarget.npc => HasNPC(battle),
            eDetectTarget.all_ally_team => HasAllAllies(battle),
            _ => false,
        };
        if (bIsTriggering && !before)
            _NotifyTrigger();
    }

    bool HasNPC(Battle battle)
    {
        for (int i = 0; i < battle.mPlayerManager?.Count; i++)
        {
            var pl = battle.mPlayerManager.At(i).mPlayerObj;
            if (pl != null && pl.IsValid() && pl.IsNPC() && _CheckPlayerInZone(pl))
                return true;
        }
        return false;
    }

    /// <summary>Whether everybody in the player's team is inside, fallen heroes included.</summary>
    bool HasAllAllies(Battle battle)
    {
        for (int i = 0; i < battle.mPlayerManager?.Count; i++)
        {
            var pl = battle.mPlayerManager.At(i).mPlayerObj;
            if (pl != null && pl.IsValid() && pl.GetTeam() == Teams.Own && !_CheckPlayerInZone(pl))
                return false;
        }
        return true;
    }

    public void _NotifyTrigger()
    {
        if (nSceneEvent != 0)
            Battle.Cur?.InvokeSceneEventForce(nSceneEvent, nSceneEventParam);
        if (bDisableOnTrigger && Node.IsAlive())
            Node.Active = false;
    }
}
