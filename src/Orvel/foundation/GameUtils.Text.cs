using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Google.Protobuf;
using Vorn.Lua;

namespace Orvel;

/// <summary>Small tools for configuration, battle, screens and scripts.</summary>
public static partial class GameUtils
{
    // The first pattern finds half of a character above U+FFFF, as most emoji are. The second finds older emoji.
    static readonly Regex[] arEmojiPattern = [new(@"\p{Cs}"), new(@"[\u2702-\u27B0]")];

    /// <summary>0 if the text is not a number.</summary>
    public static float String2Float(string? s) => TryFloat(s, out float v) ? v : 0;

    /// <summary>Numbers with commas between; a piece that is no number counts as 0.</summary>
    public static float[] String2FloatList(string? s) => Pieces<float>(s, ',', TryFloat);

    public static float[] String2Fix64FloatList(string? s) => String2FloatList(s);

    public static float[] String2Fix64List(string? s) => Pieces<float>(s, ',', TryFix64);

    public static int[] String2IntList(string? s) => Pieces<int>(s, ',', TryInt);

    public static int[] VersionString2VersionNum(string? sVer) => Pieces<int>(sVer, '.', TryInt);

    public static List<string> StringSplit(string s, string sep) =>
        [.. s.Split(sep, StringSplitOptions.RemoveEmptyEntries)];

    // A text with too many or too few numbers gives the zero vector.
    public static Vector2 String2Vector2(string? s) => String2FloatList(s) is [var x, var y] ? new(x, y) : default;

    public static Vector2 String2FVector2(string? s) => String2Fix64List(s) is [var x, var y] ? new(x, y) : default;

    public static Vector3 String2Vector3(string? s) =>
        String2FloatList(s) is [var x, var y, var z] ? new(x, y, z) : default;

    public static Vector3 String2FVector3(string? s) =>
        String2Fix64List(s) is [var x, var y, var z] ? new(x, y, z) : default;

    public static Vector3 ObjectToVector3(object? v) => v is Vector3 vector ? vector : String2Vector3(v as string);

    public static string Vector22String(Vector2 v) => $"{v.X:f4},{v.Y:f4}";

    public static string Vector32String(Vector3 v) => $"{v.X:f4},{v.Y:f4},{v.Z:f4}";

    public static string BytesToString(byte[]? arBuf) => arBuf == null ? "" : Convert.ToHexString(arBuf);

    public static string HashBuf2String(byte[] bufHash, bool bUpperCase) =>
        bUpperCase ? Convert.ToHexString(bufHash) : Convert.ToHexStringLower(bufHash);

    /// <summary>"1.500" becomes "1.5", "2.000" becomes "2".</summary>
    public static string TrimFloatZeros(string s)
    {
        if (!s.Contains('.'))
            return s;

        int last = s.Length - 1;
        while (last > 0 && s[last] == '0')
            last--;
        if (last == 0)
            return s;

        return s[last] == '.' ? s[..last] : s[..(last + 1)];
    }

    public static string GetFileName(string sPath, bool bRemoveDir, bool bRemoveExtension)
    {
        int slash = sPath.LastIndexOf('/');
        string name = bRemoveDir && slash > 0 ? sPath[(slash + 1)..] : sPath;
        int dot = name.LastIndexOf('.');
        return bRemoveExtension && dot > 0 ? name[..dot] : name;
    }

    /// <summary>Eight digits in the order RRGGBBAA; StringHex2Color reads another order.</summary>
    public static string Color2StringHex(Color cl) => ColorToInt(cl).ToString("X8");

    /// <summary>Eight digits in the order AARRGGBB; white for a text of another length.</summary>
    public static Color StringHex2Color(string s)
    {
        if (s.Length != 8)
            return Color.White;

        uint n = Convert.ToUInt32(s, 16);
        return new(((n >> 16) & 255) / 255f, ((n >> 8) & 255) / 255f, (n & 255) / 255f, (n >> 24) / 255f);
    }

    /// <summary>
    /// The sum of terms joined by "+": "#NAME" is a member of the enumeration, all else a whole number.
    /// </summary>
    [NotForScripts]
    public static int ParseEnumPlusFormatedString(string? s, Type enum_type)
    {
        string? fault = SumOfTerms(s, enum_type, out int sum);
        if (fault != null)
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"\"{s}\": {fault}");
        return sum;
    }

    /// <summary>
    /// The sum of terms joined by "+", for scripts. The names of members are looked up in the given table: one of those
    /// in the global table `enum`, or one that stands for an enumeration of the client, such as ePlayerState.
    /// </summary>
    public static int ParseEnumPlusFormatedString(string? s, LuaTable enum_type)
    {
        string? fault = SumOfTerms(s, "the enumeration", name => (int?)(enum_type.Get(name) as long?), out int sum);
        if (fault != null)
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"\"{s}\": {fault}");
        return sum;
    }

    /// <summary>Returns what is wrong with the text; null when nothing is.</summary>
    internal static string? SumOfTerms(string? s, Type enum_type, out int sum)
    {
        var values = SchemaNames.Values(enum_type);
        return SumOfTerms(s, enum_type.Name, name => values.TryGetValue(name, out int number) ? number : null, out sum);
    }

    /// <summary>A term that is no whole number counts as 0; with an unknown name the whole sum is 0.</summary>
    static string? SumOfTerms(string? s, string enumeration, Func<string, int?> find, out int sum)
    {
        sum = 0;
        if (s == null)
            return $"no text where a sum of {enumeration} is expected";

        string? fault = null;
        foreach (string part in s.Split('+'))
        {
            string term = part.Trim(' ');
            if (!term.StartsWith('#'))
            {
                if (!TryInt(term, out int plain) && term != "")
                    fault = $"{term} is neither a number nor the name of a member";
                sum += plain;
                continue;
            }
            if (find(term[1..]) is not { } number)
            {
                sum = 0;
                return $"{enumeration} has no member {term[1..]}";
            }
            sum += number;
        }
        return fault;
    }

    public static string Hash_MD5_32(string word, bool toUpper) =>
        HashBuf2String(MD5.HashData(Encoding.UTF8.GetBytes(word)), toUpper);

    public static ByteString StringToByteString(string s) => ByteString.CopyFromUtf8(s);

    public static MemoryStream BufToMemoryStream(byte[] buf) => new(buf);

    public static byte[] SerializeProtoObjToBuf(IMessage msgobj) => msgobj.ToByteArray();

    public static ByteString SerializeProtoObjToBString(IMessage msgobj) => msgobj.ToByteString();

    /// <summary>
    /// An emoji in the text, or null if it has none. Every character above U+FFFF counts as one, also a rare Chinese
    /// one, and only its first half is returned.
    /// </summary>
    public static string? FindEmoji(string str)
    {
        foreach (var pattern in arEmojiPattern)
            if (pattern.Match(str) is { Success: true } found)
                return found.Value;
        return null;
    }

    static T[] Pieces<T>(string? s, char separator, PieceReader<T> read)
    {
        TryPieces(s, separator, read, out T[] all);
        return all;
    }

    /// <summary>0 if the text is not a whole number.</summary>
    public static int String2Int(string? s) => TryInt(s, out int v) ? v : 0;

    // Code that reads content uses the Try methods, so that it can log what is wrong.

    internal static bool TryInt(ReadOnlySpan<char> s, out int v) =>
        int.TryParse(s, NumberStyles.Integer, CultureInfo.InvariantCulture, out v);

    /// <summary>False, with v = 0, if the text is not a finite number.</summary>
    internal static bool TryFloat(ReadOnlySpan<char> s, out float v) => TryFloat(s, NumberStyles.Float, out v);

    static bool TryFix64(ReadOnlySpan<char> s, out float v) =>
        TryFloat(s, NumberStyles.Float | NumberStyles.AllowThousands, out v);

    static bool TryFloat(ReadOnlySpan<char> s, NumberStyles style, out float v)
    {
        if (float.TryParse(s, style, CultureInfo.InvariantCulture, out v) && float.IsFinite(v))
            return true;

        v = 0;
        return false;
    }

    /// <summary>Numbers with commas between. False if a piece is no number; that piece counts as 0.</summary>
    internal static bool TryFloats(string? s, out float[] all) => TryPieces(s, ',', TryFloat, out all);

    /// <summary>
    /// Whole numbers with commas between. False if a piece is no whole number; that piece counts as 0.
    /// </summary>
    internal static bool TryInts(string? s, out int[] all) => TryPieces(s, ',', TryInt, out all);

    delegate bool PieceReader<T>(ReadOnlySpan<char> piece, out T value);

    static bool TryPieces<T>(string? s, char separator, PieceReader<T> read, out T[] all)
    {
        string[] pieces = string.IsNullOrEmpty(s) ? [] : s.Split(separator);
        all = new T[pieces.Length];
        bool valid = true;
        for (int i = 0; i < pieces.Length; i++)
            valid &= read(pieces[i], out all[i]);
        return valid;
    }
}
