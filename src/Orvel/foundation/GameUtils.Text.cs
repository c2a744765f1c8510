using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Google.Protobuf;
using Vorn.Lua;

namespace Orvel;

/// <summary>Small tools for configuration, battle, screens and scripts: this file for texts.</summary>
public static partial class GameUtils
{
    // Half of any character above U+FFFF, or one of the older picture characters.
    static readonly Regex[] arEmojiPattern = [new(@"\p{Cs}"), new(@"[\u2702-\u27B0]")];

    /// <summary>0 for what is no number.</summary>
    public static float String2Float(string? s) => Read(s, NumberStyles.Float);

    public static float String2Float(ReadOnlySpan<char> s) => Read(s, NumberStyles.Float);

    /// <summary>Numbers with commas between; a piece that is none counts as 0.</summary>
    public static float[] String2FloatList(string? s) => Pieces(s, ',', String2Float);

    public static float[] String2Fix64FloatList(string? s) => String2FloatList(s);

    public static float[] String2Fix64List(string? s) =>
        Pieces(s, ',', static p => Read(p, NumberStyles.Float | NumberStyles.AllowThousands));

    public static int[] String2IntList(string? s) => Pieces(s, ',', String2Int);

    public static int[] VersionString2VersionNum(string? sVer) => Pieces(sVer, '.', String2Int);

    public static List<string> StringSplit(string s, string sep) =>
        [.. s.Split(sep, StringSplitOptions.RemoveEmptyEntries)];

    // Anything but the right count of numbers is the zero vector.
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
        var values = SchemaNames.Values(enum_type);
        return SumOfTerms(s, enum_type.Name, name => values.TryGetValue(name, out int number) ? number : null);
    }

    /// <summary>The same for scripts, with a table of `enum` or an enumeration of the client.</summary>
    public static int ParseEnumPlusFormatedString(string? s, LuaTable enum_type) =>
        SumOfTerms(s, "the enumeration", name => (int?)(enum_type.Get(name) as long?));

    static int SumOfTerms(string? s, string enumeration, Func<string, int?> find)
    {
        if (s == null)
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"no text where a sum of {enumeration} is expected");
            return 0;
        }
        int sum = 0;
        foreach (var part in s.Split('+'))
        {
            var term = part.Trim(' ');
            if (!term.StartsWith('#'))
                sum += String2Int(term);
            else if (find(term[1..]) is { } number)
                sum += number;
            else
            {
                LogMgr.LogError(LogMgr.LOG_FUNCTION, $"\"{s}\": {enumeration} has no member {term[1..]}");
                return 0;
            }
        }
        return sum;
    }

    public static string Hash_MD5_32(string word, bool toUpper) =>
        HashBuf2String(MD5.HashData(Encoding.UTF8.GetBytes(word)), toUpper);

    public static ByteString StringToByteString(string s) => ByteString.CopyFromUtf8(s);

    public static MemoryStream BufToMemoryStream(byte[] buf) => new(buf);

    public static byte[] SerializeProtoObjToBuf(IMessage msgobj) => msgobj.ToByteArray();

    public static ByteString SerializeProtoObjToBString(IMessage msgobj) => msgobj.ToByteString();

    /// <summary>The first picture character in the text; of one above U+FFFF only its first half.</summary>
    public static string? FindEmoji(string str)
    {
        foreach (var pattern in arEmojiPattern)
            if (pattern.Match(str) is { Success: true } found)
                return found.Value;
        return null;
    }

    static T[] Pieces<T>(string? s, char separator, Func<string, T> read) =>
        string.IsNullOrEmpty(s) ? [] : Array.ConvertAll(s.Split(separator), new Converter<string, T>(read));

    static float Read(ReadOnlySpan<char> s, NumberStyles style) =>
        float.TryParse(s, style, CultureInfo.InvariantCulture, out float v) && float.IsFinite(v) ? v : 0;

    /// <summary>0 for what is no number.</summary>
    public static int String2Int(string? s) =>
        int.TryParse(s, NumberStyles.Integer, CultureInfo.InvariantCulture, out int v) ? v : 0;
}
