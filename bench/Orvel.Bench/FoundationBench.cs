/*
 * Measures parameter strings, filtered log lines and the loading of tables, each against the
 * plainest .NET way to do similar work. The log's output and filter are static state: Run switches
 * the output off before any case and resets static state after the last one. The methods in
 * between prepare their input once, outside the timed work.
 */
using System.Text;
using Google.Protobuf;

namespace Orvel.Bench;

/// <summary>Parameters, log lines and tables.</summary>
sealed class FoundationBench : IBenchCases
{
    public void Run(Bench bench)
    {
        using var engine = new Engine(new EngineOptions());
        LogMgr.nLogOutType = LogMgr.LOGTARG_NONE;
        Parameters(bench);
        Log(bench);
        Tables(bench);
        // Undoes the log settings and the tables loaded above, which would otherwise outlive this
        // class's cases.
        StaticState.ResetAll();
    }

    static void Parameters(Bench bench)
    {
        // The key j comes last of the ten. The value of g has no letter behind its number, unlike
        // a or j, so reading it as an integer is a case of its own.
        const string text = "a=1i;b=2.5f;c=text;d=7l;e=0;f=self;g=12;h=3;i=ally;j=5i";
        var set = new FunctionParamSet(text);
        var map = new Dictionary<string, int> { ["a"] = 1, ["j"] = 5 };
        // Takes up every result, so that the reads on both sides are used.
        int sum = 0;
        bench.Measure(
            "parameter read: number, last of ten",
            () =>
            {
                for (int i = 0; i < 100; i++)
                    sum += set.GetI("j", 0);
            },
            "a dictionary's read",
            () =>
            {
                for (int i = 0; i < 100; i++)
                    sum += map["j"];
            },
            per: 100
        );
        bench.Measure(
            "parameter read: number written as text",
            () =>
            {
                for (int i = 0; i < 100; i++)
                    sum += set.GetI("g", 0);
            },
            "int.Parse",
            () =>
            {
                for (int i = 0; i < 100; i++)
                    sum += int.Parse("12");
            },
            per: 100
        );
        bench.Measure(
            "parameter text of ten pairs",
            () => new FunctionParamSet(text),
            "Split at the semicolons",
            () => text.Split(';')
        );
    }

    static void Log(Bench bench)
    {
        // With this kind of message filtered out, the case shows what a log call costs when
        // nothing is to be logged.
        LogMgr.SetFilter(LogMgr.LOG_BATTLE, false);
        int damage = 0;
        bench.Measure(
            "filtered log line with values",
            () =>
            {
                for (int i = 0; i < 100; i++)
                    LogMgr.Log(LogMgr.LOG_BATTLE, $"hit {i} for {damage}");
            },
            "the text alone",
            () =>
            {
                // Storing the length keeps the text in use and feeds the next line: "hit 0 for 0"
                // has 11 characters, so the next text is "hit 1 for 11".
                for (int i = 0; i < 100; i++)
                    damage = $"hit {i} for {damage}".Length;
            },
            per: 100
        );
    }

    static void Tables(Bench bench)
    {
        var items = new Config.ItemBase();
        for (int i = 0; i < 5000; i++)
            items.Item.Add(
                new ItemBaseRow
                {
                    Idx = 100000 + i,
                    Name = "item" + i,
                    Icon = "Item/icon" + i,
                    Type = i % 10,
                    Subclass = i % 70,
                    Lvl = i % 99,
                }
            );
        // Serialized once; both sides read the same bytes, so a ratio above 1 is what the manager
        // adds to plain parsing.
        byte[] table = items.ToByteArray();
        bench.Measure(
            "server table of 5,000 items",
            () => ServerConfigMgr.Instance.SetConfigFromBuffer(CFG_ITEM_BASE, table),
            "parsing the same bytes",
            () => Config.ItemBase.Parser.ParseFrom(table)
        );

        var text = new StringBuilder("id");
        for (int row = 0; row < 5000; row++)
        {
            // The line break goes before each row, so the text doesn't end with an empty line. Row
            // 2 reads 2, 2, 4, 6 and so on up to 38: its number and then 19 products.
            text.Append('\n').Append(row);
            for (int cell = 1; cell < 20; cell++)
                text.Append('\t').Append(cell * row);
        }
        string lines = text.ToString();
        bench.Measure(
            "text table, 5,000 rows of 20 cells",
            () => LocalTable.NewTableFromString(lines, true),
            "Split into lines and cells",
            () =>
            {
                foreach (string line in lines.Split('\n'))
                    line.Split('\t');
            }
        );
    }
}
