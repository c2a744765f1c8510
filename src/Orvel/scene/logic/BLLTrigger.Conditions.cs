using Vorn.Lua;

namespace Orvel;

// Checks the condition that a trigger waits for.
public sealed partial class BLLTrigger
{
    /// <summary>
    /// Lua that turns the result of a condition into a boolean: nil, false and 0 are false. This is done in Lua so that
    /// no result has to be boxed.
    /// </summary>
    const string CheckAsBoolean = "return function() local result = check() return not not result and result ~= 0 end";

    bool _bSceneEventTriggerSucc;
    LuaFunction? check;

    /// <summary>The source from which <see cref="check"/> was compiled.</summary>
    string checkedText = "";

    /// <summary>
    /// Remembers a matching event until the condition is checked next, even if the trigger is disabled in between.
    /// </summary>
    public void OnSceneEvent(int ev, int evp)
    {
        int wanted = eTriggerType switch
        {
            eBLLTriggerType.scene_event => eSceneEvent,
            eBLLTriggerType.npc_kill => (int)ClientDef.SceneEvent.EVENT_NPC_DIE,
            eBLLTriggerType.npc_group_clear => (int)ClientDef.SceneEvent.EVENT_GROUP_OFF,
            _ => -1,
        };
        if (ev == wanted && evp == nSceneEventParam)
            _bSceneEventTriggerSucc = true;
    }

    /// <summary>The zone in which the trigger waits for the hero; null if it does not.</summary>
    internal SceneTriggerZone? AwaitedZone =>
        eStatus == eBLLTriggerStatus.listen
        && eTriggerType == eBLLTriggerType.enter_trigger_section
        && mParent?.Battle?.mGameScene?.GetSceneZoneByName(sParams) is SceneTriggerZone zone
        && zone is { IsLive: true, nDetectTarget: not SceneTriggerZone.eDetectTarget.npc }
            ? zone
            : null;

    bool IsMet()
    {
        switch (eTriggerType)
        {
            case eBLLTriggerType.scene_event or eBLLTriggerType.npc_kill or eBLLTriggerType.npc_group_clear:
                bool came = _bSceneEventTriggerSucc;
                _bSceneEventTriggerSucc = false;
                return came;
            case eBLLTriggerType.always:
                return true;
            case eBLLTriggerType.execute_end:
                return sParams != "" && mParent?.FindTrigger(sParams) is { eStatus: eBLLTriggerStatus.ended };
            case eBLLTriggerType.script_check:
                return sParams != "" && Check();
            default:
                return mParent?.Battle is { } battle && IsMetIn(battle);
        }
    }

    bool IsMetIn(Battle battle)
    {
        switch (eTriggerType)
        {
            case eBLLTriggerType.player_hpr:
                return BLLInstruction_Implement.GetPlayerBySerial(battle, nID)?.GetHPR() is { } ratio
                    && ratio >= fValueMin
                    && ratio < fValueMax;
            case eBLLTriggerType.npc_group_outofrange:
                int count = battle.GetNPCGroupRemain(nID);
                return count < Num.Round(fValueMin) || count > Num.Round(fValueMax);
            case eBLLTriggerType.arrive_waypoint:
                return battle.nLastWayPointClosed >= nID;
            case eBLLTriggerType.enter_section:
                return battle.nFocusSectionIndex >= nID;
            case eBLLTriggerType.enter_trigger_section:
                return battle.mGameScene?.GetSceneZoneByName(sParams) is SceneTriggerZone { bIsTriggering: true };
            default:
                return false;
        }
    }

    /// <summary>
    /// Runs the Lua in <see cref="sParams"/>, which is compiled when it is new; false when it fails.
    /// </summary>
    bool Check()
    {
        if (checkedText != sParams)
        {
            checkedText = sParams;
            check?.Dispose();
            // With "local function", the condition could not call a global function named "check".
            ScriptMgr.Instance.ScriptDoString(
                $"local check = function() {sParams}\nend\n{CheckAsBoolean}",
                out object? made
            );
            check = made as LuaFunction;
        }
        if (check == null)
            return false;

        try
        {
            return check.Begin().RunForResult<bool>();
        }
        catch (LuaError e)
        {
            LogMgr.LogOnce(LogMgr.LOG_LUA, $"{e.Message}\n===>{sParams}");
            return false;
        }
    }

    protected override void OnRemoved() => check?.Dispose();
}
