namespace Orvel;

/// <summary>
/// The group from which a stage picks an encounter. It picks none once the run has had <see cref="timeslimit"/>
/// encounters.
/// </summary>
public sealed class EncounterChapterTriggerConf
{
    public int sceneidx;
    public int group;
    public int timeslimit;
}
