namespace Orvel;

/// <summary>
/// The logic that a stage brings along: triggers below this object, each with a list of instructions. In a stage that
/// has rows in the table "SceneEvent", the triggers do not run.
/// </summary>
public sealed class BLLContainer : Component
{
    public const string POS_ZONETYPE_PREFIX = "Zone:";
    public const string POS_PLAYERPOS_PREFIX = "Player:";

    static BLLContainer() => StaticState.Register(() => Cur = null);

    /// <summary>The container whose trigger is checking or running right now; null in between.</summary>
    public static BLLContainer? Cur { get; internal set; }

    /// <summary>
    /// The battle to whose stage this logic belongs; null outside battles, and once the battle has been left. Triggers
    /// and instructions use this one and not <see cref="Orvel.Battle.Cur"/>.
    /// </summary>
    internal Battle? Battle => owner is { IsReleased: false } ? owner : null;

    /// <summary>
    /// Whether the battle has been left, possibly by one of the instructions here. The triggers then do nothing more.
    /// </summary>
    internal bool IsOver => owner is { IsReleased: true };

    public List<BLLTrigger> lstTrigger { get; private set; } = [];
    public List<BLLInstructionComp> lstInstruComp { get; private set; } = [];
    Battle? owner;

    /// <summary>
    /// Registers the triggers that are active now, sorted by the <see cref="Node.Index"/> of their nodes.
    /// </summary>
    public void InitFresh()
    {
        owner = Battle.Cur;
        lstInstruComp = [];
        lstTrigger = [];
        var found = new List<BLLTrigger>();
        Node.AllBelow(found);
        GameUtils.StableSort(found, static (a, b) => a.Node.Index.CompareTo(b.Node.Index));
        foreach (var trigger in found)
            _AddRefTrigger(trigger);
        if (Battle?.mGameScene is { } scene)
            scene.mBC = this;
    }

    public void _AddRefTrigger(BLLTrigger? trg)
    {
        if (!trg.IsAlive() || lstTrigger.Contains(trg))
            return;

        owner ??= Battle.Cur; // the container may have been inactive when the stage was built
        lstTrigger.Add(trg);
        trg.DoAwakeInit(this);
        if (trg.mInstru is not { } instructions)
            return;

        instructions.Container = this;
        instructions.DoAwake();
        if (!lstInstruComp.Contains(instructions))
            lstInstruComp.Add(instructions);
    }

    /// <summary>Steps every trigger, also those that are added during the step.</summary>
    public void DoUpdate(float time)
    {
        for (int i = 0; i < lstTrigger.Count; i++)
            if (lstTrigger[i].IsAlive())
                lstTrigger[i].DoUpdate(time);
    }

    /// <summary>
    /// Passes a scene event and its parameter to the triggers that neither run their instructions nor have ended.
    /// </summary>
    public void InvokeSceneEvent(int ev, int evp)
    {
        for (int i = 0; i < lstTrigger.Count; i++)
            if (lstTrigger[i].IsAlive() && !lstTrigger[i].bTriggered)
                lstTrigger[i].OnSceneEvent(ev, evp);
    }

    /// <summary>
    /// The zone in which a trigger waits for the hero; null if none does. Of several such triggers, the first counts.
    /// </summary>
    internal SceneTriggerZone? FindAwaitedZone()
    {
        for (int i = 0; i < lstTrigger.Count; i++)
            if (lstTrigger[i].IsAlive() && lstTrigger[i].AwaitedZone is { } zone)
                return zone;
        return null;
    }

    public BLLTrigger? FindTrigger(string name)
    {
        for (int i = 0; i < lstTrigger.Count; i++)
            if (lstTrigger[i].IsAlive() && lstTrigger[i].GetName() == name)
                return lstTrigger[i];
        return null;
    }

    public void EnableTrigger(string sName) => FindTrigger(sName)?.EnableTrigger();

    public void DisableTrigger(string sName, bool bForceStop) => FindTrigger(sName)?.DisableTrigger(bForceStop);

    /// <summary>
    /// Aborts the instructions of the named trigger and sets its <see cref="eBLLTriggerStatus"/>. With
    /// <see cref="eBLLTriggerStatus.execute"/>, the instructions start again from the first.
    /// </summary>
    public void TriggerChangeStatus(string sName, int nStatus)
    {
        if (FindTrigger(sName) is not { } trigger)
            return;

        trigger.mInstru?.Abort();
        trigger.ChangeStatus(nStatus);
    }

    /// <summary>
    /// The position that a text in an instruction stands for: "Zone:name", "Player:serial" or "x,y,z". A zone stands
    /// for the position of its node. With <paramref name="bReGeneratePos"/>, however, a <see cref="SceneSpawnZone"/>
    /// stands for its next spawn position.
    /// </summary>
    public static Vector3 GetPosByPosParam(string sPosParam, bool bReGeneratePos) =>
        PlaceIn(GameContext.mCurGameMode, sPosParam, bReGeneratePos);

    internal static Vector3 PlaceIn(GameMode? mode, string sPosParam, bool bReGeneratePos)
    {
        if (sPosParam.StartsWith(POS_ZONETYPE_PREFIX, StringComparison.Ordinal))
        {
            var zone = mode?.mGameScene?.GetSceneZoneByName(sPosParam[POS_ZONETYPE_PREFIX.Length..]);
            if (bReGeneratePos && zone is SceneSpawnZone spawnZone)
                return spawnZone.GenerateSpawnPos();

            return zone?.GetPos() ?? default;
        }
        if (sPosParam.StartsWith(POS_PLAYERPOS_PREFIX, StringComparison.Ordinal))
        {
            int serial = GameUtils.String2Int(sPosParam[POS_PLAYERPOS_PREFIX.Length..]);
            return BLLInstruction_Implement.GetPlayerBySerial(mode as Battle, serial)?.GetPos() ?? default;
        }
        return GameUtils.String2FVector3(sPosParam);
    }
}
