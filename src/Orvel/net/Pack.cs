using System.Buffers.Binary;
using System.Text;
using Google.Protobuf;
using Vorn.Lua;

namespace Orvel;

/// <summary>One received frame: the name of its message and the message's bytes.</summary>
public sealed class Pack(int size)
{
    const int NameStart = FrameLayout.NameWordSize;

    /// <summary>The frame without its length.</summary>
    public byte[] buffer { get; } = new byte[size];
    public string name { get; private set; } = "";
    public byte[] contentbuf = [];

    /// <summary>How many bytes of <see cref="buffer"/> have arrived.</summary>
    public int curRecSize;

    /// <summary>The parsed message; null until a handler has parsed it.</summary>
    public IMessage? pack_parsed;

    /// <summary>Whether name and message were sent enciphered, which has advanced the sender's cipher.</summary>
    public bool IsEnciphered => buffer.Length >= NameStart && (NameWord & NetworkManager.ENCRYPT_FLAG) != 0;

    int NameWord => BinaryPrimitives.ReadInt32LittleEndian(buffer);

    /// <summary>
    /// Splits the frame and deciphers it; false when it cannot be split. Call it once for each frame, in the order of
    /// arrival, since deciphering advances the cipher.
    /// </summary>
    [NotForScripts]
    public bool Parse(Pike? decipher)
    {
        if (curRecSize != buffer.Length)
            return Fail("Pack parser: content size do not match headers");
        if (buffer.Length == 0)
            return Fail("Pack parser: no buffer.");
        if (buffer.Length < NameStart)
            return Fail("Pack parser: no name");

        int nameLength = NameWord & ~NetworkManager.ENCRYPT_FLAG;
        if (nameLength < 0 || nameLength > buffer.Length - NameStart)
            return Fail($"Pack parser: name of {nameLength} bytes in a frame of {buffer.Length}");

        if (IsEnciphered)
            decipher?.codec(buffer.AsSpan(NameStart));
        name = Encoding.UTF8.GetString(buffer, NameStart, nameLength);
        contentbuf = buffer[(NameStart + nameLength)..];
        return true;
    }

    static bool Fail(string why)
    {
        LogMgr.LogError(LogMgr.LOG_NETWORK, why, true);
        return false;
    }
}
