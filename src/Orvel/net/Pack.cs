using System.Buffers.Binary;
using System.Text;
using Google.Protobuf;
using Vorn.Lua;

namespace Orvel;

/// <summary>One received frame: the name of its message and the message's bytes.</summary>
public sealed class Pack(int size)
{
    /// <summary>The frame without its length.</summary>
    public byte[] buffer { get; } = new byte[size];
    public string name { get; private set; } = "";
    public byte[] contentbuf = [];
    public int curRecSize;

    /// <summary>The message, once a handler has understood it.</summary>
    public IMessage? pack_parsed;

    /// <summary>Whether the frame took its share of the sender's cipher.</summary>
    public bool IsEnciphered => buffer.Length >= 4 && (NameWord & NetworkManager.ENCRYPT_FLAG) != 0;

    int NameWord => BinaryPrimitives.ReadInt32LittleEndian(buffer);

    /// <summary>Splits the frame and deciphers it; false when it cannot be split.</summary>
    [NotForScripts]
    public bool Parse(Pike? decipher)
    {
        if (curRecSize != buffer.Length)
            return Fail("Pack parser: content size do not match headers");
        if (buffer.Length == 0)
            return Fail("Pack parser: no buffer.");
        if (buffer.Length < 4)
            return Fail("Pack parser: no name");

        var nameLength = NameWord & ~NetworkManager.ENCRYPT_FLAG;
        if (nameLength < 0 || nameLength > buffer.Length - 4)
            return Fail($"Pack parser: name of {nameLength} bytes in a frame of {buffer.Length}");

        if (IsEnciphered)
            decipher?.codec(buffer.AsSpan(4));
        name = Encoding.UTF8.GetString(buffer, 4, nameLength);
        contentbuf = buffer[(4 + nameLength)..];
        return true;
    }

    static bool Fail(string why)
    {
        LogMgr.LogError(LogMgr.LOG_NETWORK, why, true);
        return false;
    }
}
