namespace Orvel;

public sealed partial class LocalTable
{
    /// <summary>
    /// One row, with its cells exactly as they stand between the tabs. A cell becomes a string of its own only when it
    /// is read as text. A number that is missing or malformed reads as the default; a malformed one is also logged,
    /// once.
    /// </summary>
    public sealed class Line
    {
        readonly string text;
        readonly int[] ends;
        readonly LocalTable? table;

        /// <summary>The row's line number in the text, from 1.</summary>
        readonly int number;
        string?[]? cells;

        /// <summary>The cells whose faults have been logged.</summary>
        HashSet<int>? told;

        public Line(string text)
            : this(text, null, 0) { }

        internal Line(string text, LocalTable? table, int number)
        {
            this.text = text;
            this.table = table;
            this.number = number;
            ends = new int[text.AsSpan().Count('\t') + 1];
            for (int i = 0, at = 0; i < ends.Length; i++, at++)
                ends[i] = at = i == ends.Length - 1 ? text.Length : text.IndexOf('\t', at);
        }

        public IEnumerable<string> contents => text.Split('\t');

        /// <summary>The first cell as a whole number; 0 if it is not one.</summary>
        public int id => GetContentInt(0, 0);
        public int Count => ends.Length;

        public string GetContent(int cell) =>
            (uint)cell < (uint)ends.Length ? (cells ??= new string?[ends.Length])[cell] ??= Cell(cell).ToString() : "";

        public string At(int cell) => GetContent(cell);

        public int GetContentInt(int cell, int def) =>
            GameUtils.TryInt(Cell(cell), out int v) ? v : Fallback(cell, "no whole number", def);

        public float GetContentFloat(int cell, float def) =>
            GameUtils.TryFloat(Cell(cell), out float v) ? v : Fallback(cell, "no number", def);

        /// <summary>Numbers with commas between. A piece that is no number counts as 0.</summary>
        internal float[] GetContentFloats(int cell)
        {
            if (!GameUtils.TryFloats(GetContent(cell), out float[] all))
                Complain(cell, "no list of numbers", 0);
            return all;
        }

        /// <summary>Whole numbers with commas between. A piece that is no whole number counts as 0.</summary>
        internal int[] GetContentInts(int cell)
        {
            if (!GameUtils.TryInts(GetContent(cell), out int[] all))
                Complain(cell, "no list of whole numbers", 0);
            return all;
        }

        internal Vector2 GetContentVector2(int cell) =>
            GetContentFloats(cell) is [var x, var y] ? new(x, y) : Fallback(cell, "not two numbers", Vector2.Zero);

        internal Vector3 GetContentVector3(int cell) =>
            GetContentFloats(cell) is [var x, var y, var z]
                ? new(x, y, z)
                : Fallback(cell, "not three numbers", Vector3.Zero);

        /// <summary>
        /// The text of a cell such as "321,6,0.2;322,5", whose numbers are read later. Logs a piece that is no number:
        /// it will count as 0.
        /// </summary>
        internal string GetContentNumbers(int cell)
        {
            var content = Cell(cell);
            foreach (var piece in content.SplitAny(',', ';'))
                if (!content[piece].IsWhiteSpace() && !GameUtils.TryFloat(content[piece], out _))
                    Complain(cell, "no list of numbers", 0);
            return GetContent(cell);
        }

        /// <summary>A sum of numbers and names such as "#ATTR_HP"; 0 when a name is unknown.</summary>
        internal int GetContentSum(int cell, Type enumeration)
        {
            if (GameUtils.SumOfTerms(GetContent(cell), enumeration, out int sum) is { } fault)
                Complain(cell, $"wrong: {fault}", sum);
            return sum;
        }

        public override string ToString() => text;

        ReadOnlySpan<char> Cell(int i) =>
            (uint)i >= (uint)ends.Length ? default
            : i == 0 ? text.AsSpan(0, ends[0])
            : text.AsSpan(ends[i - 1] + 1, ends[i] - ends[i - 1] - 1);

        T Fallback<T>(int cell, string fault, T def)
        {
            Complain(cell, fault, def);
            return def;
        }

        void Complain<T>(int cell, string fault, T used)
        {
            if (Cell(cell).IsWhiteSpace())
                return;

            told ??= [];
            if (!told.Add(cell))
                return;

            string place = table == null ? "" : $"{table.sName} line {number}: ";
            string column = table?.headerline?.Split('\t').ElementAtOrDefault(cell) is { Length: > 0 } heading
                ? heading
                : $"cell {cell + 1}";
            LogMgr.LogError(
                LogMgr.LOG_DEVELOPER,
                $"{place}{column}=\"{GetContent(cell)}\" is {fault}, {used} is used",
                true
            );
        }
    }
}
