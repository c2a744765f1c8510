namespace Orvel;

/// <summary>Which encounters a stage may bring, and how often.</summary>
public sealed class EncounterChapterTriggerConf
{
    public int sceneidx;
    public int group;
    public int timeslimit;
}
