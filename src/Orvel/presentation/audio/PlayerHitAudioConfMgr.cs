using System.Globalization;

namespace Orvel;

/// <summary>
/// A table of hit sounds, by the classes of attacker and victim. The client itself does not use it; scripts may.
/// </summary>
public sealed class PlayerHitAudioConfMgr
{
    const int AnyClass = 0;

    static PlayerHitAudioConfMgr? _inst;

    public readonly Dictionary<int, HitAudioRefLine> mapRef = [];

    static PlayerHitAudioConfMgr() => StaticState.Register(() => _inst = null);

    public static PlayerHitAudioConfMgr Instance => _inst ??= new();

    PlayerHitAudioConfMgr() => _InitRefConf();

    /// <summary>
    /// Reads the table. Its first line names the classes that are hit; each other line begins with the class that hits.
    /// </summary>
    public void _InitRefConf()
    {
        mapRef.Clear();
        if (ConfigMgr.Instance.GetConfigText("HitSoundRef") is not { } text)
            return;

        ConfigMgr.Instance.UnloadConfigText(text);
        string[] lines = text.Text.ReplaceLineEndings("\n").TrimEnd('\n').Split('\n');
        string[] targets = lines[0].Split('\t')[1..];
        for (int i = 1; i < lines.Length; i++)
        {
            string[] cells = lines[i].Split('\t');
            var refs = new HitAudioRef[Math.Min(cells.Length - 1, targets.Length)];
            for (int k = 0; k < refs.Length; k++)
                refs[k] = new(ClassOf(targets[k]), cells[k + 1]);
            int attacker = ClassOf(cells[0]);
            if (!mapRef.TryAdd(attacker, new(attacker, refs)))
                LogMgr.LogWarning(
                    LogMgr.LOG_DEVELOPER,
                    $"HitSoundRef, line {i + 1}: class {attacker} is there already"
                );
        }
    }

    static int ClassOf(string cell) =>
        int.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out int cls) ? cls : AnyClass;

    /// <summary>
    /// Returns the audio event for a hit. An attacker's class without a line of its own uses the line of class 0; for a
    /// target's class without a column, the first event of the line is used.
    /// </summary>
    public BattleAudioEvent GetHitAudio(int nAttackerCls, int nTargetCls)
    {
        var line = mapRef.GetValueOrDefault(nAttackerCls) ?? mapRef.GetValueOrDefault(AnyClass);
        if (line == null || line.arRef.Length == 0)
            return new() { ev = "" };

        foreach (var hit in line.arRef)
            if (hit.targ == nTargetCls)
                return new() { ev = hit.evt };
        return new() { ev = line.arRef[0].evt };
    }

    public List<string> GetAllAudioEvent() =>
        [.. mapRef.Values.SelectMany(line => line.arRef).Select(hit => hit.evt).Distinct()];
}
