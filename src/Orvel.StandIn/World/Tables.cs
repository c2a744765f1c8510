/*
 * Reads protobuf tables and holds them in two forms: raw bytes under the table's number for
 * clients, and parsed rows for the server's own lookups. Load passes each file to Add by path,
 * which sends numbered files to Add(int, byte[]) and the server's own tables to Add(IMessage),
 * where no bytes are kept. A table that was not added leaves its list empty, so lookups find
 * nothing instead of failing. The lookups scan their list in file order on each call, which makes
 * the order of rows matter where several match.
 */
namespace Orvel.StandIn;

/// <summary>The server's configuration tables. Clients can fetch all except those that are the server's own.</summary>
public sealed partial class Tables
{
    /// <summary>The <c>VarIdx</c> of those rows of the variable table that are prices.</summary>
    const int PriceRow = -1;

    /// <summary>
    /// Only numbered tables get in here. That is what keeps the server's own tables from clients.
    /// </summary>
    readonly SortedDictionary<int, byte[]> files = [];

    /// <summary>
    /// Reads the ".pb" files of a folder. A file is named after the number of its table, or after one of the server's
    /// own tables.
    /// </summary>
    /// <exception cref="NoServerException">There is no such folder, or a file in it cannot be read.</exception>
    public static Tables Load(string folder)
    {
        // Only a missing folder is an error; an empty one gives tables without rows.
        if (!Directory.Exists(folder))
            throw new NoServerException($"There is no folder \"{folder}\" to read the server's tables from.");

        var tables = new Tables();
        // The files come in no guaranteed order. That does no harm, as no table looks at another
        // while it is being added.
        foreach (string path in Directory.GetFiles(folder, "*.pb"))
            tables.Add(path);
        return tables;
    }

    /// <summary>
    /// The file name alone decides what becomes of the content: "12.pb" is table 12, "Hero.pb" is
    /// one of the server's own, and a file with any other name is passed over without an error.
    /// </summary>
    void Add(string path)
    {
        string name = Path.GetFileNameWithoutExtension(path);
        try
        {
            if (int.TryParse(name, out int type))
                Add(type, File.ReadAllBytes(path));
            else if (OwnTable(name) is { } table)
                Add(table.Parser.ParseFrom(File.ReadAllBytes(path)));
        }
        catch (InvalidProtocolBufferException)
        {
            // Parsing happens inside the Add calls above, so this is where bad content of a single
            // file gets its path into the message.
            throw new NoServerException($"The table {path} is damaged.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new NoServerException($"The table {path} cannot be read: {e.Message}");
        }
    }

    /// <summary>
    /// Goes through bytes even though the message is already parsed, so that clients and lookups
    /// get the same content and the rows are separate from the caller's message.
    /// </summary>
    public Tables Add(int type, IMessage table) => Add(type, table.ToByteArray());

    /// <summary>
    /// Adding a type again replaces both its bytes and its rows. The array is kept as it is, not
    /// copied, so the caller must not change it afterwards. A parsing error leaves here as
    /// InvalidProtocolBufferException; only Add by path turns it into a NoServerException.
    /// </summary>
    public Tables Add(int type, byte[] file)
    {
        files[type] = file;
        // A type without a case is still handed to clients, but its content is never parsed here.
        switch (type)
        {
            case CFG_SCENE_BASE:
                Scenes = Config.SceneBase.Parser.ParseFrom(file).Item;
                break;
            case CFG_SCENE_ATTR:
                Categories = Config.SceneAttr.Parser.ParseFrom(file).Item;
                break;
            case CFG_ITEM_BASE:
                Items = Config.ItemBase.Parser.ParseFrom(file).Item;
                break;
            case CFG_ITEM_GROUP:
                Groups = Config.ItemGroup.Parser.ParseFrom(file).Item;
                break;
            case CFG_ITEM_MAP:
                ItemMaps = Config.ItemMap.Parser.ParseFrom(file).Item;
                break;
            case CFG_ITEM_MALL:
                Offers = Config.ItemMall.Parser.ParseFrom(file).Item;
                break;
            case CFG_ITEM_TRANSFORM:
                Recipes = Config.ItemTransform.Parser.ParseFrom(file).Item;
                break;
            case CFG_QUEST_BASE:
                Quests = Config.QuestBase.Parser.ParseFrom(file).Item;
                break;
            case CFG_UPGRADE_BASE:
                Upgrades = Config.UpgradeBase.Parser.ParseFrom(file).Item;
                break;
            case CFG_VARIABLE_BASE:
                Variables = Config.VariableBase.Parser.ParseFrom(file).Item;
                break;
            case CFG_EVENT_BASE:
                Events = Config.EventBase.Parser.ParseFrom(file).Item;
                break;
            case CFG_ATTR_GROUP:
                AttrGroups = Config.AttrGroup.Parser.ParseFrom(file).Item;
                break;
            case CFG_ROLE_ATTR:
                Strengths = Config.RoleAttr.Parser.ParseFrom(file).Item;
                break;
            case CFG_ATTR_COMBAT:
                Weights = Config.AttrCombat.Parser.ParseFrom(file).Item;
                break;
        }
        return this;
    }

    /// <summary>
    /// A view of the live dictionary, in ascending order of table numbers.
    /// </summary>
    public IReadOnlyDictionary<int, byte[]> Files => files;

    /// <summary>
    /// Each of these lists is replaced as a whole when its table is added, so a list fetched
    /// earlier keeps the old rows.
    /// </summary>
    internal IReadOnlyList<SceneBaseRow> Scenes { get; private set; } = [];
    internal IReadOnlyList<SceneAttrRow> Categories { get; private set; } = [];
    internal IReadOnlyList<ItemBaseRow> Items { get; private set; } = [];
    internal IReadOnlyList<ItemGroupRow> Groups { get; private set; } = [];
    internal IReadOnlyList<ItemMapRow> ItemMaps { get; private set; } = [];
    internal IReadOnlyList<ItemMallRow> Offers { get; private set; } = [];
    internal IReadOnlyList<ItemTransformRow> Recipes { get; private set; } = [];
    internal IReadOnlyList<QuestBaseRow> Quests { get; private set; } = [];
    internal IReadOnlyList<UpgradeBaseRow> Upgrades { get; private set; } = [];
    internal IReadOnlyList<VariableBaseRow> Variables { get; private set; } = [];
    internal IReadOnlyList<EventBaseRow> Events { get; private set; } = [];
    internal IReadOnlyList<AttrGroupRow> AttrGroups { get; private set; } = [];
    internal IReadOnlyList<AttrCombatRow> Weights { get; private set; } = [];

    /// <summary>
    /// If several rows share the number, the first in the file counts; the same holds for the three
    /// lookups that follow.
    /// </summary>
    internal SceneBaseRow? Scene(int idx) => Scenes.FirstOrDefault(row => row.Idx == idx);

    internal SceneAttrRow? Category(int cate) => Categories.FirstOrDefault(row => row.Cate == cate);

    internal ItemBaseRow? Item(int idx) => Items.FirstOrDefault(row => row.Idx == idx);

    internal QuestBaseRow? Quest(int idx) => Quests.FirstOrDefault(row => row.Idx == idx);

    /// <summary>The quests of a type that count for one category of stages.</summary>
    internal IEnumerable<QuestBaseRow> QuestsOfCategory(int type, int cate) =>
        Quests.Where(row => row.Type == type && row.ExtArg.Split(';').Contains($"cate={cate}"));

    /// <summary>
    /// Null is a normal result: FillGains and Player.Upgrade then use the item's or hero's own kind
    /// in place of the mapped one.
    /// </summary>
    internal ItemMapRow? Map(int idx, int type) => ItemMaps.FirstOrDefault(row => row.Idx == idx && row.Type == type);

    /// <summary>
    /// Takes the last matching row in file order, which is the highest level reached only if the
    /// rows ascend by level. With rows for 1, 10 and 20, level 15 gives the row for 10. Below the
    /// first row the result is null.
    /// </summary>
    internal UpgradeBaseRow? Upgrade(int idx, int type, int lvl) =>
        Upgrades.LastOrDefault(row => row.Idx == idx && row.Type == type && row.Lvl <= lvl);

    /// <summary>
    /// Evaluated anew at each enumeration. Player.Use asks only whether there is any row, to refuse
    /// items that cannot be used.
    /// </summary>
    internal IEnumerable<ItemGroupRow> Group(int evt, int a, int b) =>
        Groups.Where(row => row.Evt == evt && row.ArgA == a && row.ArgB == b);

    /// <summary>
    /// The fallback stands in for a missing row only; a row with the value 0 gives 0.
    /// </summary>
    internal int Variable(int idx, int fallback) => Variable(idx) ?? fallback;

    /// <summary>
    /// Prices share the Idx of the value they belong to, so VarIdx has to be checked as well. With
    /// one row of VarIdx 0 and Val 3 and another of VarIdx -1 and Val 50, this gives 3, while the
    /// 50 is left to Price.
    /// </summary>
    internal int? Variable(int idx) => Variables.FirstOrDefault(row => row.Idx == idx && row.VarIdx == 0)?.Val;

    /// <summary>
    /// The price of a purchase in premium currency, after this many of the same kind today. Null if it has none.
    /// </summary>
    internal int? Price(int idx, int bought) =>
        Variables
            .Where(row => row.Idx == idx && row.VarIdx == PriceRow && row.VarVal <= bought)
            .MaxBy(row => row.VarVal)
            ?.Val;
}
