/*
 * Checks the category once, in the constructor; when it is off, C# skips the appends and does not
 * even evaluate the values in the interpolated string.
 */
using System.Runtime.CompilerServices;
using Vorn.Lua;

namespace Orvel;

/// <summary>The text of a log line, put together only when its category is on.</summary>
[InterpolatedStringHandler]
[NotForScripts]
public ref struct LogText
{
    DefaultInterpolatedStringHandler text;
    internal readonly bool On;

    public LogText(int literalLength, int formattedCount, uint filt, out bool on)
    {
        On = on = LogMgr.IsOn(filt);
        if (on)
            text = new(literalLength, formattedCount);
    }

    public void AppendLiteral(string s) => text.AppendLiteral(s);

    public void AppendFormatted<T>(T v) => text.AppendFormatted(v);

    public void AppendFormatted<T>(T v, string? format) => text.AppendFormatted(v, format);

    /// <summary>
    /// Gives the rented buffer back, so take the text once, after the last append.
    /// </summary>
    internal string Take() => text.ToStringAndClear();
}
