namespace Orvel;

/// <summary>Sends NPCs one after the other, at most so many at a time.</summary>
public sealed class BLLInstruction_SpawnNPCSummon : BLLInstruction_Implement, IBattleNPCSpawnProcess
{
    int[] npcidx = [];
    int group;
    string sFace = "";

    /// <summary>Seconds.</summary>
    float fInterval;
    FunctionParamSet fps = new();

    /// <summary>The first ones come at once.</summary>
    float fLastSpawnEllaps = 999;

    /// <summary>How many of the list are through.</summary>
    int nRepeatCountCur;

    /// <summary>0 in the scene means any number.</summary>
    int nSpawnCountPerInterval = 1;
    int nMaxCountInScene = 99;
    bool bAddNPCNoEventResistance;
    readonly List<PlayerObj> _lstSpawnedPlayers = [];

    public override void OnLoadDone(BLLInstruction parent)
    {
        base.OnLoadDone(parent);
        Battle.Cur?.RegNPCSpawnProcess(this);
        npcidx = GameUtils.String2IntList(Text(0));
        group = Int(1);
        sFace = Text(3);
        fInterval = Int(4) * 0.001f;
        if (Text(5) != "")
            nSpawnCountPerInterval = Int(5);
        if (Text(6) != "")
            nMaxCountInScene = Int(6);
        fps = Params(7);
        bAddNPCNoEventResistance = fps.GetS("NoCount") == "1";
    }

    /// <summary>Those of a list that runs again are still to come, too.</summary>
    public override void DoStart()
    {
        nRepeatCountCur = 0;
        _lstSpawnedPlayers.Clear();
        Battle.Cur?.RegNPCSpawnProcess(this);
    }

    public override bool DoUpdate(float fDeltaTime)
    {
        if (Battle.Cur is not { } battle)
            return true;

        fLastSpawnEllaps += fDeltaTime;
        if (fLastSpawnEllaps < fInterval)
            return false;

        fLastSpawnEllaps = 0;
        for (int i = _lstSpawnedPlayers.Count - 1; i >= 0; i--)
            if (
                !_lstSpawnedPlayers[i].IsAlive()
                || !_lstSpawnedPlayers[i].Node.IsLive
                || _lstSpawnedPlayers[i].IsHPZero
            )
                _lstSpawnedPlayers.RemoveAt(i);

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

    public override void DoEnd() => Battle.Cur?.UnregNPCSpawnProcess(this);

    public override void OnDisable() => Battle.Cur?.UnregNPCSpawnProcess(this);

    public int GetGroup() => group;

    public int GetQueueCount() => npcidx.Length - nRepeatCountCur;

    public Vector3 GetPos() => Text(2) != "" ? BLLContainer.GetPosByPosParam(Text(2), false) : default;
}
