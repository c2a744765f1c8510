using System.Buffers.Binary;
using System.Net.Sockets;

namespace Orvel;

public partial class NetworkManager
{
    const int MaxStepsInFrame = 10000;

    /// <summary>
    /// The largest accepted frame, in bytes. Real frames are far smaller: a length above this means a broken stream.
    /// </summary>
    const int MaxFrame = 16 << 20;

    Pack? mCurPack;
    readonly byte[] packSizeBuffer = new byte[FrameLayout.LengthSize];
    int packSizeLen;

    void _RecvMainThread()
    {
        try
        {
            for (int step = 0; step < MaxStepsInFrame; step++)
            {
                if (!_RecvIterateMainThread(out var pack))
                    return;
                if (pack != null && !Deliver(pack))
                    return;
            }
            LogMgr.LogError(LogMgr.LOG_NETWORK, "Receive proc exceed time limit", true);
        }
        catch (SocketException e)
        {
            LogNetworkMsg($"SocketException: {e.Message}_{e.SocketErrorCode}");
        }
        catch (Exception e)
        {
            LogNetworkMsg(e.Message);
        }
    }

    /// <summary>
    /// Continues reading the message that is arriving, without blocking. False if the message is not complete yet.
    /// </summary>
    bool _RecvIterateMainThread(out Pack? pack)
    {
        pack = null;
        if (mSocket == null)
            return false;

        if (mCurPack == null)
        {
            if (!Read(packSizeBuffer, ref packSizeLen))
                return false;

            int length = BinaryPrimitives.ReadInt32LittleEndian(packSizeBuffer);
            if (length is < FrameLayout.LengthSize or > MaxFrame)
            {
                LogNetworkMsg($"Network error: len={length}");
                Drop(NetworkEvent.disconnected);
                return false;
            }
            mCurPack = new Pack(length - FrameLayout.LengthSize);
        }

        if (!Read(mCurPack.buffer, ref mCurPack.curRecSize))
            return false;

        pack = mCurPack;
        mCurPack = null;
        packSizeLen = 0;
        return true;
    }

    /// <summary>Reads the bytes that have arrived into the buffer. True once the buffer is full.</summary>
    bool Read(byte[] into, ref int have)
    {
        while (have < into.Length)
        {
            int count = Math.Min(mSocket!.Available, into.Length - have);
            if (count > 0)
                count = mSocket.Read(into, have, count);
            if (count <= 0)
                return false;

            have += count;
            fEllapsSinceLastRecvData = 0;
        }
        return true;
    }

    bool Deliver(Pack pack)
    {
        if (pack.Parse(m_decipher))
        {
            m_handler.HandleMsg(pack);
            return true;
        }

        LogNetworkMsg("pack parse error:" + pack.name);
        // An enciphered message that was dropped has not advanced our cipher, so nothing after it could be deciphered.
        if (pack.IsEnciphered && m_decipher != null)
            Drop(NetworkEvent.disconnected);
        return false;
    }
}
