/*
 * Loads all three tables once, in the constructor, and answers lookups by scanning the lists. A
 * scene's trigger names a group, the group's items name encounters, and GetConfigByIdx turns such
 * an index into the encounter. Each lookup returns the first match, or null if there is none, so
 * of several rows with one id only the first base or chapter row is found.
 */
namespace Orvel;

/// <summary>
/// The encounters of chapter runs, from the tables "EncounterBase", "EncounterGroup" and "EncounterChapter".
/// </summary>
public sealed class EncounterConfMgr : Singleton<EncounterConfMgr>
{
    public readonly List<EncounterConf> lstBaseConf = [];
    public readonly List<EncounterRandomGroup> lstGroupConf = [];
    public readonly List<EncounterChapterTriggerConf> lstChapTriggerConf = [];

    public EncounterConfMgr()
    {
        foreach (var line in Lines("EncounterBase"))
        {
            var conf = new EncounterConf
            {
                idx = line.id,
                title = line.At(2),
                text = line.At(3),
                texstand = line.At(4),
            };
            conf.lstConf.Add(new(0, line.At(5), line.At(6)));
            // The first choice is added in any case, the second only if column 7 has text, so an
            // encounter has one or two.
            if (line.At(7) != "")
                conf.lstConf.Add(new(1, line.At(7), line.At(8)));
            lstBaseConf.Add(conf);
        }
        foreach (var line in Lines("EncounterGroup"))
        {
            // Rows with the same id share a group, even if they are not adjacent: ids 5, 7, 5 give
            // two groups, and group 5 has two items.
            var group = GetGroup(line.id);
            if (group == null)
            {
                group = new(line.id);
                lstGroupConf.Add(group);
            }
            group.lstItems.Add(
                new()
                {
                    group = line.id,
                    encounteridx = line.GetContentInt(1, 0),
                    weight = line.GetContentFloat(2, 0),
                }
            );
        }
        foreach (var line in Lines("EncounterChapter"))
            lstChapTriggerConf.Add(
                new()
                {
                    sceneidx = line.id,
                    group = line.GetContentInt(1, 0),
                    timeslimit = line.GetContentInt(2, 0),
                }
            );
    }

    static List<LocalTable.Line> Lines(string table) => LocalTable.NewTableFromConfigFile(table, false).lstLines;

    public EncounterConf? GetConfigByIdx(int idx) => lstBaseConf.Find(conf => conf.idx == idx);

    public EncounterRandomGroup? GetGroup(int group) => lstGroupConf.Find(conf => conf.group == group);

    public EncounterChapterTriggerConf? GetChapterTrigger(int sceneidx) =>
        lstChapTriggerConf.Find(conf => conf.sceneidx == sceneidx);
}
