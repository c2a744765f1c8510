using Vorn.Lua;

namespace Orvel;

/// <summary>Starts, moves and ends audio events: game code names an event, its definition says what is heard.</summary>
[Script("OrvelAudio.GameAudioMgr")]
public sealed class GameAudioMgr : Singleton<GameAudioMgr>
{
    public static int AudioEventProcSessionIDGen = 1;

    readonly List<string> files = [];

    /// <summary>The running events, in the order in which they were triggered.</summary>
    public readonly List<GameAudioEvent> lstEvent = [];

    /// <summary>Finished events, used again by the next trigger of the same definition.</summary>
    public readonly List<GameAudioEvent> lstEvent_InactivePool = [];
    public readonly Dictionary<string, GameAudioEventConf> mapEventConf = [];

    static GameAudioMgr() => StaticState.Register(() => AudioEventProcSessionIDGen = 1);

    /// <summary>
    /// What a sound belongs to, for <see cref="CallerKey"/>. The sounds of a character's acts have the character's id
    /// as their caller instead.
    /// </summary>
    public enum eCaller
    {
        ustate = 1,
        shoot,
        part,
    }

    /// <summary>
    /// A value for <see cref="GameAudioEventStartParams.caller"/> that identifies one sound of an owner. It is a hash
    /// rather than a sum, since ids count up by one and sums would collide.
    /// </summary>
    public static long CallerKey(long owner, eCaller kind, int number)
    {
        // Two large odd factors spread neighbouring numbers over all 64 bits.
        const ulong ownerFactor = 0x9E3779B97F4A7C15;
        const ulong soundFactor = 0xC2B2AE3D27D4EB4F;

        long sound = GameUtils.Make2IntLong((int)kind, number);
        return unchecked((long)(((ulong)owner * ownerFactor) ^ ((ulong)sound * soundFactor)));
    }

    internal static int NewSession() => AudioEventProcSessionIDGen++;

    /// <summary>
    /// Adds the events of a text. An event replaces a known one of the same name. A faulty event is skipped, and a text
    /// that is no JSON adds nothing.
    /// </summary>
    public void LoadConfig(TextAsset? ta)
    {
        if (ta == null)
            return;

        GameAudioGroupConf group;
        try
        {
            if (JsonValue.Parse(ta.Text) is not { } json)
                return;

            group = GameAudioGroupConf.Deserialize(json, ta.Name);
        }
        catch (FormatException e)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"audio events of {ta.Name}: {e.Message}", true);
            return;
        }
        foreach (var item in group.lstConf)
            mapEventConf[group.KeyOf(item)] = item;
    }

    /// <summary>Loads the files of an event, so that nothing is read while it plays.</summary>
    public void PreloadEvent(string? sID)
    {
        if (string.IsNullOrEmpty(sID) || !mapEventConf.TryGetValue(sID, out var conf))
            return;

        files.Clear();
        conf.proc?.ListAudioRes(files);
        foreach (string file in files)
            AudioResourceMgr.Instance.Preload(file);
    }

    /// <summary>Starts the event of that name; null when no such event is known.</summary>
    public GameAudioEvent? Trigger(string sID, GameAudioEventStartParams sp, bool bAutoLoad) =>
        !string.IsNullOrEmpty(sID) && mapEventConf.TryGetValue(sID, out var conf) ? Start(conf, sp) : null;

    public GameAudioEvent? Trigger(
        string sID,
        float str,
        long caller,
        string tag,
        bool bDistanceFade,
        Vector3 vEmitPos,
        bool bAutoLoad
    ) =>
        Trigger(
            sID,
            new()
            {
                str = str,
                caller = caller,
                tag = tag,
                bDistanceFade = bDistanceFade,
                vEmitPos = vEmitPos,
            },
            bAutoLoad
        );

    public GameAudioEvent? TriggerSimple(string sID) => Trigger(sID, new() { str = 1, tag = "" }, false);

    /// <summary>Starts an event by its definition, which need not be registered under a name.</summary>
    public GameAudioEvent _TriggerEventDirect(GameAudioEventConf evconf) => Start(evconf, new() { str = 1 });

    GameAudioEvent Start(GameAudioEventConf conf, in GameAudioEventStartParams sp)
    {
        var ev = FromPool(conf) ?? new(conf);
        ev.mStartParams = sp;
        ev.ReInit();
        lstEvent.Add(ev);
        ev.StartPlay();
        return ev;
    }

    GameAudioEvent? FromPool(GameAudioEventConf conf)
    {
        for (int i = lstEvent_InactivePool.Count - 1; i >= 0; i--)
        {
            if (lstEvent_InactivePool[i] is not { } ev || ev.mConf != conf)
                continue;

            lstEvent_InactivePool.RemoveAt(i);
            return ev;
        }
        return null;
    }

    /// <summary>Steps the running events and pools those that have finished; once a frame.</summary>
    public void DoUpdate(float dt)
    {
        for (int i = lstEvent.Count - 1; i >= 0; i--)
        {
            var ev = lstEvent[i];
            if (!ev.CheckRelease())
            {
                ev.DoUpdate(dt);
                continue;
            }
            lstEvent.RemoveAt(i);
            lstEvent_InactivePool.Add(ev);
        }
    }

    /// <summary>
    /// Forgets the running and the finished events, but not their definitions. Sounds that are already playing go on to
    /// their end.
    /// </summary>
    public void Clear()
    {
        lstEvent.Clear();
        lstEvent_InactivePool.Clear();
    }

    public void InterruptByCaller(long id, bool bImmediate)
    {
        for (int i = 0; i < lstEvent.Count; i++)
            if (lstEvent[i].mStartParams.caller == id)
                lstEvent[i].Interrupt(false, bImmediate);
    }

    /// <summary>Stops the repeating parts of this caller's events. False if none was repeating.</summary>
    internal bool EndRepeatsByCaller(long id)
    {
        bool any = false;
        for (int i = 0; i < lstEvent.Count; i++)
            if (lstEvent[i].mStartParams.caller == id)
                any |= lstEvent[i].mProc?.EndRepeats() == true;
        return any;
    }

    public void InterruptByTag(string tag, bool bForceInterrupt, bool bImmediate)
    {
        for (int i = 0; i < lstEvent.Count; i++)
            if (lstEvent[i].mStartParams.tag == tag)
                lstEvent[i].Interrupt(bForceInterrupt, bImmediate);
    }

    /// <summary>Ends the first event with this <see cref="GameAudioEvent.ID"/>, and its sounds with it.</summary>
    public void InterruptByID(string sID, bool bImmediate) => Find(sID)?.Interrupt(true, bImmediate);

    public void InterruptAll()
    {
        for (int i = 0; i < lstEvent.Count; i++)
            lstEvent[i].Interrupt(false, false);
    }

    public void MoveByCaller(long id, Vector3 pos)
    {
        for (int i = 0; i < lstEvent.Count; i++)
            if (lstEvent[i].mStartParams.caller == id)
                lstEvent[i].Move(pos);
    }

    /// <summary>The first active event of that name, given without the prefix of its group.</summary>
    public GameAudioEvent? Find(string sID)
    {
        for (int i = 0; i < lstEvent.Count; i++)
            if (lstEvent[i].ID == sID)
                return lstEvent[i];
        return null;
    }

    /// <summary>Whether an event with that tag is still running.</summary>
    internal bool IsTagBusy(string tag)
    {
        for (int i = 0; i < lstEvent.Count; i++)
            if (lstEvent[i].mStartParams.tag == tag && !lstEvent[i].CheckRelease())
                return true;
        return false;
    }

    public GameAudioEvent? FindByTag(string tag)
    {
        for (int i = 0; i < lstEvent.Count; i++)
            if (lstEvent[i].mStartParams.tag == tag)
                return lstEvent[i];
        return null;
    }
}
