/*
 * Keeps a single list of reaches, which the constructor fills from the table and lookups extend. A
 * lookup returns the first entry with the same act group and act number, so table rows come before
 * measuring.
 */
namespace Orvel;

/// <summary>How far acts reach, for AI: from the table "SkillRange", else measured once from the act itself.</summary>
public sealed class PlayerStateRangeMgr : Singleton<PlayerStateRangeMgr>
{
    public const string CONF_FILE = "SkillRange";

    public readonly List<PlayerStateRange> lstRange = [];

    public PlayerStateRangeMgr() => _LoadFile();

    public PlayerStateRange GetRangeForPlayer(int cls, int nState)
    {
        for (int i = 0; i < lstRange.Count; i++)
            if (lstRange[i].cls == cls && lstRange[i].nState == nState)
                return lstRange[i];
        // Kept even when the act has no conf, so later calls return the same default reach.
        var measured = new PlayerStateRange(cls, nState);
        lstRange.Add(measured);
        return measured;
    }

    void _LoadFile()
    {
        foreach (var line in LocalTable.NewTableFromConfigFile(CONF_FILE, false).lstLines)
        {
            if (SkillConfMgr.Instance.GetFirstSkillDetail(line.GetContentInt(0, 0)) is not { } skill)
                continue;

            var reach = line.GetContentVector2(3);
            // The constructor measures the act first; the initializer then overwrites the table's
            // values, while conf and fSwitchMoveFrame still come from the act.
            lstRange.Add(
                new(line.GetContentInt(2, 0), skill.act_id)
                {
                    fInnerX = reach.X,
                    fRx = reach.Y,
                    fRz = line.GetContentFloat(4, 0),
                    fWeight = line.GetContentFloat(5, 0),
                    bShoot = line.GetContent(6) == "1",
                    bBati = line.GetContent(7) == "1",
                }
            );
        }
    }
}
