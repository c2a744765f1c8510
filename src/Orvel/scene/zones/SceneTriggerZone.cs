namespace Orvel;

/// <summary>Raises a scene event when somebody comes in. Once nobody is in it any more, it is ready again.</summary>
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

    /// <summary>Seconds between two looks.</summary>
    public float fDetectInterval = 0.1f;
    public bool bDisableOnTrigger;

    /// <summary>0 raises none.</summary>
    public int nSceneEvent;
    public int nSceneEventParam;

    /// <summary>What it waits for was so at the last look.</summary>
    public bool bIsTriggering { get; set; }
    float _TimeSinceLastUpdate;

    /// <summary>Its own turn is ignored.</summary>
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
            _NotifyTrigger(battle);
    }

    bool HasNPC(Battle battle)
    {
        for (int i = 0; i < battle.mPlayerManager?.Count; i++)
            if (
                battle.mPlayerManager.At(i).mPlayerObj is { } pl
                && pl.IsValid()
                && pl.IsNPC()
                && _CheckPlayerInZone(pl)
            )
                return true;
        return false;
    }

    /// <summary>Also true without any ally.</summary>
    bool HasAllAllies(Battle battle)
    {
        for (int i = 0; i < battle.mPlayerManager?.Count; i++)
            if (
                battle.mPlayerManager.At(i).mPlayerObj is { } pl
                && pl.IsValid()
                && pl.GetTeam() == (int)ePlayerTeam.player
                && !_CheckPlayerInZone(pl)
            )
                return false;
        return true;
    }

    void _NotifyTrigger(Battle battle)
    {
        if (nSceneEvent != 0)
            battle.InvokeSceneEventForce(nSceneEvent, nSceneEventParam);
        if (bDisableOnTrigger && Node.IsAlive())
            Node.Active = false;
    }
}
