using System.Text;

namespace Vorn;

/// <summary>Any file without a kind of its own: scripts, tables, XML, messages.</summary>
public sealed class TextAsset : Asset
{
    string? text;

    public TextAsset(string name, byte[] bytes)
    {
        Name = name;
        Bytes = bytes;
    }

    public byte[] Bytes { get; }

    /// <summary>UTF-8; a byte order mark at the start is no part of it.</summary>
    public string Text => text ??= Encoding.UTF8.GetString(Bytes.AsSpan(MarkLength));

    int MarkLength => Bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0;
}
