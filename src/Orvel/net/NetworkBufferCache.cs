using System.Buffers.Binary;

namespace Orvel;

/// <summary>A buffer that is filled, sent and used again.</summary>
public sealed class NetworkBufferCache
{
    public int nPosition { get; private set; }
    public byte[] arBuf { get; private set; }

    public NetworkBufferCache(int nInitLen)
    {
        if (nInitLen < 1)
            throw new ArgumentException("InitLen Invalid");

        arBuf = new byte[nInitLen];
    }

    public void Reset() => nPosition = 0;

    public void Write(byte[] bufSrc, int len) => bufSrc.AsSpan(0, len).CopyTo(Take(len));

    public void WriteInt(int src) => BinaryPrimitives.WriteInt32LittleEndian(Take(sizeof(int)), src);

    public void WriteLong(long lsrc) => BinaryPrimitives.WriteInt64LittleEndian(Take(sizeof(long)), lsrc);

    /// <summary>
    /// Appends this many bytes, which the caller has to write at once: a later call may replace the buffer.
    /// </summary>
    public Span<byte> Take(int len)
    {
        _EnsureBuf(nPosition + len);
        nPosition += len;
        return arBuf.AsSpan(nPosition - len, len);
    }

    void _EnsureBuf(int len)
    {
        if (arBuf.Length >= len)
            return;

        byte[] larger = new byte[len * 2];
        arBuf.AsSpan(0, nPosition).CopyTo(larger);
        arBuf = larger;
    }
}
