namespace Orvel;

/// <summary>Sends a list of NPCs in batches, with a limit on how many of them live at a time.</summary>
public sealed class BLLInstruction_SpawnNPCSummon : BLLInstruction_Implement, IBattleNPCSpawnProcess
{
    /// <summary>The serials, in the order in which they come.</summary>
    int[] npcidx = [];

    int group;

    /// <summary>The heading of the NPCs in degrees, as text. If empty, they face the hero.</summary>
    string sFace = "";

    /// <summary>Seconds between two batches.</summary>
    float fInterval;

    FunctionParamSet fps = new();

    /// <summary>Seconds since the last batch; large until the first one, which then comes at once.</summary>
    float fLastSpawnEllaps = 999;

    /// <summary>How many NPCs of the list have been sent.</summary>
    int nRepeatCountCur;

    /// <summary>The size of a batch.</summary>
    int nSpawnCountPerInterval = 1;

    /// <summary>How many NPCs of the list can live at a time; 0 for any number.</summary>
    int nMaxCountInScene = 99;

    /// <summary>Set by the option "NoCount=1": the deaths of these NPCs are not counted.</summary>
    bool bAddNPCNoEventResistance;

    readonly List<PlayerObj> _lstSpawnedPlayers = [];

    public override void OnLoadDone(BLLInstruction parent)
    {
        base.OnLoadDone(parent);
        Battle?.RegNPCSpawnProcess(this);
        npcidx = GameUtils.String2IntList(Text(0));
        group = Int(1);
        sFace = Text(3);
        fInterval = Int(4) * SecondsPerMillisecond;
        if (Text(5) != "")
            nSpawnCountPerInterval = Int(5);
        if (Text(6) != "")
            nMaxCountInScene = Int(6);
        fps = Params(7);
        bAddNPCNoEventResistance = fps.GetS("NoCount") == "1";
    }

    /// <summary>
    /// Goes back to the first NPC. Registers the instruction with the battle again, so that the battle counts these
    /// NPCs as still to come, also while earlier instructions run.
    /// </summary>
    public override void OnListStart()
    {
        nRepeatCountCur = 0;
        _lstSpawnedPlayers.Clear();
        Battle?.RegNPCSpawnProcess(this);
    }

    public override bool DoUpdate(float fDeltaTime)
    {
        if (Battle is not { } battle)
            return true;

        fLastSpawnEllaps += fDeltaTime;
        if (fLastSpawnEllaps < fInterval)
            return false;

        fLastSpawnEllaps = 0;
        _lstSpawnedPlayers.RemoveAll(static npc => !npc.IsAlive() || !npc.Node.IsLive || npc.IsHPZero);

        for (int i = 0; nRepeatCountCur < npcidx.Length && i < nSpawnCountPerInterval; i++)
        {
            if (nMaxCountInScene >= 1 && _lstSpawnedPlayers.Count >= nMaxCountInScene)
                return false;

            Spawn(battle, npcidx[nRepeatCountCur]);
            nRepeatCountCur++;
        }
        return nRepeatCountCur >= npcidx.Length;
    }

    void Spawn(Battle battle, int serial)
    {
        var at = Text(2) != "" ? Place(2) : default;
        float face = GameUtils.String2Int(sFace);
        if (sFace == "" && battle.GetSelfPlayer() is { } hero && hero.IsAlive())
        {
            var way = hero.GetPos() - at;
            face = Num.Round(PlayerDef.Dir2Face(way.X, way.Z));
        }
        if (battle.SpawnSceneNPCInstance(serial, group, at, face, fps) is not { } npc || !npc.IsAlive())
            return;

        _lstSpawnedPlayers.Add(npc);
        if (bAddNPCNoEventResistance && npc.mAttr != null)
            npc.mAttr.bNoDieCount = true;
    }

    public override void DoEnd() => Battle?.UnregNPCSpawnProcess(this);

    public override void OnDisable() => Battle?.UnregNPCSpawnProcess(this);

    public int GetGroup() => group;

    /// <summary>
    /// How many NPCs of the list are still to come; 0 once the trigger has ended, even in the middle of the list. While
    /// the trigger is only disabled they count, as it may be enabled again.
    /// </summary>
    public int GetQueueCount() => Trigger is { eStatus: eBLLTriggerStatus.ended } ? 0 : npcidx.Length - nRepeatCountCur;

    public Vector3 GetPos() => Text(2) != "" ? BLLContainer.PlaceIn(Battle, Text(2), false) : default;
}
