/*
 * Reads the Mail table in the constructor into a map keyed by mail type, from which FindByType
 * answers.
 */
namespace Orvel;

/// <summary>The kinds of mail.</summary>
public sealed class MailConfMgr : Singleton<MailConfMgr>
{
    readonly Dictionary<int, MailConf> mapConf = [];

    public MailConfMgr()
    {
        foreach (var line in LocalTable.NewTableFromConfigFile("Mail", false).lstLines)
        {
            var row = new MailConf
            {
                idx = line.GetContentSum(0, typeof(Entity.MailType)),
                nVisibility = line.GetContentInt(1, 0),
                sender = line.GetContent(2),
                title = line.GetContent(3),
                content = line.GetContent(4),
                nNoDelete = line.GetContentInt(5, 0),
                fps = new(line.GetContent(6)),
            };
            // Of several rows with one type the first is kept, since TryAdd ignores the later
            // ones.
            mapConf.TryAdd(row.idx, row);
        }
    }

    /// <summary>
    /// Null for a type without a row.
    /// </summary>
    public MailConf? FindByType(int type) => mapConf.GetValueOrDefault(type);
}
