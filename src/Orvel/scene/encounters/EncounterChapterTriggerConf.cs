using Vorn.Lua;

namespace Orvel;

/// <summary>Which encounters a stage may bring, and how often.</summary>
[Script]
public sealed class EncounterChapterTriggerConf
{
    public int sceneidx, group, timeslimit;
}
