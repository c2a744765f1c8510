namespace Orvel;

/// <summary>
/// What an instruction does. The object is used again whenever its list runs again, so <see cref="DoStart"/> has to
/// reset all that belongs to one run. This base class does nothing and ends at once.
/// </summary>
public partial class BLLInstruction_Implement
{
    protected const float SecondsPerMillisecond = 0.001f;
    const int DefaultTipMilliseconds = 2000;

    BLLInstruction mParent = null!;

    /// <summary>
    /// The battle to whose stage the instruction belongs. Null once the battle has been left, which can happen in the
    /// middle of an instruction.
    /// </summary>
    protected Battle? Battle => mParent.mParent?.Container?.Battle;

    /// <summary>The trigger that runs this instruction.</summary>
    protected BLLTrigger? Trigger => mParent.mParent?.Node.Get<BLLTrigger>();

    public virtual void OnLoadDone(BLLInstruction parent) => mParent = parent;

    /// <summary>Called for each instruction of a list when the list starts, before the first of them does.</summary>
    public virtual void OnListStart() { }

    public virtual void DoStart() { }

    /// <summary>Continues the instruction. Returns true once the next one may begin.</summary>
    public virtual bool DoUpdate(float fDeltaTime) => true;

    public virtual void DoEnd() { }

    /// <summary>
    /// Called when the list is stopped or restarted while this instruction runs, possibly more than once. Clean up
    /// here, too: <see cref="DoEnd"/> may not follow.
    /// </summary>
    public virtual void OnAbandoned() { }

    public virtual void OnDisable() { }

    // The parameters by their index. A missing parameter is an empty text, or 0 as a number.
    protected string Text(int i) => mParent.Param(i);

    protected int Int(int i) => GameUtils.String2Int(Text(i));

    protected float Float(int i) => GameUtils.String2Float(Text(i));

    protected bool Flag(int i) => Text(i) == "1";

    protected FunctionParamSet Params(int i) => new(Text(i));

    protected Vector3 Place(int i) => BLLContainer.PlaceIn(Battle, Text(i), true);

    /// <summary>The character that the first parameter names.</summary>
    protected PlayerObj? Target() => GetPlayerBySerial(Battle, Int(0));

    /// <summary>The first living NPC with this serial, or the player's hero for 0; null if there is none.</summary>
    public static PlayerObj? GetPlayerBySerial(int id) => GetPlayerBySerial(Battle.Cur, id);

    internal static PlayerObj? GetPlayerBySerial(Battle? battle, int id)
    {
        var pl = id == 0 ? battle?.GetSelfPlayer() : battle?.GetNPCBySerial(id);
        return pl.IsAlive() ? pl : null;
    }

    protected void ForEachOfSerial(int serial, Action<PlayerObj> act)
    {
        if (serial == 0)
        {
            if (GetPlayerBySerial(Battle, 0) is { } hero)
                act(hero);
            return;
        }
        var npcs = Battle?.GetNPCListBySerial(serial);
        for (int i = 0; i < npcs?.Count; i++)
            act(npcs.At(i)!);
    }

    protected void Kill(PlayerObj? pl, bool quiet)
    {
        if (!pl.IsAlive())
            return;

        if (quiet)
            Battle?.InstantKillQuiet(pl);
        else
            Battle?.InstantKill(pl);
    }

    protected void SwitchZone(string name, bool on)
    {
        if (Battle?.mGameScene?.GetSceneZoneByName(name) is { } zone)
            zone.Node.Active = on;
    }

    protected static void SwitchScenery(string name, bool on)
    {
        if (GameUtils.FindChildRecursive(SceneScriptInterface.ModelGetRoot()?.Node, name) is { } part)
            part.Active = on;
    }

    protected void ShowTip(string function)
    {
        int milliseconds = int.TryParse(Text(0), out int given) ? given : DefaultTipMilliseconds;
        float seconds = milliseconds * SecondsPerMillisecond;
        ScriptMgr.Instance.ScriptStaticCall(function, ScriptUtils.GetParams2(seconds, Text(1)));
    }
}
