/*
 * Holds a name with a value of one of six kinds, and converts between them on request.
 * Constructors and FromText choose the kind once; value, ToString and the Try methods then switch
 * on it to decode the same storage. Numbers and flags live in bits, everything else in reference,
 * so only value boxes. Parsing and formatting of numbers use the invariant culture, so results
 * don't depend on the machine's settings.
 */
using System.Globalization;

namespace Orvel;

/// <summary>One named value of a parameter set. Numbers and flags are kept without boxing.</summary>
public readonly struct FunctionParam
{
    enum Kind : byte
    {
        /// <summary>
        /// Being zero, this is the kind of a default struct, whose value is null and whose text is
        /// empty.
        /// </summary>
        Object,
        Int,
        Long,
        Float,
        Double,
        Bool,
    }

    /// <summary>
    /// Accepts signs, exponents and group commas: "1,234.5f" reads as 1234.5, and "1,5f" as 15.
    /// </summary>
    const NumberStyles Decimal = NumberStyles.Float | NumberStyles.AllowThousands;

    readonly Kind kind;
    /// <summary>
    /// Int and Long hold the number itself, Bool 1 or 0, but Float and Double their raw bit
    /// pattern, which must go through Single or Double to be read.
    /// </summary>
    readonly long bits;
    readonly object? reference;

    public readonly string name;

    FunctionParam(string name, Kind kind, long bits, object? reference = null)
    {
        this.name = name;
        this.kind = kind;
        this.bits = bits;
        this.reference = reference;
    }

    public FunctionParam(string name, int v)
        : this(name, Kind.Int, v) { }

    public FunctionParam(string name, long v)
        : this(name, Kind.Long, v) { }

    public FunctionParam(string name, float v)
        : this(name, Kind.Float, BitConverter.SingleToInt32Bits(v)) { }

    public FunctionParam(string name, double v)
        : this(name, Kind.Double, BitConverter.DoubleToInt64Bits(v)) { }

    public FunctionParam(string name, bool v)
        : this(name, Kind.Bool, v ? 1 : 0) { }

    /// <summary>
    /// Unboxes the known types, so that a boxed 5 equals one passed as int. An enum value outside
    /// the int range throws. Types not listed, such as ulong or decimal, stay objects, and the Try
    /// methods then return false for them.
    /// </summary>
    public FunctionParam(string name, object v) =>
        this = v switch
        {
            int n => new(name, n),
            long n => new(name, n),
            float n => new(name, n),
            double n => new(name, n),
            bool n => new(name, n),
            Enum e => new(name, Convert.ToInt32(e)),
            byte or sbyte or short or ushort => new(name, Convert.ToInt32(v)),
            uint n => new(name, (long)n),
            _ => new(name, Kind.Object, 0, v),
        };

    public object value =>
        kind switch
        {
            Kind.Int => (int)bits,
            Kind.Long => bits,
            Kind.Float => Single,
            Kind.Double => Double,
            Kind.Bool => bits != 0,
            _ => reference!,
        };

    float Single => BitConverter.Int32BitsToSingle((int)bits);
    double Double => BitConverter.Int64BitsToDouble(bits);

    /// <summary>
    /// Reads a value text: "5i", "5l", "1.5f" and "1.5fp" are numbers, all else is text, without its quotes if it has
    /// them.
    /// </summary>
    public static FunctionParam FromText(string name, ReadOnlySpan<char> s)
    {
        // The text without its suffix letter. If it doesn't parse, as in "f" or "half", the guard
        // fails and the whole text is kept.
        var head = s.Length > 0 ? s[..^1] : s;
        switch (s.Length > 0 ? s[^1] : '\0')
        {
            case 'f' when float.TryParse(head, Decimal, CultureInfo.InvariantCulture, out float f):
                return new(name, f);
            case 'l' when long.TryParse(head, NumberStyles.Integer, CultureInfo.InvariantCulture, out long l):
                return new(name, l);
            case 'i' when int.TryParse(head, NumberStyles.Integer, CultureInfo.InvariantCulture, out int i):
                return new(name, i);
            case 'p'
                when s.EndsWith("fp") && float.TryParse(s[..^2], Decimal, CultureInfo.InvariantCulture, out float f):
                return new(name, f);
            // The length check keeps a lone quote as text, since it would otherwise count as both
            // opening and closing quote.
            case '"' when s.Length > 1 && s[0] == '"':
                return new(name, Kind.Object, 0, s[1..^1].ToString());
            default:
                return new(name, Kind.Object, 0, s.ToString());
        }
    }

    /// <summary>
    /// The value as a whole number; fractions are rounded, halves to even. False if it does not fit into 64 bits, or is
    /// a text or another object that is no whole number.
    /// </summary>
    public bool TryLong(out long v)
    {
        v = bits;
        switch (kind)
        {
            case Kind.Float or Kind.Double:
                // Math.Round takes halves to the even neighbour: 2.5 gives 2, and 3.5 gives 4.
                double d = Math.Round(kind == Kind.Float ? Single : Double);
                v = (long)d;
                // The upper bound is 2^63 and exclusive, because long.MaxValue would round up to
                // it as a double. NaN fails both comparisons. Use v only if this is true.
                return d is >= long.MinValue and < 9223372036854775808.0;
            case Kind.Object:
                return long.TryParse(reference as string, NumberStyles.Integer, CultureInfo.InvariantCulture, out v);
            default:
                return true;
        }
    }

    public bool TryInt(out int v)
    {
        bool fits = TryLong(out long l) && l is >= int.MinValue and <= int.MaxValue;
        v = (int)l;
        return fits;
    }

    public bool TryFloat(out float v)
    {
        v = kind switch
        {
            Kind.Float => Single,
            Kind.Double => (float)Double,
            _ => bits,
        };
        // Only texts and other objects can fail here. Large whole numbers lose precision: 16777217
        // becomes 16777216.
        return kind != Kind.Object || float.TryParse(reference as string, Decimal, CultureInfo.InvariantCulture, out v);
    }

    /// <summary>The value as text. A float has at most 7 digits and a double 15, so that 0.1 reads "0.1".</summary>
    public override string ToString() =>
        kind switch
        {
            Kind.Int or Kind.Long => bits.ToString(CultureInfo.InvariantCulture),
            Kind.Float => Single.ToString("G7", CultureInfo.InvariantCulture),
            Kind.Double => Double.ToString("G15", CultureInfo.InvariantCulture),
            Kind.Bool => bits != 0 ? "True" : "False",
            _ => reference?.ToString() ?? "",
        };
}
