/*
 * Ties a scene index and a group to a limit, all zero at first.
 */
namespace Orvel;

public partial class EncounterChapterTriggerConf
{
    public int sceneidx;
    public int group;
    public int timeslimit;
}
